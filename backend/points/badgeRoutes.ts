/*
 * Serves the badges of a user as a page, as the earned ones only, or one by one, and draws their
 * pictures as SVG. The three JSON routes share one path: `findBadges` takes the computed badges,
 * replaces the nested kind with flat fields, and each route then pages, filters or searches the
 * result. Nothing is stored, so a badge is found by computing them all again for the same user.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, idText, originOf, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import { drawings } from '../visits/icons.ts';
import { badgesOf, findKind } from './badges.ts';

const badgeSchema = z.object({
  id: z.int(),
  badgeCode: z.string(),
  title: z.string(),
  description: z.string(),
  category: z.string(),
  calculationPeriod: z.string(),
  iconUrl: z.string().nullable(),
  pointRef: z.string().nullable(),
  currentValue: z.number(),
  requiredValue: z.number(),
  totalAchievement: z.int(),
});

/**
 * Shared by the three JSON routes. Without a `userId`, `findBadges` falls back to the person who
 * sends the request.
 */
const ofUser = z.strictObject({ userId: idText.optional() });

/** Of whoever is asked for, or else of who asks. */
function findBadges(request: FastifyRequest, userId = request.person.profile.id) {
  const origin = originOf(request);
  // Takes `kind` out of the spread, since its icon, colour and steps aren't part of the answer.
  // `badgeAchievedDates` stays in, as the route for a single badge needs it.
  return badgesOf(userId, request.world.now()).map(({ kind, ...badge }) => ({
    ...badge,
    description: kind.description,
    category: kind.category,
    calculationPeriod: kind.period,
    // One kind has no picture yet.
    iconUrl: kind.code === 'CMBE' ? null : `${origin}/badges/${kind.code}.svg`,
    pointRef: kind.pointRef ?? null,
    totalAchievement: badge.badgeAchievedDates.length,
  }));
}

/** What somebody can earn by doing well again and again. */
export function badgeRoutes(app: Backend) {
  // The paging fields and `userId` are merged into one querystring schema, and `pageOf` cuts the
  // page out of the full list.
  app.get(
    '/v1/badges',
    {
      schema: {
        querystring: searchPagingSchema.extend(ofUser.shape),
        response: { 200: z.object({ items: z.array(badgeSchema), totalElements: z.int() }) },
      },
    },
    async (request) => pageOf(findBadges(request, request.query.userId), request.query),
  );

  // Not paged: there are at most 24 badges, and those never earned are dropped.
  app.get(
    '/v1/badges/achievement',
    { schema: { querystring: ofUser, response: { 200: z.array(badgeSchema) } } },
    async (request) =>
      findBadges(request, request.query.userId).filter((badge) => badge.totalAchievement > 0),
  );

  // Only this answer declares the dates on which the badge was earned; the lists give just their
  // number.
  app.get(
    '/v1/badges/:badgeId',
    {
      schema: {
        params: z.strictObject({ badgeId: idText }),
        querystring: ofUser,
        response: { 200: badgeSchema.extend({ badgeAchievedDates: z.array(z.string()) }) },
      },
    },
    async (request) => {
      const { badgeId } = request.params;
      // `badgeId` is the number that `badgesOf` computes, not the badge code.
      const badge = findBadges(request, request.query.userId).find(({ id }) => id === badgeId);
      if (!badge) throw new Refusal(404, `There is no badge ${badgeId}.`);
      return badge;
    },
  );

  app.get(
    '/badges/:file',
    { config: { open: true }, schema: { params: z.strictObject({ file: z.string() }) } },
    async ({ params }, reply) => {
      // Pictures go by kind and not by step, so Bronze, Silver and Gold share one: `CLPT.svg` is
      // found, `CLPT-1.svg` gives a 404.
      const kind = findKind(params.file.replace(/\.svg$/, ''));
      if (!kind) throw new Refusal(404, `There is no badge "${params.file}".`);
      // The colour and the drawing come from the fixed list of kinds, and nothing of the requested
      // file name goes into the markup. The drawing is moved by 12 each way to sit inside the
      // circle of the 48 by 48 picture.
      return reply
        .type('image/svg+xml')
        .header('cache-control', 'max-age=3600')
        .send(
          `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="23" fill="${kind.colour}"/><circle cx="24" cy="24" r="20" fill="none" stroke="#fff" stroke-width="1.5"/><path transform="translate(12 12)" fill="#fff" fill-rule="evenodd" d="${drawings[kind.icon]}"/></svg>`,
        );
    },
  );
}
