import type { TPostBody, TRecognitionBody, TSurvey } from '../api';
import type { EViewerSection } from '../constants';
import type { TPostAuthor } from '../stateTypes';
import type { TMarkedText } from '../text/types';
import type {
  TFeedCustomGroup,
  TFeedUser,
  TPostTip,
  TStoredFile,
  TViewerGroup,
  TViewersByLevel,
} from '../types';

/** A file that goes with the post. It is sent when that is published. */
export type TDraftFile = {
  /** Made up on the device. */
  id: string;
  /** The path of a copy of ours. */
  path: string;
  fileName: string;
  /** The back end has it already: an earlier try to publish got so far. */
  stored?: TStoredFile;
};

export type TNewPostMedia = TDraftFile & {
  /** Shown while composing only. */
  label: string;
  width?: number;
  height?: number;
};
export type TNewPostAttachment = TDraftFile & {
  /** In bytes. */
  size: number;
};

export type TPollDraft = { text: string; answers: readonly { text: string }[] };

/** A note that comes with the chosen badge; its id is its place among them. */
export type TPremadeText = { id: number; content: string; isSelected: boolean };

/** A post or a recognition as far as it has been put together. */
export type TNewPostDraft = {
  /** On whose behalf it is written. */
  postAs?: TPostAuthor;

  /** The groups on offer, by their level. */
  viewers?: TViewersByLevel;
  /** All groups that the author belongs to. */
  directViewers?: TViewersByLevel;
  /** The user's restaurant, when it isn't among the user's own groups. */
  viewerOutsideOfHierarchy?: TViewerGroup;
  selectedViewers?: TViewersByLevel;
  customGroupViewers?: readonly TFeedCustomGroup[];
  /** In which section they were chosen. */
  viewerSectionSelected?: EViewerSection;
  recipientSectionSelected?: EViewerSection;

  /** As it was when the user last paused. */
  written?: TMarkedText;
  postMedias?: readonly TNewPostMedia[];
  postAttachments?: readonly TNewPostAttachment[];
  postTips?: readonly TPostTip[];
  pollAttachment?: TPollDraft;

  /** Whom a recognition is for: people or groups, never both. */
  recipientPeople?: readonly TFeedUser[];
  recipientGroups?: TViewersByLevel;
  badgeId?: string | number;
  badgeName?: string;
  premadeTexts?: readonly TPremadeText[];
  recognitionText?: string;
  /** The user has changed something since a note was last written for them. */
  isManualInput?: boolean;
};

export type TComposer = 'CREATE_POST' | 'CREATE_RECOGNITION';

/** A post or a recognition as it was sent. When a poll ends goes by when that was. */
export type TSentPost = {
  composer: TComposer;
  body: TRecognitionBody | (Omit<TPostBody, 'poll'> & { survey?: TSurvey });
  /** Where its links could lead. */
  domains: readonly string[];
  /** On the app's clock. */
  sentAt: number;
  /** The user's post before this one, which may say the same. */
  after?: string;
};

/** All that somebody has begun to write. */
export type TBegun = {
  /** Whose draft is in hand. */
  composer: TComposer;
  drafts: Readonly<Record<TComposer, TNewPostDraft>>;
  /** Comments, also those that couldn't be sent, by post. */
  comments: Readonly<Record<string, TMarkedText>>;
  /** The latest post that was published here. */
  lastPostId?: string;
};

export type TFeedDraftState = TBegun & {
  ownerId?: string;
  /** Whom the user writes comments for: also the next ones, until they publish a post or leave. */
  commentAs?: TPostAuthor;
  /** What others have begun on this device, by person. It waits for them, and nobody else sees it. */
  waiting: Readonly<Record<string, TBegun>>;
};
