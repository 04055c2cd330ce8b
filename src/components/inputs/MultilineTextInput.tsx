/*
 * Draws a text field that can grow with its content and count its characters. With `autoHeight`,
 * the content height that the field reports is kept in state and sets the height of the next
 * render. Without it the state stays null, and the field keeps its starting height.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BaseTextInput, type TBaseTextInputProps } from './BaseTextInput';
import { inputStyles } from './inputStyles';

type TProps = Omit<TBaseTextInputProps, 'onContentSizeChange'> & {
  containerStyle?: StyleProp<ViewStyle>;
  counterStyle?: StyleProp<TextStyle>;
  /** Shows how much of `maxLength` is used. */
  showCounter?: boolean;
  /** Grows with what is typed. */
  autoHeight?: boolean;
  minHeight?: number;
};

/** The reported height leaves them out: without them a browser shows a scroll bar. */
const BORDERS = 2 * inputStyles.default.borderWidth;

export function MultilineTextInput({
  value,
  style,
  containerStyle,
  counterStyle,
  maxLength,
  showCounter = false,
  autoHeight = false,
  minHeight = 0,
  multiline = true,
  editable = true,
  ...rest
}: TProps) {
  const [contentHeight, setContentHeight] = useState<number | null>(null);
  // Set while rendering, which React allows for a component's own state: it renders again before
  // the old height is shown. The check for null keeps this from repeating without end.
  if (!value && contentHeight !== null) setContentHeight(null);

  // A `minHeight` of 0 counts as none, so the field starts at the default 50. A reported content
  // height of 98 is stored as 98 + 2 = 100, and `minHeight` wins only if it is larger.
  const startHeight = minHeight || inputStyles.default.height;
  const height = contentHeight === null ? startHeight : Math.max(contentHeight, minHeight);
  // The caller's `style` stands last, so a height in it overrules the computed one.
  return (
    <View style={containerStyle}>
      <BaseTextInput
        {...rest}
        value={value}
        maxLength={maxLength}
        multiline={multiline}
        editable={editable}
        onContentSizeChange={({ nativeEvent }) => {
          // A browser tells this before the value: a pasted text counts although the field is empty.
          if (autoHeight) setContentHeight(nativeEvent.contentSize.height + BORDERS);
        }}
        style={[
          inputStyles.default,
          styles.input,
          !editable && inputStyles.disabled,
          { height },
          style,
        ]}
      />
      {maxLength && showCounter ? (
        <BaseText style={[styles.counter, counterStyle]}>
          {`${value?.length ?? 0} / ${maxLength}`}
        </BaseText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  input: { width: '100%', paddingLeft: 12, paddingRight: 12 },
  counter: { ...fonts.REGULAR_12_20, marginTop: 4, color: colors.gray600, textAlign: 'right' },
});
