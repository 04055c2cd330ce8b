import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import type { TRoutineParams } from '../types';
import { refreshLists, refreshRoutine } from './actions';

/** Whoever comes back to the lists sees what other devices have done meanwhile. */
export function useFreshLists() {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const wasAway = useRef(false);
  useEffect(() => {
    if (isFocused && wasAway.current) dispatch(refreshLists());
    wasAway.current = !isFocused;
  }, [dispatch, isFocused]);
}

/** Whoever opens a routine sees it as it is by now. */
export function useFreshRoutine({ storeId, id: checklistId }: TRoutineParams) {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(refreshRoutine({ storeId, checklistId }));
  }, [dispatch, storeId, checklistId]);
}
