/*
 * Serves the tips over HTTP and takes down what people do with them: save, rate, finish. The texts
 * are fixed, whereas bookmarks, stars and readers are held per world in tipsOfPeople, and toTip
 * joins the two for the person who asks, so a write shows in that person's next read. Where a
 * request names a person, it must be the one who sends it. Paged lists are built whole and then
 * cut by pageOf.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { brandSchema } from '../brands.ts';
import { type Backend, idText, originOf, Refusal } from '../http.ts';
import { campaigns, categories, type Tip, tips } from './data.ts';
import { findTip, hasCompleted, ratingOf, tipsOfPeople } from './held.ts';
import { drawBackground, drawIcon, drawStep, stepPicturePath } from './pictures.ts';

const CONTENT = '/v1/wiki/content';

const imageSchema = z.object({ preSignedUrl: z.string() });
const categorySchema = z.object({ id: z.string(), title: z.string(), icon: imageSchema });
const tipSchema = z.object({
  id: z.string(),
  title: z.string(),
  description: z.string(),
  image: imageSchema,
  averageRating: z.number(),
  numberOfRating: z.int(),
  myRating: z.int().optional(),
  statuses: z.array(z.string()),
  category: categorySchema,
});
const stepSchema = z.object({
  title: z.string(),
  description: z.string(),
  image: imageSchema,
  bgImage: imageSchema,
});
const bookmarkSchema = z.object({ id: z.string(), tip: tipSchema });
const listOf = <Item extends z.ZodType>(item: Item) => z.object({ docs: z.array(item) });

/** How deep records stand in the answer in place of their ids; here they always do. */
const inLanguage = z.strictObject({ depth: z.coerce.number().int(), locale: z.string() });
const paged = inLanguage.extend({ page: idText, limit: idText });
const depthOnly = inLanguage.pick({ depth: true });

/**
 * Pages count from 1: page 2 with a limit of 20 gives items 20 to 39. A page beyond the end has
 * empty docs and is no error.
 */
const pageOf = <Item>(
  items: readonly Item[],
  { page, limit }: { page: number; limit: number },
) => ({
  docs: items.slice((page - 1) * limit, page * limit),
});

const imageAt = (request: FastifyRequest, path: string) => ({
  preSignedUrl: originOf(request) + path,
});

const velmoraIdOf = ({ person }: FastifyRequest) => person.profile.velmoraId;

/**
 * Tip ids from clients pass through here, directly or by way of toTip, before bookmarks, stars or
 * readers are written. As findTip asks for own keys, a name such as "constructor" is refused too
 * instead of reaching an inherited member.
 */
function requireTip(tipId: string): Tip {
  const tip = findTip(tipId);
  if (!tip) throw new Refusal(404, `There is no tip ${tipId}.`);
  return tip;
}

/**
 * The icon's number is the place of the category in categories: my-restaurant is third and gets
 * icon-2.png. A new order therefore changes the icons' colours, and a client may show the old ones
 * for up to an hour, as pictures are sent with a max-age of 3600.
 */
const toCategory = (request: FastifyRequest, id: string) => ({
  id,
  title: categories[id] ?? '',
  icon: imageAt(request, `/tip-pictures/icon-${Object.keys(categories).indexOf(id)}.png`),
});

/**
 * An unknown id ends in a 404 before anything else is looked up. Until somebody has rated, the
 * average is 0, and myRating stays undefined until this person has, which is why the schema has it
 * optional.
 */
function toTip(request: FastifyRequest, id: string) {
  const { title, description, category } = requireTip(id);
  const velmoraId = velmoraIdOf(request);
  return {
    id,
    title,
    description,
    image: imageAt(request, stepPicturePath(0)),
    ...ratingOf(request.world, id, velmoraId),
    statuses: hasCompleted(request.world, id, velmoraId) ? ['COMPLETED'] : [],
    category: toCategory(request, category),
  };
}

