import * as v from 'valibot';
import { shiftNoteSummary } from '@/features/ShiftNotes/types';
import { detail, detailOr, listOf, maybe, pageOf, timestamp, whole } from '@/network/answers';
import { EFeedMetadataType, EViewersGroupLevel } from './constants';

const text = detail(v.string());
const textOrEmpty = detailOr(v.string(), '');
const count = detailOr(v.number(), 0);

/** Also comes out of links and notifications, where it is a text. */
const id = v.pipe(v.union([v.string(), v.number()]), v.transform(String));

// People and groups

const personFields = {
  velmoraId: textOrEmpty,
  firstName: textOrEmpty,
  lastName: textOrEmpty,
  operationalRole: text,
};
const person = v.object(personFields);
export type TFeedPerson = v.InferOutput<typeof person>;

/** Somebody who can be mentioned or recognised; goes back to the back end as it came. */
const feedUser = whole({ ...personFields, velmoraId: v.string() });
export type TFeedUser = v.InferOutput<typeof feedUser>;
export const feedUsersPage = pageOf(feedUser);

/** A restaurant, area, brand …, whose people see a post; goes back as it came. */
const viewerGroup = whole({
  id: v.number(),
  level: v.enum(EViewersGroupLevel),
  levelId: textOrEmpty,
  levelName: text,
  /** False for the user's restaurant when that isn't one of the user's own groups. */
  assigned: detail(v.boolean()),
  guest: detail(v.boolean()),
});
export type TViewerGroup = v.InferOutput<typeof viewerGroup>;
export const viewerGroups = listOf(viewerGroup);
/** Groups by their level. */
export type TViewersByLevel = Partial<Record<EViewersGroupLevel, readonly TViewerGroup[]>>;

/** A group that people have put together, or one that can be written for. */
export const customGroup = v.object({
  id: v.number(),
  name: textOrEmpty,
  groups: detail(viewerGroups),
});
export type TFeedCustomGroup = v.InferOutput<typeof customGroup>;
export const customGroupsPage = pageOf(customGroup);
export type TCustomGroupsPage = v.InferOutput<typeof customGroupsPage>;

const member = v.object({ velmoraId: textOrEmpty });
export const customGroupDetail = v.object({
  id: v.number(),
  name: textOrEmpty,
  brand: text,
  owner: detail(member),
  members: detailOr(listOf(member), []),
});

// Polls

const pollAnswer = v.object({ id: v.number(), text: textOrEmpty });
const pollQuestion = v.object({
  id: v.number(),
  text: textOrEmpty,
  answers: detailOr(listOf(pollAnswer), []),
});
/** Without an odd one the others would be no result. */
const votes = v.object({
  questions: v.array(
    v.object({
      id: v.number(),
      answers: v.array(v.object({ id: v.number(), selectionsCount: v.number() })),
    }),
  ),
});
const pollDetail = v.object({
  campaignId: v.number(),
  endedAt: detail(timestamp),
  /** By item code. */
  questions: v.record(v.string(), pollQuestion),
  firstItemCode: text,
  /** The votes so far, if there are any. */
  result: maybe(votes),
});
const pollSelection = v.object({
  campaignId: detail(v.number()),
  questions: detailOr(
    listOf(
      v.object({
        id: v.number(),
        answers: detailOr(listOf(v.object({ id: v.number() })), []),
      }),
    ),
    [],
  ),
});

const metadata = v.variant('type', [
  v.object({ type: v.literal(EFeedMetadataType.POLL_DETAIL), feedInfo: pollDetail }),
  /** What the user has voted for. */
  v.object({ type: v.literal(EFeedMetadataType.POLL_SELECTION), feedInfo: pollSelection }),
  v.object({ type: v.literal(EFeedMetadataType.SHIFT_NOTE), feedInfo: shiftNoteSummary }),
]);
export type TFeedMetadata = v.InferOutput<typeof metadata>;
export type TPollDetail = v.InferOutput<typeof pollDetail>;
export type TPollSelection = v.InferOutput<typeof pollSelection>;

/** A vote of the user's own. */
export type TVote = { questionId: number; answerId: number };

