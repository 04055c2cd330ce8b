/*
 * Derives a restaurant's starting equipment, sensors and assets from its site, and holds the fixed
 * list of recurring tasks. Nothing is stored here: the same site gives equal results on each call,
 * so the sensors that `equipmentOf` hands out match those that `sensorsOf` lists. A new site gets
 * quantities of zero and no assets.
 */
import type { Site } from './data.ts';
import type { Assets, Cadence, Equipment, Sensor } from './profileSchemas.ts';

type Kind = Pick<Equipment, 'item' | 'name' | 'quantity' | 'enabledIot'>;

/** What restaurants can have, with how much of it the usual one has. */
const kinds: readonly Kind[] = [
  { item: 'WALK_IN_CHILLER', name: 'Walk-in chiller', quantity: 1, enabledIot: true },
  { item: 'WALK_IN_FREEZER', name: 'Walk-in freezer', quantity: 1, enabledIot: true },
  { item: 'PREP_TABLE', name: 'Refrigerated prep table', quantity: 2, enabledIot: true },
  { item: 'DRINKS_FRIDGE', name: 'Drinks fridge', quantity: 1, enabledIot: true },
  { item: 'FRYER', name: 'Fryer', quantity: 2, enabledIot: false },
  { item: 'OVEN', name: 'Conveyor oven', quantity: 2, enabledIot: false },
  { item: 'HOLDING_CABINET', name: 'Hot holding cabinet', quantity: 1, enabledIot: true },
  { item: 'DISHWASHER', name: 'Dishwasher', quantity: 1, enabledIot: false },
  {
    item: 'MULTI_FUNCTION_THERMOMETER',
    name: 'Multi-function thermometer',
    quantity: 1,
    enabledIot: false,
  },
  { item: 'ICE_MACHINE', name: 'Ice machine', quantity: 0, enabledIot: false },
  { item: 'PATIO_HEATER', name: 'Patio heater', quantity: 0, enabledIot: false },
];

/**
 * Ids are built from the site's id and a number from 1 to 8, so they differ between sites and stay
 * the same between calls. The brand plays no part here; `usesSensors` decides whether the
 * equipment gets them.
 */
export const sensorsOf = ({ id }: Site): Sensor[] =>
  Array.from({ length: 8 }, (_, index) => ({
    deviceId: `sensor-${id}-${index + 1}`,
    serialNo: `TS${id}-${index + 1}`,
    displayName: `Temperature sensor ${index + 1}`,
    iotType: 'TEMPERATURE',
  }));

/** Brand A's restaurants use sensors: one on each unit that can carry one, while they last. */
const usesSensors = ({ brand, isNew }: Site) => !isNew && (brand === 'DV' || brand === 'DV-US');

/**
 * `splice` takes sensors off the front of `free`, so the order of `kinds` decides who gets which.
 * Chiller and freezer take 1 and 2, the two prep tables 3 and 4, the drinks fridge 5 and the
 * holding cabinet 6; 7 and 8 stay unused. The id is the place in `kinds`, so a kind inserted in
 * the middle renumbers those after it.
 */
export function equipmentOf(site: Site): Equipment[] {
  const free = usesSensors(site) ? sensorsOf(site) : [];
  return kinds.map((kind, index) => {
    const quantity = site.isNew ? 0 : kind.quantity;
    return {
      ...kind,
      equipmentId: index + 1,
      quantity,
      storeIotDevices: free
        .splice(0, kind.enabledIot ? quantity : 0)
        .map((sensor, unit) => ({ ...sensor, order: unit + 1 })),
    };
  });
}

/**
 * A serial number is given exactly when `enabledIot` is true, which is the pairing that the route
 * for saving assets demands.
 */
export function assetsOf(site: Site): Assets | undefined {
  if (site.isNew) return undefined;
  const makesDough = site.brand === 'DV' || site.brand === 'DV-US';
  return {
    eatOption: site.brand === 'DV-US' ? 'DINE_IN' : 'EAT_IN',
    delivery: true,
    deliveryType: site.country === 'USA' ? 'AGGREGATOR_DRIVER' : 'OWN_DRIVER',
    carryOut: true,
    driveThru: !makesDough,
    hasExteriorToMaintain: true,
    doughPlatformType: !makesDough ? null : site.brand === 'DV' ? 'FRESH_COMMISSARY' : 'FROZEN',
    secondDoughPlatformType: null,
    enabledIot: usesSensors(site),
    iotSerialNo: usesSensors(site) ? sensorsOf(site)[0]?.serialNo : undefined,
  };
}

/**
 * Days of the week count from Monday as 1, so the deep clean falls on Monday and Thursday and the
 * stock count on Sunday. An ordinal picks one such day: `first` with 2 is the first Tuesday. Days
 * aren't sorted, as the pest walk's 15 and 1 show, so readers mustn't rely on their order.
 */
export const cadences: readonly Cadence[] = [
  { name: 'Weekly deep clean', frequency: 'WEEKLY', schedule: { daysOfWeek: [1, 4] } },
  { name: 'Stock count', frequency: 'WEEKLY', schedule: { daysOfWeek: [7] } },
  { name: 'Pest walk', frequency: 'MONTHLY', schedule: { daysOfMonth: [15, 1] } },
  {
    name: 'Fire safety check',
    frequency: 'MONTHLY',
    schedule: { ordinalOfWeek: 'first', daysOfWeek: [2] },
  },
  {
    name: 'Gas and ventilation service',
    frequency: 'ANNUAL',
    schedule: { daysOfMonth: [1], months: [3, 9] },
  },
  {
    name: 'First-aid refresher',
    frequency: 'ANNUAL',
    schedule: { ordinalOfWeek: 'last', daysOfWeek: [3], months: [1] },
  },
];
