import { getWeekDayName } from '@/components/cadence/vocabulary';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { translate } from '@/i18n/translate';
import { ResponseError } from '@/network/responseError';
import { isSame } from '@/utils/records';
import { availableTimezones } from '@/utils/timezones';
import type { TAssetFlag } from './assets';
import { EWeekDays } from './constants';
import { getSensorName, unitsOf } from './equipment';
import { SHIFT_TYPES } from './schedule';
import type { TStoreAssets, TStoreEquipments, TStoreSchedule } from './types';

// Of what two people change otherwise, whoever saves last would undo the other's without knowing: they read it first.

/** What a record says about each thing, and the words for it. */
type TStatements = Record<string, { value: unknown; text: string }>;

const HOURS = ['startTime', 'endTime', 'checklistDueTime'] as const;

export const describeSchedule = (week: TStoreSchedule): TStatements =>
  Object.fromEntries(
    Object.values(EWeekDays).flatMap((day, index) =>
      SHIFT_TYPES.flatMap((type) => {
        const hours = week[day]?.[type];
        const due = hours?.checklistDueTime;
        const times = [
          hours ? `${hours.startTime} - ${hours.endTime}` : '-',
          ...(due
            ? [`${translate('mobile.shiftSelection.custom.prepAndSetupDueTime')} ${due}`]
            : []),
        ];
        const shift = `${getWeekDayName(index + 1)}, ${shiftToTranslateMapping(type)}`;
        return HOURS.map((field) => [
          `${day} ${type} ${field}`,
          { value: hours?.[field] ?? null, text: `${shift}: ${times.join(', ')}` },
        ]);
      }),
    ),
  );

export const describeEquipment = (equipments: TStoreEquipments): TStatements =>
  Object.fromEntries(
    Object.values(equipments).flatMap((equipment) => {
      const { item, equipmentId, storeIotDevices } = equipment;
      const [about, name] = [`${item} ${equipmentId}`, equipment.name || item];
      const units = Array.from({ length: unitsOf(equipment) }, (_, place) => place + 1);
      return [
        [about, { value: units.length, text: `${name}: ${units.length}` }],
        ...units.map((number) => {
          const device = storeIotDevices?.find(({ order }) => order === number);
          const unit = translate('mobile.common.equipment.sensor.label', { number });
          const sensor = getSensorName(device) || translate('mobile.common.equipment.sensor.noId');
          return [
            `${about} ${number}`,
            { value: device?.deviceId, text: `${name}, ${unit}: ${sensor}` },
          ];
        }),
      ];
    }),
  );

/** Where there is more to say than yes or no. */
const CHOICES: readonly [title: TTextKey, kinds: Partial<Record<TAssetFlag, TTextKey>>][] = [
  [
    'mobile.assets.channels.eatInOrDineIn',
    { EAT_IN: 'mobile.assets.channels.eatIn', DINE_IN: 'mobile.assets.channels.dineIn' },
  ],
  [
    'mobile.assets.channels.delivery',
    {
      OWN_DRIVER: 'mobile.assets.channels.ownDrivers',
      AGGREGATOR_DRIVER: 'mobile.assets.channels.aggregatorDrivers',
    },
  ],
  [
    'mobile.assets.doughPlatform.title',
    {
      FRESH: 'mobile.assets.doughPlatform.fresh',
      COMMISSARY: 'mobile.assets.doughPlatform.commissary',
      BACK_OF_HOUSE: 'mobile.assets.doughPlatform.backOfHouse',
      FROZEN: 'mobile.assets.doughPlatform.frozen',
    },
  ],
  [
    'mobile.assets.secondDoughPlatform',
    {
      SECOND_FRESH: 'mobile.assets.doughPlatform.fresh',
      SECOND_COMMISSARY: 'mobile.assets.doughPlatform.commissary',
      SECOND_BACK_OF_HOUSE: 'mobile.assets.doughPlatform.backOfHouse',
      SECOND_FROZEN: 'mobile.assets.doughPlatform.frozen',
    },
  ],
];

export const describeAssets = (assets: TStoreAssets): TStatements =>
  Object.fromEntries(
    [
      ...CHOICES.map(([title, kinds]) => {
        const chosen = Object.entries(kinds).filter(([flag]) => assets[flag as TAssetFlag]);
        return [title, chosen.map(([, kind]) => translate(kind)).join(', ')] as const;
      }),
      ['mobile.assets.sensor.title', (assets.ENABLED_IOT && assets.IOT_SERIAL_NO) || ''] as const,
    ].map(([title, value]) => [title, { value, text: `${translate(title)}: ${value || '-'}` }]),
  );

/** One that the app's list lacks counts as none. */
export const describeTimezone = ({ name }: { name: string | null }): TStatements => {
  const value = availableTimezones.find((zone) => zone.name === name)?.name;
  return { name: { value, text: value ?? '-' } };
};

export class ChangedSince extends ResponseError {}

/** What users have read of a record, or sent, since they began to change it. */
const heard = new WeakMap<object, readonly string[]>();

type TSave<Saved> = {
  now: Saved;
  /** The record when its user began to change it. */
  seen: Saved;
  /** Lays what was changed over a record. */
  toSave: (latest: Saved) => Saved;
};

/** Fails with what a save would undo though its user has never seen it. The next one may: by then it was read. */
export function expectRead<Saved extends object>(
  describe: (record: Saved) => TStatements,
  { now, seen, toSave }: TSave<Saved>,
) {
  const known = heard.get(seen) ?? [];
  const [before, after] = [describe(seen), describe({ ...now, ...toSave(now) })];
  const unread = Object.entries(describe(now))
    .filter(([about, { value }]) =>
      [before, after].every((record) => !isSame(value, record[about]?.value)),
    )
    .map(([, { text }]) => text)
    .filter((text) => !known.includes(text));
  // A save that arrives unheard is no colleague's.
  const own = Object.values(describe({ ...seen, ...toSave(seen) })).map(({ text }) => text);
  heard.set(seen, [...known, ...unread, ...own]);
  if (unread.length === 0) return;
  const record = [...new Set(unread)].join('\n');
  throw new ChangedSince(translate('mobile.storeProfile.changedSince', { record }));
}
