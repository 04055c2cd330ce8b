import { useRoute } from '@react-navigation/native';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { useDebouncedCallback } from 'use-debounce';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getISODate } from '@/utils/dates';
import { createParentTestIDObject } from '@/utils/testIds';
import { VISIT_END_DEBOUNCE_WAIT } from '../AuditSummary/constants';
import { EOtherVisitTypes } from '../Visits/constants';
import { setVisitFinishedAt } from './actions';
import { useRatingSheet } from './rating/useRatingSheet';
import { selectAuditInformationByVisitId } from './selectors';

/** At once; what follows within the wait counts once, when it is over. */
const AT_ONCE = { leading: true, trailing: true };

/**
 * Asks, and then ends the answering of a visit. What waits of it is sent, and its summary opens; over
 * it, the coach is asked how useful a Smart Visit was.
 */
export function useCompleteVisit(visitId: number) {
  const dispatch = useDispatch();
  const openRating = useRatingSheet(visitId, useRoute().name);
  const isSmart =
    useSelected(selectAuditInformationByVisitId, visitId)?.visitTypeName ===
    EOtherVisitTypes.SmartVisit;
  const finish = useDebouncedCallback(
    (close: () => void) => {
      // Its button may have been pressed twice: that is answered by now.
      onCompleteVisit.cancel();
      dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
      close();
      if (isSmart) openRating();
    },
    VISIT_END_DEBOUNCE_WAIT,
    AT_ONCE,
  );
  const onCompleteVisit = useDebouncedCallback(
    () => {
      const params = {
        subtitle: 'mobile.coach.audit.finishModal.text',
        confirmButtonText: 'mobile.coach.audit.finishModal.finishVisit',
        cancelButtonText: 'mobile.coach.audit.finishModal.cancel',
        onConfirm: finish,
      };
      dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
    },
    VISIT_END_DEBOUNCE_WAIT,
    AT_ONCE,
  );
  return { onCompleteVisit };
}

export const completeVisitButtonIds = createParentTestIDObject('CompleteVisitButton', [
  'AuditCompleteButton',
]);

type TProps = {
  onPress: () => void;
  onPressSecondary: () => void;
  outerStyle?: StyleProp<ViewStyle>;
};

/** All of a visit is answered: it can be finished, or looked through first. */
export const CompleteVisitButton = ({ onPress, onPressSecondary, outerStyle }: TProps) => (
  <BottomBar style={[styles.card, outerStyle]}>
    <BaseText style={styles.hint}>{translate('mobile.coach.audit.visitIsFinished')}</BaseText>
    <View style={styles.buttons}>
      <View style={styles.button}>
        <PrimaryButton
          text={translate('mobile.coach.audit.finishVisit')}
          onPress={onPress}
          nativeComponentTestProps={completeVisitButtonIds.AuditCompleteButton}
        />
      </View>
      <View style={styles.button}>
        <SecondaryButton
          text={translate('mobile.coach.audit.reviewVisit')}
          onPress={onPressSecondary}
          style={styles.secondary}
        />
      </View>
    </View>
  </BottomBar>
);

const styles = StyleSheet.create({
  card: {
    gap: 12,
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  hint: { ...fonts.REGULAR_14_20, textAlign: 'center' },
  buttons: { flexDirection: 'row', alignSelf: 'center', gap: 16, width: '100%', maxWidth: 560 },
  button: { flex: 1 },
  secondary: { backgroundColor: colors.transparent },
});
