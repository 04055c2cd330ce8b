/*
 * Connects one past routine in the store with `Loaded`, which gets the stored data, the loading
 * flag and the function that requests it. The routine then comes back through `children`.
 */
import { type ReactNode, useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { fetchChecklistHistoryDetails } from '../../actions';
import { selectHistoryCheckListItemById, selectIsHistoryDetailsFetching } from '../../selectors';
import type { THistoryChecklist, THistoryKey } from '../../types';

/**
 * `children` is a function that takes the routine itself, so what it draws needn't deal with a
 * missing one.
 */
type TProps = THistoryKey & { id: number; children: (routine: THistoryChecklist) => ReactNode };

/** Loads a past routine each time it is opened, and shows it once it is there. */
export function PastRoutine({ id, storeId, children }: TProps) {
  // `load` below stays the same function until the id or the restaurant changes, so whatever
  // depends on it isn't set off by each render. The loading flag is selected without an id, unlike
  // the data.
  const dispatch = useDispatch();
  const load = useCallback(
    () => void dispatch(fetchChecklistHistoryDetails(undefined, { id, storeId })),
    [dispatch, id, storeId],
  );
  useToggleTabBottomNavigation(false);
  return (
    <Loaded
      data={useSelected(selectHistoryCheckListItemById, id)}
      isLoading={useSelector(selectIsHistoryDetailsFetching)}
      load={load}
      failedTitle={translate('mobile.checklists.historyDetails.loadFailed')}
    >
      {children}
    </Loaded>
  );
}
