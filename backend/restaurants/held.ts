import { Refusal } from '../http.ts';
import { fullName, type Person, people, shiftLeaders } from '../people/data.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { makeSite, type Site, sites } from './data.ts';
import { hoursAround, hoursBefore, isRunning, shiftAt } from './hours.ts';
import { assetsOf, equipmentOf } from './profileData.ts';
import type { Assets, Equipment } from './profileSchemas.ts';
import type { Schedule, Shift } from './schemas.ts';

export type Restaurant = {
  site: Site;
  zone: string;
  /** Absent until somebody has set the restaurant's hours. */
  schedule?: Schedule;
  equipment: Equipment[];
  assets?: Assets;
  /** The running shift. A test may change it: its leader, or when it ends. */
  shift?: Shift;
  /** What sensors measure, by device, where a test wants something else than the usual. */
  readings: Record<string, { value?: string; minutesAgo?: number }>;
  /** Whom each person last saw leading the shift, so that two can't take the lead unknowingly. */
  shownLeaders: Record<number, number | undefined>;
};

export function lead(shift: Shift, leader: Person) {
  shift.userId = leader.profile.id;
  shift.assignee = fullName(leader);
}

function openRestaurant(site: Site, { bornAt }: World): Restaurant {
  const { id: storeId, zone } = site;
  const equipment = equipmentOf(site);
  const assets = assetsOf(site);
  const restaurant = { site, zone, equipment, assets, readings: {}, shownLeaders: {} };
  if (site.isNew) return restaurant;
  if (site.isClosedNow) return { ...restaurant, schedule: hoursBefore(bornAt, zone) };
  const schedule = hoursAround(bornAt, zone, site.brand === 'DV-US');
  const shift = shiftAt({ storeId, zone, schedule }, bornAt);
  const leader = people.find(({ userName }) => userName === shiftLeaders[storeId]);
  if (shift && leader) lead(shift, leader);
  return { ...restaurant, schedule, shift };
}

export const restaurants = heldInWorld((world) => {
  const held: Record<number, Restaurant> = {};
  for (const site of sites) held[site.id] = openRestaurant(structuredClone(site), world);
  return held;
});

export function findRestaurant(world: World, id: number): Restaurant {
  const held = restaurants(world);
  const known = held[id];
  if (known) return known;
  const site = makeSite(id);
  if (!site) throw new Refusal(404, `There is no restaurant ${id}.`);
  const opened = openRestaurant(site, world);
  held[id] = opened;
  return opened;
}

/** The shift that runs now, if any; the next one takes over when its time has come. */
export function runningShift(world: World, restaurant: Restaurant): Shift | undefined {
  const { site, zone, schedule = {} } = restaurant;
  if (!restaurant.shift || !isRunning(restaurant.shift, world.now())) {
    restaurant.shift = shiftAt({ storeId: site.id, zone, schedule }, world.now());
  }
  return restaurant.shift;
}
