/*
 * Draws a text field with a search icon laid over its left side. The props before the spread are
 * defaults that a caller can replace, and the caller's style likewise follows the field's own.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { BaseTextInput, type TBaseTextInputProps } from './BaseTextInput';
import { inputStyles } from './inputStyles';

export const searchBarTestIds = createParentTestIDObject('SearchBar', ['TextInput']);

type TProps = TBaseTextInputProps & { iconStyle?: StyleProp<ViewStyle> };

export function SearchBar({ style, iconStyle, ...rest }: TProps) {
  return (
    <View style={styles.container}>
      <BaseTextInput
        accessibilityLabel={rest.placeholder}
        placeholderTextColor={colors.gray400}
        returnKeyType="search"
        {...searchBarTestIds.TextInput}
        {...rest}
        style={[inputStyles.default, styles.input, style]}
      />
      <View style={[styles.icon, iconStyle]}>
        <SvgIcon name={AppIcons.Search} width={24} height={24} color={colors.black} />
      </View>
    </View>
  );
}

/**
 * The icon's place and the field's measures belong together. It starts at 16 and is 24 wide, so it
 * ends at 40, and the text starts at 56. A top of 8 centres it in the height of 40. It takes no
 * touches, so a press on it reaches the field.
 */
const styles = StyleSheet.create({
  // As wide as there is room, beside other elements too, and never higher than the field.
  container: { width: '100%', flexShrink: 1 },
  input: {
    ...fonts.REGULAR_14_24,
    lineHeight: undefined,
    letterSpacing: 0,
    width: '100%',
    height: 40,
    paddingVertical: 0,
    paddingLeft: 56,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  icon: { position: 'absolute', top: 8, left: 16, pointerEvents: 'none' },
});
