/*
 * Draws a text button with optional icons and a busy indicator on top of `PressableOpacity`; the
 * other button components dress it by passing styles. A press goes straight down to
 * `PressableOpacity`, which gets the handler and the debounce time. The pressed state comes back
 * up through two render functions, one for the box and one for the content, and both hand it to
 * `getStyle` to pick the style that holds. The exported style constants are the defaults here and
 * the base from which other buttons build theirs.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { PressableOpacity, type TPressableOpacityProps } from './PressableOpacity';
import type { TPressHandler } from './usePress';

/**
 * The default box of the normal and the disabled state. Since a given style replaces it whole, a
 * button that wants to keep the full width and the round ends has to spread this into its own.
 */
export const baseButton: ViewStyle = {
  width: '100%',
  padding: 9,
  borderRadius: 100,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: colors.white,
};
export const textStyles: TextStyle = { ...fonts.MEDIUM_16_28, color: colors.primary500 };
export const disabledTextStyles: TextStyle = { ...textStyles, color: colors.gray400 };

export type TBaseButtonProps = {
  text?: string;
  onPress?: TPressHandler;
  onPressIn?: TPressableOpacityProps['onPressIn'];
  onPressOut?: TPressableOpacityProps['onPressOut'];
  isDisabled?: boolean;
  /** Shows that something runs. It doesn't keep taps away: pass `isDisabled` too for that. */
  isLoading?: boolean;
  loadingColor?: ColorValue;
  /** The style of a state replaces the normal one. */
  buttonStyle?: StyleProp<ViewStyle>;
  /**
   * Left out, it falls back to `baseButton` and not to `buttonStyle`, while the pressed styles do
   * fall back to the normal ones.
   */
  disabledButtonStyle?: StyleProp<ViewStyle>;
  pressedButtonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabledTextStyle?: StyleProp<TextStyle>;
  pressedTextStyle?: StyleProp<TextStyle>;
  /** The fill while a finger is on the button. */
  underlayColor?: ColorValue;
  leftIconComponent?: ReactNode;
  leftIconStyle?: StyleProp<ViewStyle>;
  rightIconComponent?: ReactNode;
  debounceTime?: number;
  accessibilityLabel?: string;
  /**
   * Spread before the handlers, `disabled`, `debounceTime` and `style`, so it can't replace those.
   * It can replace the label, `aria-busy` and the hit slop.
   */
  nativeComponentTestProps?: Partial<TPressableOpacityProps>;
};

/**
 * Picks one of three styles without merging them, so whatever a state shares with the normal one
 * must be repeated in its style.
 */
export function getStyle<Style>(
  isDisabled: boolean | undefined,
  isPressed: boolean,
  normal: Style,
  disabled: Style,
  pressed: Style,
) {
  // Disabled is asked first: with both flags true the result is `disabled`, so a button switched
  // off under a finger looks switched off at once.
  if (isDisabled) return disabled;
  return isPressed ? pressed : normal;
}

export function BaseButton({
  text,
  onPress,
  onPressIn,
  onPressOut,
  isDisabled,
  isLoading = false,
  loadingColor = colors.primary500,
  buttonStyle = baseButton,
  disabledButtonStyle = baseButton,
  pressedButtonStyle = buttonStyle,
  textStyle = textStyles,
  disabledTextStyle = disabledTextStyles,
  pressedTextStyle = textStyle,
  underlayColor,
  leftIconComponent,
  leftIconStyle,
  rightIconComponent,
  debounceTime,
  accessibilityLabel,
  nativeComponentTestProps,
}: TBaseButtonProps) {
  // `activeOpacity` 1 turns off the fading of `PressableOpacity`, so a press shows through the
  // styles and `underlayColor` alone. That colour comes last in the list and so covers the
  // background of the chosen style.
  return (
    <PressableOpacity
      activeOpacity={1}
      hitSlop={DEFAULT_HIT_SLOP}
      aria-busy={isLoading}
      accessibilityLabel={accessibilityLabel}
      {...nativeComponentTestProps}
      disabled={isDisabled}
      onPress={onPress}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      debounceTime={debounceTime}
      style={({ pressed }) => [
        getStyle(isDisabled, pressed, buttonStyle, disabledButtonStyle, pressedButtonStyle),
        pressed && underlayColor != null && { backgroundColor: underlayColor },
      ]}
    >
      {({ pressed }) => (
        <>
          <View style={styles.content}>
            {leftIconComponent && (
              <View style={[styles.icon, leftIconStyle]}>{leftIconComponent}</View>
            )}
            <BaseText
              style={[
                styles.text,
                getStyle(isDisabled, pressed, textStyle, disabledTextStyle, pressedTextStyle),
                isLoading && styles.hidden,
              ]}
            >
              {text}
            </BaseText>
            {rightIconComponent && <View style={styles.icon}>{rightIconComponent}</View>}
          </View>
          {isLoading && (
            <ActivityIndicator
              size={INDICATOR_SIZE_SMALL}
              color={loadingColor}
              style={styles.indicator}
            />
          )}
        </>
      )}
    </PressableOpacity>
  );
}

/**
 * While loading, the text is made transparent rather than left out: it still takes its room, and
 * the indicator lies over it in absolute position, so the button keeps its size.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center' },
  text: { flexShrink: 1, textAlign: 'center' },
  icon: { marginHorizontal: 10 },
  hidden: { opacity: 0 },
  indicator: { position: 'absolute', left: 0, right: 0, height: 28 },
});
