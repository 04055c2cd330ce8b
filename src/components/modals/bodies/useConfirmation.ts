import { useSelector, useStore } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { makeSelectIsLoading, type TLoadingState } from '@/state/loading';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TConfirmParams, TConfirmV2Params } from '../types';

/** What the confirmations have in common: their parameters and what their buttons do. */
export function useConfirmation<Params extends TConfirmParams | TConfirmV2Params>() {
  const params = useSelector(selectModalParams<Params>);
  const close = useCloseModal();
  const { getState } = useStore<{ loading: TLoadingState }>();
  const family = { actionBaseName: params.loadingActionName ?? '' };
  const isRequestRunning = useIsLoading(family);
  return {
    params,
    isLoading: params.isLoading || isRequestRunning,
    confirm: () => {
      // The second tap of two finds the button as it was before the first.
      if (!makeSelectIsLoading(family)(getState())) params.onConfirm?.(close);
    },
    cancel: () => {
      params.onCancel?.();
      close();
    },
  };
}
