/*
 * Picks the screen for a past routine by a feature toggle and feeds it from the route's
 * parameters. The choice stands apart from the route, so it can be drawn with plain props as well.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import type { TRoutinesParams } from '@/features/Routines/types';
import { ChecklistHistoryDetails } from './ChecklistHistoryDetails';
import { ChecklistHistoryDetailsV2 } from './ChecklistHistoryDetailsV2';

/** A past routine of either kind. */
export function PastRoutineDetails(props: Parameters<typeof ChecklistHistoryDetails>[0]) {
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // Both screens take the same props. They are different components, so if the toggle changes,
  // React mounts the other one afresh.
  const Details = isDynamic ? ChecklistHistoryDetailsV2 : ChecklistHistoryDetails;
  return <Details {...props} />;
}

/** A past routine, opened from the history. */
export function ChecklistHistoryDetailsRoute() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_HISTORY_DETAILS'>>();
  const { id, storeId, countryIsoCode } = params;
  return <PastRoutineDetails checklistId={id} storeId={storeId} countryIsoCode={countryIsoCode} />;
}
