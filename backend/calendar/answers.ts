import { recordOf } from '../visits/held.ts';
import { toVisitedStore } from '../visits/organisations.ts';
import type { World } from '../worlds.ts';
import { type Occasion, type Plan, siteOfPlan } from './held.ts';
import type { EventAnswer } from './schemas.ts';

/** A visit that was started from a plan and removed since takes its place in the calendar along. */
const isThere = (world: World, { details: { id } }: Occasion) =>
  id === undefined || recordOf(world, id) !== undefined;

function toOccasion(world: World, occasion: Occasion) {
  const { id, seriesStart, timeZone, details } = occasion;
  const store = toVisitedStore(siteOfPlan(occasion));
  const visit = details.id === undefined ? undefined : recordOf(world, details.id);
  return {
    id,
    type: 'VISIT' as const,
    title: store.corvelNumber,
    location: { ...store, address: store.storeAddress, restaurantConcept: store.corvelConcept },
    metadata: {
      ...details,
      // For the calendar a visit is in progress as soon as there is one.
      visitStatus: visit?.status === 'NEW' ? ('IN_PROGRESS' as const) : visit?.status,
      visitLevel: 'STORE' as const,
      corvelNumber: store.corvelNumber,
    },
    seriesStart,
    timeZone,
  };
}

/** Nothing for a plan whose visit has been removed. */
export function toEventAnswers(world: World, plan: Plan): EventAnswer[] {
  if (!isThere(world, plan)) return [];
  const gone = plan.instances.filter((instance) => !isThere(world, instance));
  return [
    {
      ...toOccasion(world, plan),
      seriesEnd: plan.seriesEnd,
      recurrencePattern: plan.rule,
      removedEventTimes: [...plan.removed, ...gone.map(({ of }) => of)],
      instances: plan.instances
        .filter((instance) => !gone.includes(instance))
        .map((instance) => toOccasion(world, instance)),
    },
  ];
}
