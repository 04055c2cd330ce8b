/*
 * Prints the value as localised text inside a button, and a press hands the same options to
 * `openDialog`; the text changes only once the parent passes the choice back as `value`.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { fonts } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { openDialog } from './androidDialog';
import type { TDateTimePickerProps } from './types';

/**
 * Keyed by picker mode, so `parts[mode]` decides what is printed: `time` has no date style and
 * shows the hour and minute alone.
 */
const parts = {
  date: { dateStyle: 'medium' },
  time: { timeStyle: 'short' },
  datetime: { dateStyle: 'medium', timeStyle: 'short' },
} as const;

/** Shows what is picked and opens the system's dialog. */
export function DateTimePicker({ style, testID, ...options }: TDateTimePickerProps) {
  const { value, mode = 'date', locale = 'en' } = options;
  return (
    <Pressable
      role="button"
      testID={testID}
      style={[styles.field, style]}
      onPress={() => openDialog(options)}
    >
      <Text allowFontScaling={ALLOW_FONT_SCALING} style={styles.text}>
        {new Intl.DateTimeFormat(locale, parts[mode]).format(value)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: { padding: 24, alignItems: 'center' },
  text: fonts.REGULAR_32_38,
});
