/*
 * Draws a row with a name and a tick box at its end, and reports a tap anywhere on it. It keeps no
 * state of its own: isChecked comes from the parent, picks the icon and its colour, and is passed
 * on to screen readers. The box therefore changes only when the parent answers onPress with a new
 * value.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  /**
   * Still the label for screen readers when children take its place on the screen, so it has to be
   * given in either case.
   */
  name: string;
  isChecked: boolean;
  onPress: () => void;
  /** In place of the name. */
  children?: ReactNode;
  /**
   * Applied after the row's own style, so it wins where both set the same value.
   */
  style?: StyleProp<ViewStyle>;
};

/** One of many that can be ticked: the whole row is the box. */
export const CheckRow = ({ name, isChecked, onPress, children, style }: TProps) => (
  <PressableOpacity
    role="checkbox"
    aria-checked={isChecked}
    accessibilityLabel={name}
    onPress={onPress}
    style={[styles.row, style]}
  >
    <View style={styles.content}>
      {children ?? <BaseText style={styles.name}>{name}</BaseText>}
    </View>
    <SvgIcon
      name={isChecked ? AppIcons.SquareCheckBoxSelected : AppIcons.SquareCheckBoxUnselected}
      width={18}
      height={18}
      color={isChecked ? colors.primary300 : colors.gray500}
    />
  </PressableOpacity>
);

/**
 * The content takes all the width that is left, which keeps the box at the end of the row however
 * short the name is.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    paddingVertical: 16,
    paddingRight: GRID_OFFSET_HORIZONTAL,
    paddingLeft: 56,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  content: { flex: 1 },
  name: fonts.REGULAR_14_20,
});
