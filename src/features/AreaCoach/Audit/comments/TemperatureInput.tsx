import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import { ETemperatureTypeMetric as EUnit } from '@/auth/profile/constants';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import type { TBaseTextInputProps } from '@/components/inputs/BaseTextInput';
import { translate } from '@/i18n/translate';
import { decimalFormatter } from '@/utils/numbers';
import {
  celsiusToFahrenheit,
  fahrenheitToCelsius,
  getValidationRangeByUnit,
  isOutOfTemperatureRanges,
  isValidTemp,
  readTypedNumber,
  type TTemperatureRange,
} from '@/utils/temperature';
import { EPhotoCommentType, RANGE_SEPARATOR } from '../../Visits/standards';
import { NumberField } from './NumberField';

const { CELSIUS, FAHRENHEIT } = EUnit;
const unitLabels = { [CELSIUS]: '°C', [FAHRENHEIT]: '°F' };

const isNumber = (text: string) => !Number.isNaN(readTypedNumber(text));

/** What is no number reads the same in both units. */
function toCelsius(text: string, unit: EUnit) {
  if (unit === CELSIUS || !isNumber(text)) return text;
  // Without what the calculation adds far behind the point: 39.2 °F is 4 °C, and no more.
  return decimalFormatter(Number(fahrenheitToCelsius(text)), 12);
}

/** As it was typed, if that can be told; a number without an end has two decimals. */
function showIn(unit: EUnit, celsius: string) {
  if (!isNumber(celsius)) return celsius;
  const degrees = Number(unit === CELSIUS ? celsius : celsiusToFahrenheit(celsius));
  const short = decimalFormatter(degrees, 4);
  return Math.abs(Number(short) - degrees) < 1e-6 ? short : decimalFormatter(degrees);
}

/** A side that isn't bounded is left open. */
const showBound = (bound: TTemperatureRange['min']) =>
  isValidTemp(bound) && !Number.isNaN(Number(bound)) ? Number(bound).toFixed(2) : RANGE_SEPARATOR;

type TProps = Pick<
  TBaseTextInputProps,
  'ref' | 'placeholder' | 'readOnly' | 'accessibilityLabel'
> & {
  /** In Celsius, as a text. */
  value?: string;
  temperatureUnit?: EUnit;
  /** Told the other unit when that is pressed. */
  setTemperatureUnit?: (unit: EUnit) => void;
  /** Told in Celsius what is typed, also what is no number. */
  onChange?: (celsius: string) => void;
  /** The next two are told a number with two decimals, or an empty text. */
  onBlur?: (celsius: string) => void;
  onSubmit?: (celsius: string) => void;
  validation?: TTemperatureRange & { type: string; unit?: EUnit };
  withRangeCheck?: boolean;
  isWarning?: boolean;
  /** Told whether the value is out of its range. */
  setValidationWarning?: (isOutOfRange: boolean) => void;
  /** Says what the range is when the value is out of it. */
  isShowWarning?: boolean;
  hasToggleTempUnit?: boolean;
};

/** A temperature, typed and shown in either unit. */
export const TemperatureInput = memo(function TemperatureInput({
  value = '',
  temperatureUnit: unit = CELSIUS,
  setTemperatureUnit,
  onChange,
  onBlur,
  onSubmit,
  validation,
  withRangeCheck = true,
  isWarning = false,
  setValidationWarning,
  isShowWarning = false,
  hasToggleTempUnit = true,
  ...field
}: TProps) {
  const [typed, setTyped, getTyped] = useLatestState({
    text: showIn(unit, value),
    unit,
    celsius: value,
  });
  const [, setIsPending, getIsPending] = useLatestState(false);
  const otherUnit = unit === CELSIUS ? FAHRENHEIT : CELSIUS;
  /** The unit that was chosen last: what is typed right after may come before that is drawn. */
  const latestUnit = useRef(unit);
  useLayoutEffect(() => {
    latestUnit.current = unit;
  });

  const ranges =
    withRangeCheck && validation?.type === EPhotoCommentType.TEMPERATURE
      ? getValidationRangeByUnit(validation)
      : undefined;
  const isOutOfRange =
    ranges !== undefined && isNumber(value) && isOutOfTemperatureRanges(value, ranges.celsius);
  useEffect(() => setValidationWarning?.(isOutOfRange), [setValidationWarning, isOutOfRange]);

  const isUnclear = value !== '' && !isNumber(value);
  const { min, max } = ranges?.[unit === CELSIUS ? 'celsius' : 'fahrenheit'] ?? {};
  const rangeText = translate('mobile.common.temperature.outOfRange', {
    min: showBound(min),
    max: showBound(max),
    temperatureUnit: unitLabels[unit],
  });
  const fault = isOutOfRange && isShowWarning ? rangeText : undefined;

  const tell = (listener?: (celsius: string) => void) => {
    const { celsius } = getTyped();
    if (celsius === '') listener?.('');
    else if (isNumber(celsius)) listener?.(Number(celsius).toFixed(2));
  };
  const leave = () => {
    if (getIsPending()) tell(onBlur);
    setIsPending(false);
  };
  useLastWord(leave);

  return (
    <NumberField
      {...field}
      maxLength={7}
      value={typed.unit === unit ? typed.text : showIn(unit, typed.celsius)}
      onChangeText={(next) => {
        const text = next.replaceAll(',', '.').trim();
        const typedIn = latestUnit.current;
        const celsius = toCelsius(text, typedIn);
        setTyped({ text, unit: typedIn, celsius });
        setIsPending(true);
        onChange?.(celsius);
      }}
      onBlur={leave}
      onSubmitEditing={() => tell(onSubmit)}
      unit={unitLabels[unit]}
      otherUnit={hasToggleTempUnit ? unitLabels[otherUnit] : undefined}
      onUnitPress={() => {
        latestUnit.current = otherUnit;
        setTemperatureUnit?.(otherUnit);
      }}
      isWarning={isWarning || isUnclear}
      message={isUnclear ? translate('mobile.common.temperature.isNotNumber') : fault}
    />
  );
});
