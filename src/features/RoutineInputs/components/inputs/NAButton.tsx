/*
 * Draws the button that marks a question as not applicable. It keeps no state: the look and the
 * pressed state told to screen readers both come from notAvailableValue, which the parent has to
 * change after a press.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BaseButton } from '@/components/buttons/BaseButton';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { useNameOf } from './question';

type TProps = {
  /**
   * Called without arguments, for setting and for taking back alike, so the caller works out the
   * new state.
   */
  onPress?: () => void;
  /** The question doesn't apply: the button looks pressed. */
  notAvailableValue?: boolean;
  readonly?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Says that a question doesn't apply, or takes that back. */
export function NAButton({
  onPress,
  notAvailableValue = false,
  readonly = false,
  containerStyle,
  buttonStyle,
  textStyle,
}: TProps) {
  const nameOf = useNameOf();
  const label = translate('checklists.enum.n_a.label');
  // Later styles win, so buttonStyle can override the pressed look. The same box serves as the
  // disabled style, which keeps a read-only button showing whether the question applies.
  const box = [styles.box, notAvailableValue && styles.pressedBox, buttonStyle];
  const text = [styles.text, textStyle];
  return (
    <View style={containerStyle}>
      <BaseButton
        text={label}
        accessibilityLabel={nameOf(label)}
        onPress={onPress}
        isDisabled={readonly}
        buttonStyle={box}
        disabledButtonStyle={box}
        textStyle={text}
        disabledTextStyle={text}
        nativeComponentTestProps={{ 'aria-pressed': notAvailableValue }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  pressedBox: { borderColor: colors.gray500, backgroundColor: colors.gray100 },
  text: { ...fonts.REGULAR_14_24, color: colors.black },
});
