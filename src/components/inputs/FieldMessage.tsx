/*
 * Shows a message under a field as an alert. Role and style follow the spread, so a caller's props
 * can't replace them.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** What is wrong with a field's text. */
export const FieldMessage = (props: ComponentProps<typeof BaseText>) => (
  <BaseText {...props} role="alert" style={styles.message} />
);

const styles = StyleSheet.create({
  message: { ...fonts.REGULAR_12_16, marginTop: 4, color: colors.primary500 },
});
