import type { Icon } from '../visits/icons.ts';
import { heldInWorld } from '../worlds.ts';

type MicroApp = {
  mappId: string;
  /** What the app shows as long as there are no texts for it. */
  nameTranslationKey: string;
  /** A page of this back end, on a site of its own; or a place in the app. */
  page?: string;
  mappLocation?: string;
  icon: Icon;
  isHideAddressBar?: boolean;
  isPremium?: boolean;
  vendorTools?: string[];
};

const records: MicroApp[] = [
  {
    mappId: 'stock-orders',
    nameTranslationKey: 'Stock orders',
    page: 'orders',
    icon: 'clipboard',
  },
  {
    mappId: 'shift-planner',
    nameTranslationKey: 'Shift planner',
    page: 'planner',
    icon: 'clock',
    isHideAddressBar: true,
  },
  {
    mappId: 'tablet',
    nameTranslationKey: 'mobile.restaurantMicroApp.title',
    mappLocation: 'mapp-qr-scan',
    icon: 'plate',
    vendorTools: ['DrovBot'],
  },
  {
    mappId: 'employee-portal',
    nameTranslationKey: 'mapp.ostrel-employee-app.name',
    page: 'portal',
    icon: 'people',
    vendorTools: ['TeamMemberApp'],
  },
  { mappId: 'prize-draw', nameTranslationKey: 'Prize draw', page: 'prizes', icon: 'sparkle' },
];

type Token = { mappToken: string; mappId: string; userName: string; isConfirmed: boolean };

export const microApps = heldInWorld(() => ({
  records: structuredClone(records),
  /** What people have agreed to: "user name/micro-app". */
  agreed: ['mia.hartley/prize-draw', 'rosa.delgado/prize-draw'],
  tokens: [] as Token[],
  /** What the restaurant's tablet shows, and who is signed in there. */
  tablet: { code: '482913', userName: '' },
}));
