/** The ways between the feed's screens. */
import type { EFeedPostGroupType } from './constants';

export type TPostPage = {
  postId: string;
  /** The comment that shows first. */
  commentId?: string;
};

/** A group that the user is invited to. */
type TInvitation = { customGroupId: string; customGroupName?: string };

/** What a notification leads to. */
export type TFeedTarget =
  { name: 'POST_DETAILS'; params: TPostPage } | { name: 'GROUPS'; params: TInvitation };

/** Of the tab that the feed stands in. */
export type TFeedTabParams = { navToNested?: TFeedTarget } | undefined;

export type TActivityFeedParams = {
  FEED_HOME: { screen: 'GROUPS'; params: TInvitation } | undefined;
  ALL_FEEDS: undefined;
  MY_FEEDS: undefined;
  GROUPS: TInvitation | undefined;
  GROUP_POSTS: { groupId: number; title: string; type: EFeedPostGroupType };
  POST_DETAILS: TPostPage;
  SHIFT_NOTE_LIST: { isNestedInFeed: true };
  SHIFT_NOTE_DETAILS: { checklistInstanceId: number };
  CREATE_POST: undefined;
  CREATE_RECOGNITION: undefined;
  SELECTED_PHOTOS: undefined;
  POST_AS: undefined;
  POST_VIEWERS: { isSelectRecipients?: boolean } | undefined;
  POST_RECIPIENTS: undefined;
};
