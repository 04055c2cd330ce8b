/*
 * Holds the feed of each world: posts, custom groups, domains, file names and the id counter.
 * Seeded posts carry mere numbers of comments, reactions and views; the people behind them are
 * made up when a list is first asked for and then kept on the post, where later changes are made.
 * A search filters the held posts and turns them newest first.
 */
import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { randomFrom } from '../random.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { type CustomGroup, foundGroups } from './customGroups.ts';
import { groupsOfSite } from './groups.ts';
import { findMember, groupsOfMember, type Member, members } from './members.ts';
import { whitelistedDomains } from './pages.ts';
import type { Post } from './records.ts';
import { seedPosts, writeComment } from './seeds.ts';

type Feed = {
  posts: Record<number, Post>;
  customGroups: CustomGroup[];
  whitelistedDomains: string[];
  /** Of what was uploaded, by its id. */
  fileNames: Record<number, string>;
  /** The last id that was given to anything new. */
  lastId: number;
};

export const feed = heldInWorld((world): Feed => {
  // The posts are seeded with the very groups that the feed then holds. The domains are copied, so
  // that a change in one world doesn't reach another.
  const customGroups = foundGroups();
  return {
    posts: Object.fromEntries(seedPosts(world, customGroups).map((post) => [post.id, post])),
    customGroups,
    whitelistedDomains: [...whitelistedDomains],
    fileNames: {},
    lastId: 2_000_000_000,
  };
});

/**
 * Posts, comments, reactions, files and polls share this counter, which starts with 2,000,000,001.
 * Posts are keyed by these ids, and whole-number keys below 4,294,967,295 are listed in rising
 * order, on which searchPosts relies.
 */
export function nextId(world: World) {
  const held = feed(world);
  held.lastId += 1;
  return held.lastId;
}

/** The group in whose name somebody writes. It must be one of their own. */
export function requireCustomGroup(world: World, { profile }: Person, id?: number) {
  if (!id) return undefined;
  const group = feed(world).customGroups.find((one) => one.id === id);
  if (!group?.members.includes(profile.velmoraId)) {
    throw new Refusal(403, 'Only members write in the name of a group.');
  }
  return id;
}

/** So many different people, others for each post. */
function crowdOf(post: Post, size: number): Member[] {
  // The post's id decides where the crowd starts, and the index wraps around: of 400 members,
  // three from 398 on are 398, 399 and 0. The cap keeps anybody from appearing twice.
  const start = Math.floor(randomFrom(post.id)() * members.length);
  return Array.from({ length: Math.min(size, members.length) }, (_, index) => {
    const member = members[(start + index) % members.length];
    return member ? [member] : [];
  }).flat();
}

/** All three newest first. */
export function commentsOf(post: Post) {
  // The third comment of post 7 gets the id 7002. Made-up reactions are numbered the same way, so
  // an id has to be looked up in the list of its own kind.
  post.comments ??= crowdOf(post, post.before.comments).map(({ velmoraId }, index) => ({
    id: post.id * 1000 + index,
    content: writeComment(post.id + index),
    createdBy: velmoraId,
  }));
  return post.comments;
}
export function reactionsOf(post: Post) {
  post.reactions ??= crowdOf(post, post.before.reactions).map(({ velmoraId }, index) => ({
    id: post.id * 1000 + index,
    createdBy: velmoraId,
  }));
  return post.reactions;
}
export function viewsOf(post: Post) {
  post.views ??= crowdOf(post, post.before.views).map(({ velmoraId }) => velmoraId);
  return post.views;
}

/**
 * Gives the number without making up a crowd; once the list exists, its length counts instead.
 */
export const countOf = (post: Post, kind: 'comments' | 'reactions' | 'views') =>
  post[kind]?.length ?? post.before[kind];

/** Who signs in is a member, unless a test has made this person up. */
export const groupIdsOf = (velmoraId: string, storeId?: number) => {
  const member = findMember(velmoraId);
  const groups = storeId ? groupsOfSite(storeId) : member ? groupsOfMember(member) : [];
  return new Set(groups.map(({ id }) => id));
};

export type Search = {
  storeId?: number;
  myFeeds?: boolean;
  groupId?: number;
  customGroupId?: number;
};

/** The posts that somebody sees, newest first. */
export function searchPosts(world: World, me: string, search: Search): Post[] {
  const { posts, customGroups } = feed(world);
  const { storeId, myFeeds, groupId, customGroupId } = search;
  const mine = groupIdsOf(me, storeId);
  const myCustomGroups = new Set(
    customGroups.filter((group) => group.members.includes(me)).map(({ id }) => id),
  );
  // The first of these filters that is set decides alone. A store changes just the last rule,
  // which still shows somebody's own posts and those for their custom groups.
  const isShown = ({ createdBy, groups, customGroups: custom }: Post) => {
    if (myFeeds) return createdBy === me;
    if (groupId) return groups.includes(groupId);
    if (customGroupId) return custom.includes(customGroupId);
    return (
      createdBy === me ||
      groups.some((id) => mine.has(id)) ||
      custom.some((id) => myCustomGroups.has(id))
    );
  };
  // Later posts have higher ids.
  return Object.values(posts).filter(isShown).reverse();
}
