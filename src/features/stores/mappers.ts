/*
 * Translates a restaurant's assets and equipment between the back end's records and the flags and
 * numbered entries that the app keeps. Reading spreads one value over several flags, as a dough
 * platform becomes fresh, commissary, back of house or frozen; writing folds the flags back into
 * one value through small helpers. Both directions share the constants below, so a value changed
 * there changes both.
 */
import type {
  TStoreAssets,
  TStoreEquipment,
  TStoreEquipments,
} from '@/features/StoreProfile/types';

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

/** A restaurant's assets as the back end writes them. */
export type TServerAssets = {
  eatOption: string | null;
  delivery: boolean;
  deliveryType: string | null;
  carryOut: boolean;
  driveThru: boolean;
  hasExteriorToMaintain: boolean;
  doughPlatformType: string | null;
  secondDoughPlatformType: string | null;
  enabledIot: boolean;
  iotSerialNo?: string;
};

/** The flags of a restaurant's assets; without an answer nothing is on. */
export function mapAssetsDataFromResponse(
  assets: Partial<TServerAssets> | null = {},
): TStoreAssets {
  // The parameter's default covers undefined only; null gets past it and is caught here.
  const {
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
  } = assets ?? {};
  // Delivery without a type counts as the restaurant's own: delivery true with deliveryType null
  // gives OWN_DRIVER true and AGGREGATOR_DRIVER false. Flags that are merely copied, such as
  // CARRY_OUT, stay undefined where the answer lacks them.
  return {
    EAT_IN_OR_DINE_IN: Boolean(eatOption),
    EAT_IN: eatOption === EatOption.EAT_IN,
    DINE_IN: eatOption === EatOption.DINE_IN,
    OWN_DRIVER: Boolean(delivery) && deliveryType !== EAssetsDeliveryType.AGGREGATOR_DRIVER,
    AGGREGATOR_DRIVER: deliveryType === EAssetsDeliveryType.AGGREGATOR_DRIVER,
    CARRY_OUT: carryOut,
    DRIVE_THRU: driveThru,
    DROV_HAS_EXTERIOR_TO_MAINTAIN: hasExteriorToMaintain,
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
    ENABLED_IOT: enabledIot,
    IOT_SERIAL_NO: iotSerialNo,
  };
}

function getDoughPlatform(isFresh?: boolean, isCommissary?: boolean) {
  // Freshness is asked first, so a commissary flag without it still gives FROZEN.
  if (!isFresh) return DoughPlatform.FROZEN;
  return isCommissary ? DoughPlatform.FRESH_COMMISSARY : DoughPlatform.FRESH_BACK_OF_HOUSE;
}

function getEatOption({ EAT_IN_OR_DINE_IN, EAT_IN, DINE_IN }: TStoreAssets) {
  // DINE_IN counts only beside EAT_IN_OR_DINE_IN, and then wins over EAT_IN, which counts by
  // itself.
  if (EAT_IN_OR_DINE_IN && DINE_IN) return EatOption.DINE_IN;
  if (EAT_IN) return EatOption.EAT_IN;
  return EAT_IN_OR_DINE_IN ? '' : null;
}

function getDeliveryType({ OWN_DRIVER, AGGREGATOR_DRIVER }: TStoreAssets) {
  // The record holds one type, so with both flags set the own driver wins.
  if (OWN_DRIVER) return EAssetsDeliveryType.OWN_DRIVER;
  return AGGREGATOR_DRIVER ? EAssetsDeliveryType.AGGREGATOR_DRIVER : null;
}

/** The assets as the back end takes them. Brand B's restaurants have no dough platform. */
export function getNewAssetsObject(assets: TStoreAssets, isQVR: boolean): TServerAssets {
  const deliveryType = getDeliveryType(assets);
  // The delivery flag follows from the type, so the two can't disagree. HAS_SECOND_DOUGH_PLATFORM
  // has to be asked first, since missing second flags would come out as FROZEN. With ENABLED_IOT
  // off the spread adds nothing, and the serial number is left out.
  return {
    eatOption: getEatOption(assets),
    delivery: deliveryType !== null,
    deliveryType,
    carryOut: Boolean(assets.CARRY_OUT),
    driveThru: Boolean(assets.DRIVE_THRU),
    hasExteriorToMaintain: Boolean(assets.DROV_HAS_EXTERIOR_TO_MAINTAIN),
    doughPlatformType: isQVR ? null : getDoughPlatform(assets.FRESH, assets.COMMISSARY),
    secondDoughPlatformType: assets.HAS_SECOND_DOUGH_PLATFORM
      ? getDoughPlatform(assets.SECOND_FRESH, assets.SECOND_COMMISSARY)
      : null,
    enabledIot: Boolean(assets.ENABLED_IOT),
    ...(assets.ENABLED_IOT && { iotSerialNo: assets.IOT_SERIAL_NO }),
  };
}

/** The list by its places, so that a changed record keeps its own. */
export const mapEquipmentToData = (list: readonly TStoreEquipment[]): TStoreEquipments =>
  Object.fromEntries(list.entries());

/**
 * Integer keys come out in ascending order, so the list keeps its order even when entry 0 was
 * replaced last.
 */
export const mapEquipmentToAPI = (equipments: TStoreEquipments): TStoreEquipment[] =>
  Object.values(equipments);
