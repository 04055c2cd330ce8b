/*
 * Shows up to three counts about the previous shift and leads to its notes. The counts and the
 * checklistInstanceId come with the modal's params; nothing is fetched here. The rows have a fixed
 * order, those without a count are left out, and the button goes to the shift's detail screen and
 * closes the modal. On the way there, `initial: false` at both nested levels keeps each
 * navigator's first screen beneath the one opened, so going back stays within them.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { IllustrationModal } from '@/components/modals/frames/IllustrationModal';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { EChecklistRoutes } from '@/features/Routines/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes, EStoreNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EShiftNotesRoutes } from '../constants';
import type { TPreviousNotesParams } from '../types';

/** Opens a shift's notes from anywhere; the list of all shifts is behind them. */
const navigateToShiftNoteDetail = (checklistInstanceId: number) =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR, {
    screen: EStoreNavigatorRoutes.CHECKLISTS,
    params: {
      screen: EChecklistRoutes.SHIFT_NOTES,
      params: {
        screen: EShiftNotesRoutes.SHIFT_NOTE_DETAIL,
        params: { checklistInstanceId },
        initial: false,
      },
      initial: false,
    },
  });

/** Tells the leader of a new shift how much the one before has left. */
export function ShiftNoteModal() {
  const close = useCloseModal();
  const { notes, correctiveActions, questionWithComments, checklistInstanceId } = useSelector(
    selectModalParams<TPreviousNotesParams>,
  );
  // The label serves as text key and as React key, so no two rows may share one. A count may be
  // missing, which is treated like 0.
  const rows: { icon: string; label: TTextKey; count?: number }[] = [
    { icon: AppIcons.UserAvatar, label: 'mobile.shiftNoteModal.shiftLeadersNotes', count: notes },
    {
      icon: AppIcons.CorrectiveIcon,
      label: 'mobile.popup.correctiveActions.title',
      count: correctiveActions,
    },
    {
      icon: AppIcons.MessageQuestion,
      label: 'mobile.popup.questionWithComment.title',
      count: questionWithComments,
    },
  ];

  // Filtering comes before numbering, so rules are drawn between visible rows only: with notes 0,
  // corrective actions 2 and comments 1, the corrective actions get index 0 and no line, the
  // comments index 1 and a line above.
  return (
    <IllustrationModal
      onCancel={close}
      Illustration={<SvgIcon name={AppIcons.ShiftNoteModal} width={168} height={168} />}
      title={translate('mobile.shiftNoteModal.title')}
      containerStyle={styles.rows}
      Buttons={
        <PrimaryButton
          text={translate('mobile.shiftNoteModal.readNow')}
          onPress={() => {
            // With no id there is nowhere to go, and the button merely closes the modal.
            if (checklistInstanceId) navigateToShiftNoteDetail(checklistInstanceId);
            close();
          }}
        />
      }
    >
      {rows
        .filter(({ count }) => count)
        .map(({ icon, label, count }, index) => (
          <View key={label} style={[styles.row, index > 0 && styles.line]}>
            <SvgIcon name={icon} width={17} height={21} color={colors.primary500} />
            <BaseText style={styles.label}>{translate(label)}</BaseText>
            <BaseText style={fonts.REGULAR_14_20}>{count}</BaseText>
          </View>
        ))}
    </IllustrationModal>
  );
}

const styles = StyleSheet.create({
  rows: { alignSelf: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderColor: colors.grey10 },
  label: { ...fonts.REGULAR_14_20, flex: 1, color: colors.gray500 },
});
