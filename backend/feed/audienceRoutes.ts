/*
 * Answers the questions that come up around writing in the feed: which groups somebody can
 * address, which people and badges there are to choose from, and which recognitions somebody has
 * received. Each route checks its input with a schema, reads from the group, member and text
 * lookups or from the feed state of the world, and shapes the result. Nothing here changes any
 * state. Lists with paging are filtered first and cut afterwards by pageOf.
 */
import { z } from 'zod';
import { type Backend, idText, originOf, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import { badgeUrl, toMember } from './answers.ts';
import { childrenOf, findGroup, groupsOfSite } from './groups.ts';
import { feed } from './held.ts';
import { findMember, groupsOfMember, searchMembers } from './members.ts';
import { memberSchema, viewerGroupSchema } from './schemas.ts';
import { badgeCategories, findBadge } from './texts.ts';

const ofStore = z.strictObject({ storeId: idText.optional() });
const groupParams = z.strictObject({ groupId: idText });
const SEARCH_SIZE = 20;

const customGroupSchema = z.object({
  id: z.int(),
  name: z.string(),
  groups: z
    .array(viewerGroupSchema.pick({ id: true, level: true, levelId: true, levelName: true }))
    .optional(),
});

/** Who can write, to whom, and about what. */
export function feedAudienceRoutes(app: Backend) {
  // There are three cases. Without a storeId, people get their own groups. For a restaurant of
  // theirs, or for any restaurant if they own a franchise and are a known member, they get all
  // groups of that site. Otherwise they get their own groups plus the last one of the site, marked
  // as guest and not assigned.
  app.get(
    '/v1/activity-feeds/groups',
    { schema: { querystring: ofStore, response: { 200: z.array(viewerGroupSchema) } } },
    async ({ person, query: { storeId } }) => {
      const member = findMember(person.profile.velmoraId);
      // Somebody who signs in without being a member of the feed has no groups of their own, which
      // gives an empty list and not an error.
      const own = member ? groupsOfMember(member) : [];
      if (!storeId) return own.map((group) => ({ ...group, assigned: true, guest: false }));
      // Who helps out in a restaurant of others can write to it, but not to all around it.
      if (person.restaurants[storeId] || (person.ownsFranchise && member)) {
        return groupsOfSite(storeId).map((group) => ({ ...group, assigned: true, guest: false }));
      }
      // Relies on groupsOfSite putting the restaurant itself last, after the wider groups around
      // it.
      const borrowed = groupsOfSite(storeId).slice(-1);
      return [
        ...own
          .filter((group) => !borrowed.includes(group))
          .map((group) => ({ ...group, assigned: true, guest: false })),
        ...borrowed.map((group) => ({ ...group, assigned: false, guest: true })),
      ];
    },
  );

  // One step down the hierarchy. The storeId is accepted in the query but has no influence on the
  // answer.
  app.get(
    '/v1/activity-feeds/groups/:groupId/child',
    {
      schema: {
        params: groupParams,
        querystring: ofStore,
        response: { 200: z.array(viewerGroupSchema) },
      },
    },
    async ({ params }) => {
      const parent = findGroup(params.groupId);
      if (!parent) throw new Refusal(404, `There is no group ${params.groupId}.`);
      return childrenOf(parent).map((group) => ({ ...group, assigned: true, guest: false }));
    },
  );

  // Lists only groups that the person is a member of. The type is CUSTOM unless asked otherwise,
  // so fixed groups need FIXED or ALL.
  app.get(
    '/v1/activity-feeds/custom-groups',
    {
      schema: {
        querystring: searchPagingSchema.extend({
          type: z.enum(['ALL', 'FIXED', 'CUSTOM']).default('CUSTOM'),
          query: z.string().default(''),
          includeStaticGroup: z.stringbool().default(false),
        }),
        response: {
          200: z.object({ items: z.array(customGroupSchema), totalElements: z.int() }),
        },
      },
    },
    async ({ world, person, query }) => {
      // An empty search matches every name, since every text includes the empty one.
      const wanted = query.query.trim().toLowerCase();
      const found = feed(world).customGroups.filter(
        ({ type, name, members }) =>
          members.includes(person.profile.velmoraId) &&
          (query.type === 'ALL' || type === query.type) &&
          name.toLowerCase().includes(wanted),
      );
      const { items, totalElements } = pageOf(found, query);
      return {
        items: items.map(({ id, name, groups }) => ({
          id,
          name,
          groups:
            query.includeStaticGroup && groups.length > 0
              ? groups.flatMap((groupId) => findGroup(groupId) ?? [])
              : undefined,
        })),
        totalElements,
      };
    },
  );

  // An unknown id is answered with 204 and no body, unlike the child route, which refuses with
  // 404.
  app.get(
    '/v1/activity-feeds/custom-groups/:groupId',
    {
      schema: {
        params: groupParams,
        response: {
          200: z.object({
            id: z.int(),
            name: z.string(),
            brand: z.string(),
            owner: z.object({ velmoraId: z.string() }),
            members: z.array(z.object({ velmoraId: z.string() })),
          }),
          204: z.undefined(),
        },
      },
    },
    async ({ world, params }, reply) => {
      const found = feed(world).customGroups.find(({ id }) => id === params.groupId);
      if (!found) return reply.code(204).send();
      // The record stores owner and members as bare ids; the two keys after the spread replace
      // them with objects, so they have to come after it.
      return {
        ...found,
        owner: { velmoraId: found.owner },
        members: found.members.map((velmoraId) => ({ velmoraId })),
      };
    },
  );

  // Overrides the page size of the shared paging schema, so a search without one gives 20 people.
  app.get(
    '/v1/activity-feeds/users/search',
    {
      schema: {
        querystring: searchPagingSchema.extend({
          query: z.string().default(''),
          pageSize: idText.default(SEARCH_SIZE),
        }),
        response: { 200: z.object({ items: z.array(memberSchema), totalElements: z.int() }) },
      },
    },
    async ({ query }) => pageOf(searchMembers(query.query), query),
  );

  // The icon addresses are made for each request, because they start with the origin by which the
  // back end was called.
  app.get(
    '/v1/activity-feeds/award-badges',
    {
      schema: {
        response: {
          200: z.array(
            z.object({
              name: z.string(),
              badges: z.array(
                z.object({
                  id: z.int(),
                  title: z.string(),
                  iconUrl: z.string(),
                  prefilledContents: z.array(z.object({ content: z.string() })),
                }),
              ),
            }),
          ),
        },
      },
    },
    async (request) =>
      badgeCategories.map(({ name, badges }) => ({
        name,
        badges: badges.map((badge) => ({
          ...badge,
          iconUrl: badgeUrl(originOf(request), badge.id),
        })),
      })),
  );

  // The recognitions of the person who asks, or of somebody else if a userId is given.
  app.get(
    '/v1/activity-feeds/users/recognitions',
    {
      schema: {
        querystring: searchPagingSchema.extend({ userId: idText.optional() }),
        response: {
          200: z.object({
            items: z.array(
              z.object({
                feedId: z.int(),
                imageUrl: z.string(),
                badgeName: z.string(),
                badgeCategoryName: z.string(),
                recognizedAt: z.string(),
                recognizedBy: z.string(),
                content: z.string(),
              }),
            ),
            totalElements: z.int(),
          }),
        },
      },
    },
    async (request) => {
      const { world, person, query } = request;
      // Member ids are a V and at least seven digits, while the query carries a bare number: 42
      // becomes V0000042.
      const who = query.userId
        ? `V${String(query.userId).padStart(7, '0')}`
        : person.profile.velmoraId;
      // Object.values lists whole-number keys in ascending order, so with posts kept by rising id
      // the reversal puts the newest first.
      const found = Object.values(feed(world).posts)
        .filter(({ taggedUsers }) => taggedUsers.includes(who))
        .reverse();
      const { items, totalElements } = pageOf(found, query);
      return {
        items: items.map((post) => {
          const { firstName, lastName } = toMember(post.createdBy);
          // A post knows only its badge, so the category is found by searching for the one that
          // contains it. Without a match both names are empty text.
          const category = badgeCategories.find(({ badges }) =>
            badges.some(({ id }) => id === post.badgeId),
          );
          return {
            feedId: post.id,
            imageUrl: badgeUrl(originOf(request), post.badgeId ?? 0),
            badgeName: findBadge(post.badgeId)?.title ?? '',
            badgeCategoryName: category?.name ?? '',
            recognizedAt: new Date(post.createdAt).toISOString(),
            recognizedBy: `${firstName} ${lastName}`,
            content: post.content,
          };
        }),
        totalElements,
      };
    },
  );

  app.get(
    '/v1/wiki/content/feedWhitelistedDomain/all',
    { schema: { response: { 200: z.array(z.string()) } } },
    async ({ world }) => feed(world).whitelistedDomains,
  );
}
