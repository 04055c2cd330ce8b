/*
 * Shows one message in either of two looks: a Note with an icon, or plain text.
 */
import { StyleSheet } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Note } from '@/components/status/Note';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** What the photos below are about. */
export function PhotoNote({
  message,
  isHighlighted = true,
}: {
  message: string;
  isHighlighted?: boolean;
}) {
  return isHighlighted ? (
    <Note noteText={message} noteIconName={AppIcons.LabelOutline} />
  ) : (
    <BaseText style={styles.text}>{message}</BaseText>
  );
}

/**
 * Used by the plain text only; Note gets no style from here, so a change to these margins leaves
 * the highlighted look as it was.
 */
const styles = StyleSheet.create({
  text: {
    ...fonts.REGULAR_14_20,
    marginTop: 8,
    marginBottom: 16,
    marginHorizontal: GRID_OFFSET_HORIZONTAL,
  },
});
