import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { makeSite, sites } from '../restaurants/data.ts';
import { visits } from '../visits/held.ts';
import { heldInWorld, type World } from '../worlds.ts';
import type { Metadata, Rule } from './schemas.ts';
import { seedPlans } from './seeds.ts';

/** What is planned: who visits which restaurant, how and when. */
export type PlanDetails = Omit<Metadata, 'visitStatus' | 'corvelNumber' | 'visitLevel'>;
export type Occasion = { id: number; seriesStart: string; timeZone: string; details: PlanDetails };

/** A visit of a series that was started or changed. */
export type Instance = Occasion & {
  /** The moment in the series that it stands for; it may have been moved since. */
  of: string;
};

export type Plan = Occasion & {
  /** The user name of the coach. */
  coach: string;
  /** What follows is a series' only. */
  rule?: Rule;
  seriesEnd?: string;
  /** Moments at which it has no visit any more. */
  removed: string[];
  instances: Instance[];
};

export const calendar = heldInWorld(
  ({ bornAt }): Record<number, Plan> =>
    Object.fromEntries(seedPlans(bornAt).map((plan) => [plan.id, plan])),
);

const lastId = heldInWorld(() => ({ plan: 8900 }));
export function nextPlanId(world: World) {
  const ids = lastId(world);
  ids.plan += 1;
  return ids.plan;
}

export const plansOf = (world: World, { userName }: Person) =>
  Object.values(calendar(world)).filter(({ coach }) => coach === userName);

type Asked = { world: World; person: Person };

/** The plan of this id, or the series to which the occasion of this id belongs. */
export function findPlan({ world, person }: Asked, id: number) {
  const plan = Object.values(calendar(world)).find(
    (one) => one.id === id || one.instances.some((instance) => instance.id === id),
  );
  if (!plan) throw new Refusal(404, `There is no planned visit ${id}.`);
  if (plan.coach !== person.userName) {
    throw new Refusal(403, 'This was planned by another coach.');
  }
  return { plan, instance: plan.instances.find((one) => one.id === id) };
}

export const sameMoment = (one: string, other: string) => Date.parse(one) === Date.parse(other);

/** Also the visit that was started from it goes, unless it is over. */
export function dropVisit(world: World, { details }: Occasion) {
  if (details.id) delete visits(world)[details.id];
}

export function siteOfPlan({ details }: Pick<Occasion, 'details'>) {
  const { storeId } = details;
  const site = sites.find(({ id }) => id === storeId) ?? makeSite(storeId);
  if (!site) throw new Refusal(404, `There is no restaurant ${storeId}.`);
  return site;
}
