import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { KEY_PREFIX, type PersistConfig, type PersistedState, persistReducer } from 'redux-persist';
import { configInitialState } from '@/config/apiConfig/reducer';
import { API_ENVIRONMENT, EApiEnvironments } from '@/config/build';
import { featureTogglesInitialState } from '@/config/featureToggles/reducer';
import { crashReporter } from '@/platform/crashReporter';
import { EReducerBasename } from '@/state/slices';
import type { TKnownClock } from '@/utils/clock';
import { createEntries, type TPerishable } from './entries';

export const REDUX_PERSIST_KEY = 'kx';

type TTidyUp<State> = (stored: Partial<State>) => Partial<State>;

type TOwnEntry<State> = {
  whitelist?: readonly (keyof State & string)[];
  blacklist?: readonly (keyof State & string)[];
  /** A slice that isn't stored any more: what an earlier version has stored of it belongs here. */
  movedFrom?: EReducerBasename;
  /** Each brings what was stored before to the shape of the next version; the first one is 1. */
  migrations?: readonly TTidyUp<NoInfer<State>>[];
  /** Puts in order what the last run may have left half done. */
  tidyUp?: TTidyUp<NoInfer<State>>;
  /** What mustn't come back once it is done, though that couldn't be stored any more. */
  perishable?: TPerishable<Partial<NoInfer<State>>>;
};

/** A fault must not cost what is stored: without the tidying it is still good. */
function safely<State>(tidyUp: TTidyUp<State>, stored: PersistedState): PersistedState {
  try {
    return (
      stored && ({ ...stored, ...tidyUp(stored as object as Partial<State>) } as PersistedState)
    );
  } catch (error) {
    crashReporter.captureException(error, { task: 'tidyUp' });
    return stored;
  }
}

/** What was stored without a version has none of the migrations behind it. */
const renew =
  <State>(migrations: readonly TTidyUp<State>[], tidyUp?: TTidyUp<State>) =>
  async (stored: PersistedState) => {
    const missing = migrations.slice(Math.max(0, stored?._persist?.version ?? 0));
    return [...missing, ...(tidyUp ? [tidyUp] : [])].reduce(
      (result, step) => safely(step, result),
      stored,
    );
  };

/**
 * Small slices that are stored, all in one entry. What grows, or keeps only some of its fields, has an
 * entry of its own; no other slice is stored.
 */
const STORED_TOGETHER: readonly EReducerBasename[] = [
  EReducerBasename.ActionsDrafts,
  EReducerBasename.BluetoothConnection,
  EReducerBasename.Clock,
  EReducerBasename.Config,
  EReducerBasename.FeatureToggles,
  EReducerBasename.Leaderboard,
  EReducerBasename.Legal,
  EReducerBasename.Network,
  EReducerBasename.Notification,
  EReducerBasename.PointDistributor,
  EReducerBasename.ScoreCard,
  EReducerBasename.StoreProfile,
  EReducerBasename.Stores,
  EReducerBasename.Trainings,
  EReducerBasename.UnsavedActions,
  EReducerBasename.UnsentWork,
  EReducerBasename.UpdateReminder,
  EReducerBasename.VisitsHome,
];

/** Earlier versions have stored more. */
const dropOthers = (stored: PersistedState) =>
  stored &&
  ({
    ...Object.fromEntries(
      Object.entries(stored).filter(([key]) => STORED_TOGETHER.some((name) => name === key)),
    ),
    _persist: stored._persist,
  } as PersistedState);

type TOldNetwork = { clockDifference?: number; clockReadAt?: number };

/** Earlier versions kept with the network what is known of the device's clock. */
function moveClock({ network, clock }: { network?: TOldNetwork; clock?: TKnownClock | null }) {
  if (!network) return {};
  const { clockDifference: difference = 0, clockReadAt: readAt, ...rest } = network;
  return { network: rest, clock: clock ?? { difference, readAt } };
}

/** In production the toggles and the addresses start afresh each time, whatever was stored. */
async function renewTogether(stored: PersistedState): Promise<PersistedState> {
  const left = dropOthers(safely(moveClock, stored));
  if (API_ENVIRONMENT !== EApiEnvironments.PRODUCTION) return left;
  const reset = { featureToggles: featureTogglesInitialState, config: configInitialState };
  return { ...left, ...reset } as unknown as PersistedState;
}

/** What a store keeps on the device from one run of the app to the next. */
export function createPersistence() {
  const storage = createEntries();

  const withEntry = <State extends object>(
    reducer: Reducer<State>,
    config: Omit<PersistConfig<State>, 'storage'>,
  ) =>
    persistReducer<State, UnknownAction>(
      {
        ...config,
        storage,
        // The storage takes records as they are, and writes what changed in them.
        serialize: false,
        // The package reads this option, but its types lack it.
        ...{ deserialize: false },
        // Without a limit: after a slow read the app must not start empty, and then store that.
        timeout: 0,
        writeFailHandler: (error) => crashReporter.captureException(error, { task: 'storage' }),
      },
      reducer,
    );

  async function moveEntry(from: EReducerBasename, to: EReducerBasename, stored: PersistedState) {
    const moved = await storage.getItem(KEY_PREFIX + from).catch(() => undefined);
    if (!moved) return stored;
    const both = { ...moved, ...stored } as PersistedState;
    // What can't be written yet stays there for the next start.
    await storage.setItem(KEY_PREFIX + to, both).then(
      () => storage.removeItem(KEY_PREFIX + from),
      () => {},
    );
    return both;
  }

  const ownEntries = new Set<EReducerBasename>();

  return {
    /** False while something of the slice couldn't be written. */
    isWritten: (slice: EReducerBasename) =>
      storage.isWritten(KEY_PREFIX + (ownEntries.has(slice) ? slice : REDUX_PERSIST_KEY)),

    areAllRead: storage.areAllRead,

    /** Gives a slice an entry of its own, which keeps or drops some of its fields. */
    withOwnEntry<State extends object>(
      key: EReducerBasename,
      reducer: Reducer<State>,
      { whitelist, blacklist, movedFrom, migrations = [], tidyUp, perishable }: TOwnEntry<State>,
    ) {
      const bringUpToDate = renew(migrations, tidyUp);
      ownEntries.add(key);
      if (perishable) storage.setPerishable(KEY_PREFIX + key, perishable);
      // The facility adds a mark of its own to the slice, which nobody else reads.
      return withEntry(reducer, {
        key,
        version: migrations.length || -1,
        ...(whitelist && { whitelist: [...whitelist] }),
        ...(blacklist && { blacklist: [...blacklist] }),
        migrate: async (stored) =>
          bringUpToDate(movedFrom ? await moveEntry(movedFrom, key, stored) : stored),
      }) as unknown as Reducer<State>;
    },

    withRootEntry: <State extends object>(reducer: Reducer<State>) =>
      withEntry(reducer, {
        key: REDUX_PERSIST_KEY,
        whitelist: [...STORED_TOGETHER],
        migrate: renewTogether,
      }),
  };
}

export type TPersistence = ReturnType<typeof createPersistence>;
