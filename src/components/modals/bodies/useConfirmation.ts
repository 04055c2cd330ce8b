import { useSelector } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TConfirmParams, TConfirmV2Params } from '../types';

/** What the confirmations have in common: their parameters and what their buttons do. */
export function useConfirmation<Params extends TConfirmParams | TConfirmV2Params>() {
  const params = useSelector(selectModalParams<Params>);
  const close = useCloseModal();
  const isRequestRunning = useIsLoading({ actionBaseName: params.loadingActionName ?? '' });
  return {
    params,
    isLoading: params.isLoading || isRequestRunning,
    confirm: () => params.onConfirm?.(close),
    cancel: () => {
      params.onCancel?.();
      close();
    },
  };
}
