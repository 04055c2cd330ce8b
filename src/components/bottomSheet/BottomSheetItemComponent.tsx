/*
 * Lays out one row: a named icon, a ready-made `Icon`, the title, then `rightElement` at the end.
 * `onPress` decides the outer element: with it the row is a `PressableOpacity`, without it a plain
 * `View`, and the remaining view props go to whichever is drawn.
 */
import { memo, type ReactNode } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = Omit<ViewProps, 'style' | 'children'> & {
  title?: string;
  /**
   * A new function on each render of the parent defeats the `memo` below, as does a new element in
   * `Icon` or `rightElement`.
   */
  onPress?: () => unknown;
  selected?: boolean;
  /** A drawing's name, read from `AppIcons`. */
  iconName?: string;
  /**
   * Colours the drawing named by `iconName`; an `Icon` element brings its own colour.
   */
  iconColor?: ColorValue;
  Icon?: ReactNode;
  /** Grey. It can still be pressed: leave `onPress` out for a row that does nothing. */
  disabled?: boolean;
  rightElement?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A row of a sheet's list. */
export const BottomSheetItemComponent = memo(function BottomSheetItemComponent({
  title,
  onPress,
  selected,
  iconName,
  iconColor,
  Icon,
  disabled = false,
  rightElement,
  containerStyle,
  ...rest
}: TProps) {
  // `containerStyle` stands last, so it can override the tint of a selected row.
  const style = [styles.row, selected && styles.selectedRow, containerStyle];
  const content = (
    <>
      {!!iconName && (
        <SvgIcon
          name={iconName}
          width={24}
          height={24}
          color={iconColor}
          containerStyle={styles.icon}
        />
      )}
      {Icon}
      <BaseText
        style={[styles.title, selected && styles.selectedTitle, disabled && styles.disabledTitle]}
      >
        {title}
      </BaseText>
      {rightElement}
    </>
  );
  // `aria-selected` is set on the pressable row only.
  return onPress ? (
    <PressableOpacity {...rest} aria-selected={selected} onPress={onPress} style={style}>
      {content}
    </PressableOpacity>
  ) : (
    <View {...rest} style={style}>
      {content}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  selectedRow: { backgroundColor: colors.lightRed5 },
  icon: { marginRight: 16 },
  title: { ...fonts.REGULAR_16_28, flex: 1 },
  selectedTitle: { color: colors.primary500 },
  disabledTitle: { color: colors.gray500 },
});
