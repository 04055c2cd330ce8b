/*
 * Turns stored posts, comments and reactions into the answers that one reader gets. A Reader
 * carries the world to look things up in, the person whose rights and own choices count, and the
 * origin that makes paths into full addresses. toPost does most of the work and calls the smaller
 * functions for audience, badge, poll and shift notes. Records hold mostly ids; names are looked
 * up on each call, and ids that lead nowhere are dropped or answered with empty names.
 */
import { notesLeftAt } from '../notes/routes.ts';
import type { Person } from '../people/data.ts';
import type { World } from '../worlds.ts';
import { documentUrl } from './documents.ts';
import { findGroup } from './groups.ts';
import { countOf, feed, groupIdsOf, reactionsOf } from './held.ts';
import { findMember } from './members.ts';
import { picturePath } from './pictures.ts';
import type { Comment, Poll, Post } from './records.ts';
import type { Metadata, PostAnswer, ViewerGroup } from './schemas.ts';
import { findBadge } from './texts.ts';

const QUESTION = 'QTN1';

/** Who asks, and how the back end was called. */
export type Reader = { world: World; person: Person; origin: string };

/**
 * Somebody who is not found still gives a member, with empty names, so that an old post can be
 * answered without its author.
 */
export const toMember = (velmoraId: string) =>
  findMember(velmoraId) ?? { velmoraId, firstName: '', lastName: '', operationalRole: '' };

export const toReaction = ({ id, createdBy }: { id: number; createdBy: string }) => ({
  id,
  createdBy: toMember(createdBy),
});

/**
 * Without an id no group matches, and the answer is undefined, which toPost and toComment pass on
 * as "not written for a group".
 */
const nameOfGroup = (world: World, id?: number) => {
  const group = feed(world).customGroups.find((one) => one.id === id);
  return group && { name: group.name };
};

/** People of the support centre keep the feed tidy; everybody else deletes their own. */
const isModerator = ({ profile }: Person) => profile.userTypeGroup === 'Corporate';

/**
 * The caller decides who counts as an author: for a post it is the writer, for a comment both its
 * writer and the writer of the post.
 */
export const mayDelete = (person: Person, authors: readonly string[]) =>
  isModerator(person) || authors.includes(person.profile.velmoraId);

/**
 * Presents a poll as a survey with a single question. Answers get codes by position, so the first
 * is ANS1, while votes are counted by answer id. The result stays undefined until somebody has
 * voted.
 */
const describePoll = (poll: Poll) => ({
  campaignId: poll.campaignId,
  endedAt: new Date(poll.endedAt).toISOString(),
  flow: { [QUESTION]: [] },
  firstItemCode: QUESTION,
  questions: {
    [QUESTION]: {
      id: poll.campaignId,
      text: poll.question,
      itemCode: QUESTION,
      required: true,
      parentIds: [],
      answerType: 'SINGLE_CHOICE' as const,
      answers: poll.answers.map(({ id, text }, index) => ({
        id,
        text,
        itemCode: `ANS${index + 1}`,
        parentId: QUESTION,
      })),
    },
  },
  result: poll.answers.some(({ votes }) => votes > 0)
    ? {
        questions: [
          {
            id: poll.campaignId,
            answers: poll.answers.map(({ id, votes }) => ({ id, selectionsCount: votes })),
          },
        ],
      }
    : undefined,
});

/**
 * Up to three entries: shift notes, the poll, and the reader's own vote. Their ids are built from
 * the post id, so post 12 gives 120, 121 and 122, and no two posts share one.
 */
function metadataOf({ world, person, origin }: Reader, post: Post): Metadata[] {
  const { id: feedId, poll, shiftNotes } = post;
  const found: Metadata[] = [];
  if (shiftNotes) {
    const notes = notesLeftAt(world, shiftNotes.storeId, origin).find(
      ({ checklistInstanceId }) => checklistInstanceId === shiftNotes.id,
    );
    if (notes) found.push({ id: feedId * 10, feedId, type: 'SHIFT_NOTE', feedInfo: notes });
  }
  if (!poll) return found;
  found.push({ id: feedId * 10 + 1, feedId, type: 'POLL_DETAIL', feedInfo: describePoll(poll) });
  const mine = poll.chosen[person.profile.velmoraId];
  // Compares with undefined and not for truth, so that a chosen answer with the id 0 would still
  // count as a vote.
  if (mine === undefined) return found;
  const questions = [{ id: poll.campaignId, answers: [{ id: mine }] }];
  const feedInfo = { campaignId: poll.campaignId, questions };
  found.push({ id: feedId * 10 + 2, feedId, type: 'POLL_SELECTION', feedInfo });
  return found;
}

