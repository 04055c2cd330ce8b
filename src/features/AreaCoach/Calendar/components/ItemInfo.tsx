/*
 * Shows a label beside a text or an element of the caller's, and draws nothing when it has
 * neither.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/**
 * Where both are given, `content` takes the place of `value`.
 */
type TProps = { label: string; value?: string; content?: ReactNode };

/** A line of what is known of a visit; none where nothing is. */
export const ItemInfo = ({ label, value, content }: TProps) =>
  content || value ? (
    <View style={styles.row}>
      <BaseText style={styles.label}>{label}</BaseText>
      <View style={styles.content}>
        {content ?? <BaseText style={styles.value}>{value}</BaseText>}
      </View>
    </View>
  ) : null;

/**
 * The label's fixed share of the width makes the values of successive rows begin below each other.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  label: { ...fonts.REGULAR_14_20, width: '35%', color: colors.gray600 },
  content: { flex: 1 },
  value: fonts.REGULAR_14_20,
});
