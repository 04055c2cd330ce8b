/*
 * Translates a restaurant's assets between the back end's record, where one field holds a whole
 * choice, and the form's flags, where each option has its own. Reading accepts fields that are
 * missing or null; writing fills in all but the serial number, which goes along only while sensors
 * are on. The two directions have to match, because the form's merge turns flags into a body and
 * back again.
 */
import type { TServerAssets, TStoreAssets } from './types';

const EatOption = { EAT_IN: 'EAT_IN', DINE_IN: 'DINE_IN' } as const;

const EAssetsDeliveryType = {
  OWN_DRIVER: 'OWN_DRIVER',
  AGGREGATOR_DRIVER: 'AGGREGATOR_DRIVER',
} as const;

const DoughPlatform = {
  FRESH_COMMISSARY: 'FRESH_COMMISSARY',
  FRESH_BACK_OF_HOUSE: 'FRESH_BACK_OF_HOUSE',
  FROZEN: 'FROZEN',
} as const;

/** A restaurant's assets as the back end takes them. */
export type TAssetsBody = {
  eatOption: string | null;
  delivery: boolean;
  /**
   * Null exactly when delivery is false, as toAssetsBody derives the one from the other.
   */
  deliveryType: string | null;
  carryOut: boolean;
  driveThru: boolean;
  hasExteriorToMaintain: boolean;
  doughPlatformType: string | null;
  secondDoughPlatformType: string | null;
  enabledIot: boolean;
  /**
   * Left out of the body, rather than sent as null, while sensors are off.
   */
  iotSerialNo?: string;
};

/** The flags of a restaurant's assets; without a record nothing is on. */
export function toAssetFlags({
  eatOption,
  delivery,
  deliveryType,
  carryOut,
  driveThru,
  hasExteriorToMaintain,
  doughPlatformType,
  secondDoughPlatformType,
  enabledIot,
  iotSerialNo,
}: TServerAssets): TStoreAssets {
  // Delivery without a type counts as OWN_DRIVER, and any dough type other than FROZEN counts as
  // fresh. So FRESH_BACK_OF_HOUSE turns on FRESH and BACK_OF_HOUSE, and FROZEN turns on FROZEN
  // alone.
  return {
    EAT_IN_OR_DINE_IN: Boolean(eatOption),
    EAT_IN: eatOption === EatOption.EAT_IN,
    DINE_IN: eatOption === EatOption.DINE_IN,
    OWN_DRIVER: Boolean(delivery) && deliveryType !== EAssetsDeliveryType.AGGREGATOR_DRIVER,
    AGGREGATOR_DRIVER: deliveryType === EAssetsDeliveryType.AGGREGATOR_DRIVER,
    CARRY_OUT: Boolean(carryOut),
    DRIVE_THRU: Boolean(driveThru),
    DROV_HAS_EXTERIOR_TO_MAINTAIN: Boolean(hasExteriorToMaintain),
    FRESH: Boolean(doughPlatformType) && doughPlatformType !== DoughPlatform.FROZEN,
    COMMISSARY: doughPlatformType === DoughPlatform.FRESH_COMMISSARY,
    BACK_OF_HOUSE: doughPlatformType === DoughPlatform.FRESH_BACK_OF_HOUSE,
    FROZEN: doughPlatformType === DoughPlatform.FROZEN,
    HAS_SECOND_DOUGH_PLATFORM: Boolean(secondDoughPlatformType),
    SECOND_FRESH:
      Boolean(secondDoughPlatformType) && secondDoughPlatformType !== DoughPlatform.FROZEN,
    SECOND_COMMISSARY: secondDoughPlatformType === DoughPlatform.FRESH_COMMISSARY,
    SECOND_BACK_OF_HOUSE: secondDoughPlatformType === DoughPlatform.FRESH_BACK_OF_HOUSE,
    SECOND_FROZEN: secondDoughPlatformType === DoughPlatform.FROZEN,
    ENABLED_IOT: Boolean(enabledIot),
    IOT_SERIAL_NO: iotSerialNo ?? undefined,
  };
}

/**
 * Fresh goes before frozen, and fresh without commissary means back of house. Commissary without
 * fresh counts for nothing: it gives FROZEN or null, depending on the last flag.
 */
function getDoughPlatform(isFresh?: boolean, isCommissary?: boolean, isFrozen?: boolean) {
  if (isFresh) {
    return isCommissary ? DoughPlatform.FRESH_COMMISSARY : DoughPlatform.FRESH_BACK_OF_HOUSE;
  }
  return isFrozen ? DoughPlatform.FROZEN : null;
}

function getEatOption({ EAT_IN_OR_DINE_IN, EAT_IN, DINE_IN }: TStoreAssets) {
  // Tested before EAT_IN because both can be on: TOGGLE_DINE_IN sets DINE_IN without clearing
  // EAT_IN, and then dine in wins.
  if (EAT_IN_OR_DINE_IN && DINE_IN) return EatOption.DINE_IN;
  if (EAT_IN) return EatOption.EAT_IN;
  return EAT_IN_OR_DINE_IN ? '' : null;
}

function getDeliveryType({ OWN_DRIVER, AGGREGATOR_DRIVER }: TStoreAssets) {
  // Own drivers win if both flags are on, since the body has room for one type.
  if (OWN_DRIVER) return EAssetsDeliveryType.OWN_DRIVER;
  return AGGREGATOR_DRIVER ? EAssetsDeliveryType.AGGREGATOR_DRIVER : null;
}

/** The body that says the same as the flags. Brand B's restaurants have no dough platform. */
export function toAssetsBody(assets: TStoreAssets, isQVR: boolean): TAssetsBody {
  // Delivery has no flag of its own, so it follows from the drivers: AGGREGATOR_DRIVER gives true
  // with that type, no driver gives false with null.
  const deliveryType = getDeliveryType(assets);
  return {
    eatOption: getEatOption(assets),
    delivery: deliveryType !== null,
    deliveryType,
    carryOut: Boolean(assets.CARRY_OUT),
    driveThru: Boolean(assets.DRIVE_THRU),
    hasExteriorToMaintain: Boolean(assets.DROV_HAS_EXTERIOR_TO_MAINTAIN),
    doughPlatformType: isQVR
      ? null
      : getDoughPlatform(assets.FRESH, assets.COMMISSARY, assets.FROZEN),
    secondDoughPlatformType: assets.HAS_SECOND_DOUGH_PLATFORM
      ? getDoughPlatform(assets.SECOND_FRESH, assets.SECOND_COMMISSARY, assets.SECOND_FROZEN)
      : null,
    enabledIot: Boolean(assets.ENABLED_IOT),
    ...(assets.ENABLED_IOT && { iotSerialNo: assets.IOT_SERIAL_NO }),
  };
}
