import { useNavigation, useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStore } from 'react-redux';
import { useDebouncedCallback } from 'use-debounce';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import type { TConfirmV2Params } from '@/components/modals/types';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getISODate } from '@/utils/dates';
import { createParentTestIDObject } from '@/utils/testIds';
import { VISIT_END_DEBOUNCE_WAIT } from '../AuditSummary/constants';
import { EAuditSummaryRoutes } from '../AuditSummary/navigation';
import { EOtherVisitTypes } from '../Visits/constants';
import { setVisitFinishedAt, syncVisitsData } from './actions';
import type { TAuditHomeParams } from './navigation';
import { useRatingSheet } from './rating/useRatingSheet';
import { selectAuditInformationByVisitId, selectVisitProgress } from './selectors';

/** At once; what follows within the wait counts once, when it is over. */
const AT_ONCE = { leading: true, trailing: true };

/** Of what the visit's screen was given, what its summary needs. */
export const summaryParams = ({
  visitId,
  visitTypeName,
  corvelNumber,
  visitLevel,
  countryIsoCode,
}: TAuditHomeParams) => ({ visitId, visitTypeName, corvelNumber, visitLevel, countryIsoCode });

export const openSummary = (params: TAuditHomeParams) =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY, {
    screen: EAuditSummaryRoutes.INDEX,
    params: summaryParams(params),
  });

type TState = Parameters<typeof selectVisitProgress>[0];

/**
 * Asks, and then ends the answering of a visit. What waits of it is sent, and its summary opens; over
 * it, the coach is asked how useful a Smart Visit was. A visit whose report couldn't go out has ended
 * when it did: only its summary opens again.
 */
export function useCompleteVisit(visitId: number, params: TAuditHomeParams) {
  const { dispatch, getState } = useStore<TState>();
  const { isFocused } = useNavigation();
  const openRating = useRatingSheet(visitId, useRoute().name);
  const isSmart =
    useSelected(selectAuditInformationByVisitId, visitId)?.visitTypeName ===
    EOtherVisitTypes.SmartVisit;
  const asked = useRef<TConfirmV2Params>(undefined);
  const finish = useDebouncedCallback(
    (closeFirst: () => void) => {
      // Its button may have been pressed twice: that is answered by now.
      onCompleteVisit.cancel();
      const close = () => {
        closeFirst();
        if (asked.current) dispatch(withdrawModal(asked.current));
      };
      const { finishedAt, hasGoneOn } = selectVisitProgress(getState(), visitId) ?? {};
      if (finishedAt && !hasGoneOn) {
        close();
        dispatch(syncVisitsData(visitId));
        if (isFocused()) openSummary(params);
        return;
      }
      dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
      close();
      if (isSmart && !finishedAt) openRating();
    },
    VISIT_END_DEBOUNCE_WAIT,
    AT_ONCE,
  );
  const onCompleteVisit = useDebouncedCallback(
    () => {
      asked.current = {
        subtitle: 'mobile.coach.audit.finishModal.text',
        confirmButtonText: 'mobile.coach.audit.finishModal.finishVisit',
        cancelButtonText: 'mobile.coach.audit.finishModal.cancel',
        // Each question has its own: a second one waits behind the first, and isn't taken for it.
        onConfirm: (close) => finish(close),
      };
      dispatch(openModal({ name: EModals.CONFIRM_V2, params: asked.current }));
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
  /** The visit has ended, and only its report is missing. */
  lacksReport?: boolean;
  onPress: () => void;
  onPressSecondary: () => void;
  outerStyle?: StyleProp<ViewStyle>;
};

/** All of a visit is answered: it can be finished, or looked through first. */
export const CompleteVisitButton = ({
  lacksReport = false,
  onPress,
  onPressSecondary,
  outerStyle,
}: TProps) => (
  <BottomBar style={[styles.card, outerStyle]}>
    <BaseText style={styles.hint}>
      {translate(`mobile.coach.audit.${lacksReport ? 'lacksReport' : 'visitIsFinished'}`)}
    </BaseText>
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
