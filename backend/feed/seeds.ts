import { notesLeftAt } from '../notes/routes.ts';
import { pick, type Random, randomFrom } from '../random.ts';
import { sites } from '../restaurants/data.ts';
import { DAY, HOUR } from '../time.ts';
import { categories } from '../tips/data.ts';
import { findTip } from '../tips/held.ts';
import { stepPicturePath } from '../tips/pictures.ts';
import type { World } from '../worlds.ts';
import type { CustomGroup } from './customGroups.ts';
import { type Group, groupsOfLevel, groupsOfSite, type Level } from './groups.ts';
import {
  findMember,
  findMemberNamed,
  groupsOfMember,
  type Member,
  members,
  signedIn,
} from './members.ts';
import { addresses } from './pages.ts';
import { picturePath } from './pictures.ts';
import type { Poll, Post } from './records.ts';
import * as texts from './texts.ts';

const NUMBER_OF_POSTS = 2_500;
const FIRST_ID = 20_001;

const kinds = [
  'poll',
  'text',
  'photos',
  'recognition',
  'link',
  'text',
  'documents',
  'tips',
  'text',
  'endedPoll',
  'text',
  'photos',
  'recognition',
  'text',
  'text',
  'link',
  'text',
] as const;
type Kind = (typeof kinds)[number];

const textsOf: Partial<Record<Kind, typeof texts.posts>> = {
  link: texts.linked,
  recognition: texts.recognitions,
};

const mention = (random: Random) => {
  const member = pick(members, random);
  return member
    ? `<mention id="${member.velmoraId}" title="${member.firstName} ${member.lastName}"/>`
    : '';
};

const fill = (text: string, random: Random) =>
  text
    .replaceAll('{person}', () => mention(random))
    .replaceAll('{link}', () => `<a href="${pick(addresses, random)}"/>`);

export function writeComment(seed: number) {
  const random = randomFrom(seed);
  return fill(pick(texts.comments, random) ?? '', random);
}

const shapes: readonly [width: number, height: number][] = [
  [640, 480],
  [360, 640],
  [480, 480],
  [1200, 300],
];

/** Up to so many that stand next to each other. */
function someOf<T>(list: readonly T[], most: number, random: Random): T[] {
  const start = Math.floor(random() * list.length);
  return [...list, ...list].slice(start, start + 1 + Math.floor(random() * most));
}

function holdPoll(id: number, endedAt: number, random: Random): Poll {
  const [question = '', ...answers] = pick(texts.polls, random) ?? [];
  return {
    campaignId: id,
    endedAt,
    question,
    answers: answers.map((text, index) => ({
      id: id * 10 + index,
      text,
      votes: Math.floor(random() * 40),
    })),
    chosen: {},
  };
}

function thank(random: Random): Partial<Post> {
  const toGroups = random() < 0.2;
  const known = pick(signedIn, random)?.profile.velmoraId ?? '';
  const people = [known, ...someOf(members, 4, random).map(({ velmoraId }) => velmoraId)];
  const restaurants = someOf(groupsOfLevel('STORE').slice(0, sites.length), 3, random);
  return {
    type: 'Recognition',
    badgeId: pick(pick(texts.badgeCategories, random)?.badges ?? [], random)?.id,
    taggedUsers: toGroups ? [] : [...new Set(people)],
    taggedGroups: toGroups ? restaurants.map(({ id }) => id) : [],
  };
}

/** What comes with the text of a post. */
function enclose(kind: Kind, seed: number, createdAt: number, random: Random): Partial<Post> {
  const id = seed * 10;
  if (kind === 'poll') return { poll: holdPoll(id, createdAt + 2 * DAY, random) };
  if (kind === 'endedPoll') return { poll: holdPoll(id, createdAt + HOUR, random) };
  if (kind === 'photos') {
    return {
      photos: Array.from({ length: 1 + Math.floor(random() * 5) }, (_, index) => ({
        id: id + index,
        path: picturePath(id + index, ...(pick(shapes, random) ?? [320, 240])),
      })),
    };
  }
  if (kind === 'documents') {
    const names = someOf(texts.documents, 3, random);
    return { documents: names.map((fileName, index) => ({ id: id + index, fileName })) };
  }
  if (kind === 'tips') {
    return {
      tips: someOf(texts.tips, 3, random).map((tipId) => {
        const { title = '', category = '' } = findTip(tipId) ?? {};
        return { tipId, title, category: categories[category] ?? '', image: stepPicturePath(1) };
      }),
    };
  }
  return {};
}

