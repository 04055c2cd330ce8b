import { useSelector } from 'react-redux';
import { makeSelectIsLoading, type TRequestFamily } from '@/state/loading';

/** True while a request of at least one of these action families is running. */
export const useIsLoading = (...families: readonly TRequestFamily[]) =>
  useSelector(makeSelectIsLoading(...families));
