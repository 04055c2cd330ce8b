import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { EViewerSection } from '../constants';
import type { TPostAuthor } from '../stateTypes';
import type { TMarkedText } from '../text/types';
import type {
  TAwardBadge,
  TFeedCustomGroup,
  TFeedUser,
  TPostTip,
  TStoredFile,
  TViewerGroup,
  TViewersByLevel,
} from '../types';
import type { TComposer, TNewPostAttachment, TNewPostMedia } from './types';

const DOMAIN = EReducerBasename.ActivityFeed.toUpperCase();
const typeOf = (name: string) => `${name}@${DOMAIN}`;

/** What was begun in the other composer waits there. */
export const openComposer = createAction<TComposer>(typeOf('OPEN_COMPOSER'));
/** A composer is left for good, the one in hand unless another is named: its files go, too. */
export const clearNewPostData = createAction<TComposer | undefined>(typeOf('CLEAR_NEW_POST_DATA'));

// The author

/** Another author has other viewers: what was chosen of them is dropped. */
export const updateNewPostAuthor = createAction<TPostAuthor | undefined>(
  typeOf('UPDATE_NEW_POST_AUTHOR'),
);
export const setFeedFormInfoCommentAs = createAction<TPostAuthor | undefined>(
  typeOf('SET_COMMENT_AS'),
);

// Viewers and recipients

/** The author's own groups or, with an id, those within a group; nothing once others are wanted. */
export const newPostGroupsFetch = makeApiActions<
  undefined,
  readonly TViewerGroup[] | null,
  unknown,
  { groupId?: number }
>('FETCH_NEW_POST_GROUPS', DOMAIN);

export const updateNewPostViewers = createAction<TViewersByLevel | undefined>(
  typeOf('UPDATE_NEW_POST_VIEWERS'),
);
export const updateNewPostSelectedViewers = createAction<TViewersByLevel | undefined>(
  typeOf('UPDATE_NEW_POST_SELECTED_VIEWERS'),
);
export const updateNewPostViewersAsCG = createAction<readonly TFeedCustomGroup[]>(
  typeOf('UPDATE_NEW_POST_VIEWERS_AS_CG'),
);
export const updateNewPostViewerSectionSelected = createAction<EViewerSection>(
  typeOf('UPDATE_NEW_POST_VIEWER_SECTION_SELECTED'),
);
export const updateNewPostRecipientsSectionSelected = createAction<EViewerSection>(
  typeOf('UPDATE_NEW_POST_RECIPIENTS_SECTION_SELECTED'),
);
export const updateRecognitionGroup = createAction<TViewersByLevel>(
  typeOf('UPDATE_RECOGNITION_GROUP'),
);
export const updateRecognitionRecipients = createAction<readonly TFeedUser[]>(
  typeOf('UPDATE_RECOGNITION_RECIPIENTS'),
);
export const cleanRecognitionRecipients = createAction(typeOf('CLEAN_RECOGNITION_RECIPIENTS'));

// What goes with a post

export const updateNewPostText = createAction<TMarkedText>(typeOf('UPDATE_NEW_POST_TEXT'));

export const addMedias = createAction<readonly TNewPostMedia[]>(typeOf('ADD_MEDIAS'));
export const postMediaLabel = createAction<{ id: string; label: string }>(
  typeOf('POST_MEDIA_LABEL'),
);
/** Takes a photo off the post, and its file off the device. */
export const removeMedia = createAction<TNewPostMedia>(typeOf('REMOVE_MEDIA'));
export const addAttachment = createAction<TNewPostAttachment>(typeOf('ADD_ATTACHMENT'));
/** Takes a document off the post, and its file off the device. */
export const removeAttachment = createAction<TNewPostAttachment>(typeOf('REMOVE_ATTACHMENT'));
/** The back end has a photo or document of the draft, or doesn't know it any more. */
export const fileStored = createAction<{ id: string; stored?: TStoredFile }>(typeOf('FILE_STORED'));

/** Attaches the tips with these ids, as many as a post can have. */
export const tipsAttachment = makeApiActions<readonly string[], readonly TPostTip[]>(
  'ATTACH_POST_TIPS',
  DOMAIN,
);
export const removePostTip = createAction<TPostTip['tipId']>(typeOf('REMOVE_POST_TIP'));

export const addPoll = createAction(typeOf('ADD_POLL'));
export const removePoll = createAction(typeOf('REMOVE_POLL'));
export const onChangePollQuestion = createAction<string>(typeOf('CHANGE_POLL_QUESTION'));
export const addPollOption = createAction(typeOf('ADD_POLL_OPTION'));
export const removePollOption = createAction<number>(typeOf('REMOVE_POLL_OPTION'));
export const onChangePollOption = createAction<{ optionIndex: number; value: string }>(
  typeOf('CHANGE_POLL_OPTION'),
);

/** The user has been told that something couldn't be added: a post that waits for it stays. */
export const additionFailed = createAction(typeOf('ADDITION_FAILED'));

// What makes a recognition

export const setSelectedAwardBadge = createAction<TAwardBadge>(typeOf('SET_SELECTED_AWARD_BADGE'));
/** Marks the note with this id as chosen, and none without one. */
export const updatePremadeTexts = createAction<number | undefined>(typeOf('UPDATE_PREMADE_TEXTS'));
export const updateRecognitionText = createAction<string>(typeOf('UPDATE_RECOGNITION_TEXT'));
/** The user has changed something, so that a note can be written for them again. */
export const setNewPostUpdate = createAction<boolean>(typeOf('UPDATE_NEW_POST_RECOGNITION'));

type TOnSuccess<Result> = { onSuccess: (result: Result) => void };

/** Has a note written, from this one if there is one. It is null once nobody waits for it. */
export const recognitionTextGeneration = makeApiActions<
  string,
  string | null,
  unknown,
  TOnSuccess<string>
>('GENERATE_RECOGNITION_TEXT', DOMAIN);

// Publishing

/**
 * Sends a composer's draft, which goes once the post is there. One of which nobody knew whether it had
 * arrived may have been changed or given up since: then the draft that is there stays.
 */
export const publication = makeApiActions<
  undefined,
  string,
  unknown,
  { composer: TComposer; since?: 'changed' | 'givenUp' }
>('CREATE_NEW_POST', DOMAIN);
