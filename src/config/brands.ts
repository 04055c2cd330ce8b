import { product } from './product';

/** The brands of restaurants and users, as the back end names them. Not the app's flavour. */
export const EPrimaryBrand = {
  DV: 'DV',
  DVUS: 'DV-US',
  QVR: 'QVR',
  FYB: 'FYB',
  VMX: 'VMX',
  FRC: 'FRC',
  TRK: 'TRK',
} as const;
export type EPrimaryBrand = (typeof EPrimaryBrand)[keyof typeof EPrimaryBrand];

export const ALL_BRANDS: readonly EPrimaryBrand[] = Object.values(EPrimaryBrand);
export const DV_BRANDS: readonly EPrimaryBrand[] = [EPrimaryBrand.DV, EPrimaryBrand.DVUS];
export const DV_US_BRAND: readonly EPrimaryBrand[] = [EPrimaryBrand.DVUS];
export const DVI_BRAND: readonly EPrimaryBrand[] = [EPrimaryBrand.DV];
export const QVR_BRAND: readonly EPrimaryBrand[] = [EPrimaryBrand.QVR];
export const VMX_BRAND: readonly EPrimaryBrand[] = [EPrimaryBrand.VMX];

/** Which brand's app is installed. Fixed for the life of the process. */
export const isDrovana = product.name === 'drovbot';
export const isQvr = product.name === 'qvr';
export const isFyrBot = product.name === 'fyrbot';
export const isVMX = product.name === 'vmxapp';

export const getIsQVR = () => isQvr;
