import { createAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

type TReducers<State> = { [Key in keyof State]: Reducer<State[Key]> };

/** Slices have joined, and begin with their initial state. */
const join = createAction('JOIN@Slices');
/** They have what was stored of them, and go through what they have missed. */
const catchUp = createAction('CATCH_UP@Slices');

/** What a slice can take before it has caught up. */
const isForAll = ({ type }: UnknownAction) => type === join.type || type.startsWith('persist/');

function reduceEach<Slices extends object, State extends Slices>(
  reducers: TReducers<Slices>,
  state: State,
  action: UnknownAction,
): State {
  let result = state;
  for (const key in reducers) {
    const slice = reducers[key](state[key], action);
    if (slice !== state[key]) result = { ...result, [key]: slice };
  }
  return result;
}

/**
 * A state whose slices come in two steps: the first ones at once, the others when they join. Until
 * then the state holds what the root entry has stored of those, untouched, so that it is stored
 * again. What happens meanwhile is kept for them: they become what they would be, had they been there
 * from the start.
 */
export function createSlices<First extends object, Later extends object>(first: TReducers<First>) {
  type TState = First & Later;
  let later: TReducers<Later> | undefined;
  let hasCaughtUp = false;
  let missed: UnknownAction[] = [];

  const reducer: Reducer<TState> = (state = {} as TState, action) => {
    const next = reduceEach<First, TState>(first, state, action);
    const tell = (result: TState, news: UnknownAction) =>
      later ? reduceEach<Later, TState>(later, result, news) : result;

    if (hasCaughtUp || isForAll(action)) return tell(next, action);
    if (!catchUp.match(action)) {
      missed.push(action);
      return next;
    }
    hasCaughtUp = true;
    const result = missed.reduce(tell, next);
    missed = [];
    return result;
  };

  return {
    reducer,

    /** Adds the other slices, with what `readStored` brings of them. */
    async join(
      slices: TReducers<Later>,
      dispatch: (action: UnknownAction) => unknown,
      readStored: () => Promise<void>,
    ) {
      later = slices;
      dispatch(join());
      await readStored();
      dispatch(catchUp());
    },
  };
}
