/*
 * Takes the quality of frying oil as a percentage or, where the question allows it, as a DPS text.
 * Both share one answer: a DPS text goes out with `DPS_MARK` at its end, and `read` looks for that
 * mark to find the unit again. What is typed stays a text with its unit until the field is
 * finished or left; `toAnswer` then turns it into the answer. A measured value skips `toAnswer`
 * and goes out through `answerMeasured`.
 */
import { useDispatch, useSelector } from 'react-redux';
import { updateOilMetric } from '@/auth/profile/actions';
import { EOilTypeMetric as EUnit } from '@/auth/profile/constants';
import { selectProfileOilUnit } from '@/auth/profile/selectors';
import { DPS_MARK } from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { toStringNumber } from '@/utils/numbers';
import { readTypedNumber } from '@/utils/temperature';
import { oilUnitToLabelMap } from '../../constants';
import { toMeasuredAnswer } from '../../rules';
import { MeasuredField, type TMeasuredInputProps } from './MeasuredField';
import type { TAnswerValue } from './question';
import { type TTypedTexts, useTypedAnswer } from './useTypedAnswer';

type TOilQuality = { text: string; unit: EUnit };

/**
 * Shared by all oil fields and kept outside the component, so that a text outlives the row it was
 * typed in.
 */
const typedTexts: TTypedTexts<TOilQuality> = new Map();

/** The number of a text that has just one, "Good 3"; any other text stays as it is. */
function extractNumber(text: string) {
  // "3,5" becomes "3.5" before the search. "Good 3" has one run, "3"; "3 of 5" has two, and
  // `another` then keeps the text whole. Without a digit `match` gives null, hence the empty list.
  const [number = '', another] = text.replaceAll(',', '.').match(/[\d.-]*\d[\d.-]*/g) ?? [];
  // One run may still be no plain number: "2-3", "1.2.3" and "-3" all come back as the text they
  // were.
  return /^\d+(\.\d+)?$/.test(number) && !another ? number : text;
}

const isEmpty = ({ text }: TOilQuality) => text === '';

type TProps = TMeasuredInputProps & {
  /** The answer may be a DPS text too. */
  isSupportDPS?: boolean;
};

/** The quality of frying oil. */
export function OilInput({
  isSupportDPS = false,
  placeholder,
  outOfRange,
  hasLimits = false,
  setValidationWarning,
  ...answer
}: TProps) {
  const dispatch = useDispatch();
  const usualUnit = useSelector(selectProfileOilUnit) ?? EUnit.TPM;

  const {
    text: quality,
    isTyping,
    change,
    show,
    getText,
    answerWith,
    finish,
    answerMeasured,
    leave,
    toggleNotAvailable,
  } = useTypedAnswer({
    ...answer,
    typedTexts,
    // An answer keeps its own unit, whatever the user has chosen for another question since.
    read(value: TAnswerValue): TOilQuality {
      if (typeof value === 'string' && value.endsWith(DPS_MARK)) {
        return { text: value.slice(0, -DPS_MARK.length), unit: EUnit.DPS };
      }
      const text = toStringNumber(value);
      // Only an empty field starts in the user's usual unit, and only where DPS is allowed. A
      // number without the mark is a percentage.
      return { text, unit: text === '' && isSupportDPS ? usualUnit : EUnit.TPM };
    },
    isEmpty,
    toAnswer({ text, unit }, isDone) {
      // An empty text goes out without the mark, which would otherwise look like an answer.
      if (unit === EUnit.DPS) return text && `${text}${DPS_MARK}`;
      if (text === '') return null;
      const percentage = readTypedNumber(text);
      // Undefined keeps a text that is no number in the field to be corrected, while `onSubmit`
      // gets null.
      return Number.isNaN(percentage) ? undefined : toMeasuredAnswer(percentage, hasLimits, isDone);
    },
  });

  const { text, unit } = quality;
  const isPercentage = unit === EUnit.TPM;
  const otherUnit = isPercentage ? EUnit.DPS : EUnit.TPM;
  // An empty field and a DPS text count as 0, which is within 0 to 100, so neither brings up a
  // warning.
  const percentage = isPercentage && text ? readTypedNumber(text) : 0;
  const changeUnit = () => {
    dispatch(updateOilMetric(otherUnit));
    const { text: last } = getText();
    // The unit is part of the answer, so a text is answered anew at once: "12.5" stays as it is in
    // DPS, and "Good 3" becomes "3" as a percentage. An empty field has nothing to send and only
    // shows the other unit.
    if (last) answerWith({ text: isPercentage ? last : extractNumber(last), unit: otherUnit });
    else show({ text: last, unit: otherUnit });
  };
  // The field shows the reading as it came, the answer has four decimals: 12.5 shows "12.5" and
  // sends "12.5000". NaN leaves the field as it was.
  const takeReading = (percent: number) => {
    if (Number.isNaN(percent)) showAlert(translate('mobile.bluetooth.oil.invalidMessage'));
    else answerMeasured({ text: String(percent), unit: EUnit.TPM }, percent.toFixed(4));
  };
  return (
    <MeasuredField
      {...answer}
      {...(!isPercentage && { keyboardType: 'default', maxLength: undefined })}
      value={text}
      isTyping={isTyping}
      placeholder={placeholder}
      message={Number.isNaN(percentage) ? translate('mobile.common.oilTPM.isNotNumber') : undefined}
      isWarning={!(percentage >= 0 && percentage <= 100)}
      isAlert={outOfRange}
      unit={oilUnitToLabelMap[unit]}
      otherUnit={isSupportDPS && !answer.readOnly ? oilUnitToLabelMap[otherUnit] : undefined}
      onUnitPress={changeUnit}
      onChangeText={(typed) =>
        change((before) => ({
          unit: before.unit,
          text: before.unit === EUnit.TPM ? typed.replaceAll(',', '.') : typed,
        }))
      }
      onSubmit={finish}
      onBlur={leave}
      onNotAvailable={toggleNotAvailable}
      isOilChecking
      onMeasure={takeReading}
      setValidationWarning={setValidationWarning}
    />
  );
}
