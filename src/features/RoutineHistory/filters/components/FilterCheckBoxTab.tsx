import { FlatList, StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/choices/CheckBox';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { EFilterKey } from '../constants';
import type { TFilterOption } from '../types';
import { Footer } from './Footer';

const BOX_SIZE = 20;

/** What a tab of options is given. It keeps no choice of its own. */
export type TChoiceTabProps<Value> = {
  optionList: readonly TFilterOption<Value>[];
  /** What the options are about: `handleChange` gets it back with the one that was pressed. */
  filterKey: EFilterKey;
  handleChange: (filterKey: EFilterKey, value: Value) => void;
  handleDone?: () => void;
  handleClear?: () => void;
};

type TProps<Value> = TChoiceTabProps<Value> & {
  currentValue: readonly Value[];
  /** How many stand one under another. */
  chunkSize?: number;
};

const toColumns = <Option,>(options: readonly Option[], size: number) =>
  options.flatMap((_, index) => (index % size === 0 ? [options.slice(index, index + size)] : []));

/** Boxes to tick, in columns side by side: of some users' thousands of restaurants, those in sight. */
export const FilterCheckBoxTab = <Value extends string | number>({
  optionList,
  filterKey,
  currentValue,
  handleChange,
  handleDone,
  handleClear,
  chunkSize = 1,
}: TProps<Value>) => (
  <>
    <FlatList
      horizontal
      data={toColumns(optionList, chunkSize)}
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
              onPress={() => handleChange(filterKey, value)}
            />
          ))}
        </View>
      )}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.columns}
    />
    <Footer handleClearFilterTab={handleClear} handleDone={handleDone} />
  </>
);

const styles = StyleSheet.create({
  columns: { paddingVertical: 16, paddingLeft: GRID_OFFSET_HORIZONTAL },
  column: { gap: 16, marginRight: 20 },
});
