/*
 * Adds the optional update modal's parameters to the shared type, by modal name.
 */
import { EModals } from '@/components/modals/constants';

export type TUpdateModalParams = { storeLink: string; newVersion: string };

declare module '@/components/modals/types' {
  interface IModalParams {
    [EModals.APP_STORE_UPDATE_MODAL]: TUpdateModalParams;
  }
}
