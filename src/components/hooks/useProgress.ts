import { useSelector } from 'react-redux';
import { makeSelectHasFailed, type TRequestFamily } from '@/state/loading';
import { useIsLoading } from './useIsLoading';

/** What `Loaded` has to know of the requests for its data: `{...useProgress(scheduleFetch)}`. */
export const useProgress = (...families: readonly TRequestFamily[]) => ({
  isLoading: useIsLoading(...families),
  hasFailed: useSelector(makeSelectHasFailed(...families)),
});
