import type { ComponentProps, ComponentType, ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { endTyping, noteKey } from './typing';

export type TTextInputProps = ComponentProps<typeof TextInput>;
type TIconBoxProps = ComponentProps<typeof View>;

export type TBaseTextInputProps = TTextInputProps & {
  label?: string;
  /** An icon in a box that is joined to the field, so that both read as one. */
  leftIcon?: ReactNode;
  leftIconProps?: TIconBoxProps;
  rightIcon?: ReactNode;
  rightIconProps?: TIconBoxProps;
  /** The field itself: a bottom sheet has one of its own. */
  TextInputComponent?: ComponentType<TTextInputProps>;
  nativeComponentTestProps?: TTextInputProps;
};

/** Brings no look of its own: pass `inputStyles.default`, or another, in `style`. */
export function BaseTextInput({
  style,
  label,
  leftIcon,
  leftIconProps,
  rightIcon,
  rightIconProps,
  TextInputComponent = TextInput,
  nativeComponentTestProps,
  onChangeText,
  onBlur,
  ...rest
}: TBaseTextInputProps) {
  const { box, spacing } = lookOfIconBox(style);
  return (
    <View>
      {!!label && <BaseText style={styles.label}>{label}</BaseText>}
      <View style={styles.row}>
        {leftIcon && (
          <View
            style={[styles.iconBox, box, { paddingLeft: spacing }, joints.right]}
            {...leftIconProps}
          >
            {leftIcon}
          </View>
        )}
        <TextInputComponent
          allowFontScaling={ALLOW_FONT_SCALING}
          accessibilityLabel={label}
          placeholderTextColor={colors.gray500}
          {...nativeComponentTestProps}
          {...rest}
          onChangeText={(text) => {
            noteKey();
            onChangeText?.(text);
          }}
          onBlur={(event) => {
            endTyping();
            onBlur?.(event);
          }}
          style={[
            styles.input,
            style,
            styles.alignment,
            leftIcon != null && joints.left,
            rightIcon != null && joints.right,
          ]}
        />
        {rightIcon && (
          <View
            style={[styles.iconBox, box, { paddingRight: spacing }, joints.left]}
            {...rightIconProps}
          >
            {rightIcon}
          </View>
        )}
      </View>
    </View>
  );
}

/** What an icon's box takes over from the field, to look like a part of it. */
function lookOfIconBox(style: TTextInputProps['style']) {
  const { borderWidth, borderColor, borderRadius, margin, backgroundColor, ...field } =
    StyleSheet.flatten(style) ?? {};
  return {
    box: { borderWidth, borderColor, borderRadius, margin, backgroundColor },
    spacing: field.paddingLeft ?? field.paddingHorizontal ?? field.padding,
  };
}

/**
 * No line, no round corner and no gap where the field and a box meet. "Left" is the side where the
 * line starts: phones swap the two by themselves in a layout from right to left. Plain objects, since
 * in the browser the classes of a style sheet lose against the look that the boxes take over.
 */
const joints = {
  left: {
    borderLeftWidth: 0,
    borderTopLeftRadius: 0,
    borderBottomLeftRadius: 0,
    marginLeft: 0,
  },
  right: {
    borderRightWidth: 0,
    borderTopRightRadius: 0,
    borderBottomRightRadius: 0,
    marginRight: 0,
  },
};

const styles = StyleSheet.create({
  label: { ...fonts.MEDIUM_12_16, textTransform: 'uppercase' },
  row: { flexDirection: 'row' },
  input: { flexShrink: 1 },
  alignment: { textAlign: IS_RTL ? 'right' : 'left' },
  iconBox: { alignItems: 'center', justifyContent: 'center' },
});
