/*
 * Draws a bordered box, ticked when selected, with content beside it and optional extra content at
 * the far end. It holds no state and has no press handler, so the parent decides both.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';

type TProps = {
  isSelected: boolean;
  isDisabled?: boolean;
  content: ReactNode;
  contentRight?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A ticked box beside what it stands for. Whoever draws it takes the presses. */
export function CheckBoxInfo({
  isSelected,
  isDisabled = false,
  content,
  contentRight,
  containerStyle,
}: TProps) {
  // Disabled wins over selected: a box that is both keeps its tick, but border and tick turn
  // gray300 instead of primary500. Unselected and enabled gives gray500.
  const tone = isDisabled ? colors.gray300 : isSelected ? colors.primary500 : colors.gray500;
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={[styles.box, { borderColor: tone }]}>
        {isSelected && <SvgIcon name={AppIcons.Check} width={16} height={16} color={tone} />}
      </View>
      <View style={styles.content}>{content}</View>
      {contentRight}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderWidth: 1,
    borderRadius: 2,
  },
  content: { flex: 1 },
});
