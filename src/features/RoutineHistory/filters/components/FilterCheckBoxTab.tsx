import { FlatList, StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/choices/CheckBox';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TFilterOption } from '../types';

const BOX_SIZE = 20;

type TProps<Value> = {
  optionList: readonly TFilterOption<Value>[];
  currentValue: readonly Value[];
  /** Given the value whose box was pressed. */
  handleChange: (value: Value) => void;
  /** How many stand one under another. */
  chunkSize?: number;
};

/** Boxes to tick, in columns side by side: of some users' thousands of restaurants, those in sight. */
export function FilterCheckBoxTab<Value extends string | number>({
  optionList,
  currentValue,
  handleChange,
  chunkSize = 1,
}: TProps<Value>) {
  const columns = optionList.flatMap((_, index) =>
    index % chunkSize === 0 ? [optionList.slice(index, index + chunkSize)] : [],
  );
  return (
    <FlatList
      horizontal
      data={columns}
      keyExtractor={([first]) => String(first?.value)}
      renderItem={({ item: options }) => (
        <View style={styles.column}>
          {options.map(({ value, label }) => (
            <CheckBox
              key={value}
              isSquare
              width={BOX_SIZE}
              height={BOX_SIZE}
              label={label}
              isActive={currentValue.includes(value)}
              onPress={() => handleChange(value)}
            />
          ))}
        </View>
      )}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.columns}
    />
  );
}

const styles = StyleSheet.create({
  columns: { paddingVertical: 16, paddingLeft: GRID_OFFSET_HORIZONTAL },
  column: { gap: 16, marginRight: 20 },
});
