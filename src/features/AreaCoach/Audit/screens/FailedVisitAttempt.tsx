import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSelected } from '@/components/hooks/useSelected';
import { useQuestion } from '@/components/modals/useQuestion';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { showSnackbar } from '@/components/snackbar/actions';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useIsOpen } from '@/navigation/useIsOpen';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isUnanswered } from '@/network/failures';
import { selectIsSent } from '@/network/once/selectors';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { ResponseError } from '@/network/responseError';
import { whenOver } from '@/network/turns';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { keepFailedAttempt, type TFailedAttempt } from '../../AuditSummary/actions';
import { selectRecognitionDataByVisitId } from '../../AuditSummary/selectors';
import { resetNavigatorToVisits } from '../../navigation';
import { useShowRatings } from '../../useShowRatings';
import { putFailedVisitAttempt } from '../actions';
import { type EAuditRoutes, VISIT_ENDS } from '../constants';
import { getAuditImageFolderPath } from '../keys';
import type { TAuditParams } from '../navigation';
import { FormWithPhotoPicker, type TFormWithPhotoPicker } from '../photos/FormWithPhotoPicker';
import { UploadButton } from '../photos/UploadButton';
import { selectVisitInfoById } from '../selectors';

const TEXTS = 'mobile.coach.audit.failedVisitAttempt';

type TRoute = RouteProp<TAuditParams, typeof EAuditRoutes.FailedVisitAttempt>;

type TState = Parameters<typeof selectIsSent>[0];

/**
 * Asks before the form is left. Once it has gone out, it may end the visit: nobody goes on with that until
 * there is an answer.
 */
function useLeaving(visitId: number, hasChanges: boolean, drop: () => void) {
  const ask = useQuestion();
  const { getState } = useStore<TState>();
  const askToLeave = (leave: () => void) => {
    const isSent = () => selectIsSent(getState(), VISIT_ENDS.failedAttempt.kind, visitId);
    const stay = {
      confirmButtonText: 'mobile.common.continue',
      onConfirm: (close: () => void) => close(),
    };
    if (isSent()) {
      ask({
        ...stay,
        title: 'mobile.common.unclear.title',
        subtitle: `${TEXTS}.awaited`,
        cancelButtonText: `${TEXTS}.leave`,
        onCancel: resetNavigatorToVisits,
      });
    } else {
      ask({
        ...stay,
        title: 'mobile.coach.audit.visitInformation.leaveTitle',
        subtitle: 'mobile.coach.audit.visitFailedAttempt.leaveConfirm',
        cancelButtonText: 'mobile.common.back',
        // It may have gone out while the question stood there.
        onCancel() {
          if (isSent()) return askToLeave(leave);
          drop();
          leave();
        },
      });
    }
  };
  useLeaveGuard(hasChanges, askToLeave);
}

