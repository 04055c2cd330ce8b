import { Picker } from '@react-native-picker/picker';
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
      style={style}
      itemStyle={itemStyle}
      testID={testID}
    >
      {items.map(({ label }, index) => (
        <Picker.Item key={label} label={label} value={index} />
      ))}
    </Picker>
  );
}
