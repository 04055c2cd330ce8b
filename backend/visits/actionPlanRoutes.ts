/*
 * Lets people plan what is done about the deviations of their visits: it lists the deviations,
 * adds actions or drafts, and changes them. Deviations aren't stored but derived by deviationsOf
 * from the visit's form and answers at each request, and the routes that write check against the
 * same result. The actions are held per world under the standard's id alone, without the visit's.
 * Lateness isn't stored either; toAnswer works it out as an action is sent.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal } from '../http.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { formOf } from './forms.ts';
import { findOwnVisit } from './held.ts';
import { nextId } from './ids.ts';
import type { Visit } from './records.ts';
import { scoringSchema, summaryCategorySchema, visitParams } from './schemas.ts';

/**
 * Counts whatever is in the list, drafts too. Only adding is checked, as a change keeps the
 * number.
 */
const MOST_ACTIONS = 3;

/**
 * OVERDUE stands in answers only: what the routes here store is IN_PROGRESS or DRAFT.
 */
const actionSchema = z.object({
  id: z.int(),
  action: z.string(),
  assignee: z.string(),
  deadline: z.string().optional(),
  status: z.enum(['IN_PROGRESS', 'OVERDUE', 'DRAFT', 'RESOLVED']),
});
type Action = z.output<typeof actionSchema>;

const draftSchema = z.strictObject({
  action: z.string().max(500),
  isCountryVisit: z.literal(false),
  assignee: z.string().max(50),
  deadline: z.union([z.iso.date(), z.literal('')]),
});
const wholeSchema = draftSchema.extend({
  action: z.string().min(1).max(500),
  assignee: z.string().min(1).max(50),
  deadline: z.iso.date(),
});

/** What is planned against a visit's deviations, by standard. */
const planned = heldInWorld((): Record<number, Action[]> => ({}));

/**
 * The empty list isn't stored, so an addition has to be written to planned itself.
 */
const actionsOf = (world: World, deviationId: number) => planned(world)[deviationId] ?? [];

const toAnswer = (world: World, action: Action): Action => {
  // Both dates are YYYY-MM-DD, so comparing them as text compares them in time; today is taken in
  // UTC. An action due today isn't late yet, one due yesterday is, and one without a deadline
  // never is, because today stands in for it.
  const today = new Date(world.now()).toISOString().slice(0, 10);
  const isLate = action.status === 'IN_PROGRESS' && (action.deadline ?? today) < today;
  return { ...action, status: isLate ? 'OVERDUE' : action.status };
};

/** Standards for which something yellow or red was chosen, and below them what that was. */
const deviationsOf = (visit: Visit) =>
  formOf(visit).categories.flatMap((category) =>
    category.standards.flatMap((subCategory) =>
      subCategory.standards.flatMap((standard) => {
        const chosen = visit.answers[standard.id]?.picklists ?? [];
        // The choices of a standard are called standards too. If one green and one red were
        // chosen, only the red is a fault; a standard without faults, or without an answer, is no
        // deviation.
        const faults = standard.standards.filter(
          ({ id, scoring }) => chosen.includes(id) && (scoring === 'Y' || scoring === 'R'),
        );
        return faults.length > 0 ? [{ category, subCategory, standard, faults }] : [];
      }),
    ),
  );

const deviationParams = visitParams.extend({ deviationId: idText });
const PATH = '/v1/visit-deviations/action-planning';

