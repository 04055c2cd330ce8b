import NativePicker from '@react-native-community/datetimepicker';
import type { TDateTimePickerProps } from './types';

/** Wheels to pick a date or a time with, as part of a screen. */
export function DateTimePicker({
  onChange,
  onRefuse: _,
  locale = 'en',
  ...props
}: TDateTimePickerProps) {
  return (
    <NativePicker
      {...props}
      display="spinner"
      locale={locale}
      onValueChange={(_event, value) => onChange(value)}
    />
  );
}
