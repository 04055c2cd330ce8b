/*
 * Ends a visit summary with the feedback form, a hint and the upload button, or with a single
 * finish button in review mode. useUpload works out from the store which step comes next: wait,
 * send what is pending, ask to leave refused standards out, or complete. SummaryBottom adds what
 * the form still lacks and chooses the hint. A press goes through upload, then goOn, and ends in
 * complete, which moves to the uploading screen.
 */
import type { RouteProp } from '@react-navigation/native';
import { useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { createParentTestIDObject } from '@/utils/testIds';
import { syncVisitsData } from '../../Audit/actions';
import { completeVisitButtonIds, useCompleteVisit } from '../../Audit/completion';
import { EPendingStatus, VISIT_ENDS } from '../../Audit/constants';
import { UploadButton } from '../../Audit/photos/UploadButton';
import {
  selectVisitInfoById,
  selectVisitSynchronizationPrimaryStatus,
} from '../../Audit/selectors';
import { findWaitingNames } from '../../Audit/sending/work';
import { EVisitsLogger } from '../../Visits/analytics';
import { EOtherVisitTypes, EScoreMatrix } from '../../Visits/constants';
import { useRefusal } from '../../Visits/hooks';
import { isCountryVisit } from '../../Visits/places';
import { EAuditSummaryRoutes, type TAuditSummaryParams } from '../navigation';
import { selectIsTestActiveVisit } from '../selectors';
import { findUploadStep } from '../upload';
import { useAddCommentAndPhoto } from '../useAddCommentAndPhoto';
import { FeedbackAndRecognitionForm } from './FeedbackAndRecognitionForm';

const { INDEX, UPLOADING } = EAuditSummaryRoutes;

export const uploadButtonSectionTestIDs = createParentTestIDObject('UploadButtonSection', [
  'UploadReportReviewReminder',
]);

/**
 * Gathers the button's state and its two actions. The callbacks read the store afresh through
 * getState, because the step may have changed between the render and the moment they run.
 */
function useUpload(visitId: number) {
  const dispatch = useDispatch();
  const { getState } = useStore<Parameters<typeof findUploadStep>[0]>();
  const { params } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>();
  const navigation = useNavigation<StackNavigationProp<TAuditSummaryParams>>();
  const isOnline = useSelector(selectIsNetworkConnected);
  const isTest = useSelected(selectIsTestActiveVisit);
  const status = useSelected(selectVisitSynchronizationPrimaryStatus, visitId);
  const { store, location, isPartial } = useSelected(selectVisitInfoById, visitId) ?? {};
  const hasFailed = status === EPendingStatus.Failed;
  const refuse = useRefusal();
  const isLoading = status === EPendingStatus.Waiting || status === EPendingStatus.InProgress;
  // A country visit is identified by its location, any other by the number of its store. Either is
  // merged into the params of the uploading screen.
  const place = isCountryVisit(params.visitLevel)
    ? location
    : { corvelNumber: store?.corvelNumber };
  // Replaces the summary instead of stacking on top of it, so going back from the uploading screen
  // doesn't land here again. The click is logged for smart visits only.
  const complete = () => {
    navigation.replace(UPLOADING, { ...params, ...place });
    if (params.visitTypeName !== EOtherVisitTypes.SmartVisit) return;
    logClick({
      where: EVisitsLogger.UPLOAD,
      screen_class: EVisitsLogger.VISIT_SUM,
      store_id: store?.id,
      visit_id: visitId,
    });
  };
  /** What was refused may be taken by now: each press tries that first. */
  const synchronise = (whenRefused: () => void, whenSent = () => {}) => {
    const onEnd = () => {
      // Sending takes time. If the coach has moved to another screen by then, nothing may open or
      // navigate from here.
      if (!navigation.isFocused()) return;
      // Read after the sending, as its outcome decides the step. On any step other than these two
      // nothing more happens, and the button shows the new state.
      const step = findUploadStep(getState(), visitId);
      if (step === 'leaveOut') whenRefused();
      if (step === 'complete') whenSent();
    };
    dispatch(syncVisitsData(visitId, { onEnd }));
  };
  // Names the standards that are still waiting, each in quotes and joined by commas, as in
  // “Floor”, “Fridge”, and asks whether to go on without them.
  const askToLeaveOut = () => {
    const modal = {
      subtitle: translate('mobile.coach.audit.summary.refused', {
        standards: findWaitingNames(getState().audit, visitId)
          .map((name) => `“${name}”`)
          .join(', '),
      }),
      confirmButtonText: 'mobile.coach.audit.summary.leaveOut',
      cancelButtonText: 'mobile.common.back',
      onConfirm: (close: () => void) => {
        // The question is closed first, so that it isn't left standing over the screen that
        // follows.
        close();
        // Agreeing sends once more. Whether the standards are refused again or accepted this time,
        // the visit is completed, so the question isn't asked twice.
        synchronise(complete, complete);
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params: modal }));
  };
  // A failure takes precedence: a failed test visit offers the retry text, not the one for tests.
  const label = hasFailed ? 'retryToSync' : isTest ? 'uploadReportTest' : 'uploadReport';
  return {
    isTest,
    isPartial,
    isOnline,
    isLoading: isLoading && isOnline,
    isDisabled: useSelected(findUploadStep, visitId) === 'wait',
    hasFailed,
    text: translate(`mobile.coach.audit.summary.${label}`),
    // A finished step goes straight on, and a waiting one ignores the press. Otherwise the pending
    // data is sent, and goOn runs only if something is still refused; when all was accepted, the
    // coach presses again to go on.
    upload: (goOn: () => void) => {
      const step = findUploadStep(getState(), visitId);
      if (step === 'complete') goOn();
      else if (step !== 'wait') synchronise(goOn);
    },
    /** `missing` is the text that says what the report still lacks. */
    goOn: (missing?: string) => {
      // What the form lacks comes before everything else: the text is shown and neither completing
      // nor leaving out is offered.
      if (missing) refuse(missing);
      else if (findUploadStep(getState(), visitId) === 'complete') complete();
      else askToLeaveOut();
    },
  };
}

