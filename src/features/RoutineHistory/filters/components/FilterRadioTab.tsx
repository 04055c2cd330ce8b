/*
 * Draws a scrolling radio group with the footer below it, and keeps no choice of its own: a press
 * goes to handleChange, and the active button follows from the chooseItem that comes back.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { RadioButton } from '@/components/choices/RadioButton';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TChoiceTabProps } from './FilterCheckBoxTab';
import { Footer } from './Footer';

/**
 * A missing chooseItem is read as '', so an option whose value is '' shows as active. Among the
 * duration options that is the one for no sorting.
 */
type TProps<Value> = TChoiceTabProps<Value> & { chooseItem?: Value };

/** Options of which one is chosen. */
export const FilterRadioTab = <Value extends string | number>({
  optionList,
  filterKey,
  chooseItem,
  handleChange,
  handleDone,
  handleClear,
}: TProps<Value>) => (
  <>
    <ScrollView>
      <View role="radiogroup" style={styles.options}>
        {optionList.map(({ value, label }, index) => (
          <RadioButton
            key={value}
            value={value}
            name={label}
            isFirstElement={index === 0}
            isActive={value === (chooseItem ?? '')}
            onPress={() => handleChange(filterKey, value)}
          />
        ))}
      </View>
    </ScrollView>
    <Footer handleClearFilterTab={handleClear} handleDone={handleDone} />
  </>
);

const styles = StyleSheet.create({ options: { padding: GRID_OFFSET_HORIZONTAL } });
