/*
 * Counts a progress bar up to 90 percent, then dispatches the upload of a visit's report, and
 * holds the bar there until the outcome is known. Success leads on to the ratings, a failure goes
 * back one screen, and a visit that turns out to have changed puts the INDEX screen in this one's
 * place. Most of what is sent and shown comes from a snapshot taken at the first render, because
 * the store may lose the visit while the upload runs.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsActionPlanBrandPermissions } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { isUnsettled } from '@/network/once/errors';
import { selectVisitById, selectVisitInfoById } from '../../Audit/selectors';
import { VisitOnItsWay } from '../../components/VisitOnItsWay';
import { useShowRatings } from '../../useShowRatings';
import { EOtherVisitTypes } from '../../Visits/constants';
import { useRefusal } from '../../Visits/hooks';
import { selectVisitTypeByName } from '../../Visits/selectors';
import { completeVisit } from '../actions';
import { EAuditSummaryRoutes, type TAuditSummaryParams, type TRatingsParams } from '../navigation';
import { selectDeviationsForOther, selectRecognitionDataByVisitId } from '../selectors';

const STEP = 100;
/**
 * The bar stops here while the upload runs, so it doesn't claim to be complete before there is an
 * answer.
 */
const NEARLY_DONE = 90;

/** Approaches the target, ever more slowly, and says once that it is there. */
export function usePercentage(target: number, onReached: () => void) {
  // Each tick adds a tenth of what is left, rounded up. For a target of 90 that gives 0, 9, 18,
  // 26, 33 and so on, down to single steps from 81 on: 27 ticks, or about 2.7 seconds. Rounding up
  // makes each step at least 1, so a whole-number target is reached exactly and not passed.
  const [percentage, setPercentage] = useState(0);
  // An effect event runs the callback of the latest render without being a dependency, so a new
  // function on each render neither restarts the timer nor reports the target again.
  const reach = useEffectEvent(onReached);
  useEffect(() => {
    if (percentage >= target) {
      reach();
      return;
    }
    const timer = setTimeout(
      () => setPercentage(percentage + Math.ceil((target - percentage) / 10)),
      STEP,
    );
    // Unmounting drops the pending tick, so a screen that goes away before the target is reached
    // doesn't call onReached.
    return () => clearTimeout(timer);
  }, [percentage, target]);
  return percentage;
}

/** Sends a finished visit's report, and leads on to how the visit was rated. */
export function AuditSummaryUploading() {
  const { params } =
    useRoute<RouteProp<TAuditSummaryParams, typeof EAuditSummaryRoutes.UPLOADING>>();
  const { visitId, visitTypeName } = params;
  const dispatch = useDispatch();
  const navigation = useNavigation<StackNavigationProp<TAuditSummaryParams>>();
  const refuse = useRefusal();
  const showRatings = useShowRatings();
  // As it was when the upload began: at its end the device has nothing of the visit any more.
  const [info] = useState(useSelected(selectVisitInfoById, visitId));
  // useState keeps only its first value: the selector still runs on every render, but later
  // results are ignored.
  const [hasDeviations] = useState(useSelector(selectDeviationsForOther).length > 0);
  const mayPlan = useSelector(selectIsActionPlanBrandPermissions);
  const [seen] = useState(useSelected(selectVisitById, visitId));
  // The summary passes on its last words only as it closes.
  const recognition = useSelected(selectRecognitionDataByVisitId, visitId) ?? {};
  const type = useSelected(selectVisitTypeByName, visitTypeName);
  const isTest = info?.testVisit ?? false;
  // Picks the wording for test visits by key: 'summary.uploadedReport' becomes
  // 'summary.uploadedReportTest'. Each key passed in here therefore needs a twin ending in Test
  // among the texts.
  const textOf = (key: string) => translate(`mobile.coach.audit.${key}${isTest ? 'Test' : ''}`);

  const [hasFailed, setHasFailed] = useState(false);
  // In the visit below, the coach would go on with answers that the report no longer takes.
  useBackGuard(!hasFailed, () => navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_HOME));
  // Going back waits for the render in which hasFailed has switched the guard off; called straight
  // from onFailure, it would meet a guard that is still on. The focus check keeps it from closing
  // another screen that the coach has opened meanwhile.
  useEffect(() => {
    if (hasFailed && navigation.isFocused()) navigation.goBack();
  }, [hasFailed, navigation]);

  const percentage = usePercentage(NEARLY_DONE, () => {
    const ratings: TRatingsParams = {
      visitId,
      visitTypeName,
      corvelNumber: params.corvelNumber,
      isTestVisit: isTest,
      storeId: info?.store?.id,
      displayActionPlanCreateButton:
        visitTypeName === EOtherVisitTypes.SmartVisit && hasDeviations && mayPlan,
    };
    dispatch(
      completeVisit(
        { visitId, createdAt: info?.createdAt, recognition, feedbacks: info?.feedbacks },
        {
          onSuccess: () => {
            dispatch(showSnackbar({ text: textOf('summary.uploadedReport') }));
            showRatings({ ...ratings, visitLevel: info?.visitLevel });
          },
          onFailure: (error) => {
            // An unsettled error brings its own message, since the plain text would say that the
            // report wasn't uploaded when that isn't known.
            const text = isUnsettled(error) ? error.message : textOf('errors.unableToUploadReport');
            dispatch(showSnackbar({ text }));
            setHasFailed(true);
          },
          seen,
          // Replacing, rather than pushing, leaves no finished progress screen to come back to.
          // The refusal is announced even if the coach is already elsewhere.
          onChanged: () => {
            if (navigation.isFocused()) navigation.replace(EAuditSummaryRoutes.INDEX, params);
            refuse(translate('mobile.coach.audit.summary.changedElsewhere'));
          },
        },
      ),
    );
  });

  return (
    <VisitOnItsWay
      title={textOf('summary.form.uploading')}
      percentage={percentage}
      type={type}
      // The calendar doesn't say of which kind it is.
      visit={{ ...params, visitLevel: info?.visitLevel ?? params.visitLevel }}
    />
  );
}
