/*
 * Lays a transparent system picker over the caller's field, so that a press on the field lands on
 * the picker. A pick is told by `onPick` and at once by `onCommit`, as there is no separate step
 * to confirm it.
 */
import { Picker } from '@react-native-picker/picker';
import { StyleSheet, View } from 'react-native';
import type { TListPickerProps } from './types';

/** A field that opens the system's list of choices, which lies over it unseen. */
export function ListPicker<Value>({
  items,
  value,
  onPick,
  onCommit,
  placeholder,
  isDisabled,
  onOpen,
  onClose,
  accessibilityLabel,
  children,
  style,
  testID,
}: TListPickerProps<Value>) {
  // Gives -1 when nothing matches. The placeholder carries the same -1 and so is the selected
  // entry; picking it finds nothing at `items[-1]` and is ignored.
  const chosen = items.findIndex((item) => item.value === value);
  return (
    <View style={style}>
      {children}
      <Picker
        testID={testID}
        accessibilityLabel={accessibilityLabel}
        mode="dialog"
        enabled={!isDisabled}
        onFocus={onOpen}
        onBlur={onClose}
        selectedValue={chosen}
        onValueChange={(place) => {
          const item = items[Number(place)];
          // Android also tells the entry that it starts with.
          if (!item || item.value === value) return;
          onPick(item.value);
          onCommit(item.value);
        }}
        style={styles.unseen}
      >
        {!!placeholder && chosen < 0 && <Picker.Item label={placeholder} value={chosen} />}
        {items.map(({ label }, index) => (
          <Picker.Item key={label} label={label} value={index} />
        ))}
      </Picker>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', inset: 0, height: '100%', width: '100%', opacity: 0 },
});
