import { useDispatch, useSelector } from 'react-redux';
import { updateOilMetric } from '@/auth/profile/actions';
import { EOilTypeMetric as EUnit } from '@/auth/profile/constants';
import { selectProfileOilUnit } from '@/auth/profile/selectors';
import { DPS_MARK } from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { getNumericalValueOrNull, toStringNumber } from '@/utils/numbers';
import { oilUnitToLabelMap } from '../../constants';
import { toMeasuredAnswer } from '../../rules';
import { sanitizeInputValue } from '../../temperature';
import { MeasuredField, type TMeasuredInputProps } from './MeasuredField';
import type { TAnswerValue } from './question';
import { type TTypedTexts, useTypedAnswer } from './useTypedAnswer';

type TOilQuality = { text: string; unit: EUnit };

const typedTexts: TTypedTexts<TOilQuality> = new Map();

/** The digits of a text: "Good 3" gives "3", "1,5" gives "1.5". */
const extractNumbers = (text: string) => (text.match(/\d+/g) ?? []).join('.');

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
    change,
    answerWith,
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
      return { text, unit: text === '' && isSupportDPS ? usualUnit : EUnit.TPM };
    },
    isEmpty,
    toAnswer({ text, unit }, isDone) {
      if (unit === EUnit.DPS) return text && `${text}${DPS_MARK}`;
      return toMeasuredAnswer(getNumericalValueOrNull(text), hasLimits, isDone);
    },
  });

  const { text, unit } = quality;
  const isPercentage = unit === EUnit.TPM;
  const otherUnit = isPercentage ? EUnit.DPS : EUnit.TPM;
  const percentage = isPercentage ? Number(text) : 0;
  const changeUnit = () => {
    dispatch(updateOilMetric(otherUnit));
    if (text) answerWith({ text: isPercentage ? text : extractNumbers(text), unit: otherUnit });
    else change({ text, unit: otherUnit });
  };
  const takeReading = (percent: number) => {
    if (Number.isNaN(percent)) showAlert(translate('mobile.bluetooth.oil.invalidMessage'));
    else answerMeasured({ text: String(percent), unit: EUnit.TPM }, percent.toFixed(4));
  };
  return (
    <MeasuredField
      {...answer}
      {...(!isPercentage && { keyboardType: 'default', maxLength: undefined })}
      value={text}
      placeholder={placeholder}
      message={Number.isNaN(percentage) ? translate('mobile.common.oilTPM.isNotNumber') : undefined}
      isWarning={!(percentage >= 0 && percentage <= 100)}
      isAlert={outOfRange}
      unit={oilUnitToLabelMap[unit]}
      otherUnit={isSupportDPS && !answer.readOnly ? oilUnitToLabelMap[otherUnit] : undefined}
      onUnitPress={changeUnit}
      onChangeText={(typed) =>
        change({
          text: isPercentage ? sanitizeInputValue(typed.replaceAll(',', '.')) : typed,
          unit,
        })
      }
      onSubmit={() => answerWith(quality)}
      onBlur={leave}
      onNotAvailable={toggleNotAvailable}
      isOilChecking
      onMeasure={takeReading}
      setValidationWarning={setValidationWarning}
    />
  );
}
