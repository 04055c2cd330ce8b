/*
 * Answers with the profile of the person who asks, plus a store entry for each restaurant they
 * have a role in. Roles by restaurant id are resolved through the world's restaurants, while the
 * sites of an owned franchise are computed from their ids; both end up in `stores`.
 */
import { z } from 'zod';
import type { Backend } from '../http.ts';
import { FIRST_FRANCHISE_ID, FRANCHISE_SIZE, franchiseSite } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { toStoreEntry } from '../restaurants/records.ts';
import type { StoreEntry } from '../restaurants/schemas.ts';
import type { World } from '../worlds.ts';
import type { Person, Role } from './data.ts';
import { profileSchema } from './schemas.ts';

/**
 * An id that belongs to no restaurant makes `findRestaurant` throw a 404, which fails the whole
 * profile. Without roles the list is empty.
 */
const entriesOf = (world: World, person: Person, roles: Record<number, Role> = {}): StoreEntry[] =>
  Object.entries(roles).map(([id, role]) =>
    toStoreEntry(findRestaurant(world, Number(id)).site, person, role),
  );

/**
 * Computes the sites directly, because `findRestaurant` would open all 4,000 restaurants and keep
 * them in the world for one profile.
 */
const franchiseOf = (person: Person): StoreEntry[] =>
  Array.from({ length: person.ownsFranchise ? FRANCHISE_SIZE : 0 }, (_, index) =>
    franchiseSite(FIRST_FRANCHISE_ID + index),
  ).flatMap((site) => (site ? [toStoreEntry(site, person, 'Org Owner')] : []));

export function peopleRoutes(app: Backend) {
  app.get(
    '/v1/users/profile',
    {
      schema: {
        querystring: z.strictObject({ excludeUserStores: z.stringbool().default(false) }),
        response: { 200: profileSchema },
      },
    },
    async ({ world, person, query }) => {
      // Returns before any restaurant is looked up; the schema allows both lists to be absent.
      if (query.excludeUserStores) return person.profile;
      return {
        ...person.profile,
        stores: [...entriesOf(world, person, person.restaurants), ...franchiseOf(person)],
        franchiseeStores: entriesOf(world, person, person.franchiseRestaurants),
      };
    },
  );
}
