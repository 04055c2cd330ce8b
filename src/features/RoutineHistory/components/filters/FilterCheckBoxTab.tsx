/*
 * Cuts a flat list of options into columns and draws a checkbox for each option, in a row that
 * scrolls sideways. It keeps no choice itself: a press reports the value, and the tick changes
 * once the parent passes a new `currentValue`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/choices/CheckBox';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TFilterOption } from '../../types';

const BOX_SIZE = 20;

type TProps<Value> = {
  optionList: readonly TFilterOption<Value>[];
  currentValue: readonly Value[];
  /** Given the value whose box was pressed. */
  handleChange: (value: Value) => void;
  /** How many stand one under another. */
  chunkSize?: number;
};

/** Boxes to tick, in columns side by side. */
export function FilterCheckBoxTab<Value extends string | number>({
  optionList,
  currentValue,
  handleChange,
  chunkSize = 1,
}: TProps<Value>) {
  // Each index divisible by `chunkSize` starts a column. Five options in chunks of 2 start at 0, 2
  // and 4 and give columns of 2, 2 and 1. The size must be at least 1: a remainder by 0 is NaN,
  // and no column would start.
  const columns = optionList.flatMap((_, index) =>
    index % chunkSize === 0 ? [optionList.slice(index, index + chunkSize)] : [],
  );
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.columns}
    >
      {columns.map((options) => (
        <View key={options[0]?.value} style={styles.column}>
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
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  columns: { gap: 20, paddingVertical: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  column: { gap: 16 },
});
