/*
 * Takes a temperature in Celsius or Fahrenheit and answers in Celsius. Each text is kept together
 * with the unit it was typed in, and `showIn` converts it both for the screen and for the answer,
 * so a change of unit never rewrites what was typed. The unit on show comes from the store, not
 * from the field. `findFault` gives the message under the field, and the same result turns on its
 * warning. A measured value is in Celsius already and goes out through `answerMeasured`, past
 * `toAnswer`.
 */
import { useSelector, useStore } from 'react-redux';
import { updateTemperatureMetric } from '@/auth/profile/actions';
import { ETemperatureTypeMetric as EUnit } from '@/auth/profile/constants';
import { selectShouldShowTemperatureToggle, selectTemperatureUnit } from '@/auth/profile/selectors';
import { translate } from '@/i18n/translate';
import { showAlert } from '@/platform/alert';
import { toStringNumber } from '@/utils/numbers';
import {
  fahrenheitToCelsius,
  getFormatedFahrenheitTemperature,
  isPossibleTemperature,
  parseFloatNumber,
  readTypedNumber,
} from '@/utils/temperature';
import { toMeasuredAnswer } from '../../rules';
import { MeasuredField, type TMeasuredInputProps } from './MeasuredField';
import type { TAnswerValue } from './question';
import { type TTypedTexts, useTypedAnswer } from './useTypedAnswer';

/** A temperature keeps the unit that it was typed in: a change of unit only shows it otherwise. */
type TTemperature = { text: string; unit: EUnit };

const unitLabels = { [EUnit.CELSIUS]: '°C', [EUnit.FAHRENHEIT]: '°F' };
const typedTexts: TTypedTexts<TTemperature> = new Map();

/** What is no number reads the same in both units. */
function showIn(unit: EUnit, { text, unit: ownUnit }: TTemperature) {
  // A text in its own unit comes back untouched, so no rounding gets into what the user is typing.
  if (ownUnit === unit || Number.isNaN(readTypedNumber(text))) return text;
  // 50 typed in Fahrenheit stands for 10 in Celsius. Only a text that needs converting gets here,
  // and one that the Fahrenheit helper has no result for shows as empty.
  return unit === EUnit.CELSIUS
    ? parseFloatNumber(fahrenheitToCelsius(text), 2)
    : (getFormatedFahrenheitTemperature(text) ?? '');
}

/** What is wrong with a text, in whatever unit. */
function findFault(text: string) {
  const number = readTypedNumber(text);
  if (text === '' || isPossibleTemperature(number)) return undefined;
  return translate(
    `mobile.common.temperature.${Number.isNaN(number) ? 'isNotNumber' : 'invalidRange'}`,
  );
}

/**
 * Answers are in Celsius, so a stored one is labelled so here and converted only when it is shown.
 */
const read = (value: TAnswerValue): TTemperature => ({
  text: toStringNumber(value),
  unit: EUnit.CELSIUS,
});
const isEmpty = ({ text }: TTemperature) => text === '';

type TProps = TMeasuredInputProps & {
  /** Lets the user change the unit, of all temperatures, where the restaurant's country allows it. */
  hasToggleTempUnit?: boolean;
  /**
   * Makes the field narrow; reading and answering don't depend on it.
   */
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
  // The store itself is needed because `onChangeText` reads the unit at the moment of typing, when
  // the `unit` of the last render may be out of date.
  const { dispatch, getState } = useStore<Parameters<typeof selectTemperatureUnit>[0]>();
  const unit = useSelector(selectTemperatureUnit) ?? EUnit.CELSIUS;
  // The hook has to stand before `&&`: behind it, it would be skipped whenever `hasToggleTempUnit`
  // is false, and hooks must run in the same order in every render.
  const canChangeUnit = useSelector(selectShouldShowTemperatureToggle) && hasToggleTempUnit;
  const otherUnit = unit === EUnit.CELSIUS ? EUnit.FAHRENHEIT : EUnit.CELSIUS;

  const {
    text: temperature,
    isTyping,
    change,
    finish,
    answerMeasured,
    leave,
    toggleNotAvailable,
  } = useTypedAnswer({
    ...answer,
    typedTexts,
    read,
    isEmpty,
    toAnswer(typed, isDone) {
      // Converted first, so that the checks below and `toMeasuredAnswer` get Celsius whatever was
      // typed.
      const text = showIn(EUnit.CELSIUS, typed);
      if (text === '') return null;
      const celsius = readTypedNumber(text);
      if (Number.isNaN(celsius)) return undefined;
      // An impossible temperature is answered with null, like an empty field. Its text is kept,
      // and `findFault` tells the user why.
      return isPossibleTemperature(celsius) ? toMeasuredAnswer(celsius, hasLimits, isDone) : null;
    },
  });

  // The field keeps the reading as it came, the answer has two decimals: 4.5 is kept as "4.5" and
  // sent as "4.50". Marked as Celsius, it still shows converted to a user of Fahrenheit.
  const takeReading = (celsius: number) => {
    if (Number.isNaN(celsius)) showAlert(translate('mobile.bluetooth.temp.invalidMessage'));
    else answerMeasured({ text: String(celsius), unit: EUnit.CELSIUS }, celsius.toFixed(2));
  };

  const shown = showIn(unit, temperature);
  // A minus is the beginning of a number.
  const fault = findFault(isTyping ? shown.replace(/^-$/, '') : showIn(EUnit.CELSIUS, temperature));
  return (
    <MeasuredField
      {...answer}
      value={shown}
      isTyping={isTyping}
      placeholder={placeholder}
      message={fault}
      isWarning={fault !== undefined}
      isAlert={outOfRange}
      unit={unitLabels[unit]}
      otherUnit={canChangeUnit ? unitLabels[otherUnit] : undefined}
      onUnitPress={() => dispatch(updateTemperatureMetric(otherUnit))}
      onChangeText={(typed) =>
        change({
          text: typed.replaceAll(',', '.'),
          // One that was just chosen may not show yet.
          unit: selectTemperatureUnit(getState()) ?? EUnit.CELSIUS,
        })
      }
      onSubmit={finish}
      onBlur={leave}
      onNotAvailable={toggleNotAvailable}
      onMeasure={takeReading}
      setValidationWarning={setValidationWarning}
      isNarrow={isMatrixItem}
    />
  );
}