// Posts

export const reaction = v.object({ id, createdBy: detail(person) });
export type TFeedReaction = v.InferOutput<typeof reaction>;
export const reactionsPage = pageOf(reaction);

const tip = v.object({
  tipId: v.union([v.string(), v.number()]),
  title: textOrEmpty,
  category: textOrEmpty,
  /** An address, or the picture itself as one. */
  image: textOrEmpty,
});
export type TPostTip = v.InferOutput<typeof tip>;

/** May the user delete it, also when it is somebody else's? */
const contentPermission = detail(v.object({ deletable: detailOr(v.boolean(), false) }));
/** The group on whose behalf it was written. */
const createdByCG = detail(v.object({ name: textOrEmpty }));

export const feedPost = v.object({
  id,
  type: textOrEmpty,
  /** With tags for links and mentions. */
  content: textOrEmpty,
  language: text,
  createdAt: detail(timestamp),
  createdBy: detail(person),
  createdByCG,
  contentPermission,
  groups: detailOr(viewerGroups, []),
  medias: detailOr(listOf(v.object({ id, url: v.string() })), []),
  attachments: detailOr(listOf(v.object({ id, url: v.string(), fileName: textOrEmpty })), []),
  tips: detailOr(listOf(tip), []),
  awardBadge: detail(v.object({ title: textOrEmpty, iconUrl: text, backgroundIconUrl: text })),
  taggedUsers: detailOr(listOf(person), []),
  taggedGroups: detailOr(listOf(v.object({ levelId: textOrEmpty, levelName: text })), []),
  feedMetadata: detailOr(listOf(metadata), []),
  commentsCount: count,
  reactionsCount: count,
  viewCount: count,
  /** The user's own like. */
  userReaction: maybe(reaction),
});
export type TFeedPost = v.InferOutput<typeof feedPost>;
export const postsPage = pageOf(feedPost);
export type TPostsPage = v.InferOutput<typeof postsPage> & {
  /** On the app's clock. */
  receivedAt: number;
};

export const feedComment = v.object({
  id,
  content: textOrEmpty,
  createdAt: detail(timestamp),
  createdBy: detail(person),
  createdByCG,
  contentPermission,
});
export type TFeedComment = v.InferOutput<typeof feedComment>;
export const commentsPage = pageOf(feedComment);

export const viewsPage = pageOf(v.object({ ...personFields, velmoraId: v.string() }));

/** What all pages of a list have in common. */
export type TFeedPage<Item> = { items: readonly Item[]; length: number; totalElements: number };

/** What is sent with a post is told by its id. */
const storedFile = v.object({ id: v.union([v.string(), v.number()]) });
export type TStoredFile = v.InferOutput<typeof storedFile>;
/** One for each file that was sent. */
export const storedFiles = v.tuple([storedFile]);

/** A post that has just been created. */
export const createdPost = v.object({ id });

export const translation = v.object({ content: v.string() });
export const domains = listOf(v.string());

// Badges and recognitions

const awardBadge = v.object({
  id: v.union([v.string(), v.number()]),
  title: textOrEmpty,
  iconUrl: text,
  /** Notes to choose from. */
  prefilledContents: detailOr(listOf(v.object({ content: v.string() })), []),
});
export type TAwardBadge = v.InferOutput<typeof awardBadge>;
const awardBadgeCategory = v.object({
  name: textOrEmpty,
  badges: detailOr(listOf(awardBadge), []),
});
export type TAwardBadgeCategory = v.InferOutput<typeof awardBadgeCategory>;
export const awardBadgeCategories = listOf(awardBadgeCategory);

const userRecognition = v.object({
  feedId: id,
  imageUrl: text,
  badgeName: textOrEmpty,
  badgeCategoryName: textOrEmpty,
  recognizedAt: detail(timestamp),
  recognizedBy: textOrEmpty,
  content: textOrEmpty,
});
export type TUserRecognition = v.InferOutput<typeof userRecognition>;
export const userRecognitionsPage = pageOf(userRecognition);

export const generatedNote = v.object({ recognitionText: v.string() });
