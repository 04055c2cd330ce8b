import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { askAfterSteps } from './actions';
import { selectIsUnclear } from './selectors';

/** Whether the user has sent this, and nobody knows yet if it has arrived. A screen that opens asks. */
export function useIsUnclear({ kind }: { kind: string }, about: string | number) {
  const dispatch = useDispatch();
  const isUnclear = useSelected(selectIsUnclear, kind, about);
  useEffect(() => {
    if (isUnclear) dispatch(askAfterSteps());
  }, [dispatch, isUnclear]);
  return isUnclear;
}
