/*
 * Wraps a browser input in the props of the other date pickers. A date goes to the input as local
 * clock text and comes back through `fromInputText`. The typed text is kept in state apart from
 * `value`, so a half-typed entry can stay in the field while the parent still holds the last
 * accepted date.
 */
import { type CSSProperties, useEffect, useState } from 'react';
import { View } from 'react-native';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TDateTimePickerProps, TPickerMode } from './types';

const inputTypes = { date: 'date', time: 'time', datetime: 'datetime-local' } as const;

/** The text of a date as the browser's inputs want it: "2024-05-06T07:08", or the part they show. */
function toInputText(date: Date, mode: TPickerMode) {
  // `toISOString` prints UTC, so the offset is taken off first: at UTC+2 it is -120, which adds
  // two hours, and 05:08 UTC reads 07:08.
  const local = new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString();
  if (mode === 'date') return local.slice(0, 10);
  return mode === 'time' ? local.slice(11, 16) : local.slice(0, 16);
}

function fromInputText(text: string, mode: TPickerMode, day: Date) {
  if (mode === 'datetime') return new Date(text);
  // A bare date would be parsed as midnight UTC, which is the day before west of Greenwich; with
  // `T00:00` it is local midnight. A time borrows its day from `day`.
  return new Date(mode === 'date' ? `${text}T00:00` : `${toInputText(day, 'date')}T${text}`);
}

export function DateTimePicker({
  value,
  onChange,
  onRefuse,
  mode = 'date',
  minimumDate,
  maximumDate,
  style,
  testID,
}: TDateTimePickerProps) {
  const current = toInputText(value, mode);
  const [text, setText] = useState(current);
  useEffect(() => setText(current), [current]);

  return (
    <View style={[{ padding: 16, alignItems: 'center' }, style]}>
      <input
        type={inputTypes[mode]}
        aria-label={mode}
        data-testid={testID}
        value={text}
        min={minimumDate && toInputText(minimumDate, mode)}
        max={maximumDate && toInputText(maximumDate, mode)}
        onChange={({ target }) => {
          setText(target.value);
          // While it is being typed, a date may be incomplete or outside the limits.
          if (target.value && target.validity.valid) {
            onChange(fromInputText(target.value, mode, value));
          } else {
            onRefuse?.();
          }
        }}
        style={inputStyle}
      />
    </View>
  );
}

const inputStyle: CSSProperties = {
  width: '100%',
  maxWidth: 280,
  boxSizing: 'border-box',
  padding: '12px 16px',
  border: `1px solid ${colors.gray200}`,
  borderRadius: 8,
  backgroundColor: colors.white,
  color: colors.black,
  fontFamily: fonts.REGULAR_20_24.fontFamily,
  fontSize: fonts.REGULAR_20_24.fontSize,
};
