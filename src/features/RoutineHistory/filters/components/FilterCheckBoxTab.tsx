import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/choices/CheckBox';
import { SearchBar } from '@/components/inputs/SearchBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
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

/** More than these nobody looks through for a name. */
const MANY = 30;

/** Boxes to tick, in columns side by side: of some users' thousands of restaurants, those in sight. */
export function FilterCheckBoxTab<Value extends string | number>({
  optionList,
  filterKey,
  currentValue,
  handleChange,
  handleDone,
  handleClear,
  chunkSize = 1,
}: TProps<Value>) {
  // Tabs follow each other in the same place, each with a search of its own.
  const [search, setSearch] = useState({ filterKey, text: '' });
  const text = search.filterKey === filterKey ? search.text : '';
  const wanted = text.trim().toLowerCase();
  const found = wanted
    ? optionList.filter(({ label }) => label.toLowerCase().includes(wanted))
    : optionList;
  return (
    <>
      {optionList.length > MANY && (
        <View style={styles.search}>
          <SearchBar
            value={text}
            onChangeText={(typed) => setSearch({ filterKey, text: typed })}
            placeholder={translate('mobile.common.searchPlaceholder')}
            autoCorrect={false}
          />
        </View>
      )}
      <FlatList
        // What was found begins at the start.
        key={wanted}
        horizontal
        data={toColumns(found, chunkSize)}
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
        ListEmptyComponent={<BaseText>{translate('mobile.common.noResults')}</BaseText>}
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.columns}
      />
      <Footer handleClearFilterTab={handleClear} handleDone={handleDone} />
    </>
  );
}

const styles = StyleSheet.create({
  search: { ...FORM_COLUMN, paddingTop: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  columns: { paddingVertical: 16, paddingLeft: GRID_OFFSET_HORIZONTAL },
  column: { gap: 16, marginRight: 20 },
});
