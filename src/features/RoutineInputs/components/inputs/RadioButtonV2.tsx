import { use } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { RadioGroup, RadioGroupContext } from '@/components/choices/RadioGroup';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { getRadioButtonColor, getTextStyle } from '../../answerStyles';

type TProps = {
  value: string;
  /** The text; without one the value is shown. */
  name?: string;
  /** Without it the button is chosen when its value is the group's. */
  isActive?: boolean;
  onPress?: (value: string) => void;
  /** The answer asks for corrective actions. */
  outOfRange?: boolean;
  disabled?: boolean;
  /** Ignores presses, but looks as usual. */
  readOnly?: boolean;
  /** The first of a row has no gap before it. */
  isFirstElement?: boolean;
  style?: StyleProp<ViewStyle>;
  customStyleText?: StyleProp<TextStyle>;
};

function AnswerButton({
  value,
  name,
  isActive,
  onPress,
  outOfRange,
  disabled = false,
  readOnly = false,
  isFirstElement = false,
  style,
  customStyleText,
}: TProps) {
  const group = use(RadioGroupContext);
  const isChosen = isActive ?? value === group.value;
  return (
    <PressableOpacity
      role="radio"
      aria-checked={isChosen}
      disabled={disabled || readOnly}
      onPress={() => {
        onPress?.(value);
        group.onValueChange(value);
      }}
      style={[
        styles.box,
        !isFirstElement && styles.gap,
        getRadioButtonColor(isChosen, disabled, value, outOfRange),
        style,
      ]}
    >
      <BaseText style={[styles.text, getTextStyle(disabled), customStyleText]}>
        {name || value}
      </BaseText>
    </PressableOpacity>
  );
}

/** One answer of a yes/no question, in a `RadioButtonV2.Group`. */
export const RadioButtonV2 = Object.assign(AnswerButton, { Group: RadioGroup });

const styles = StyleSheet.create({
  box: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: 48,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
  },
  gap: { marginLeft: 8 },
  text: { ...fonts.REGULAR_14_24, textAlign: 'center' },
});
