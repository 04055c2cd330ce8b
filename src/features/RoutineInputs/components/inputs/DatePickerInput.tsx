/*
 * Shows a date answer beside the button for questions that don't apply. It holds no text of its
 * own: what is shown follows the props, and each choice is submitted at once.
 */
import { use } from 'react';
import { fieldStyles } from '@/components/inputs/fieldStyles';
import { GeneralDatePickerInput } from '@/components/inputs/GeneralDatePickerInput';
import { AnswerRow } from './AnswerField';
import { QuestionContext, type TAnswerInputProps } from './question';

/** A day. */
export function DatePickerInput({ value, notAvailable, onSubmit, readOnly }: TAnswerInputProps) {
  const { name } = use(QuestionContext);
  // Both presses of the button submit null, so taking "not applicable" back doesn't restore an
  // earlier day.
  return (
    <AnswerRow
      isSupportNAValue
      notAvailable={notAvailable}
      readOnly={readOnly}
      onNotAvailable={() => onSubmit?.(null, { notAvailable: !notAvailable })}
    >
      <GeneralDatePickerInput
        accessibilityLabel={name}
        value={String(value ?? '')}
        readOnly={readOnly}
        onChange={(day) => onSubmit?.(day, { notAvailable: false })}
        containerInput={value ? fieldStyles.answered : undefined}
      />
    </AnswerRow>
  );
}
