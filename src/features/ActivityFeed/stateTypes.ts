import type { EFeedPostGroupType } from './constants';
import type { toMarkup } from './text/markup';
import type {
  TAwardBadgeCategory,
  TFeedComment,
  TFeedCustomGroup,
  TFeedPerson,
  TFeedPost,
  TFeedReaction,
  TUserRecognition,
  TViewerGroup,
  TVote,
} from './types';

/** A list of posts: all, the user's own, or those of a group. */
export type TFeedList =
  { tab: 'ALL_FEEDS' | 'MY_FEEDS' } | { tab: 'GROUPS'; type: EFeedPostGroupType; groupId: number };

export type TPaged<Item> = {
  items: Item[];
  totalElements: number;
  /** Where the next page begins. */
  nextOffset: number;
};

/** The posts themselves are kept once each, whichever lists they are in. */
export type TPostIds = TPaged<string> & {
  /** Posts were deleted between two of its pages, which may have left others out. */
  hasGap?: boolean;
};
type TPostList = TPostIds & {
  list: TFeedList;
  /** When its first page came, on the app's clock. */
  updatedAt: number;
};

type TTranslation = {
  text?: string;
  /** The user wants to read this, and not what was written. */
  isShown: boolean;
  isLoading: boolean;
};

/** A comment as it was sent. */
export type TSentComment = {
  postId: string;
  body: ReturnType<typeof toMarkup> & { customGroupId?: number };
  /** Those that were there before. */
  known: readonly string[];
};

export type TActivityFeedState = {
  /** By id. */
  posts: Readonly<Record<string, TFeedPost>>;
  /** Whoever shows one of these goes back. */
  deletedPosts: Readonly<Record<string, true>>;
  /** By list. What isn't there hasn't been answered yet; so it is with all that follows. */
  lists: Readonly<Record<string, TPostList>>;
  /** By post, as the next three. */
  comments: Readonly<Record<string, TPaged<TFeedComment>>>;
  reactions: Readonly<Record<string, TPaged<TFeedReaction>>>;
  views: Readonly<Record<string, TPaged<TFeedPerson>>>;
  translations: Readonly<Record<string, TTranslation>>;
  /** Votes that are on their way, by post. */
  votes: Readonly<Record<string, TVote>>;
  /** Comments that were asked for by their own id. */
  singleComments: Readonly<Record<string, TFeedComment>>;
  /** Posts to which a comment is on its way. */
  awaitedComments: Readonly<Record<string, true>>;

  /** The levels' groups that the user belongs to. */
  groups?: readonly TViewerGroup[];
  customGroups?: TPaged<TFeedCustomGroup>;
  /** Groups that the user was invited to, by id; null where there is none for this user. */
  invitedGroups: Readonly<Record<string, TFeedCustomGroup | null>>;
  /** How many groups of all kinds the user has. */
  groupsTotal?: number;
  /** Those that the user can write for: the fixed ones, and the others by search text. */
  fixedAuthors?: readonly TFeedCustomGroup[];
  customAuthors: Readonly<Record<string, TPaged<TFeedCustomGroup>>>;

  /** Where links may lead. */
  whitelistedDomains?: readonly string[];
  awardBadgesCategories?: readonly TAwardBadgeCategory[];
  userRecognitions?: TPaged<TUserRecognition>;
};

/** Who writes: the user (with an id of their own) or a group. */
export type TPostAuthor = {
  id: number;
  name: string;
  groups?: readonly TViewerGroup[];
};
