import { type ReactNode, useCallback, useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { LoadFailed } from '@/features/Routines/components/LoadFailed';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { fetchChecklistHistoryDetails } from '../../actions';
import { selectHistoryCheckListItemById, selectIsHistoryDetailsFetching } from '../../selectors';
import type { THistoryChecklist } from '../../types';

type TProps = { id: number; children: (routine: THistoryChecklist) => ReactNode };

/** Loads a past routine each time it is opened, and shows it once it is there. */
export function PastRoutine({ id, children }: TProps) {
  const dispatch = useDispatch();
  const load = useCallback(
    () => void dispatch(fetchChecklistHistoryDetails(undefined, { id })),
    [dispatch, id],
  );
  useEffect(load, [load]);
  useToggleTabBottomNavigation(false);

  const routine = useSelector((state: Parameters<typeof selectHistoryCheckListItemById>[0]) =>
    selectHistoryCheckListItemById(state, id),
  );
  const isFetching = useSelector(selectIsHistoryDetailsFetching);
  const hasEnded = useIsInitialLoaded(isFetching);
  if (routine) return children(routine);
  return hasEnded && !isFetching ? <LoadFailed onRetry={load} /> : <LoadingScreen />;
}
