/*
 * Serves the calendar of planned visits: searching, creating, changing, deleting, starting,
 * counting and exporting them. A series is kept as one plan with a rule, and a visit in it gets a
 * record among the plan's instances only once it is changed or started, while moments it no longer
 * has go to removed. Handlers that take an id begin with findPlan, which refuses unknown ids and
 * plans of another coach before anything is altered. Plans are changed in place in the calendar of
 * the world, and toEventAnswers is called afterwards.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { createVisit } from '../visits/creation.ts';
import { recordOf } from '../visits/held.ts';
import { natureSchema } from '../visits/schemas.ts';
import { visitTypes } from '../visits/types.ts';
import type { World } from '../worlds.ts';
import { toEventAnswers } from './answers.ts';
import {
  calendar,
  dropVisit,
  findPlan,
  type Instance,
  nextPlanId,
  type Occasion,
  type Plan,
  type PlanDetails,
  plansOf,
  sameMoment,
  siteOfPlan,
} from './held.ts';
import { endOfSeries, isInSeries } from './rules.ts';
import {
  eventSchema,
  type NewPlan,
  newPlanSchema,
  planChangeSchema,
  searchSchema,
  startSchema,
} from './schemas.ts';

/**
 * The path holds text; idText turns it into the number that findPlan compares ids with.
 */
const params = z.strictObject({ id: idText });
/**
 * Offsets are accepted, so one moment can be written in several ways: 10:00+01:00 is 09:00Z. That
 * is why moments are compared with sameMoment and not as text.
 */
const moment = z.iso.datetime({ offset: true });

type Asked = { world: World; person: Person };

/**
 * Checks what was sent against the visit types, the restaurant and the coach's brands, and returns
 * only what a plan keeps: visitLevel and corvelNumber are taken out. It throws at the first
 * mismatch, so callers must run it before they store or change a plan.
 */
function toDetails({ person }: Asked, { metadata }: Pick<NewPlan, 'metadata'>): PlanDetails {
  const { visitLevel: _, corvelNumber, ...details } = metadata;
  const type = visitTypes.find(({ id }) => id === details.visitTypeId);
  // An unknown id leaves type undefined, and its missing name then differs from the name sent, so
  // the first test refuses that case too.
  if (type?.name !== details.visitTypeName || type.level !== 'STORE' || type.isRetired) {
    throw new Refusal(422, 'This kind of visit has changed. Choose it again.');
  }
  const site = siteOfPlan({ details });
  if (site.number !== corvelNumber) {
    throw new Refusal(400, `Restaurant ${details.storeId} has another number.`);
  }
  if (!person.profile.visitAccessBrands.includes(site.brand)) {
    throw new Refusal(403, 'This restaurant is of a brand without access.');
  }
  return details;
}

/**
 * A plan that was never started has no details.id and so isn't over; neither is one whose visit
 * has no record.
 */
function isOver(world: World, { details }: Occasion) {
  const status = details.id === undefined ? undefined : recordOf(world, details.id)?.status;
  return status === 'COMPLETED' || status === 'FAILED';
}

/** The visit of a series at that moment, whether it has a record of its own or not. */
function findOccasion({ rule, ...plan }: Plan, eventDate?: string): Occasion {
  if (!eventDate) throw new Refusal(400, 'Which visit of the series is meant?');
  // Instances are matched by where they lie now, not by where the rule put them, and before the
  // removed moments are looked at. A visit moved from the 3rd to the 5th is found on the 5th, even
  // if the rule has no visit then, while the 3rd is refused as removed.
  const known = plan.instances.find(({ seriesStart }) => sameMoment(seriesStart, eventDate));
  if (known) return known;
  const isRemoved = plan.removed.some((removed) => sameMoment(removed, eventDate));
  if (isRemoved || !rule || !isInSeries({ ...plan, rule }, eventDate)) {
    throw new Refusal(404, `The series has no visit at ${eventDate}.`);
  }
  // This object still has the id of the series and shares its details. Pass it through
  // recordOfOccasion before writing to it, or the whole series changes.
  return { id: plan.id, seriesStart: eventDate, timeZone: plan.timeZone, details: plan.details };
}