/** Reports why a visit couldn't be started or finished. That ends it. */
export function FailedVisitAttempt() {
  const { key: formKey, params } = useRoute<TRoute>();
  const { visitId, visitType } = params;
  const { dispatch, getState } = useStore<TState>();
  const showRatings = useShowRatings();
  const isOpen = useIsOpen();
  const isOnline = useSelector(selectIsNetworkConnected);
  const { store, visitLevel } = useSelected(selectVisitInfoById, visitId) ?? {};
  const folderPath = getAuditImageFolderPath(String(visitId));
  const form = useRef<TFormWithPhotoPicker>(null);
  // What was entered the last time, and neither sent nor given up.
  const kept = useSelected(selectRecognitionDataByVisitId, visitId)?.failedAttempt;
  const [message, setMessage, getMessage] = useLatestState(kept?.reason ?? '');
  const [photo, setPhoto, getPhoto] = useLatestState<TFailedAttempt['photo']>(kept?.photo);
  const [phase, setPhase, getPhase] = useLatestState<'open' | 'submitting' | 'submitted'>('open');

  const isUnclear = useIsUnclear(VISIT_ENDS.failedAttempt, visitId);
  const hasChanges = message !== '' || photo !== undefined;
  // It can't go out yet, and its coach has other visits to look after: it is there when they come back.
  const isWaiting = !isOnline && !isUnclear && phase === 'open';
  const removePhoto = () => {
    const uri = getPhoto()?.uri;
    // It may have to go out once more.
    const isSent = selectIsSent(getState(), VISIT_ENDS.failedAttempt.kind, visitId);
    if (uri && !isSent) void unlinkAttachment(uri);
  };
  // It outlives its screen, which goes with the session, too: only its coach gives it up.
  const isGivenUp = useRef(false);
  useLeaving(visitId, hasChanges && phase !== 'submitted' && !isWaiting, () => {
    isGivenUp.current = true;
    removePhoto();
    dispatch(keepFailedAttempt({ visitId }));
  });
  /** At once: a screen that goes has no next drawing, and hears the last words only then. */
  const keep = () => {
    const [reason, taken] = [getMessage(), getPhoto()];
    const attempt = reason || taken ? { reason, photo: taken } : undefined;
    const isOver = isGivenUp.current || getPhase() === 'submitted';
    if (!isOver) dispatch(keepFailedAttempt({ visitId, attempt }));
  };

  const fail = (error?: unknown) => {
    setPhase('open');
    const reason = error instanceof ResponseError ? error.message : '';
    const text = isUnanswered(error) ? translate('mobile.coach.audit.errors.needsNetwork') : reason;
    dispatch(showSnackbar({ text: text || translate(`${TEXTS}.submit.failed`) }));
  };
  const succeed = () => {
    setPhase('submitted');
    dispatch(showSnackbar({ text: translate(`${TEXTS}.submit.success`) }));
    showRatings({
      visitId,
      corvelNumber: store?.corvelNumber,
      visitTypeName: visitType,
      visitLevel,
    });
  };
  const submit = async () => {
    const reason = form.current?.finish();
    if (!reason || getPhase() !== 'open') return;
    setPhase('submitting');
    // The photo may still be on its way from the camera: an old device takes seconds to make it smaller.
    await whenOver({ key: folderPath });
    // Whoever has left meanwhile was told that nothing is submitted.
    if (!isOpen()) return;
    const attempt = { reason, photo: getPhoto() };
    const meta = { visitId, form: formKey, onSuccess: succeed, onFailure: fail };
    dispatch(putFailedVisitAttempt(attempt, meta));
  };

  return renderKeyboardScroll({
    keyboardShouldPersistTaps: 'handled',
    contentContainerStyle: FORM_COLUMN,
    children: (
      <>
        <FormWithPhotoPicker
          ref={form}
          label={translate(`${TEXTS}.label`)}
          placeholder={translate(`${TEXTS}.placeHolder`)}
          text={message}
          onSubmitFeedback={(text) => {
            setMessage(text);
            keep();
          }}
          photo={photo}
          onChangePhoto={(_, [taken]) => {
            removePhoto();
            setPhoto(taken);
            keep();
          }}
          folderPath={folderPath}
          filePhoto={(path) =>
            keepFailedAttempt({
              visitId,
              attempt: {
                reason: form.current?.finish() ?? message,
                photo: { uri: path, fileName: path.slice(folderPath.length + 1) },
              },
            })
          }
        />
        <View style={styles.button}>
          {(isUnclear || !isOnline) && (
            <BaseText style={styles.hint}>
              {translate(isUnclear ? 'mobile.common.unclear.title' : `${TEXTS}.waitsForNetwork`)}
            </BaseText>
          )}
          <UploadButton
            text={translate(`${TEXTS}.uploadReport`)}
            isDisabled={!isOnline || message === '' || phase !== 'open'}
            isLoading={phase === 'submitting'}
            handleUpload={() => void submit()}
          />
        </View>
      </>
    ),
  });
}

const styles = StyleSheet.create({
  button: { gap: 12, padding: GRID_OFFSET_HORIZONTAL },
  hint: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
