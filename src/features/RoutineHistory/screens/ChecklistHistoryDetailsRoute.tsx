import { type RouteProp, useRoute } from '@react-navigation/native';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import type { TRoutinesParams } from '@/features/Routines/types';
import { ChecklistHistoryDetails } from './ChecklistHistoryDetails';
import { ChecklistHistoryDetailsV2 } from './ChecklistHistoryDetailsV2';

/** A past routine, opened from the history. */
export function ChecklistHistoryDetailsRoute() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_HISTORY_DETAILS'>>();
  const { id, storeId, countryIsoCode } = params;
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  const Details = isDynamic ? ChecklistHistoryDetailsV2 : ChecklistHistoryDetails;
  return <Details checklistId={id} storeId={storeId} countryIsoCode={countryIsoCode} />;
}
