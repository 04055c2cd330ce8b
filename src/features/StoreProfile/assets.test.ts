/*
 * Checks the rules of the asset form by replaying presses on it, the translation between flags and
 * the back end's body, and the merge of unsaved choices over a newer record. Presses go through
 * changeAssets one after the other, and the outcome is compared as a sorted list of the flags that
 * are on.
 */
import { changeAssets, findMissingAsset, rebaseAssets } from './assets';
import { toAssetFlags, toAssetsBody } from './assetsRecord';
import type { TStoreAssets } from './types';

/**
 * The option's type comes from changeAssets, so the serial number can't be pressed here either.
 */
type TPress = [option: Parameters<typeof changeAssets>[1], isOn: boolean];

const press = (assets: TStoreAssets, ...presses: TPress[]) =>
  presses.reduce((state, [option, isOn]) => changeAssets(state, option, isOn), assets);
/**
 * Options that are false or undefined drop out, so a case needn't say whether a flag was cleared
 * or never set.
 */
const flagsOf = (assets: TStoreAssets) =>
  Object.entries(assets)
    .filter(([, value]) => value)
    .map(([option]) => option)
    .sort();

// In the case of fresh dough again, the first FRESH brings COMMISSARY, BACK_OF_HOUSE replaces
// that, and the last FRESH must not bring it back.
it.each<[string, TPress[], string[]]>([
  ['eat in first', [['EAT_IN_OR_DINE_IN', true]], ['EAT_IN', 'EAT_IN_OR_DINE_IN']],
  [
    'dine in instead of eat in',
    [
      ['EAT_IN_OR_DINE_IN', true],
      ['DINE_IN', true],
    ],
    ['DINE_IN', 'EAT_IN_OR_DINE_IN'],
  ],
  [
    'neither when the box is cleared',
    [
      ['EAT_IN_OR_DINE_IN', true],
      ['DINE_IN', true],
      ['EAT_IN_OR_DINE_IN', false],
    ],
    [],
  ],
  ['own drivers first', [['OWN_DRIVER_OR_AGGREGATOR_DRIVER', true]], ['OWN_DRIVER']],
  [
    'no drivers without delivery',
    [
      ['AGGREGATOR_DRIVER', true],
      ['OWN_DRIVER_OR_AGGREGATOR_DRIVER', false],
    ],
    [],
  ],
  [
    'fresh dough again changes nothing',
    [
      ['FROZEN', true],
      ['FRESH', true],
      ['BACK_OF_HOUSE', true],
      ['FRESH', true],
    ],
    ['BACK_OF_HOUSE', 'FRESH'],
  ],
  [
    'a second dough of its own',
    [
      ['HAS_SECOND_DOUGH_PLATFORM', true],
      ['FROZEN', true],
    ],
    ['FROZEN', 'HAS_SECOND_DOUGH_PLATFORM', 'SECOND_COMMISSARY', 'SECOND_FRESH'],
  ],
])('chooses %s', (_, presses, flags) => {
  // The last case also shows that the platforms are independent: FROZEN clears the first one's
  // flags and leaves the second one's fresh dough alone.
  expect(flagsOf(press({}, ...presses))).toEqual(flags);
});

it('asks brand A for its dough, the others for anything, and sensors for a serial number', () => {
  const delivery = { OWN_DRIVER: true };
  expect(findMissingAsset(delivery, 'DV')).toMatch('dough');
  expect(findMissingAsset({ ...delivery, FROZEN: true }, 'DV-US')).toBeUndefined();
  for (const brand of ['QVR', 'FYB', 'VMX', undefined] as const) {
    // The record has a key but no value that is on, so an empty form isn't mistaken for a filled
    // one.
    expect(findMissingAsset({ OWN_DRIVER: false }, brand)).toMatch('any');
    expect(findMissingAsset(delivery, brand)).toBeUndefined();
  }
  const withSensors = { ...delivery, ENABLED_IOT: true };
  expect(findMissingAsset(withSensors, 'QVR')).toMatch('serialNo');
  expect(findMissingAsset({ ...withSensors, IOT_SERIAL_NO: '7' }, 'QVR')).toBeUndefined();
});

it('sends what it has read', () => {
  const stored = {
    eatOption: 'DINE_IN',
    delivery: true,
    deliveryType: 'AGGREGATOR_DRIVER',
    carryOut: true,
    driveThru: false,
    hasExteriorToMaintain: true,
    doughPlatformType: 'FRESH_BACK_OF_HOUSE',
    secondDoughPlatformType: 'FROZEN',
    enabledIot: true,
    iotSerialNo: '42',
  };
  const flags = toAssetFlags(stored);
  expect(toAssetsBody(flags, false)).toEqual(stored);
  // The flags still hold fresh dough; only the second argument keeps it out of the body.
  expect(toAssetsBody(flags, true).doughPlatformType).toBeNull();

  // A store that delivers without a type has drivers of its own.
  expect(toAssetFlags({ delivery: true, deliveryType: null })).toMatchObject({
    OWN_DRIVER: true,
    AGGREGATOR_DRIVER: false,
  });
  expect(flagsOf(toAssetFlags({}))).toEqual([]);
});

it('keeps a choice whole over another one that somebody else has made since', () => {
  const before = press({}, ['FROZEN', true], ['CARRY_OUT', true]);
  const now = press(before, ['FRESH', true], ['OWN_DRIVER', true]);
  const own = press(before, ['FRESH', true], ['BACK_OF_HOUSE', true]);
  // Merged flag by flag, the other person's COMMISSARY would stay on beside the user's
  // BACK_OF_HOUSE. As one dough field, the user's choice replaces theirs, while their OWN_DRIVER
  // stays because the user hasn't touched the drivers.
  const merged = rebaseAssets(now, before, own);
  expect(flagsOf(merged)).toEqual(['BACK_OF_HOUSE', 'CARRY_OUT', 'FRESH', 'OWN_DRIVER']);
  // With nothing unsaved the very same object must come back, not an equal copy.
  expect(rebaseAssets(now, before, before)).toBe(now);
});

it.each<[string, TPress[], TPress[], TStoreAssets]>([
  [
    'other drivers',
    [['OWN_DRIVER_OR_AGGREGATOR_DRIVER', false]],
    [['OWN_DRIVER', true]],
    { OWN_DRIVER: true, AGGREGATOR_DRIVER: false },
  ],
  ['another sensor', [['ENABLED_IOT', false]], [], { ENABLED_IOT: true, IOT_SERIAL_NO: '8' }],
])(
  'keeps a choice of %s, though somebody else has switched all that off',
  (_, theirs, own, kept) => {
    const before = toAssetFlags({
      delivery: true,
      deliveryType: 'AGGREGATOR_DRIVER',
      enabledIot: true,
      iotSerialNo: '7',
    });
    // A serial number is typed and not pressed, so it is set by hand; '7' is the stored one and
    // means no change.
    const after = { ...press(before, ...own), IOT_SERIAL_NO: kept.IOT_SERIAL_NO ?? '7' };
    expect(rebaseAssets(press(before, ...theirs), before, after)).toMatchObject(kept);
  },
);
