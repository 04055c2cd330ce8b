import { EPrimaryBrand } from '@/config/brands';
import { colors } from '@/theme/colors';
import {
  DROVBOT_SVG_ICON_MAP,
  type EIconNames,
  FYRBOT_EXTENDED_SVG_ICON_MAP,
  QVR_EXTENDED_SVG_ICON_MAP,
  type TIconMap,
  type TMappedIcon,
  TRK_EXTENDED_SVG_ICON_MAP,
  VMX_EXTENDED_SVG_ICON_MAP,
} from './names';

const BRAND_ICON_MAPS: ReadonlyMap<string | undefined, TIconMap> = new Map([
  [EPrimaryBrand.QVR, QVR_EXTENDED_SVG_ICON_MAP],
  [EPrimaryBrand.FYB, FYRBOT_EXTENDED_SVG_ICON_MAP],
  [EPrimaryBrand.FRC, FYRBOT_EXTENDED_SVG_ICON_MAP],
  [EPrimaryBrand.VMX, VMX_EXTENDED_SVG_ICON_MAP],
  [EPrimaryBrand.TRK, TRK_EXTENDED_SVG_ICON_MAP],
]);

/** The drawing of each icon in the brand in force, and under `icons` the whole map. */
type TAppIcons = { readonly [Icon in TMappedIcon]: string } & {
  readonly [Icon in Exclude<EIconNames, TMappedIcon>]?: undefined;
} & { readonly icons: TIconMap };

/** Holds the icon map of the brand in force. */
export class AssetsManager {
  private static instance?: AssetsManager;

  brandSet: { icons: TIconMap } = { icons: DROVBOT_SVG_ICON_MAP };

  /** Reads the map in force at each access, so that a screen follows a change of brand. */
  readonly iconsSet: TAppIcons;

  constructor() {
    this.iconsSet = new Proxy<TAppIcons>(Object.create(null), {
      get: (_, key) =>
        key === 'icons' ? this.brandSet.icons : Reflect.get(this.brandSet.icons, String(key)),
    });
  }

  initBrand(brand?: string | null) {
    this.brandSet.icons = BRAND_ICON_MAPS.get(brand ?? undefined) ?? DROVBOT_SVG_ICON_MAP;
  }

  static getInstance() {
    AssetsManager.instance ??= new AssetsManager();
    return AssetsManager.instance;
  }
}

export const assetsManager = AssetsManager.getInstance();
export const initBrand = (brand?: string | null) => assetsManager.initBrand(brand);
export const AppIcons = assetsManager.iconsSet;

/** Colours of drawings whose caller gives none; the others keep their own. */
export const DEFAULT_ICONS_COLORS: Readonly<Partial<Record<string, string>>> = {
  [AppIcons.ArrowRight]: colors.gray700,
  [AppIcons.TrashBin]: colors.white,
  [AppIcons.ArrowDown]: colors.grey50,
  [AppIcons.Microphone]: colors.white,
  [AppIcons.Keyboard]: colors.black,
  [AppIcons.Pencil]: colors.darkRed,
  [AppIcons.Bookmark]: colors.gray500,
  [AppIcons.Cross]: colors.black,
  [AppIcons.VerticalThreeDots]: colors.black,
};