/** The end of a summary: what the coach has to say, and the report's way to the restaurant. */
export function SummaryBottom({ visitId }: { visitId: number }) {
  const { params } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>();
  const { onCompleteVisit } = useCompleteVisit(visitId, params);
  const isUnclear = useIsUnclear(VISIT_ENDS.report, visitId);
  const matrix = useSelected(selectVisitInfoById, visitId)?.scoreMatrix;
  // Country visits and those with the QA matrix have no form, so nothing can be lacking from it
  // either.
  const hasForm = !isCountryVisit(params.visitLevel) && matrix !== EScoreMatrix.QA;
  const { isDisabled, isLoading, isOnline, hasFailed, text, ...step } = useUpload(visitId);
  const recognition = useAddCommentAndPhoto({
    visitId,
    isSubmitButtonDisabled: isDisabled,
    isThirdParty: matrix === EScoreMatrix.Audit,
  });
  const textOf = (key: string) => translate(`mobile.coach.audit.summary.${key}`);
  // Says what holds the report back, a photo after a positive score and feedback otherwise. It
  // stays undefined while the button is disabled anyway, since the step before it has to be done
  // first.
  const missing =
    hasForm && !recognition.enableUploadReport && !isDisabled
      ? textOf(recognition.doesRestaurantHavePositiveScore ? 'waitsForPhoto' : 'waitsForFeedback')
      : undefined;
  // It may have been entered while the rest was sent.
  const goOn = useOnceDrawn(() => step.goOn(missing));
  // This return stands below all the hooks on purpose; moved above them, it would change their
  // order when isReview changes.
  if (params.isReview) {
    return (
      <View style={styles.card}>
        <PrimaryButton
          text={translate('mobile.coach.audit.finishVisit')}
          onPress={onCompleteVisit}
          nativeComponentTestProps={completeVisitButtonIds.AuditCompleteButton}
        />
      </View>
    );
  }
  // What has failed can be tried again without a word.
  const held = hasFailed ? undefined : missing;
  // False for a test visit that isn't partial, which leaves the hint out altogether.
  const reminder = step.isPartial
    ? translate('mobile.coach.audit.errors.formIsPartial')
    : !step.isTest && textOf('uploadedReportReviewReminder');
  const offline = isOnline ? undefined : textOf('waitsForNetwork');
  const unclear = isUnclear ? translate('mobile.common.unclear.title') : undefined;
  // The first that applies wins: an unclear outcome, no network, what the form lacks, then the
  // reminder. Offline with a photo lacking, the coach reads about the network first. The test id
  // is set only when the reminder is the one shown.
  const hint = unclear ?? offline ?? held ?? reminder;
  return (
    <>
      {hasForm && <FeedbackAndRecognitionForm visitId={visitId} recognition={recognition} />}
      <View style={styles.card}>
        {hint && (
          <BaseText
            {...(hint === reminder && uploadButtonSectionTestIDs.UploadReportReviewReminder)}
            style={styles.hint}
          >
            {hint}
          </BaseText>
        )}
        <UploadButton
          text={text}
          handleUpload={() => step.upload(goOn)}
          isDisabled={isDisabled || held !== undefined}
          isLoading={isLoading}
        />
      </View>
    </>
  );
}

/**
 * The hint's minimum height of 40 reserves its space only while there is a hint; without one the
 * text isn't drawn at all.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    padding: 16,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  // Room for two lines: another hint must not move the button from under a finger.
  hint: { ...fonts.REGULAR_14_20, minHeight: 40, textAlign: 'center' },
});
