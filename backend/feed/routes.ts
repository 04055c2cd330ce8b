/*
 * Serves the feed to its readers and takes what they do with posts: comments, hearts, views, votes
 * and deletions. A handler finds the post in the request's world, gets the list it needs from
 * held.ts, which makes it up on first use, and reads or changes the held objects themselves. The
 * functions of answers.ts then shape what is returned. Changes have to go through those lists,
 * because a post whose comments, reactions or views nobody has asked for doesn't have them on it
 * yet.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, idText, originOf, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import type { World } from '../worlds.ts';
import { mayDelete, type Reader, toComment, toMember, toPost, toReaction } from './answers.ts';
import {
  commentsOf,
  feed,
  nextId,
  reactionsOf,
  requireCustomGroup,
  searchPosts,
  viewsOf,
} from './held.ts';
import { placeMentions } from './mentions.ts';
import type { Post } from './records.ts';
import {
  commentSchema,
  memberSchema,
  newCommentSchema,
  postParams,
  postSchema,
  postSearchSchema,
  reactionSchema,
  voteSchema,
} from './schemas.ts';

const FEEDS = '/v1/activity-feeds/feeds';
const FEEDS_V2 = '/v2/activity-feeds/feeds';

/**
 * The total counts what was found before paging, not the items on this page.
 */
const pageSchema = <Item extends z.ZodType>(item: Item) =>
  z.object({ items: z.array(item), totalElements: z.int() });

/**
 * Returns the held post itself, so what a handler changes on it stays changed in this world.
 */
function findPost(world: World, id: number): Post {
  const post = feed(world).posts[id];
  if (!post) throw new Refusal(404, 'This post isn’t available any more.');
  return post;
}

/**
 * Made-up comments are kept once they have been listed, so an id from an earlier answer is found
 * again.
 */
function findComment(post: Post, id: number) {
  const comment = commentsOf(post).find((one) => one.id === id);
  if (!comment) throw new Refusal(404, 'This comment isn’t available any more.');
  return comment;
}

const readerOf = (request: FastifyRequest): Reader => ({
  world: request.world,
  person: request.person,
  origin: originOf(request),
});

const commentParams = postParams.extend({ commentId: idText });

