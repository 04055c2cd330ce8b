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
  style,
  itemStyle,
  testID,
}: TWheelPickerProps<Value>) {
  return (
    <Picker
      // By place in the list: a browser would turn the values into texts.
      selectedValue={items.findIndex((item) => item.value === value)}
      onValueChange={(_, index) => {
        const item = items[index];
        if (item) onChange(item.value, index);
      }}
      style={[IS_WEB && styles.list, style]}
      itemStyle={itemStyle}
      testID={testID}
    >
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
