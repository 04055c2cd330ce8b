/*
 * Keeps the opportunities of each world by restaurant, and hands out the held objects themselves,
 * so that what a route changes on them stays changed. Lookups by id go through the restaurant's
 * list, which is seeded first if it isn't there yet.
 */
import { Refusal } from '../http.ts';
import { sites } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { heldInWorld, type World } from '../worlds.ts';
import type { Opportunity } from './schemas.ts';
import { seedOpportunities } from './seeds.ts';

/** Each restaurant's opportunities, by its id: this week's and those before. */
export const opportunities = heldInWorld(
  ({ bornAt }): Record<number, Opportunity[]> =>
    Object.fromEntries(sites.map((site) => [site.id, seedOpportunities(site, bornAt)])),
);

export function opportunitiesOf(world: World, storeId: number): Opportunity[] {
  const held = opportunities(world);
  // Restaurants outside `sites` are seeded when first asked for, from `bornAt` like the others, so
  // the time of asking doesn't shift their weeks. An empty list counts as held.
  held[storeId] ??= seedOpportunities(findRestaurant(world, storeId).site, world.bornAt);
  return held[storeId];
}

export function findOpportunity(world: World, storeId: number, id: number): Opportunity {
  const found = opportunitiesOf(world, storeId).find((one) => one.id === id);
  if (found) return found;
  throw new Refusal(404, `Restaurant ${storeId} has no opportunity ${id}.`);
}

/**
 * The first id handed out is 901.
 */
const lastId = heldInWorld(() => ({ observation: 900 }));
export function nextObservationId(world: World) {
  const ids = lastId(world);
  ids.observation += 1;
  return ids.observation;
}
