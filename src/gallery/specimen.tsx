import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** An area of the kit: its file in `areas/` shows each of its components in all their states. */
export type TArea = { name: string; Content: () => ReactNode };

export function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.group}>
      <BaseText style={[fonts.SEMIBOLD_16_24, styles.title]}>{title}</BaseText>
      <View style={styles.specimens}>{children}</View>
    </View>
  );
}

/** One state of a component, with its name under it. `wide` gives it the whole row. */
export function Specimen({
  label,
  wide = false,
  dark = false,
  children,
}: {
  label: string;
  wide?: boolean;
  dark?: boolean;
  children: ReactNode;
}) {
  return (
    <View style={[styles.specimen, wide && styles.wide]}>
      <View style={[styles.stage, dark && styles.dark]}>{children}</View>
      <BaseText style={[fonts.REGULAR_10_12, styles.label]}>{label}</BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { marginBottom: 32 },
  title: { marginBottom: 12 },
  specimens: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  specimen: { maxWidth: '100%' },
  wide: { width: '100%' },
  stage: { padding: 8, borderRadius: 8, backgroundColor: colors.white },
  dark: { backgroundColor: colors.primary500 },
  label: { marginTop: 4, color: colors.gray500 },
});
