import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback, useMemo, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { makeSelectHasFailed, makeSelectProgressOf, type TRequestFamily } from '@/state/loading';
import { isSame } from '@/utils/records';
import { useIsLoading } from './useIsLoading';

export type TLoadFamily<Meta> = TRequestFamily & {
  request: (payload?: undefined, meta?: Meta) => UnknownAction;
};

/** How the last requests of these families are getting on. */
export const useProgress = (...families: readonly TRequestFamily[]) => ({
  isLoading: useIsLoading(...families),
  hasFailed: useSelector(makeSelectHasFailed(...families)),
});

/**
 * What `Loaded` needs to ask for its data: `{...useRequest(assetsFetch, { storeId })}`. It goes by what it has
 * asked for: the answer about another restaurant says nothing.
 */
export function useRequest<Meta>(family: TLoadFamily<Meta>, meta?: Meta) {
  const dispatch = useDispatch();
  // The same words in a new object are no other request.
  const [about, setAbout] = useState(meta);
  if (!isSame(about, meta)) setAbout(meta);
  const load = useCallback(() => {
    dispatch(family.request(undefined, about));
  }, [dispatch, family, about]);
  const { selectIsLoading, selectHasFailed } = useMemo(
    () => makeSelectProgressOf(family, about),
    [family, about],
  );
  return { isLoading: useSelector(selectIsLoading), hasFailed: useSelector(selectHasFailed), load };
}
