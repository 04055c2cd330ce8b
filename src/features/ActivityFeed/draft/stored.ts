import { EReducerBasename } from '@/state/slices';
import type { TMarkedText } from '../text/types';
import type { TFeedDraftState, TNewPostDraft } from './types';

type TStored = Partial<TFeedDraftState> & {
  draft?: TNewPostDraft;
  other?: { draft: TNewPostDraft };
  unsentComments?: Readonly<Record<string, TMarkedText>>;
};

const replaced = {
  ...{ draft: undefined, unclear: undefined, other: undefined, discarded: undefined },
  ...{ unsentComments: undefined, unclearComments: undefined },
};

/** Once the draft in hand stood apart from the other composer's, and comments with what one reads. */
function nameDrafts(stored: TStored): TStored {
  const { composer = 'CREATE_POST', draft = {}, other, unsentComments = {} } = stored;
  const waiting = other?.draft ?? {};
  const drafts =
    composer === 'CREATE_POST'
      ? { CREATE_POST: draft, CREATE_RECOGNITION: waiting }
      : { CREATE_POST: waiting, CREATE_RECOGNITION: draft };
  return { composer, drafts, comments: unsentComments, ...stored, ...replaced };
}

export const feedDraftPersistence = {
  migrations: [nameDrafts],
  movedFrom: EReducerBasename.ActivityFeed,
};
