/*
 * Gives the developer settings their common look: a section with an optional title, and a labelled
 * value whose text can be selected.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = { title?: string; children: ReactNode };

/**
 * `!!title` turns an empty title into `false`. A bare empty string could end up as text directly
 * inside a View, which React Native doesn't allow.
 */
export const SettingsSection = ({ title, children }: TProps) => (
  <View style={styles.section}>
    {!!title && <BaseText style={styles.title}>{title}</BaseText>}
    {children}
  </View>
);

type TValueProps = { label: string; value: string };

/** A fact that a tester may want to copy. */
export const SettingsValue = ({ label, value }: TValueProps) => (
  <View>
    <BaseText style={styles.label}>{label}</BaseText>
    <BaseText selectable style={styles.value}>
      {value}
    </BaseText>
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12 },
  title: { ...fonts.BOLD_14_20, letterSpacing: 1.5, color: colors.gray500 },
  label: { ...fonts.REGULAR_12_16, textTransform: 'uppercase', color: colors.gray500 },
  value: { ...fonts.REGULAR_14_20, color: colors.black },
});
