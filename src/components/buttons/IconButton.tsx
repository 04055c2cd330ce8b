/*
 * Draws one icon inside a `PressableOpacity` and greys it out when disabled. Everything it doesn't
 * use itself, such as `onPress`, the label and the debounce time, passes through to the pressable.
 */
import { memo } from 'react';
import {
  type ColorValue,
  type Insets,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';
import { createHitSlop } from '@/utils/sizes';
import { PressableOpacity, type TPressableOpacityProps } from './PressableOpacity';

/**
 * `style` is narrowed to a plain style because it is put into a list here, where a function of the
 * pressed state wouldn't be called. `children` is gone since the icon takes that place.
 */
type TProps = Omit<TPressableOpacityProps, 'style' | 'hitSlop' | 'children'> & {
  /** A drawing, as read from `AppIcons`. */
  iconName?: string;
  iconWidth?: number;
  iconHeight?: number;
  iconColor?: ColorValue;
  hitSlop?: Insets;
  isRTL?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** An icon to press. Say in `accessibilityLabel` what it does: the icon alone tells nobody. */
export const IconButton = memo(function IconButton({
  iconName,
  iconWidth = 24,
  iconHeight = 24,
  iconColor,
  hitSlop,
  isRTL,
  disabled,
  style,
  ...rest
}: TProps) {
  // When disabled, gray200 replaces even a given `iconColor`, and the disabled background comes
  // after `style`, so it wins over the caller's background too.
  return (
    <PressableOpacity
      {...rest}
      disabled={disabled}
      hitSlop={createHitSlop(hitSlop)}
      style={[style, disabled && styles.disabled]}
    >
      <SvgIcon
        name={iconName}
        width={iconWidth}
        height={iconHeight}
        color={disabled ? colors.gray200 : iconColor}
        isRTL={isRTL}
      />
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  disabled: { backgroundColor: colors.background50 },
});
