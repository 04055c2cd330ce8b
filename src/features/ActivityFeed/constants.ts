export const EActivityFeedNavigatorRoutes = {
  HOME: 'FEED_HOME',
  CREATE_POST: 'CREATE_POST',
  POST_VIEWERS: 'POST_VIEWERS',
  POST_AS: 'POST_AS',
  POST_DETAILS: 'POST_DETAILS',
  GROUP_POSTS: 'GROUP_POSTS',
  SELECTED_PHOTOS: 'SELECTED_PHOTOS',
  CREATE_RECOGNITION: 'CREATE_RECOGNITION',
  POST_RECIPIENTS: 'POST_RECIPIENTS',
  SHIFT_NOTE_LIST: 'SHIFT_NOTE_LIST',
  SHIFT_NOTE_DETAILS: 'SHIFT_NOTE_DETAILS',
} as const;

export const EActivityFeedTabNavigatorRoutes = {
  ALL_FEEDS: 'ALL_FEEDS',
  MY_FEEDS: 'MY_FEEDS',
  GROUPS: 'GROUPS',
} as const;

/** The tabs of a recognition's recipients. */
export const EActivityFeedRecognitionTabNavigatorRoutes = {
  PEOPLE: 'PEOPLE',
  GROUPS: 'GROUPS',
} as const;

/** The levels of the organisation, as the back end names them. */
export const EViewersGroupLevel = {
  ORGANIZATION: 'ORGANIZATION',
  BRAND: 'BRAND',
  BUSINESS_UNIT: 'BUSINESS_UNIT',
  COUNTRY: 'COUNTRY',
  TERRITORY: 'TERRITORY',
  REGION: 'REGION',
  MARKET: 'MARKET',
  AREA: 'AREA',
  RESTAURANT: 'STORE',
} as const;
export type EViewersGroupLevel = (typeof EViewersGroupLevel)[keyof typeof EViewersGroupLevel];

/** The lower, the more local. */
export const viewersGroupPriority: Record<EViewersGroupLevel, number> = {
  STORE: 1,
  AREA: 2,
  MARKET: 3,
  REGION: 4,
  TERRITORY: 5,
  ORGANIZATION: 6,
  COUNTRY: 7,
  BUSINESS_UNIT: 8,
  BRAND: 9,
};

/** The `levelId` of the entry that stands for all groups of a level. */
export const viewersGroupLevelToAllGroupLevelId: Record<EViewersGroupLevel, string> = {
  ORGANIZATION: 'ALL_FRANCHISEE',
  BRAND: 'ALL_BRANDS',
  BUSINESS_UNIT: 'ALL_BUSINESS_UNIT',
  COUNTRY: 'ALL_COUNTRY',
  TERRITORY: 'ALL_TERRITORY',
  REGION: 'ALL_REGION',
  MARKET: 'ALL_MARKET',
  AREA: 'ALL_AREA',
  STORE: 'ALL_RESTAURANT',
};

/** Whose posts are listed: those of a level's group, or of one that people have put together. */
export const EFeedPostGroupType = {
  STATIC_GROUP: 'STATIC_GROUP',
  CUSTOM_GROUP: 'CUSTOM_GROUP',
} as const;
export type EFeedPostGroupType = (typeof EFeedPostGroupType)[keyof typeof EFeedPostGroupType];

export const EFeedPostEntityType = { POST: 'Post', RECOGNITION: 'Recognition' } as const;

/** What a post carries beside its text. */
export const EFeedMetadataType = {
  SHIFT_NOTE: 'SHIFT_NOTE',
  POLL_DETAIL: 'POLL_DETAIL',
  POLL_SELECTION: 'POLL_SELECTION',
} as const;

export const EPostReactionType = { HEART: 'HEART' } as const;

/** What may exist only once. */
export const FEED_STEPS = { POST: { kind: 'post' }, COMMENT: { kind: 'comment' } } as const;

/** The sections in which viewers are chosen. */
export const EViewerSection = {
  CURRENT_RESTAURANT: 'CURRENT_RESTAURANT',
  CUSTOM_GROUPS: 'CUSTOM_GROUPS',
  HIERARCHY_LEVEL: 'HIERARCHY_LEVEL',
} as const;
export type EViewerSection = (typeof EViewerSection)[keyof typeof EViewerSection];

/** Where a click counts for the analytics. */
export const EActivityFeedEventLogger = {
  ICON_PRESS: 'activity_feed_icon_press',
  CREATE_NEW_POST: 'activity_feed_create_new_post',
  PUBLISH_POST: 'activity_feed_publish_new_post',
  CREATE_NEW_RECOGNITION: 'activity_feed_create_new_recognition',
  PUBLISH_RECOGNITION: 'activity_feed_publish_new_recognition',
  VIEWER_SECTION: 'activity_feed_viewer_section',
  RECIPIENT_SECTION: 'activity_feed_recipient_section',
  TEMPLATE_NOTE: 'activity_feed_template_note',
  BADGE: 'activity_feed_badge',
} as const;

/** How many characters there may be; leading blanks don't count. */
export const POST_TEXT_MAX_LENGTH = 1000;
export const POST_COMMENT_MAX_LENGTH = 1000;
export const POST_PHOTO_LABEL_MAX_LENGTH = 80;
export const FEED_LIST_CONTENT_MAX_LENGTH = 70;
export const FILE_NAME_MAX_LENGTH = 20;
export const MAX_ORIGINAL_AUTHOR_NAME_LENGTH = 18;

export const IMAGE_SELECTION_LIMIT = 5;
export const IMAGE_SIZE_LIMIT_IN_MEGABYTES = 5;
export const FILE_SELECTION_LIMIT = 3;
export const FILE_SIZE_LIMIT_IN_MEGABYTES = 5;
export const FILE_SIZE_LIMIT_IN_BYTES = FILE_SIZE_LIMIT_IN_MEGABYTES * 1024 * 1024;
export const MAX_MENTIONS_COUNT = 10;
export const MAX_TIPS_COUNT = 3;
export const RECOGNITION_RECIPIENT_PEOPLE_LIMIT = 15;

export const POLL_OPTION_LIMIT = 5;
export const POLL_OPTION_MAX_LENGTH = 80;
export const POLL_OPTION_REQUIRED_TO_PUBLISH = 2;
/** The question that a poll shows when it doesn't name its first. */
export const POLL_QUESTION_KEY_DEFAULT = 'QTN1';

/** The author who writes as nobody's group. */
export const FEED_SELECT_GROUP_AS_PERSONAL_ID = -1;

/** Posts, comments, likes and views come in pages of so many. */
export const FEED_PAGE_SIZE = 20;
