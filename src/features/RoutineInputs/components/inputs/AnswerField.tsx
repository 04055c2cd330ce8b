import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseTextInput, type TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { fieldStyles } from '@/components/inputs/fieldStyles';
import { NAButton } from './NAButton';
import { QuestionContext } from './question';

type TFieldProps = TBaseTextInputProps & {
  isAnswered?: boolean;
  isAlert?: boolean;
};

/** A text field with the look of its answer. Its "done" key closes the keyboard. */
export function AnswerField({ isAnswered, isAlert, style, ...rest }: TFieldProps) {
  const { name } = use(QuestionContext);
  return (
    <BaseTextInput
      accessibilityLabel={name}
      autoCorrect={false}
      returnKeyType="done"
      {...rest}
      style={[
        fieldStyles.field,
        fieldStyles.line,
        isAnswered && fieldStyles.answered,
        isAlert && fieldStyles.alert,
        style,
      ]}
    />
  );
}

type TRowProps = {
  children: ReactNode;
  /** The field's part of the width beside 1 for the button. */
  share?: number;
  isSupportNAValue?: boolean;
  notAvailable?: boolean;
  readOnly?: boolean;
  onNotAvailable: () => void;
};

/** A field and, beside it, the button for a question that doesn't apply. */
export function AnswerRow({
  children,
  share = 2,
  isSupportNAValue = false,
  notAvailable,
  readOnly,
  onNotAvailable,
}: TRowProps) {
  return (
    <View style={styles.row}>
      <View style={{ flex: share }}>{children}</View>
      {isSupportNAValue && (
        <NAButton
          notAvailableValue={notAvailable}
          readonly={readOnly}
          onPress={onNotAvailable}
          containerStyle={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  button: { flex: 1 },
});