/** The own record of a visit of a series, which it gets now if it has none. */
function recordOfOccasion(world: World, plan: Plan, occasion: Occasion): Instance {
  // Compared by identity: findOccasion and findPlan hand out the kept object itself if there is
  // one, so anything else is new.
  const known = plan.instances.find((instance) => instance === occasion);
  if (known) return known;
  const { seriesStart: of, details } = occasion;
  // The details are copied so that later writes stay with this visit, and a fresh id replaces that
  // of the series.
  const instance = { ...occasion, id: nextPlanId(world), details: { ...details }, of };
  plan.instances.push(instance);
  return instance;
}

/** What coaches plan. Each has a calendar of her own. */
export function calendarRoutes(app: Backend) {
  app.post(
    '/v1/calendar/events/search',
    { schema: { body: searchSchema, response: { 200: z.array(eventSchema) } } },
    async ({ world, person, body }) => {
      const { includeStores, excludeStores } = body;
      const [start, end] = [Date.parse(body.start), Date.parse(body.end)];
      return plansOf(world, person)
        .filter((plan) => {
          const { number } = siteOfPlan(plan);
          // A series lasts until its end, a single plan is one moment. A series is therefore found
          // if its span touches the range, even when none of its visits lies in it.
          const last = plan.rule ? plan.seriesEnd : plan.seriesStart;
          return (
            Date.parse(plan.seriesStart) <= end &&
            (last === undefined || Date.parse(last) >= start) &&
            (includeStores.length === 0 || includeStores.includes(number)) &&
            !excludeStores.includes(number)
          );
        })
        .flatMap((plan) => toEventAnswers(world, plan));
    },
  );

  app.post(
    '/v1/calendar/events',
    { schema: { body: newPlanSchema, response: { 200: eventSchema } } },
    async (request) => {
      const { world, person, body } = request;
      const { seriesStart, timeZone, recurrencePattern: rule } = body;
      // The id is drawn before toDetails runs, so a refused request leaves a gap in the ids but no
      // plan.
      const plan: Plan = {
        id: nextPlanId(world),
        coach: person.userName,
        seriesStart,
        timeZone,
        details: toDetails(request, body),
        ...(rule && { rule, seriesEnd: endOfSeries(seriesStart) }),
        removed: [],
        instances: [],
      };
      calendar(world)[plan.id] = plan;
      return toEventAnswers(world, plan)[0];
    },
  );

  app.patch(
    '/v1/calendar/events/:id',
    {
      schema: {
        params,
        querystring: z.strictObject({ eventDate: moment.optional() }),
        body: planChangeSchema,
        response: { 200: eventSchema },
      },
    },
    async (request) => {
      const { world, body, query } = request;
      const { plan, instance } = findPlan(request, request.params.id);
      const details = toDetails(request, body);
      const { seriesStart, timeZone, recurrencePattern } = body;
      // One visit is meant if the id is that of an instance or a date is given. For a plan without
      // a rule the date has no effect.
      const isOne = instance !== undefined || query.eventDate !== undefined;
      if (isOne && plan.rule) {
        const occasion = instance ?? findOccasion(plan, query.eventDate);
        if (occasion.details.id) throw new Refusal(409, 'This visit has begun.');
        const changed = recordOfOccasion(world, plan, occasion);
        // On another day it must not be at its old one as well.
        if (seriesStart) plan.removed.push(changed.of);
        // Object.assign skips an undefined source, so without a new start both the moment and its
        // zone stay. A recurrencePattern isn't used for one visit.
        Object.assign(changed, { details }, seriesStart && { seriesStart, timeZone });
      } else {
        if (plan.details.id) throw new Refusal(409, 'This visit has begun.');
        // Without a pattern in the request the old rule stays; with one, a single plan becomes a
        // series.
        const rule = recurrencePattern ?? plan.rule;
        Object.assign(plan, { details, rule }, seriesStart && { seriesStart, timeZone });
        // Must follow the assignment, as the end is counted from the new start: a series moved to
        // 2026 ends in 2029.
        plan.seriesEnd = rule && endOfSeries(plan.seriesStart);
      }
      return toEventAnswers(world, plan)[0];
    },
  );

  app.delete(
    '/v1/calendar/events/:id',
    { schema: { params, querystring: z.strictObject({ eventDate: moment }) } },
    async (request, reply) => {
      const { world, query } = request;
      const { plan, instance } = findPlan(request, request.params.id);
      const occasion = plan.rule ? (instance ?? findOccasion(plan, query.eventDate)) : plan;
      // Has to come before dropVisit, which deletes the visit's record without looking at its
      // status.
      if (isOver(world, occasion)) throw new Refusal(409, 'This visit is over.');
      dropVisit(world, occasion);
      if (plan.rule) {
        const known = plan.instances.find((one) => one === occasion);
        // For a moved visit the original moment is noted, so that the rule doesn't bring it back
        // there. It may already be in the list from the move, which doesn't matter to
        // findOccasion.
        plan.removed.push(known?.of ?? occasion.seriesStart);
        plan.instances = plan.instances.filter((one) => one !== known);
      } else {
        delete calendar(world)[plan.id];
      }
      return reply.code(204).send();
    },
  );

  app.delete('/v1/calendar/events/:id/series', { schema: { params } }, async (request, reply) => {
    const { world, person } = request;
    const { plan } = findPlan(request, request.params.id);
    // Only the entry in the calendar goes; the local plan still holds the instances for the loop
    // below.
    delete calendar(world)[plan.id];
    // What is over stays, each visit by itself.
    for (const instance of plan.instances) {
      if (isOver(world, instance)) {
        // Without a rule it counts as a single plan, and it keeps its id, so it can still be found
        // by it.
        const single = { ...instance, coach: person.userName, removed: [], instances: [] };
        calendar(world)[single.id] = single;
      } else {
        dropVisit(world, instance);
      }
    }
    return reply.code(204).send();
  });

  app.post(
    '/v1/calendar/events/start',
    { schema: { body: startSchema, response: { 200: eventSchema.partial() } } },
    async (request) => {
      const { world, body } = request;
      const { plan, instance } = findPlan(request, body.id);
      const occasion = plan.rule ? (instance ?? findOccasion(plan, body.eventDate)) : plan;
      // Two devices may start the same one: there is one visit all the same.
      if (!occasion.details.id) {
        const { daypart, copyNA, mod, modMissedReason, visitTypeId } = body.metadata;
        const { visitTypeName, storeId, testVisit, type } = occasion.details;
        const duty = { mod, modMissedReason };
        // Runs before the series gets a record, so a refusal here leaves no empty instance behind.
        // A type that natureSchema doesn't know, such as an empty one, becomes Announced.
        const visit = createVisit(request, {
          visitTypeId,
          visitTypeName,
          storeId,
          testVisit,
          daypart,
          copyNA,
          ...duty,
          visitLevel: 'STORE',
          corvelNumber: siteOfPlan(occasion).number,
          type: natureSchema.safeParse(type).data ?? 'Announced',
        });
        // In a series the visit's id must go to the record of this one visit; on the series itself
        // it would mark all of it as begun.
        const started = plan.rule ? recordOfOccasion(world, plan, occasion) : plan;
        Object.assign(started.details, { id: visit.id, daypart, copyNA, ...duty });
      }
      const [answer] = toEventAnswers(world, plan);
      // For a series the answer is the started visit; a single plan has no instances, so the plan
      // itself is returned.
      const own = answer?.instances.find(({ seriesStart }) =>
        sameMoment(seriesStart, occasion.seriesStart),
      );
      return own ?? answer ?? {};
    },
  );

  app.get(
    '/v1/calendar/events/count',
    {
      schema: {
        querystring: z.strictObject({ stores: z.string(), types: z.literal('VISIT') }),
        response: {
          200: z.array(z.object({ corvelNumber: z.string(), eventCount: z.int() })),
        },
      },
    },
    async ({ world, person, query }) => {
      // One entry for each plan, so a series counts once however many visits it has.
      const numbers = plansOf(world, person).map((plan) => siteOfPlan(plan).number);
      return query.stores.split(',').flatMap((corvelNumber) => {
        const eventCount = numbers.filter((number) => number === corvelNumber).length;
        return eventCount > 0 ? [{ corvelNumber, eventCount }] : [];
      });
    },
  );

  app.post(
    '/v1/calendar/events/:id/export',
    {
      schema: {
        params,
        body: z.strictObject({ recipients: z.array(z.email()).min(1).max(5) }),
      },
    },
    async (request, reply) => {
      // Called for its refusals: 404 for an unknown id, 403 for a plan of another coach.
      findPlan(request, request.params.id);
      return reply.code(204).send();
    },
  );
}
