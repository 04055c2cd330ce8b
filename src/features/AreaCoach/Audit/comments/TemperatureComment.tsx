/*
 * Joins the temperature field to the stored comment. The value passes between them in Celsius, and
 * TemperatureInput converts it for the unit in view.
 */
import { memo, useState } from 'react';
import { useSelector } from 'react-redux';
import { ETemperatureTypeMetric } from '@/auth/profile/constants';
import { selectTemperatureUnit } from '@/auth/profile/selectors';
import { translate } from '@/i18n/translate';
import { EPhotoCommentType } from '../../Visits/standards';
import { TemperatureInput } from './TemperatureInput';
import { type TCommentInputProps, useNumberComment } from './useNumberComment';

/** A temperature in its range. It is kept in Celsius, whatever unit it is typed in. */
export const TemperatureComment = memo(function TemperatureComment(props: TCommentInputProps) {
  // Its renewals serve as the key below: when they change, the input is mounted anew and begins
  // from settledText.
  const number = useNumberComment('temperatureByCelsius', props);
  const profileUnit = useSelector(selectTemperatureUnit) ?? ETemperatureTypeMetric.CELSIUS;
  // The profile's unit is only the start. Pressing the other unit changes this field alone, not
  // the profile.
  const [unit, setUnit] = useState(profileUnit);
  // The input itself reports whether the value is out of range, and gets the answer back as
  // isWarning.
  const [isWarning, setIsWarning] = useState(false);
  return (
    <TemperatureInput
      key={number.renewals}
      accessibilityLabel={translate('mobile.coach.audit.temperature')}
      value={number.settledText}
      onChange={number.change}
      temperatureUnit={unit}
      setTemperatureUnit={setUnit}
      isWarning={isWarning}
      setValidationWarning={setIsWarning}
      validation={{
        type: EPhotoCommentType.TEMPERATURE,
        unit: ETemperatureTypeMetric.CELSIUS,
        min: number.bounds.lowerBound,
        max: number.bounds.upperBound,
      }}
      isShowWarning
    />
  );
});
