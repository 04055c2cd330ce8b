import { useCallback, useEffect } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import type { TRoutineParams } from '../types';
import { refreshLists, refreshRoutine } from './actions';
import { selectIsChecklistsFetching } from './selectors';

/**
 * Whoever comes back to the lists sees what other devices have done meanwhile. Back from a time without
 * a network, all is loaded that hangs on it.
 */
export function useFreshLists(isKnown: boolean, load: () => void) {
  const store = useStore<Parameters<typeof selectIsChecklistsFetching>[0]>();
  useNetworkReturn(() => {
    if (!selectIsChecklistsFetching(store.getState())) load();
  }, !isKnown);
  const dispatch = useDispatch();
  useRenewal(() => dispatch(refreshLists()));
}

/** Whoever opens a routine, or comes back to it, sees it as it is by now. */
export function useFreshRoutine({ storeId, id: checklistId }: TRoutineParams) {
  const dispatch = useDispatch();
  const refresh = useCallback(() => {
    dispatch(refreshRoutine({ storeId, checklistId }));
  }, [dispatch, storeId, checklistId]);
  useEffect(refresh, [refresh]);
  useRenewal(refresh);
}
