/*
 * Offers to finish or review a visit as soon as the store says it can be completed, and draws
 * nothing before that. Finishing goes through `useCompleteVisit`, which asks first; reviewing
 * opens the summary at once with `isReview` set and leaves the visit as it is.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelected } from '@/components/hooks/useSelected';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { logClick } from '@/utils/analytics';
import { EAuditSummaryRoutes } from '../../AuditSummary/navigation';
import { EVisitsLogger } from '../../Visits/analytics';
import { EOtherVisitTypes } from '../../Visits/constants';
import { CompleteVisitButton, summaryParams, useCompleteVisit } from '../completion';
import type { TAuditHomeParams } from '../navigation';
import {
  selectIsVisitCompletable,
  selectStoreInformationByVisitId,
  selectVisitProgress,
} from '../selectors';

/** Where in a visit something was done, for the statistics. */
export const questionsOf = (visitId: number, storeId?: number) => ({
  store_id: storeId,
  visit_id: visitId,
  screen_class: EVisitsLogger.QUESTION,
});

/** What comes next once all of the visit is done. */
export function Completion(params: TAuditHomeParams) {
  const { visitId, visitTypeName } = params;
  const { bottom } = useSafeAreaInsets();
  // Read from the store, so the bar comes and goes as answers change, without a call from the
  // screen.
  const isCompletable = useSelected(selectIsVisitCompletable, visitId);
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  const progress = useSelected(selectVisitProgress, visitId);
  const { onCompleteVisit } = useCompleteVisit(visitId, params);

  const review = () => {
    // Only a Smart Visit's review is logged; the summary opens for each type of visit.
    if (visitTypeName === EOtherVisitTypes.SmartVisit) {
      logClick({ ...questionsOf(visitId, storeId), where: EVisitsLogger.REVIEW_VISIT_BUTTON });
    }
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_REVIEW_SUMMARY, {
      screen: EAuditSummaryRoutes.INDEX,
      params: { ...summaryParams(params), isReview: true },
    });
  };
  // Comes after all hooks: returning earlier would change their order once the visit becomes
  // completable.
  if (!isCompletable) return null;
  // The report is lacking when `finishedAt` is set but `hasGoneOn` isn't. Before the visit has
  // ended, or with both set, the usual text stands there.
  return (
    <CompleteVisitButton
      lacksReport={Boolean(progress?.finishedAt) && !progress?.hasGoneOn}
      onPress={onCompleteVisit}
      onPressSecondary={review}
      outerStyle={[styles.completion, { marginBottom: bottom }]}
    />
  );
}

/**
 * Handed over as `outerStyle`, which comes after the card's own style, so this background replaces
 * the white one.
 */
const styles = StyleSheet.create({ completion: { backgroundColor: colors.blue050 } });
