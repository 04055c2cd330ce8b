/*
 * Turns one question into the input that fits it and shows its current answer there. The name of
 * the question's type picks the branch; text questions are split further by their input types and,
 * for pin pads, by their name. Props are built up in layers: first those that most inputs share,
 * then the additions for measured values and for plain numbers. A new answer goes out through
 * onSubmit, and nothing is kept here between renders.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import {
  CHECKLIST_ITEM_TYPE_CURRENCY,
  CHECKLIST_ITEM_TYPE_INTEGER,
  CHECKLIST_ITEM_TYPE_TEMPERATURE,
  CHECKLIST_ITEM_TYPE_TEXT,
  CHECKLIST_ITEM_TYPE_YESNO,
  ERadioButtonOptions,
  EChecklistItemInputSources as ESources,
} from '@/features/Routines/questions/constants';
import { isMFTInputTypes } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { hasLimits, isMarkedOutOfRange } from '../../rules';
import { CommentInputV2 } from './CommentInputV2';
import { DatePickerInput } from './DatePickerInput';
import { CurrencyInputV2, NumericInputV2 } from './NumberInputs';
import { OilInput } from './OilInput';
import { PinPadInput } from './PinPadInput';
import type { TAnswerInputProps } from './question';
import { RadioButtonV2 } from './RadioButtonV2';
import { TemperatureInputV2 } from './TemperatureInputV2';

type TProps = Pick<TAnswerInputProps, 'onSubmit' | 'readOnly'> & {
  item: Pick<
    TChecklistItem,
    'name' | 'type' | 'inputTypes' | 'value' | 'notAvailable' | 'outOfRange' | 'correctiveActions'
  >;
  /** A cell of a matrix: its unit is chosen for the whole matrix. */
  isMatrixItem?: boolean;
  /**
   * Handed on only to the temperature, oil, currency and integer inputs; the other kinds are not
   * given it.
   */
  setValidationWarning?: (isWarning: boolean) => void;
};

/** The input that a question asks for, with its answer. */
export function AnswerInput({
  item,
  onSubmit,
  readOnly = false,
  isMatrixItem = false,
  setValidationWarning,
}: TProps) {
  const { name, type, inputTypes = [], value, notAvailable } = item;
  const outOfRange = isMarkedOutOfRange(item);
  const answer = { value, notAvailable, onSubmit, readOnly, isSupportNAValue: true };
  const prompt = translate('mobile.routines.temperatureInput.placeholder');
  const placeholder = readOnly ? undefined : prompt;
  // A matrix cell keeps the prompt even when it is read-only, while a question on its own then has
  // no placeholder.
  const measured = {
    ...answer,
    placeholder: isMatrixItem ? prompt : placeholder,
    outOfRange,
    hasLimits: hasLimits(item),
    hasMFT: isMatrixItem ? inputTypes.includes(ESources.MFT) : isMFTInputTypes(inputTypes),
    setValidationWarning,
  };

  const number = { ...answer, placeholder: prompt, setValidationWarning };

  // A question without a type takes the default branch and shows nothing.
  switch (type?.name) {
    case CHECKLIST_ITEM_TYPE_YESNO:
      return (
        <RadioButtonV2.Group value={value}>
          <View role="radiogroup" aria-label={name} style={styles.row}>
            {type.values?.map(({ key, description }, index) => (
              <RadioButtonV2
                key={key}
                value={key}
                name={description}
                isFirstElement={index === 0}
                readOnly={readOnly}
                outOfRange={outOfRange}
                onPress={() => {
                  // The keyboard of a text field used before could otherwise stay open, as a press
                  // on a button needn't take the focus from it.
                  Keyboard.dismiss();
                  // The option for "not applicable" is one of the type's own values, so its key is
                  // submitted as the value and sets the flag too; another choice clears the flag.
                  onSubmit?.(key, { notAvailable: key === ERadioButtonOptions.NA });
                }}
              />
            ))}
          </View>
        </RadioButtonV2.Group>
      );
    case CHECKLIST_ITEM_TYPE_TEMPERATURE:
      return (
        <TemperatureInputV2
          {...measured}
          isMatrixItem={isMatrixItem}
          hasToggleTempUnit={!isMatrixItem}
        />
      );
    case CHECKLIST_ITEM_TYPE_TEXT:
      // Oil comes first, so it wins over a date or a pin pad name. DPS alone doesn't lead here.
      if (inputTypes.includes(ESources.MFT_OIL)) {
        return <OilInput {...measured} isSupportDPS={inputTypes.includes(ESources.DPS)} />;
      }
      if (inputTypes.includes(ESources.DATE)) return <DatePickerInput {...answer} />;
      // The match is case-sensitive, and a name without these words falls through to the comment
      // field. isSupportNAValue must follow the spread, which already sets it to true.
      if (name.includes('Pin Pad Serial Number')) {
        // The first counter always has one.
        return <PinPadInput {...answer} isSupportNAValue={!name.includes('Front Counter 1')} />;
      }
      return <CommentInputV2 {...answer} placeholder={placeholder} />;
    case CHECKLIST_ITEM_TYPE_CURRENCY:
      return <CurrencyInputV2 {...number} />;
    case CHECKLIST_ITEM_TYPE_INTEGER:
      return <NumericInputV2 {...number} />;
    default:
      return null;
  }
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
