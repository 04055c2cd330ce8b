import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import type { TDateTimePickerProps } from './types';

type TDialogs = Omit<TDateTimePickerProps, 'style' | 'testID'> & { onDismiss?: () => void };

const is24Hour = (locale: string) =>
  !new Intl.DateTimeFormat(locale, { hour: 'numeric' }).resolvedOptions().hour12;

/** Android has dialogs only, and none for a date with its time: it asks for one after the other. */
export function openDialog({ mode = 'date', onChange, locale = 'en', ...options }: TDialogs) {
  const askForTime = (value: Date) =>
    DateTimePickerAndroid.open({
      ...options,
      value,
      mode: 'time',
      is24Hour: is24Hour(locale),
      onValueChange: (_, picked) => onChange(picked),
    });
  if (mode === 'time') return askForTime(options.value);
  DateTimePickerAndroid.open({
    ...options,
    mode: 'date',
    onValueChange: (_, picked) => (mode === 'date' ? onChange(picked) : askForTime(picked)),
  });
}
