/*
 * Takes in new posts and the files they carry. Files come first: an upload stores the content,
 * notes the file name and returns ids to which a post can then refer. A new post is checked, gets
 * its poll and ids, is put into the world's feed and is returned to its author. A refused post
 * never reaches the feed, though ids drawn before the refusal aren't used again. A separate route
 * words a recognition from a template and stores nothing.
 */
import { z } from 'zod';
import { type Backend, originOf, Refusal } from '../http.ts';
import { keepPhoto } from '../photos/routes.ts';
import type { World } from '../worlds.ts';
import { toPost } from './answers.ts';
import { documents } from './documents.ts';
import { findGroup } from './groups.ts';
import { feed, nextId, requireCustomGroup } from './held.ts';
import { placeMentions } from './mentions.ts';
import type { Poll, Post } from './records.ts';
import { type NewPost, newPostSchema, postSchema, uploadsSchema } from './schemas.ts';
import { findBadge } from './texts.ts';

const storedSchema = z.array(z.object({ id: z.int() }));

function openPoll(world: World, poll: Extract<NewPost, { type: 'Post' }>['poll']) {
  // Just the first question counts. Without one, the post has no poll.
  const [question] = poll?.survey.questions ?? [];
  if (!poll || !question) return undefined;
  // Lines that were left blank are no answers.
  const answers = question.answers.filter(({ text }) => text.trim());
  if (answers.length < 2) throw new Refusal(422, 'A poll needs two answers to choose from.');
  // The question goes by the campaign's id. If a two-answer poll comes with the first new thing in
  // a world, it takes 2,000,000,001, its answers the next two, and the post, whose id is drawn
  // after its content, 2,000,000,004.
  return {
    campaignId: nextId(world),
    endedAt: Date.parse(poll.endedAt),
    question: question.text,
    answers: answers.map(({ text }) => ({ id: nextId(world), text, votes: 0 })),
    chosen: {},
  } satisfies Poll;
}

/** What the two kinds of posts have each of their own. */
function contentOf(world: World, body: NewPost) {
  if (body.type === 'Recognition') {
    if (!findBadge(body.badgeId)) throw new Refusal(422, 'This badge isn’t awarded any more.');
    const taggedUsers = body.taggedUsers?.map(({ velmoraId }) => velmoraId) ?? [];
    const taggedGroups = body.taggedGroups?.map(({ id }) => id) ?? [];
    if (taggedUsers.length + taggedGroups.length === 0) {
      throw new Refusal(422, 'A recognition needs somebody who is recognised.');
    }
    const { content, badgeId } = body;
    return { content, badgeId, taggedUsers, taggedGroups, photos: [], documents: [], tips: [] };
  }
  const attached = [body.medias, body.attachments, body.tips ?? []].flat();
  // Blank text needs at least one picture, document or tip beside it; a poll isn't counted.
  if (!body.content.trim() && attached.length === 0) {
    throw new Refusal(422, 'This post says nothing.');
  }
  const { fileNames } = feed(world);
  // An upload without a name is kept under an empty one, so the comparison with undefined tells it
  // from a file that isn't there.
  const named = ({ id }: { id: number }) => {
    const fileName = fileNames[id];
    if (fileName === undefined) throw new Refusal(422, `The file ${id} hasn’t been uploaded.`);
    return { id, fileName, path: `/photos/${id}` };
  };
  return {
    content: placeMentions(body.content, body.mentions),
    taggedUsers: [],
    taggedGroups: [],
    photos: body.medias.map(named),
    documents: body.attachments.map(named),
    tips: body.tips ?? [],
    poll: openPoll(world, body.poll),
  };
}

export function publishingRoutes(app: Backend) {
  app.post(
    '/v1/activity-feeds/feeds',
    { schema: { body: newPostSchema, response: { 200: postSchema } } },
    async (request) => {
      const { world, person, body } = request;
      const groups = body.groups?.map(({ id }) => id) ?? [];
      const customGroups = body.customGroupViewers ?? [];
      if (groups.length + customGroups.length === 0) {
        throw new Refusal(422, 'This post is for nobody.');
      }
      // This is the id itself, not a group, and an unknown 0 would pass a plain truth test; hence
      // the comparison with undefined.
      const unknown = groups.find((id) => !findGroup(id));
      if (unknown !== undefined) throw new Refusal(422, `There is no group ${unknown}.`);
      // Built from top to bottom: the content comes first and may throw before the post's id is
      // drawn. The zeros in before keep a crowd from being made up for a new post.
      const post: Post = {
        ...contentOf(world, body),
        id: nextId(world),
        type: body.type,
        language: body.language,
        createdAt: world.now(),
        createdBy: person.profile.velmoraId,
        asGroup: requireCustomGroup(world, person, body.customGroupId),
        groups,
        customGroups,
        before: { comments: 0, reactions: 0, views: 0 },
      };
      feed(world).posts[post.id] = post;
      return toPost({ world, person, origin: originOf(request) }, post);
    },
  );

  for (const kind of ['medias', 'attachments'] as const) {
    app.post(
      `/v1/activity-feeds/${kind}`,
      { schema: { body: uploadsSchema, response: { 200: storedSchema } } },
      async ({ world, body }) =>
        body.map(({ fileName = '', base64data }) => {
          // Drawn first, because both the content and the file name are kept under it.
          const id = nextId(world);
          if (kind === 'medias') keepPhoto(world, id, base64data);
          else documents(world).set(id, Buffer.from(base64data, 'base64'));
          feed(world).fileNames[id] = fileName;
          return { id };
        }),
    );
  }

  app.post(
    '/v1/activity-feeds/recognitions/generate',
    {
      schema: {
        body: z.strictObject({ name: z.string(), theme: z.string(), draftText: z.string() }),
        response: { 200: z.object({ recognitionText: z.string() }) },
      },
    },
    async ({ body: { name, theme, draftText } }) => ({
      recognitionText: `${name}, this one is for you: “${theme}”. ${draftText} Thank you for making the whole team better. 🌟`,
    }),
  );
}
