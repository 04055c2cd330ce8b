/*
 * Shows a wheel of choices, with an optional title beside it, and passes the wheel's callback
 * straight on to the caller, who keeps the value.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { WHEEL_HEIGHT } from '@/platform/facts';
import { WheelPicker } from '@/platform/pickers';
import { fonts } from '@/theme/fonts';
import type { TChoice } from './vocabulary';

/**
 * `Value` ties the choices, the current value and the callback together, so a wheel of strings
 * can't be given a handler for numbers.
 */
type TProps<Value> = {
  data: readonly TChoice<Value>[];
  value?: Value;
  onValueChange: (value: Value, index: number) => void;
  /** Stands beside the wheel. */
  title?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

export function PickerCalendar<Value>({
  data,
  value,
  onValueChange,
  title,
  containerStyle,
}: TProps<Value>) {
  // Without a title the wheel fills the row and takes the "On the..." text as its spoken label;
  // with one it takes 70% of the width.
  return (
    <View style={[styles.row, containerStyle]}>
      <WheelPicker
        items={data}
        value={value}
        onChange={onValueChange}
        accessibilityLabel={title ?? translate('mobile.common.calendar.cadence.onThe')}
        style={[styles.wheel, title ? styles.narrow : styles.wide]}
        itemStyle={styles.item}
      />
      {!!title && <BaseText style={styles.title}>{title}</BaseText>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  wheel: { height: WHEEL_HEIGHT },
  narrow: { width: '70%' },
  wide: { width: '100%' },
  item: fonts.REGULAR_24_28,
  title: fonts.REGULAR_16_24,
});
