/*
 * Shows the assigned store's past opportunities and opens a pressed one in the details screen, in
 * history mode.
 */
import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { OpportunityHistory } from '../components/OpportunityHistory';
import type { TOpportunityDetailsParams, TPastOpportunity } from '../types';

/** What the restaurant has worked on in past weeks. */
export function HistoryTab() {
  const storeId = useSelector(selectAssignedStoreId);
  const open = useCallback(
    ({ id }: TPastOpportunity) => {
      // The hook has to run before the check for a store below, so the callback must cope with a
      // missing id itself.
      if (!storeId) return;
      const params: TOpportunityDetailsParams = { id, storeId, isHistoryMode: true };
      navigateWithinAppNavigator(EAppNavigatorRoutes.OPPORTUNITY_DETAILS, params);
    },
    [storeId],
  );
  // The key makes another store start with a fresh component, so no local state carries over.
  return storeId ? (
    <OpportunityHistory key={storeId} storeId={storeId} onPressItem={open} />
  ) : (
    <NoDataComponent />
  );
}