const everywhere: readonly Level[] = ['BUSINESS_UNIT', 'COUNTRY', 'BRAND'];
/** Most posts are for everybody, so that whoever looks has a long list. */
const SHARE_FOR_ALL = 0.84;

function audienceOf(author: Member, isForAll: boolean, random: Random): readonly Group[] {
  if (isForAll) return groupsOfLevel(pick(everywhere, random) ?? 'COUNTRY');
  // Now and then somebody writes to a place where they are a guest.
  const isAtHome = random() < 0.7 && author.siteIds.length > 0;
  const places = isAtHome ? groupsOfMember(author) : groupsOfSite(pick(sites, random)?.id ?? 0);
  const place = pick(places, random);
  return place ? [place] : [];
}

const untouched = {
  type: 'Post',
  content: '',
  language: null,
  customGroups: [],
  photos: [],
  documents: [],
  tips: [],
  taggedUsers: [],
  taggedGroups: [],
} satisfies Partial<Post>;

/** Every third one is of somebody who signs in, so that each of them has posts. */
function findAuthor(random: Random): Member {
  const known = random() < 0.35 && pick(signedIn, random);
  const author = (known && findMember(known.profile.velmoraId)) || pick(members, random);
  if (!author) throw new Error('Nobody is there who could write.');
  return author;
}

const inventCrowd = (random: Random): Post['before'] => ({
  comments: random() < 0.1 ? 21 + Math.floor(random() * 100) : Math.floor(random() * 6),
  reactions: Math.floor(random() ** 3 * 120),
  views: Math.floor(random() * 300),
});

type Draft = Omit<Post, 'id'>;

function write(index: number, bornAt: number, customGroups: readonly CustomGroup[]): Draft {
  const random = randomFrom(index);
  // Fifteen on the last day, and fewer the further back: a year and more in all.
  const createdAt = bornAt - Math.round(DAY * 0.05 * (index + 1) ** 1.15);
  // The latest show every kind, whoever looks.
  const isLatest = index < kinds.length;
  const kind = (isLatest ? kinds[index] : pick(kinds, random)) ?? 'text';
  const isForAll = isLatest || random() < SHARE_FOR_ALL;
  const author = findAuthor(random);
  const [language = null, text = ''] = pick(textsOf[kind] ?? texts.posts, random) ?? [];
  const custom = !isForAll && random() < 0.3 && pick(customGroups.filter(isCustom), random);
  const asGroup = isForAll && random() < 0.12 && pick(customGroups.filter(isFixed), random);
  return {
    ...untouched,
    language,
    content: fill(text, random),
    createdAt,
    createdBy: author.velmoraId,
    ...(asGroup ? { asGroup: asGroup.id } : {}),
    ...(custom
      ? { groups: [], customGroups: [custom.id] }
      : { groups: audienceOf(author, isForAll, random).map(({ id }) => id) }),
    before: inventCrowd(random),
    ...(kind === 'recognition' ? thank(random) : enclose(kind, index + 1, createdAt, random)),
  };
}

const isCustom = ({ type }: CustomGroup) => type === 'CUSTOM';
const isFixed = ({ type }: CustomGroup) => type === 'FIXED';

const RESTAURANTS_WITH_NOTES = [1101, 2101, 3101, 4101];
const NOTES_EACH = 10;

/** What a shift has left for the next one stands in its restaurant's feed, too. */
const passOnNotes = (world: World, siteId: number): Draft[] =>
  notesLeftAt(world, siteId, '')
    .filter(({ shiftEndTimestamp }) => Date.parse(shiftEndTimestamp) <= world.bornAt)
    .slice(0, NOTES_EACH)
    .map((notes) => ({
      ...untouched,
      createdAt: Date.parse(notes.shiftEndTimestamp),
      createdBy: findMemberNamed(notes.lead ?? '')?.velmoraId ?? '',
      groups: groupsOfSite(siteId)
        .slice(-1)
        .map(({ id }) => id),
      shiftNotes: { storeId: siteId, id: notes.checklistInstanceId },
      before: { comments: 1, reactions: 2, views: 9 },
    }));

/** From the oldest on, so that later ones have higher ids. */
export function seedPosts(world: World, customGroups: readonly CustomGroup[]): Post[] {
  const posts = Array.from({ length: NUMBER_OF_POSTS }, (_, index) =>
    write(index, world.bornAt, customGroups),
  );
  return [...posts, ...RESTAURANTS_WITH_NOTES.flatMap((id) => passOnNotes(world, id))]
    .sort((one, other) => one.createdAt - other.createdAt)
    .map((post, index) => ({ id: FIRST_ID + index, ...post }));
}