/** Articles about the app itself, and what each person did with them. */
export function tipRoutes(app: Backend) {
  app.get(
    `${CONTENT}/tipCategory`,
    {
      schema: {
        querystring: inLanguage.extend({ sort: z.literal('priority') }),
        response: { 200: listOf(categorySchema) },
      },
    },
    async (request) => ({ docs: Object.keys(categories).map((id) => toCategory(request, id)) }),
  );

  app.get(
    `${CONTENT}/tip`,
    {
      schema: {
        querystring: paged.extend({
          sort: z.literal('priority'),
          'where[category][equals]': z.string(),
          'where[brands][in]': z.union([brandSchema, z.array(brandSchema)]),
        }),
        response: { 200: listOf(tipSchema) },
      },
    },
    async (request) => {
      const { query } = request;
      // One brand in the query arrives as a plain value and several as an array; flat makes a list
      // of either.
      const brands = [query['where[brands][in]']].flat();
      // Tips without brands go to everybody, while 19op is listed only if DV or DV-US was asked
      // for. Walking tips keeps the order in which they are written there.
      const ids = Object.entries(tips).flatMap(([id, tip]) =>
        tip.category === query['where[category][equals]'] &&
        (!tip.brands || tip.brands.some((brand) => brands.includes(brand)))
          ? [id]
          : [],
      );
      return pageOf(
        ids.map((id) => toTip(request, id)),
        query,
      );
    },
  );

  app.get(
    `${CONTENT}/tip/:tipId`,
    {
      schema: {
        params: z.strictObject({ tipId: z.string() }),
        querystring: inLanguage,
        response: { 200: tipSchema.extend({ steps: z.array(stepSchema) }) },
      },
    },
    async (request) => {
      const { tipId } = request.params;
      return {
        ...toTip(request, tipId),
        steps: requireTip(tipId).steps.map((step, index) => ({
          ...step,
          image: imageAt(request, stepPicturePath(index)),
          bgImage: imageAt(request, '/tip-pictures/background.png'),
        })),
      };
    },
  );

  // A campaign whose tips have all been read stays in the answer with an empty list: after 20qr is
  // read, the second one has no tips.
  app.get(
    `${CONTENT}/tipCampaign/active`,
    {
      schema: {
        querystring: paged.extend({ brand: brandSchema }),
        response: {
          200: z.object({ activeCampaigns: listOf(z.object({ tips: z.array(tipSchema) })) }),
        },
      },
    },
    // What somebody has read isn't put before them again.
    async (request) => ({
      activeCampaigns: pageOf(
        campaigns.map((ids) => ({
          tips: ids
            .filter((id) => !hasCompleted(request.world, id, velmoraIdOf(request)))
            .map((id) => toTip(request, id)),
        })),
        request.query,
      ),
    }),
  );

  app.get(
    `${CONTENT}/tipBookmark`,
    {
      schema: {
        querystring: paged.extend({ 'where[tipId_velmoraId.velmoraId][equals]': z.string() }),
        response: { 200: listOf(bookmarkSchema) },
      },
    },
    async (request) => {
      const velmoraId = request.query['where[tipId_velmoraId.velmoraId][equals]'];
      if (velmoraId !== velmoraIdOf(request)) {
        throw new Refusal(403, 'What others have saved is their own business.');
      }
      const own = tipsOfPeople(request.world).bookmarks.filter(
        (one) => one.velmoraId === velmoraId,
      );
      return pageOf(
        own.map(({ id, tip }) => ({ id, tip: toTip(request, tip) })),
        request.query,
      );
    },
  );

  app.post(
    `${CONTENT}/tipBookmark`,
    {
      schema: {
        querystring: depthOnly,
        body: z.strictObject({ tipId_velmoraId: z.strictObject({ tip: z.string() }) }),
        response: { 200: z.object({ doc: bookmarkSchema }) },
      },
    },
    async (request) => {
      const { tip } = request.body.tipId_velmoraId;
      const velmoraId = velmoraIdOf(request);
      const { bookmarks } = tipsOfPeople(request.world);
      // The key is the tip with the person: once more is still one.
      const id = `${tip}-${velmoraId}`;
      // Built before anything is saved, because toTip throws for an unknown tip. If such a
      // bookmark were kept, each later list of this person would fail with a 404.
      const doc = { id, tip: toTip(request, tip) };
      if (!bookmarks.some((one) => one.id === id)) bookmarks.push({ id, tip, velmoraId });
      return { doc };
    },
  );

  app.delete(
    `${CONTENT}/tipBookmark/:bookmarkId`,
    { schema: { params: z.strictObject({ bookmarkId: z.string() }), querystring: depthOnly } },
    async (request) => {
      const { bookmarks } = tipsOfPeople(request.world);
      // Id and owner must both match, so a bookmark of somebody else gets the same 404 as one that
      // doesn't exist.
      const index = bookmarks.findIndex(
        ({ id, velmoraId }) =>
          id === request.params.bookmarkId && velmoraId === velmoraIdOf(request),
      );
      // Needed before the splice, since an index of -1 would remove the last bookmark in the list,
      // whoever owns it.
      if (index < 0) throw new Refusal(404, `There is no bookmark ${request.params.bookmarkId}.`);
      bookmarks.splice(index, 1);
      return {};
    },
  );

  app.post(
    `${CONTENT}/tipRating`,
    {
      schema: {
        querystring: depthOnly,
        body: z.strictObject({
          tipId_velmoraId: z.strictObject({ tip: z.string(), velmoraId: z.string() }),
          value: z.int().min(1).max(5),
        }),
      },
    },
    async (request) => {
      const { tipId_velmoraId: key, value } = request.body;
      requireTip(key.tip);
      if (key.velmoraId !== velmoraIdOf(request)) {
        throw new Refusal(403, 'Nobody rates in the name of others.');
      }
      const { ratings } = tipsOfPeople(request.world);
      // A person has one rating for a tip, and a new one replaces it. For 12ab, which starts with
      // 3, 4 and 5, a 5 makes the average 4.25 of four; changing it to 1 gives 3.25, still of
      // four.
      ratings[key.tip] = { ...ratings[key.tip], [key.velmoraId]: value };
      return {};
    },
  );

  app.post(
    `${CONTENT}/tipStatus`,
    {
      schema: {
        querystring: depthOnly,
        body: z.strictObject({
          value: z.strictObject({ tip: z.string(), status: z.literal('COMPLETED') }),
        }),
      },
    },
    async (request) => {
      const { tip } = request.body.value;
      requireTip(tip);
      const { completed } = tipsOfPeople(request.world);
      // The set keeps a person from being listed twice. For the first reader completed[tip] is
      // undefined, from which an empty set is made.
      completed[tip] = [...new Set(completed[tip]).add(velmoraIdOf(request))];
      return {};
    },
  );

  app.get(
    '/tip-pictures/:name',
    { config: { open: true }, schema: { params: z.strictObject({ name: z.string() }) } },
    async ({ params: { name } }, reply) => {
      // The number is one digit, or is left out and counts as 0. The name icon-12.png doesn't
      // match, so there can be ten icons or steps at most, numbered 0 to 9.
      const [, kind, number] = /^(background|step|icon)(?:-(\d))?\.png$/.exec(name) ?? [];
      if (!kind) throw new Refusal(404, `There is no picture "${name}".`);
      const draw = { background: drawBackground, step: drawStep, icon: drawIcon }[kind];
      return reply
        .type('image/png')
        .header('cache-control', 'max-age=3600')
        .send(draw?.(Number(number ?? 0)));
    },
  );
}
