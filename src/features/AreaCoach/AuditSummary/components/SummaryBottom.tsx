import type { RouteProp } from '@react-navigation/native';
import { useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { syncVisitsData } from '../../Audit/actions';
import { completeVisitButtonIds, useCompleteVisit } from '../../Audit/completion';
import { EPendingStatus } from '../../Audit/constants';
import { UploadButton } from '../../Audit/photos/UploadButton';
import {
  selectVisitInfoById,
  selectVisitSynchronizationPrimaryStatus,
} from '../../Audit/selectors';
import { findWaitingNames } from '../../Audit/sending/work';
import { EOtherVisitTypes, EScoreMatrix, EVisitsLogger } from '../../Visits/constants';
import { useRefusal } from '../../Visits/hooks';
import { isCountryVisit } from '../../Visits/places';
import { EAuditSummaryRoutes, type TAuditSummaryParams } from '../navigation';
import { selectIsTestActiveVisit } from '../selectors';
import { findUploadStep } from '../upload';
import { useAddCommentAndPhoto } from '../useAddCommentAndPhoto';
import { FeedbackAndRecognitionForm } from './FeedbackAndRecognitionForm';

const { INDEX, UPLOADING } = EAuditSummaryRoutes;

function useUpload(visitId: number) {
  const dispatch = useDispatch();
  const { getState } = useStore<Parameters<typeof findUploadStep>[0]>();
  const { params } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>();
  const navigation = useNavigation<StackNavigationProp<TAuditSummaryParams>>();
  const isOnline = useSelector(selectIsNetworkConnected);
  const isTest = useSelected(selectIsTestActiveVisit);
  const status = useSelected(selectVisitSynchronizationPrimaryStatus, visitId);
  const { store, location } = useSelected(selectVisitInfoById, visitId) ?? {};
  const hasFailed = status === EPendingStatus.Failed;
  const hasTried = useRef(false);
  const refuse = useRefusal();
  const isLoading = status === EPendingStatus.Waiting || status === EPendingStatus.InProgress;
  const place = isCountryVisit(params.visitLevel)
    ? location
    : { corvelNumber: store?.corvelNumber };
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
        close();
        complete();
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params: modal }));
  };
  const label = hasFailed ? 'retryToSync' : isTest ? 'uploadReportTest' : 'uploadReport';
  return {
    isTest,
    isOnline,
    isLoading: isLoading && isOnline,
    isDisabled: useSelected(findUploadStep, visitId) === 'wait',
    hasFailed,
    text: translate(`mobile.coach.audit.summary.${label}`),
    /** `missing` is the text that says what the report still lacks. */
    upload: (missing?: string) => {
      const step = findUploadStep(getState(), visitId, hasTried.current);
      if (step === 'synchronise') {
        hasTried.current = true;
        dispatch(syncVisitsData(visitId));
      } else if (missing) refuse(missing);
      else if (step === 'complete') complete();
      else if (step === 'leaveOut') askToLeaveOut();
    },
  };
}

/** The end of a summary: what the coach has to say, and the report's way to the restaurant. */
export function SummaryBottom({ visitId }: { visitId: number }) {
  const { params } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>();
  const { onCompleteVisit } = useCompleteVisit(visitId);
  const matrix = useSelected(selectVisitInfoById, visitId)?.scoreMatrix;
  const hasForm = !isCountryVisit(params.visitLevel) && matrix !== EScoreMatrix.QA;
  const { upload, isDisabled, isLoading, isOnline, isTest, hasFailed, text } = useUpload(visitId);
  const recognition = useAddCommentAndPhoto({
    visitId,
    isSubmitButtonDisabled: isDisabled,
    isThirdParty: matrix === EScoreMatrix.Audit,
  });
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
  const textOf = (key: string) => translate(`mobile.coach.audit.summary.${key}`);
  const missing =
    hasForm && !recognition.enableUploadReport && !isDisabled
      ? textOf(recognition.doesRestaurantHavePositiveScore ? 'waitsForPhoto' : 'waitsForFeedback')
      : undefined;
  // What has failed can be tried again without a word.
  const held = hasFailed ? undefined : missing;
  const hint = isOnline
    ? (held ?? (!isTest && textOf('uploadedReportReviewReminder')))
    : textOf('waitsForNetwork');
  return (
    <>
      {hasForm && <FeedbackAndRecognitionForm visitId={visitId} recognition={recognition} />}
      <View style={styles.card}>
        {hint && <BaseText style={styles.hint}>{hint}</BaseText>}
        <UploadButton
          text={text}
          handleUpload={() => upload(missing)}
          isDisabled={isDisabled || held !== undefined}
          isLoading={isLoading}
        />
      </View>
    </>
  );
}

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
