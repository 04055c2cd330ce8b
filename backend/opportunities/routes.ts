/*
 * Serves a restaurant's opportunities: this week's to choose, mute and work on, past ones to
 * search. Whether an opportunity is current or past depends only on its `end` against the world's
 * clock. Handlers look up the held object and change it in place, so there is no separate step of
 * saving. A new observation goes through `write`, then into its task, and then `settle` works out
 * anew whether the task and the opportunity are done.
 */
import { z } from 'zod';
import {
  type Backend,
  idText,
  originOf,
  pageOf,
  pagingSchema,
  Refusal,
  storeIdParams,
} from '../http.ts';
import type { Person } from '../people/data.ts';
import { keepPhoto, photoUrl } from '../photos/routes.ts';
import { findRestaurant, runningShift } from '../restaurants/held.ts';
import { toLocalDate, toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import { findOpportunity, nextObservationId, opportunitiesOf } from './held.ts';
import {
  detailsSchema,
  historyQuerySchema,
  historySchema,
  type Observation,
  type ObservationInput,
  type Opportunity,
  observationInputSchema,
  opportunitiesSchema,
  type Search,
  searchSchema,
  type Task,
} from './schemas.ts';
import { week } from './seeds.ts';

const countDone = ({ tasks }: Opportunity) => tasks.filter(({ completed }) => completed).length;

/** How each day of its week went. */
function toPast(opportunity: Opportunity, world: World) {
  const { site } = findRestaurant(world, opportunity.storeId);
  // Joined in the order of the tasks, so `at(-1)` below takes the last entry of the last task that
  // has any, and gives undefined if none has.
  const observations = opportunity.tasks.flatMap((task) => task.taskObservations);
  // One observation of any task is enough for a day to count as observed. Each other day of the
  // week is shown as missed.
  const days = new Set(observations.map(({ shiftInstance }) => shiftInstance.dayOfWeek));
  return {
    ...opportunity,
    storeName: site.name,
    expiredDate: toLocalText(opportunity.end, site.zone),
    userCompleted: observations.at(-1)?.userCompletedBy,
    observationStatusMap: Object.fromEntries(
      week.map((day) => [day, days.has(day) ? 'OBSERVED' : 'MISSED']),
    ),
  };
}

/**
 * An empty choice doesn't restrict: `[]` lets `MISSED` through, `['COMPLETED']` doesn't.
 */
const allows = <Value>(chosen: readonly Value[], value: Value) =>
  chosen.length === 0 || chosen.includes(value);

/** The opportunities of past weeks, latest first. Their days are those on which their weeks ended. */
export const searchOpportunities = (world: World, search: Search) =>
  search.storeIds
    .flatMap((storeId) => opportunitiesOf(world, storeId))
    .filter(({ end, storeId, category, status }) => {
      // `end` is the midnight with which the next Monday begins. One millisecond less falls on the
      // Sunday, the day that the search dates are compared with. Both bounds are inclusive, and
      // ISO dates can be compared as text.
      const day = toLocalDate(end - 1, findRestaurant(world, storeId).zone);
      return (
        end <= world.now() &&
        allows(search.categories, category) &&
        allows(search.statuses, status) &&
        (!search.startDate || search.startDate <= day) &&
        (!search.endDate || day <= search.endDate)
      );
    })
    .sort((one, other) => other.end - one.end);

function findPast(world: World, search: Search, paging: z.output<typeof pagingSchema>) {
  // The page is cut before the conversion, so `toPast` runs only for the items that are sent.
  const { items, totalElements } = pageOf(searchOpportunities(world, search), paging);
  return { items: items.map((one) => toPast(one, world)), totalElements };
}

function listRoutes(app: Backend) {
  // Takes `end > now` where the search takes `end <= now`, so at any moment an opportunity belongs
  // to exactly one of the two.
  app.get(
    '/v2/stores/:storeId/opportunities',
    { schema: { params: storeIdParams, response: { 200: opportunitiesSchema } } },
    async ({ world, params }) =>
      opportunitiesOf(world, params.storeId)
        .filter(({ end }) => end > world.now())
        .map((one) => ({
          ...one,
          tasksCompleted: countDone(one),
          tasksOverall: one.tasks.length,
        })),
  );

  app.patch(
    '/v2/stores/:storeId/opportunities/selection',
    {
      schema: {
        params: storeIdParams,
        body: z.strictObject({ opportunityIds: z.array(z.int()) }),
      },
    },
    async ({ world, params, body }, reply) => {
      // The body holds the whole selection, not a change to it: a current opportunity whose id
      // isn't listed is deselected, and an empty list deselects them all. Past weeks keep what was
      // chosen then, and ids that match nothing have no effect.
      for (const one of opportunitiesOf(world, params.storeId)) {
        if (one.end > world.now()) one.selected = body.opportunityIds.includes(one.id);
      }
      return reply.code(204).send();
    },
  );

  const params = storeIdParams.extend({ id: idText });
  // Muting only clears `active`. The opportunity stays in the list with its tasks and
  // observations, and the next route sets the flag again.
  app.post(
    '/stores/:storeId/opportunities/:id/mute-requests',
    { schema: { params, body: z.strictObject({ muteReasonId: z.literal(2) }) } },
    async ({ world, params: { storeId, id } }, reply) => {
      findOpportunity(world, storeId, id).active = false;
      return reply.code(204).send();
    },
  );
  app.patch(
    '/stores/:storeId/opportunities/:id',
    { schema: { params, body: z.strictObject({ active: z.literal(true) }) } },
    async ({ world, params: { storeId, id } }, reply) => {
      findOpportunity(world, storeId, id).active = true;
      return reply.code(204).send();
    },
  );

  // The restaurant is taken from the path. The query's own `storeId` is picked out and dropped, so
  // that the rest fits `Search`, which wants `storeIds`.
  app.get(
    '/v2/stores/:storeId/opportunities/histories',
    {
      schema: {
        params: storeIdParams,
        querystring: historyQuerySchema,
        response: { 200: historySchema },
      },
    },
    async ({ world, params, query: { offset, pageSize, storeId: _, ...search } }) =>
      findPast(world, { ...search, storeIds: [params.storeId] }, { offset, pageSize }),
  );

  // The same search over as many restaurants as the body names. An empty `storeIds` finds nothing,
  // unlike an empty list of categories or statuses.
  app.post(
    '/v1/opportunities/search',
    { schema: { querystring: pagingSchema, body: searchSchema, response: { 200: historySchema } } },
    async ({ world, query, body }) => findPast(world, body, query),
  );
}

/**
 * Must run after each change to a task's `completed`, since the status is stored and not worked
 * out on reading. Only these two values come out of it; the others come from the seeds.
 */
function tellStatus(opportunity: Opportunity) {
  const isDone = countDone(opportunity) === opportunity.tasks.length;
  opportunity.status = isDone ? 'COMPLETED' : 'IN_PROGRESS';
}

/** A check is done with its first observation, a task that is observed once each day has one. */
function settle(opportunity: Opportunity, task: Task) {
  const { taskObservations: observations } = task;
  // Counts weekdays, not observations: two on Monday and one on Tuesday make 2 of the 7 that an
  // observed task needs, while a standard check is done after the first.
  const days = new Set(observations.map(({ shiftInstance }) => shiftInstance.dayOfWeek));
  task.completed = days.size >= (task.taskType === 'STANDARD_CHECK' ? 1 : week.length);
  // Cleared again as long as days are missing, so a time is there only together with `completed`.
  task.completedAt = task.completed ? observations.at(-1)?.completedAt : undefined;
  tellStatus(opportunity);
}

type Request = {
  world: World;
  person: Person;
  params: { storeId: number; id: number; taskId: number };
  body: ObservationInput;
};

function findTask({ world, params, body }: Request) {
  const opportunity = findOpportunity(world, params.storeId, params.id);
  const task = opportunity.tasks.find(({ id }) => id === params.taskId);
  // The body repeats the ids of the path. If either differs, the answer is the same 404 as for an
  // unknown task, and nothing is written.
  if (!task || body.opportunityTaskId !== task.id || body.opportunityId !== opportunity.id) {
    throw new Refusal(404, `Opportunity ${params.id} has no task ${params.taskId}.`);
  }
  return { opportunity, task };
}

/** What was sent, laid over what is there. A photo stays where nothing is said of photos. */
function write(observation: Observation, { world, body }: Request, origin: string) {
  observation.status = body.status;
  observation.comment = body.comment;
  // Three cases: without `contentTypes` the photo stays, with it and an empty `imageBase64` the
  // photo is removed, and with both it is replaced.
  if (!body.contentTypes) return;
  delete observation.imageUrl;
  if (!body.imageBase64) return;
  // Photos draw their ids from the same counter as observations. Each upload gets a new one, so a
  // replaced photo also has a new URL.
  const photoId = nextObservationId(world);
  keepPhoto(world, photoId, body.imageBase64);
  observation.imageUrl = photoUrl(origin, photoId);
}

function observationRoutes(app: Backend) {
  const params = storeIdParams.extend({ id: idText });
  app.get(
    '/v2/stores/:storeId/opportunities/:id',
    { schema: { params, response: { 200: detailsSchema } } },
    async ({ world, params: { storeId, id } }) => findOpportunity(world, storeId, id),
  );

  const taskParams = params.extend({ taskId: idText });
  app.post(
    '/v2/stores/:storeId/opportunities/:id/tasks/:taskId',
    { schema: { params: taskParams, body: observationInputSchema } },
    async (request, reply) => {
      const { world, person, body } = request;
      const { opportunity, task } = findTask(request);
      const restaurant = findRestaurant(world, opportunity.storeId);
      const shift = runningShift(world, restaurant);
      // Also refuses when no shift is running, because undefined never equals the id sent.
      if (shift?.id !== body.shiftInstanceId) {
        throw new Refusal(409, 'This shift isn’t running any more.');
      }
      const { shiftType, dayOfWeek } = shift;
      const { firstName, lastName } = person.profile;
      // `NON` and the empty comment only complete the type, as `write` overwrites both at once. In
      // a fresh world the first observation gets id 901 and its photo 902.
      const observation: Observation = {
        id: nextObservationId(world),
        status: 'NON',
        comment: '',
        completedAt: toLocalText(world.now(), restaurant.zone),
        shiftInstance: { shiftType, dayOfWeek },
        userCompletedBy: { firstName, lastName },
      };
      // Filled in before it is added: if keeping the photo throws, the task isn't left with half
      // an observation.
      write(observation, request, originOf(request));
      task.taskObservations.push(observation);
      settle(opportunity, task);
      return reply.code(204).send();
    },
  );

  // Completes a task by hand, without an observation, so no day of the week counts as observed
  // through it. A task that is already done gives 409, which keeps its first `completedAt`.
  app.patch(
    '/stores/:storeId/opportunities/:id/tasks/:taskId',
    { schema: { params: taskParams, body: z.strictObject({ completed: z.literal(true) }) } },
    async ({ world, params: { storeId, id, taskId } }, reply) => {
      const opportunity = findOpportunity(world, storeId, id);
      const task = opportunity.tasks.find((one) => one.id === taskId);
      if (!task) throw new Refusal(404, `Opportunity ${id} has no task ${taskId}.`);
      if (task.completed) throw new Refusal(409, 'This task is completed already.');
      task.completed = true;
      task.completedAt = toLocalText(world.now(), findRestaurant(world, storeId).zone);
      tellStatus(opportunity);
      return reply.code(204).send();
    },
  );

  app.patch(
    '/v2/stores/:storeId/opportunities/:id/tasks/:taskId/observations/:observationId',
    {
      schema: {
        params: taskParams.extend({ observationId: idText }),
        body: observationInputSchema,
      },
    },
    async (request, reply) => {
      const { task } = findTask(request);
      const { observationId } = request.params;
      const observation = task.taskObservations.find(({ id }) => id === observationId);
      if (!observation) throw new Refusal(404, `There is no observation ${observationId}.`);
      // Changes only the verdict, the comment and the photo. Time, shift and person stay those of
      // the first entry, and as no day is added or lost, `settle` isn't needed.
      write(observation, request, originOf(request));
      return reply.code(204).send();
    },
  );
}

/** Where a restaurant could do better, and what its shifts have observed of that. */
export function opportunityRoutes(app: Backend) {
  listRoutes(app);
  observationRoutes(app);
}