export function actionPlanRoutes(app: Backend) {
  app.get(
    `${PATH}/:visitId`,
    {
      schema: {
        params: visitParams,
        querystring: z.strictObject({ historyPageSize: idText }),
        response: {
          200: z.object({
            visitDate: z.string(),
            deviations: z.array(
              z.object({
                id: z.int(),
                dataType: z.enum(['Standard', 'Picklist']),
                scoring: scoringSchema.optional(),
                itemCode: z.string(),
                parentCode: z.string(),
                summaryCategory: summaryCategorySchema,
                categoryName: z.string(),
                subcategoryName: z.string(),
                name: z.string(),
                actions: z.array(actionSchema).optional(),
              }),
            ),
          }),
        },
      },
    },
    async (request) => {
      const { world } = request;
      const visit = findOwnVisit(request);
      if (visit.status !== 'COMPLETED') {
        throw new Refusal(409, 'Actions are planned once the visit is completed.');
      }
      return {
        visitDate: visit.completedAt ?? visit.createdAt,
        deviations: deviationsOf(visit).flatMap(({ category, subCategory, standard, faults }) => {
          const place = {
            summaryCategory: standard.summaryCat,
            categoryName: category.name,
            subcategoryName: subCategory.name,
          };
          // Read without the fallback of actionsOf: where nothing was planned, actions stays
          // undefined and is left out of the answer.
          const actions = planned(world)[standard.id];
          // A standard with two faults becomes three rows, its own and one for each fault. The
          // faults carry the standard's itemCode as their parentCode, which ties them to it, and
          // the actions are on the standard's row alone.
          return [
            {
              ...place,
              id: standard.id,
              dataType: 'Standard' as const,
              itemCode: standard.itemCode,
              parentCode: subCategory.itemCode,
              name: standard.name,
              actions: actions?.map((action) => toAnswer(world, action)),
            },
            ...faults.map(({ id, itemCode, name, scoring }) => ({
              ...place,
              id,
              dataType: 'Picklist' as const,
              scoring,
              itemCode,
              parentCode: standard.itemCode,
              name,
            })),
          ];
        }),
      };
    },
  );

  const findDeviation = (visit: Visit, deviationId: number) => {
    if (!deviationsOf(visit).some(({ standard }) => standard.id === deviationId)) {
      throw new Refusal(404, `Visit ${visit.id} has no deviation ${deviationId}.`);
    }
  };

  // The "as const" keeps each status a literal; without it the status would be any string and not
  // fit Action.
  const ways = [
    { end: '/actions', body: wholeSchema, status: 'IN_PROGRESS' },
    { end: '/actions/draft', body: draftSchema, status: 'DRAFT' },
  ] as const;
  for (const { end, body, status } of ways) {
    app.post(
      `${PATH}/visits/:visitId/deviations/:deviationId${end}`,
      { schema: { params: deviationParams, body, response: { 200: actionSchema } } },
      async (request) => {
        const { world, params } = request;
        findDeviation(findOwnVisit(request), params.deviationId);
        const actions = actionsOf(world, params.deviationId);
        if (actions.length >= MOST_ACTIONS) {
          throw new Refusal(422, `A deviation has ${MOST_ACTIONS} actions at most.`);
        }
        const { isCountryVisit: _, deadline, ...texts } = request.body;
        const action: Action = {
          ...texts,
          deadline: deadline || undefined,
          id: nextId(world, 'action'),
          status,
        };
        planned(world)[params.deviationId] = [action, ...actions];
        return action;
      },
    );
  }

  app.put(
    `${PATH}/visits/:visitId/deviations/:deviationId/actions/:actionId/`,
    {
      schema: {
        params: deviationParams.extend({ actionId: idText }),
        body: wholeSchema,
        response: { 200: actionSchema },
      },
    },
    async (request) => {
      const { world, params } = request;
      findDeviation(findOwnVisit(request), params.deviationId);
      const action = actionsOf(world, params.deviationId).find(({ id }) => id === params.actionId);
      if (!action) throw new Refusal(404, `There is no action ${params.actionId}.`);
      const { isCountryVisit: _, ...texts } = request.body;
      // Object.assign changes the held action itself, which keeps its id and its place in the
      // list. A draft becomes a planned action this way, and with a deadline in the past it is
      // answered as OVERDUE at once.
      return toAnswer(world, Object.assign(action, texts, { status: 'IN_PROGRESS' }));
    },
  );
}
