/*
 * Draws a check box with an icon and a text, and reports presses. The ticked state comes from the
 * caller when given and from the component's own state otherwise; both meet in one value that
 * drives the icon, its colour, the test ID and what a screen reader hears. A press never changes
 * what a controlling caller has set: it only asks for the opposite state.
 */
import { memo, type ReactNode, useState } from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_ACTIVE_OPACITY, DEFAULT_HIT_SLOP } from '@/theme/metrics';

type TProps = {
  /** Without it the check box keeps its own state. */
  isActive?: boolean;
  /**
   * Blocks presses and gives even a ticked icon the base colour.
   */
  isDisabled?: boolean;
  /** Called with the state that the press asks for. */
  onPress?: (isActive: boolean) => void;
  width?: number;
  height?: number;
  activeOpacity?: number;
  /**
   * Colours the icon unless it is both ticked and enabled.
   */
  baseIconColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  isSquare?: boolean;
  label?: string;
  value?: string;
  /**
   * Each of the two custom icons replaces the built-in one for its own state only, so giving one
   * leaves the other state with the default.
   */
  iconSelected?: string;
  iconUnselected?: string;
  /**
   * Replaces the visible text, though label or value still names the box for screen readers and in
   * the test ID.
   */
  renderCustomLabel?: () => ReactNode;
  showIcon?: boolean;
  /** What it is for, where no label says so. */
  accessibilityLabel?: string;
};

function iconOf(isTicked: boolean, isSquare: boolean) {
  if (isSquare)
    return isTicked ? AppIcons.SquareCheckBoxSelected : AppIcons.SquareCheckBoxUnselected;
  return isTicked ? AppIcons.CheckBoxSelected : AppIcons.CheckBoxUnselected;
}

export const CheckBox = memo(function CheckBox({
  isActive,
  isDisabled = false,
  onPress,
  width,
  height,
  activeOpacity = DEFAULT_ACTIVE_OPACITY,
  baseIconColor = colors.gray500,
  style,
  textStyle,
  isSquare = false,
  label,
  value,
  iconSelected,
  iconUnselected,
  renderCustomLabel,
  showIcon = true,
  accessibilityLabel,
}: TProps) {
  const [ownState, setOwnState] = useState(false);
  const isTicked = isActive ?? ownState;
  // An empty label counts as none, so the value is shown instead.
  const text = label || value;

  const toggle = () => {
    // Own state moves only while uncontrolled; a controlled box waits for its caller to pass a new
    // isActive.
    if (isActive === undefined) setOwnState(!isTicked);
    onPress?.(!isTicked);
  };

  return (
    <PressableOpacity
      role="checkbox"
      aria-checked={isTicked}
      accessibilityLabel={accessibilityLabel ?? text}
      testID={`toggle_${text ?? ''}${isTicked ? '_active' : ''}`}
      disabled={isDisabled}
      hitSlop={DEFAULT_HIT_SLOP}
      activeOpacity={activeOpacity}
      onPress={toggle}
      style={[styles.row, style]}
    >
      {showIcon && (
        <SvgIcon
          name={(isTicked ? iconSelected : iconUnselected) ?? iconOf(isTicked, isSquare)}
          width={width}
          height={height}
          color={isTicked && !isDisabled ? colors.primary500 : baseIconColor}
        />
      )}
      {renderCustomLabel?.()}
      {!renderCustomLabel && text ? (
        <BaseText numberOfLines={2} style={[styles.label, textStyle]}>
          {text}
        </BaseText>
      ) : null}
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: {
    ...fonts.REGULAR_14_24,
    flexGrow: 1,
    flexShrink: 1,
    marginLeft: 16,
  },
});