/** Who writes to a place without belonging to it is its guest. */
function audienceOf({ groups, createdBy, asGroup, shiftNotes }: Post): ViewerGroup[] {
  const own = groupIdsOf(createdBy);
  const isPersonal = !asGroup && !shiftNotes;
  // Only a post in somebody's own name can come from a guest, and only if none of its groups is
  // the author's. An author in groups 1 and 2 is a guest when writing to 7 alone, but not when
  // writing to 2 and 7. The flag is the same for all groups of the post.
  const guest = isPersonal && own.size > 0 && !groups.some((id) => own.has(id));
  return groups.flatMap((id) => {
    const group = findGroup(id);
    return group ? [{ ...group, assigned: true, guest }] : [];
  });
}

/** The hierarchy has no level for custom groups. They are told by their names, like an area. */
function customAudienceOf(world: World, { customGroups }: Post): ViewerGroup[] {
  return customGroups.flatMap((id) => {
    const levelName = nameOfGroup(world, id)?.name;
    return levelName
      ? [{ id, level: 'AREA', levelId: String(id), levelName, assigned: true, guest: false }]
      : [];
  });
}

function describeBadge(origin: string, badgeId?: number) {
  const badge = findBadge(badgeId);
  return (
    badge && {
      title: badge.title,
      iconUrl: badgeUrl(origin, badge.id),
      backgroundIconUrl: `${origin}${picturePath(badge.id, 640, 320)}`,
    }
  );
}
/**
 * Icons ask for 192 by 192, whereas the background of the same badge asks for 640 by 320.
 */
export const badgeUrl = (origin: string, id: number) => `${origin}${picturePath(id, 192, 192)}`;

export function toPost(reader: Reader, post: Post): PostAnswer {
  const { world, person, origin } = reader;
  // The reader's own reaction, if any; without one the answer says null.
  const mine = reactionsOf(post).find(({ createdBy }) => createdBy === person.profile.velmoraId);
  const isThanks = post.type === 'Recognition';
  // An id without a group becomes an empty list, which flatMap removes.
  const taggedGroups = post.taggedGroups.flatMap((id) => findGroup(id) ?? []);
  return {
    id: post.id,
    type: post.type,
    content: post.content,
    language: post.language,
    createdAt: new Date(post.createdAt).toISOString(),
    createdBy: toMember(post.createdBy),
    createdByCG: nameOfGroup(world, post.asGroup),
    contentPermission: { deletable: mayDelete(person, [post.createdBy]) },
    groups: [...audienceOf(post), ...customAudienceOf(world, post)],
    medias: post.photos.map(({ id, path }) => ({ id, url: `${origin}${path}` })),
    attachments: post.documents.map(({ id, fileName }) => ({
      id,
      fileName,
      url: documentUrl(origin, id, fileName),
    })),
    tips: post.tips.map((tip) => ({
      ...tip,
      image: tip.image.startsWith('/') ? `${origin}${tip.image}` : tip.image,
    })),
    awardBadge: describeBadge(origin, post.badgeId),
    taggedUsers: isThanks ? post.taggedUsers.map(toMember) : undefined,
    taggedGroups: isThanks
      ? taggedGroups.map((group) => ({ ...group, assigned: true, guest: false }))
      : undefined,
    feedMetadata: metadataOf(reader, post),
    commentsCount: countOf(post, 'comments'),
    reactionsCount: countOf(post, 'reactions'),
    viewCount: countOf(post, 'views'),
    userReaction: mine ? toReaction(mine) : null,
  };
}

/**
 * Needs the post as well as the comment, because whoever wrote the post may delete the comments
 * below it.
 */
export const toComment = ({ world, person }: Reader, post: Post, comment: Comment) => ({
  id: comment.id,
  feedId: post.id,
  content: comment.content,
  createdBy: toMember(comment.createdBy),
  createdByCG: nameOfGroup(world, comment.asGroup),
  contentPermission: { deletable: mayDelete(person, [comment.createdBy, post.createdBy]) },
});
