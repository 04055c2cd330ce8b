import { EReducerBasename } from '@/state/slices';
import type { TMarkedText } from '../text/types';
import type { TBegun, TFeedDraftState, TNewPostDraft } from './types';

type TStored = Partial<TFeedDraftState> & {
  draft?: TNewPostDraft;
  other?: { draft: TNewPostDraft };
  unsentComments?: Readonly<Record<string, TMarkedText>>;
};

const replaced = {
  draft: undefined,
  unclear: undefined,
  other: undefined,
  discarded: undefined,
  unsentComments: undefined,
  unclearComments: undefined,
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

type TIsGone = (part: string) => boolean;

/** Somebody's posts by their composer, and their comments by post. */
const partsOf = ({ drafts, comments = {} }: Partial<TBegun>) => [
  ...Object.entries(drafts ?? {}).flatMap(([composer, draft]) =>
    Object.keys(draft).length > 0 ? composer : [],
  ),
  ...Object.keys(comments),
];

/** Whether somebody has left anything to go on with. */
export const hasBegun = (begun: TBegun) => partsOf(begun).length > 0;

const withoutGone = <Begun extends Partial<TBegun>>(begun: Begun, isGone: TIsGone): Begun => {
  const { drafts, comments = {} } = begun;
  const left = Object.entries(comments).filter(([postId]) => !isGone(postId));
  return {
    ...begun,
    drafts: {
      CREATE_POST: (!isGone('CREATE_POST') && drafts?.CREATE_POST) || {},
      CREATE_RECOGNITION: (!isGone('CREATE_RECOGNITION') && drafts?.CREATE_RECOGNITION) || {},
    },
    comments: Object.fromEntries(left),
  };
};

type TDrafts = Partial<TFeedDraftState>;

/** What was sent or thrown away isn't offered again by the next run. */
const unsent = {
  namesOf: ({ ownerId = '', waiting, ...own }: TDrafts) =>
    Object.entries<Partial<TBegun>>({ ...waiting, [ownerId]: own }).flatMap(([person, begun]) =>
      partsOf(begun).map((part) => `${person}/${part}`),
    ),
  without({ ownerId = '', waiting = {}, ...own }: TDrafts, names: ReadonlySet<string>): TDrafts {
    const leave = <Begun extends Partial<TBegun>>(person: string, begun: Begun) =>
      withoutGone(begun, (part) => names.has(`${person}/${part}`));
    const others = Object.entries(waiting).map(([person, begun]) => [person, leave(person, begun)]);
    return { ...leave(ownerId, own), ownerId, waiting: Object.fromEntries(others) };
  },
};

export const feedDraftPersistence = {
  migrations: [nameDrafts],
  movedFrom: EReducerBasename.ActivityFeed,
  perishable: unsent,
  // Nobody remembers days later that they wrote for a group.
  tidyUp: () => ({ commentAs: undefined }),
};
