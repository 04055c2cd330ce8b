import { useSelector } from 'react-redux';
import { selectLoading, selectLoadingStatus, type TLoadingState } from '@/state/loading';

/** True while a request of at least one of these action families (their base names) is running. */
export const useIsLoading = (baseNames: readonly string[]) =>
  useSelector((state: { loading: TLoadingState }) =>
    selectLoadingStatus(selectLoading(state), baseNames),
  );