/** Posts and what people do with them. */
export function feedRoutes(app: Backend) {
  app.get(
    FEEDS_V2,
    { schema: { querystring: postSearchSchema, response: { 200: pageSchema(postSchema) } } },
    async (request) => {
      const { world, person, query } = request;
      // Paging comes before toPost, so out of thousands of posts just one page is turned into
      // answers.
      const { items, totalElements } = pageOf(
        searchPosts(world, person.profile.velmoraId, query),
        query,
      );
      const reader = readerOf(request);
      return { items: items.map((post) => toPost(reader, post)), totalElements };
    },
  );

  app.get(
    `${FEEDS_V2}/:postId`,
    { schema: { params: postParams, response: { 200: postSchema } } },
    async (request) => toPost(readerOf(request), findPost(request.world, request.params.postId)),
  );

  app.delete(
    `${FEEDS}/:postId`,
    { schema: { params: postParams } },
    async ({ world, person, params }, reply) => {
      const { id, createdBy } = findPost(world, params.postId);
      if (!mayDelete(person, [createdBy])) throw new Refusal(403, 'This is somebody else’s post.');
      // Comments, reactions, views and the poll hang on the post and go with it.
      delete feed(world).posts[id];
      return reply.code(204).send();
    },
  );

  app.get(
    `${FEEDS}/:postId/translation`,
    {
      schema: {
        params: postParams,
        querystring: z.strictObject({ language: z.string().min(2) }),
        response: { 200: z.object({ content: z.string() }) },
      },
    },
    // Nobody here speaks 75 languages. The mark shows that the translation is what is read.
    async ({ world, params, query }) => ({
      content: `[${query.language}] ${findPost(world, params.postId).content}`,
    }),
  );

  app.get(
    `${FEEDS_V2}/:postId/comments`,
    {
      schema: {
        params: postParams,
        querystring: searchPagingSchema,
        response: { 200: pageSchema(commentSchema) },
      },
    },
    async (request) => {
      const post = findPost(request.world, request.params.postId);
      const { items, totalElements } = pageOf(commentsOf(post), request.query);
      const reader = readerOf(request);
      return { items: items.map((comment) => toComment(reader, post, comment)), totalElements };
    },
  );

  app.get(
    `${FEEDS_V2}/:postId/comments/:commentId`,
    { schema: { params: commentParams, response: { 200: commentSchema } } },
    async (request) => {
      const post = findPost(request.world, request.params.postId);
      return toComment(readerOf(request), post, findComment(post, request.params.commentId));
    },
  );

  app.post(
    `${FEEDS}/:postId/comments`,
    { schema: { params: postParams, body: newCommentSchema, response: { 200: commentSchema } } },
    async (request) => {
      const { world, person, params, body } = request;
      const post = findPost(world, params.postId);
      // A misplaced mention or a group of others throws while this object is built, before the
      // list is touched.
      const comment = {
        id: nextId(world),
        content: placeMentions(body.content, body.mentions),
        createdBy: person.profile.velmoraId,
        asGroup: requireCustomGroup(world, person, body.customGroupId),
      };
      // Goes to the front because the list is newest first. Going through commentsOf matters:
      // until somebody has asked for them, post.comments is undefined.
      commentsOf(post).unshift(comment);
      return toComment(readerOf(request), post, comment);
    },
  );

  app.delete(
    `${FEEDS}/:postId/comments/:commentId`,
    { schema: { params: commentParams } },
    async ({ world, person, params }, reply) => {
      const post = findPost(world, params.postId);
      const comment = findComment(post, params.commentId);
      // The author of the post is passed along with the writer of the comment, so that people can
      // remove what others write under their posts.
      if (!mayDelete(person, [comment.createdBy, post.createdBy])) {
        throw new Refusal(403, 'This is somebody else’s comment.');
      }
      // Compares objects, so exactly this comment goes. The shorter list replaces the old one on
      // the post, and countOf follows from its length.
      post.comments = commentsOf(post).filter((one) => one !== comment);
      return reply.code(204).send();
    },
  );

  app.get(
    `${FEEDS}/:postId/reactions`,
    {
      schema: {
        params: postParams,
        querystring: searchPagingSchema,
        response: { 200: pageSchema(reactionSchema) },
      },
    },
    async ({ world, params, query }) => {
      const { items, totalElements } = pageOf(reactionsOf(findPost(world, params.postId)), query);
      return { items: items.map(toReaction), totalElements };
    },
  );

  app.post(
    `${FEEDS}/:postId/reactions`,
    {
      schema: {
        params: postParams,
        body: z.strictObject({ type: z.literal('HEART') }),
        response: { 200: reactionSchema },
      },
    },
    async ({ world, person, params }) => {
      const reactions = reactionsOf(findPost(world, params.postId));
      const createdBy = person.profile.velmoraId;
      // Nobody has two reactions to a post: a repeated request gets the first one back under the
      // same id, and the count stays.
      const known = reactions.find((one) => one.createdBy === createdBy);
      // A second heart of the same person is the first one.
      if (known) return toReaction(known);
      const reaction = { id: nextId(world), createdBy };
      reactions.unshift(reaction);
      return toReaction(reaction);
    },
  );

  app.delete(
    `${FEEDS}/:postId/reactions/:reactionId`,
    { schema: { params: postParams.extend({ reactionId: idText }) } },
    async ({ world, person, params }, reply) => {
      const post = findPost(world, params.postId);
      // Taking back the same heart twice gives 404 the second time, whereas a heart of somebody
      // else is found and gives 403.
      const reaction = reactionsOf(post).find(({ id }) => id === params.reactionId);
      if (!reaction) throw new Refusal(404, 'This reaction has already been taken back.');
      if (reaction.createdBy !== person.profile.velmoraId) {
        throw new Refusal(403, 'This is somebody else’s reaction.');
      }
      post.reactions = reactionsOf(post).filter((one) => one !== reaction);
      return reply.code(204).send();
    },
  );

  app.get(
    `${FEEDS}/:postId/views`,
    {
      schema: {
        params: postParams,
        querystring: searchPagingSchema,
        response: { 200: pageSchema(memberSchema) },
      },
    },
    async ({ world, params, query }) => {
      const { items, totalElements } = pageOf(viewsOf(findPost(world, params.postId)), query);
      return { items: items.map(toMember), totalElements };
    },
  );

  app.post(
    `${FEEDS}/:postId/views`,
    { schema: { params: postParams } },
    async ({ world, person, params }, reply) => {
      const views = viewsOf(findPost(world, params.postId));
      // Somebody who looks again is neither counted twice nor moved to the front.
      if (!views.includes(person.profile.velmoraId)) views.unshift(person.profile.velmoraId);
      return reply.code(204).send();
    },
  );

  app.post(
    `${FEEDS}/:postId/polls/vote`,
    { schema: { params: postParams, body: voteSchema } },
    async ({ world, person, params, body }, reply) => {
      const { poll } = findPost(world, params.postId);
      const [question] = body.questions;
      // Just the first answer to the first question is read. On a post without a poll this is
      // undefined, and the check below refuses the vote.
      const answer = poll?.answers.find(({ id }) => id === question?.answers[0]?.id);
      // The question goes by the campaign's id, so both must be the same number. An answer of
      // another poll isn't found among these and is refused too.
      if (poll?.campaignId !== body.campaignId || question?.id !== poll.campaignId || !answer) {
        throw new Refusal(422, 'This isn’t an answer to the poll of this post.');
      }
      // The order of the checks matters: the same vote again gets 204 even after the end, since it
      // is compared before the clock is looked at. A different answer gets 409 before and after
      // the end.
      const known = poll.chosen[person.profile.velmoraId];
      // The same vote once more is a repeated request, not a second vote.
      if (known === answer.id) return reply.code(204).send();
      if (known !== undefined) throw new Refusal(409, 'You have already voted.');
      // The end itself is already too late: a poll that ends at 9:30 refuses a vote at 9:30 sharp.
      if (poll.endedAt <= world.now()) throw new Refusal(409, 'This poll is over.');
      // The choice and the count must change together. Nothing is awaited between the checks and
      // here, so two requests of the same person can't both be counted.
      poll.chosen[person.profile.velmoraId] = answer.id;
      answer.votes += 1;
      return reply.code(204).send();
    },
  );
}
