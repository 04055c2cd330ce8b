import { useDispatch, useSelector } from 'react-redux';
import { updateTemperatureMetric } from '@/auth/profile/actions';
import { ETemperatureTypeMetric as EUnit } from '@/auth/profile/constants';
import { selectShouldShowTemperatureToggle, selectTemperatureUnit } from '@/auth/profile/selectors';
import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { getNumericalValueOrNull, toStringNumber } from '@/utils/numbers';
import { toMeasuredAnswer } from '../../rules';
import {
  fahrenheitToCelsius,
  getFormatedFahrenheitTemperature,
  isPossibleTemperature,
  parseFloatNumber,
  sanitizeInputValue,
} from '../../temperature';
import { MeasuredField, type TMeasuredInputProps } from './MeasuredField';
import type { TAnswerValue } from './question';
import { type TTypedTexts, useTypedAnswer } from './useTypedAnswer';

/** A temperature keeps the unit that it was typed in: a change of unit only shows it otherwise. */
type TTemperature = { text: string; unit: EUnit };

const unitLabels = { [EUnit.CELSIUS]: '°C', [EUnit.FAHRENHEIT]: '°F' };
const typedTexts: TTypedTexts<TTemperature> = new Map();

const toCelsius = ({ text, unit }: TTemperature) =>
  unit === EUnit.CELSIUS ? text : parseFloatNumber(fahrenheitToCelsius(text), 2) || text;

function showIn(unit: EUnit, temperature: TTemperature) {
  if (temperature.unit === unit) return temperature.text;
  return unit === EUnit.CELSIUS
    ? toCelsius(temperature)
    : (getFormatedFahrenheitTemperature(temperature.text) ?? '');
}

/** What is wrong with a text, in whatever unit. */
function findFault(text: string) {
  const number = Number(text);
  if (text === '' || isPossibleTemperature(number)) return undefined;
  return translate(
    `mobile.common.temperature.${Number.isNaN(number) ? 'isNotNumber' : 'invalidRange'}`,
  );
}

const read = (value: TAnswerValue): TTemperature => ({
  text: toStringNumber(value),
  unit: EUnit.CELSIUS,
});
const isEmpty = ({ text }: TTemperature) => text === '';

type TProps = TMeasuredInputProps & {
  /** Lets the user change the unit, of all temperatures, where the restaurant's country allows it. */
  hasToggleTempUnit?: boolean;
  isMatrixItem?: boolean;
};

/** A temperature, typed in either unit and answered in Celsius. */
export function TemperatureInputV2({
  hasToggleTempUnit = false,
  isMatrixItem,
  placeholder,
  outOfRange,
  hasLimits = false,
  setValidationWarning,
  ...answer
}: TProps) {
  const dispatch = useDispatch();
  const unit = useSelector(selectTemperatureUnit) ?? EUnit.CELSIUS;
  const canChangeUnit = useSelector(selectShouldShowTemperatureToggle) && hasToggleTempUnit;
  const otherUnit = unit === EUnit.CELSIUS ? EUnit.FAHRENHEIT : EUnit.CELSIUS;

  const {
    text: temperature,
    isTyping,
    change,
    answerWith,
    answerMeasured,
    leave,
    toggleNotAvailable,
  } = useTypedAnswer({
    ...answer,
    typedTexts,
    read,
    isEmpty,
    toAnswer(typed, isDone) {
      const text = toCelsius(typed);
      const celsius = findFault(text) ? null : getNumericalValueOrNull(text);
      return toMeasuredAnswer(celsius, hasLimits, isDone);
    },
  });

  const takeReading = (celsius: number) => {
    if (Number.isNaN(celsius)) showAlert(translate('mobile.bluetooth.temp.invalidMessage'));
    else answerMeasured({ text: String(celsius), unit: EUnit.CELSIUS }, celsius.toFixed(2));
  };

  const shown = showIn(unit, temperature);
  // A minus is the beginning of a number.
  const fault = findFault(isTyping ? shown.replace(/^-$/, '') : toCelsius(temperature));
  return (
    <MeasuredField
      {...answer}
      value={shown}
      placeholder={placeholder}
      message={fault}
      isWarning={fault !== undefined}
      isAlert={outOfRange}
      unit={unitLabels[unit]}
      otherUnit={canChangeUnit ? unitLabels[otherUnit] : undefined}
      onUnitPress={() => dispatch(updateTemperatureMetric(otherUnit))}
      onChangeText={(typed) =>
        change({ text: sanitizeInputValue(typed.replaceAll(',', '.')), unit })
      }
      onSubmit={() => answerWith(temperature)}
      onBlur={leave}
      onNotAvailable={toggleNotAvailable}
      onMeasure={takeReading}
      setValidationWarning={setValidationWarning}
      isNarrow={isMatrixItem}
    />
  );
}
