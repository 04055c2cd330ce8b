/*
 * Draws the upper part of the modals for Bluetooth devices. One header is for the time before
 * there is a device and sets an icon beside a title, the other shows a title above the progress of
 * a device at work. The tile for a kind of device is as large as the logo that stands in when no
 * icon is given, so the texts start at the same place with either. None of them keeps state: what
 * they show comes from their props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** A kind of device, white on the brand's colour. */
export const DeviceIcon = ({ name }: { name: string }) => (
  <View style={styles.tile}>
    <SvgIcon name={name} width={45} height={45} />
  </View>
);

/**
 * `Icon` is a finished element, not a component to be rendered. Without one the bordered logo is
 * shown.
 */
type TConnectProps = { Icon?: ReactNode; title: string; subtitle?: string };

/** Heads a modal before it has a device. */
export function BleModalConnectHeader({
  Icon = <SvgIcon name={AppIcons.BorderedLogo} width={60} height={60} />,
  title,
  subtitle,
}: TConnectProps) {
  // The icon takes 60 and the gap 16, so the texts start 76 from the left and share the rest of
  // the width.
  return (
    <View style={styles.row}>
      {Icon}
      <View style={styles.texts}>
        <ModalTitle style={fonts.BOLD_18_26}>{title}</ModalTitle>
        {subtitle && <BaseText style={styles.subtitle}>{subtitle}</BaseText>}
      </View>
    </View>
  );
}

/**
 * Both are counts, not a percentage: 3 of 12 items is passed as 3 and 12.
 */
type TActionProps = { title: string; completedItems: number; totalItems: number };

/** Heads a modal whose device works through something. */
export function BleModalActionHeader({ title, completedItems, totalItems }: TActionProps) {
  // The container gets the counts; the bar inside it is given none itself.
  return (
    <View style={styles.action}>
      <ModalTitle style={styles.actionTitle}>{title}</ModalTitle>
      <ProgressBar.Container completedItems={completedItems} totalItems={totalItems}>
        <ProgressBar />
      </ProgressBar.Container>
    </View>
  );
}

/**
 * Where a font is spread, the colour or alignment after it adds to the font or overrides it, so
 * the order matters.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderRadius: 12,
    backgroundColor: colors.primary500,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1, gap: 4 },
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  action: { gap: 16 },
  actionTitle: { ...fonts.BOLD_18_26, textAlign: 'center' },
});
