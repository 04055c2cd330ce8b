/*
 * Gives a hook whose result opens the confirmation modal with the paragraphs about failed
 * attempts. Whether `onConfirm` is passed decides between a question with two buttons and a notice
 * that can only be dismissed.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * The keys end in `subtitle0` to `subtitle5`, in the order shown. Both `as const` keep them
 * literal types instead of plain strings.
 */
const paragraphs = ([0, 1, 2, 3, 4, 5] as const).map(
  (index) => `mobile.coach.audit.failedVisitAttempt.modal.subtitle${index}` as const,
);

/**
 * Each text is also its React key, so no two may be the same.
 */
export const SubtitleParagraphs = ({ texts }: { texts: readonly string[] }) => (
  <View style={styles.paragraphs}>
    {texts.map((text) => (
      <BaseText key={text} style={styles.text}>
        {text}
      </BaseText>
    ))}
  </View>
);

/** Says what a failed visit attempt is and costs. With `onConfirm` it asks whether this is one. */
export function useFailedAttemptConfirmModal(onConfirm?: (close: () => void) => void) {
  const dispatch = useDispatch();
  return () => {
    const params = {
      title: 'mobile.coach.audit.failedVisitAttempt.title',
      children: <SubtitleParagraphs texts={paragraphs.map((key) => translate(key))} />,
      onConfirm,
      showConfirmButton: onConfirm !== undefined,
      confirmButtonText: 'mobile.common.confirm',
      cancelButtonText: onConfirm ? 'mobile.common.back' : 'mobile.common.ok',
    };
    // The title and button labels go along as translation keys, whereas the paragraphs are already
    // translated, at the moment of opening.
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  };
}

const styles = StyleSheet.create({
  paragraphs: { alignSelf: 'stretch', gap: 10, marginTop: 8, marginBottom: 20 },
  text: { ...fonts.REGULAR_14_20, color: colors.black },
});
