/*
 * Holds the rules of the asset form: which flags a press changes together, whether two forms would
 * save the same, how unsaved choices move onto a newer record, and what is still to be filled in.
 * Records are never changed in place; a press yields a new one. Comparing and merging go through
 * the body of toAssetsBody, because there a choice such as the dough is one field and can't be
 * torn apart.
 */
import { DV_BRANDS, type EPrimaryBrand } from '@/config/brands';
import { isSame, rebase } from '@/utils/records';
import { toAssetFlags, toAssetsBody } from './assetsRecord';
import { EAssetOption } from './constants';
import type { TStoreAssets } from './types';

/**
 * The serial number is a text and not a switch, so it is left out.
 */
export type TAssetFlag = Exclude<EAssetOption, typeof EAssetOption.IOT_SERIAL_NO>;

/** The flags of one dough platform: the first, or the second that some restaurants have. */
const DOUGH_PLATFORMS = [
  {
    fresh: EAssetOption.FRESH,
    frozen: EAssetOption.FROZEN,
    commissary: EAssetOption.COMMISSARY,
    backOfHouse: EAssetOption.BACK_OF_HOUSE,
  },
  {
    fresh: EAssetOption.SECOND_FRESH,
    frozen: EAssetOption.SECOND_FROZEN,
    commissary: EAssetOption.SECOND_COMMISSARY,
    backOfHouse: EAssetOption.SECOND_BACK_OF_HOUSE,
  },
] as const;

/**
 * Gives only the flags to lay over the record: an empty object for no change, undefined when the
 * option belongs to neither platform.
 */
function chooseDough(option: TAssetFlag, assets: TStoreAssets): TStoreAssets | undefined {
  for (const { fresh, frozen, commissary, backOfHouse } of DOUGH_PLATFORMS) {
    if (option === fresh) {
      // Fresh dough starts with commissary. If it is on already, nothing may change, or a chosen
      // BACK_OF_HOUSE would fall back to commissary.
      return assets[fresh]
        ? {}
        : { [fresh]: true, [commissary]: true, [backOfHouse]: false, [frozen]: false };
    }
    if (option === frozen) {
      return { [fresh]: false, [commissary]: false, [backOfHouse]: false, [frozen]: true };
    }
    if (option === commissary || option === backOfHouse) {
      return { [commissary]: option === commissary, [backOfHouse]: option === backOfHouse };
    }
  }
  return undefined;
}

/** What a press changes; a group that is switched on starts with its first choice. */
function getChange(option: TAssetFlag, isOn: boolean, assets: TStoreAssets): TStoreAssets {
  switch (option) {
    case EAssetOption.TOGGLE_DINE_IN:
      return { EAT_IN_OR_DINE_IN: isOn, DINE_IN: isOn };
    case EAssetOption.EAT_IN_OR_DINE_IN:
      // Goes by the current flag and not by isOn: a press on a group that is on clears both
      // choices with it.
      return assets.EAT_IN_OR_DINE_IN
        ? { EAT_IN_OR_DINE_IN: false, EAT_IN: false, DINE_IN: false }
        : { EAT_IN_OR_DINE_IN: true, EAT_IN: true };
    case EAssetOption.EAT_IN:
      return isOn ? { EAT_IN: true, DINE_IN: false } : { EAT_IN_OR_DINE_IN: false, EAT_IN: false };
    case EAssetOption.DINE_IN:
      return { EAT_IN: false, DINE_IN: true };
    case EAssetOption.HAS_SECOND_DOUGH_PLATFORM:
      return {
        HAS_SECOND_DOUGH_PLATFORM: isOn,
        SECOND_FRESH: isOn,
        SECOND_COMMISSARY: isOn,
        SECOND_BACK_OF_HOUSE: false,
        SECOND_FROZEN: false,
      };
    case EAssetOption.OWN_DRIVER_OR_AGGREGATOR_DRIVER:
      return { OWN_DRIVER: isOn, AGGREGATOR_DRIVER: false };
    case EAssetOption.OWN_DRIVER:
    case EAssetOption.AGGREGATOR_DRIVER:
      return {
        OWN_DRIVER: option === EAssetOption.OWN_DRIVER,
        AGGREGATOR_DRIVER: option === EAssetOption.AGGREGATOR_DRIVER,
      };
    case EAssetOption.ENABLED_IOT:
      // Switching either way drops the serial number, so after switching on findMissingAsset asks
      // for one.
      return { ENABLED_IOT: isOn, IOT_SERIAL_NO: undefined };
    default:
      // An option outside the dough platforms, such as CARRY_OUT, changes its own flag alone.
      return chooseDough(option, assets) ?? { [option]: isOn };
  }
}

export const changeAssets = (
  assets: TStoreAssets,
  option: TAssetFlag,
  isOn: boolean,
): TStoreAssets => ({
  ...assets,
  ...getChange(option, isOn, assets),
});

/** Whether a save would send the same. */
export const isEqualAssets = (a: TStoreAssets, b: TStoreAssets) =>
  isSame(toAssetsBody(a, false), toAssetsBody(b, false));

/** What is unsaved, over a newer record. One choice has several flags, of which none goes without the others. */
export function rebaseAssets(now: TStoreAssets, before: TStoreAssets, after: TStoreAssets) {
  const record = toAssetsBody(now, false);
  const rebased = rebase(record, toAssetsBody(before, false), toAssetsBody(after, false));
  // Relies on rebase handing back its first argument itself when there is nothing to carry over,
  // which spares the caller a new object.
  if (rebased === record) return now;
  const { deliveryType, enabledIot, iotSerialNo } = rebased;
  // The merge goes field by field, so a switch can contradict its choice. If a colleague ends
  // delivery while the user goes from AGGREGATOR_DRIVER to OWN_DRIVER, delivery arrives as false
  // beside the type OWN_DRIVER, and toAssetFlags would then show no driver. Both switches are
  // therefore derived from the choices.
  return toAssetFlags({
    ...rebased,
    delivery: deliveryType !== null,
    enabledIot: enabledIot || Boolean(iotSerialNo),
  });
}

/** What the form still asks for, as the key of a text. A restaurant of brand A has dough. */
export function findMissingAsset(assets: TStoreAssets, brand?: EPrimaryBrand) {
  const { FRESH, COMMISSARY, BACK_OF_HOUSE, FROZEN, ENABLED_IOT, IOT_SERIAL_NO } = assets;
  if (ENABLED_IOT && !IOT_SERIAL_NO) return 'mobile.assets.missing.serialNo';
  if (brand && DV_BRANDS.includes(brand)) {
    const hasDough = FRESH || COMMISSARY || BACK_OF_HOUSE || FROZEN;
    return hasDough ? undefined : 'mobile.assets.missing.dough';
  }
  // For other brands, or without one, a single value that is on is enough.
  return Object.values(assets).some(Boolean) ? undefined : 'mobile.assets.missing.any';
}
