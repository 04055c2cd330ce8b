/*
 * Shows the history list for the store assigned to the user and opens a routine's details when one
 * is pressed. Being offline is checked first, then a missing store, so the list is drawn only with
 * a connection and a store id. All hooks run before these early returns, as React needs the same
 * hooks on each render.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useIsOnline } from '@/components/hooks/useIsOnline';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { EChecklistRoutes } from '@/features/Routines/constants';
import type { TRoutinesParams, TRoutinesTabsParams } from '@/features/Routines/types';
import { HistoryCheckListWithFilter } from '../components/HistoryCheckListWithFilter';

/** The past routines of the restaurant whose shift the user leads. */
export function HistoryTab() {
  const { params } = useRoute<RouteProp<TRoutinesTabsParams, 'CHECKLISTS_HISTORY'>>();
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  const isOnline = useIsOnline();
  const storeId = useSelector(selectAssignedStoreId);
  // The route may have been opened without parameters; then no default statuses are passed on.
  const statuses = params?.statuses;
  // A notification gives a single one.
  const defaultStatuses = useMemo(() => (statuses ? [statuses].flat() : undefined), [statuses]);

  if (!isOnline) return <OfflineScreen />;
  if (!storeId) return <NoDataComponent />;
  return (
    <HistoryCheckListWithFilter
      storeId={storeId}
      shouldSetInitialDateFilter={false}
      defaultStatuses={defaultStatuses}
      handleItemPress={(id, title, status) =>
        navigate(EChecklistRoutes.CHECKLIST_HISTORY_DETAILS, { id, storeId, title, status })
      }
    />
  );
}
