/*
 * Shows a free text answer in a multiline field beside the button for questions that don't apply.
 * The typed text lives in useTypedText, which the field tells of changes, of "done" and of losing
 * focus, and which also handles the button.
 */
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { fieldStyles } from '@/components/inputs/fieldStyles';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { isEmptyOrWhiteSpace } from '@/utils/texts';
import { AnswerRow } from './AnswerField';
import { QuestionContext, type TAnswerInputProps } from './question';
import { useTypedText } from './useTypedAnswer';

const MAX_LENGTH = 256;

/**
 * Text of nothing but spaces counts as no answer, so clearing the field gives null. Other text is
 * kept exactly as typed: " ok " doesn't lose its spaces.
 */
const toAnswer = (text: string) => (isEmptyOrWhiteSpace(text) ? null : text);

type TProps = TAnswerInputProps & { placeholder?: string };

/** An answer in the user's own words. */
export function CommentInputV2({ placeholder, ...answer }: TProps) {
  const { name } = use(QuestionContext);
  const { text, change, finish, leave, toggleNotAvailable } = useTypedText({
    ...answer,
    toAnswer,
  });
  // Without isSupportNAValue among the answer's props, the row leaves the button out.
  return (
    <AnswerRow {...answer} onNotAvailable={toggleNotAvailable}>
      <MultilineTextInput
        accessibilityLabel={name}
        autoHeight
        minHeight={fieldStyles.line.height}
        maxLength={MAX_LENGTH}
        editable={!answer.readOnly}
        placeholder={placeholder}
        // "Done" ends the answer, and doesn't begin a new line.
        returnKeyType="done"
        blurOnSubmit
        value={text}
        onChangeText={change}
        onSubmitEditing={finish}
        onBlur={leave}
        style={[
          fieldStyles.field,
          styles.field,
          !isEmptyOrWhiteSpace(text) && fieldStyles.answered,
        ]}
      />
    </AnswerRow>
  );
}

const styles = StyleSheet.create({
  field: { paddingVertical: 11, letterSpacing: 0, textAlignVertical: 'top' },
});
