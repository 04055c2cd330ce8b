import { type RouteProp, useRoute } from '@react-navigation/native';
import type { TRoutinesParams } from '@/features/Routines/types';
import { ChecklistHistoryDetails } from './ChecklistHistoryDetails';

/** A past routine, opened from the history. */
export function ChecklistHistoryDetailsRoute() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_HISTORY_DETAILS'>>();
  const { id, countryIsoCode } = params;
  return <ChecklistHistoryDetails checklistId={id} countryIsoCode={countryIsoCode} />;
}
