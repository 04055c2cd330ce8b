/*
 * Maps labelled values onto the system's picker by their index and reports a choice as value and
 * index. It keeps no state: the selection follows `value`, so the parent must pass the pick back.
 */
import { Picker } from '@react-native-picker/picker';
import { StyleSheet } from 'react-native';
import { IS_WEB } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TWheelPickerProps } from './types';

/** A wheel of choices; in a browser, a list to choose from. */
export function WheelPicker<Value>({
  items,
  value,
  onChange,
  placeholder,
  accessibilityLabel,
  style,
  itemStyle,
  testID,
}: TWheelPickerProps<Value>) {
  // By place in the list, since a browser turns values into texts.
  const chosen = items.findIndex((item) => item.value === value);
  // Labels serve as keys of the entries below, so two items must not share one.
  return (
    <Picker
      accessibilityLabel={accessibilityLabel}
      selectedValue={chosen}
      onValueChange={(place) => {
        // `Number` accepts an index that comes back as text: "2" gives the third item. The
        // placeholder's -1 finds no item, so it is not reported.
        const item = items[Number(place)];
        if (item) onChange(item.value, Number(place));
      }}
      style={[IS_WEB && styles.list, style]}
      itemStyle={itemStyle}
      testID={testID}
    >
      {!!placeholder && chosen < 0 && <Picker.Item label={placeholder} value={chosen} />}
      {items.map(({ label }, index) => (
        <Picker.Item key={label} label={label} value={index} />
      ))}
    </Picker>
  );
}

const styles = StyleSheet.create({
  list: {
    ...fonts.REGULAR_16_24,
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.gray200,
    borderRadius: 8,
    backgroundColor: colors.white,
  },
});
