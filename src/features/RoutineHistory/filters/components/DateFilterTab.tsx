/*
 * Shows a date field for each end of a period, with the clear and done buttons below. The dates
 * belong to the parent: each pick is passed up through `onChange`, and the field shows it once it
 * returns in `dates`.
 */
import { StyleSheet, View } from 'react-native';
import { EDatePickerMode, TimeInput } from '@/components/dates/TimeInput';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EFilterDateType } from '../constants';
import type { TFilterDates } from '../types';
import { Footer } from './Footer';

type TProps = {
  dates: TFilterDates;
  /**
   * Gets the whole period, with the other end carried over, so the parent can replace its value
   * instead of merging.
   */
  onChange: (dates: TFilterDates) => void;
  /** The keys of what the two fields are called. */
  labels?: Readonly<Record<EFilterDateType, TTextKey>>;
  /** No later day can be chosen. */
  maximumDate?: Date;
  handleDone: () => void;
  handleClear: () => void;
};

/** From which day to which. */
export const DateFilterTab = ({
  dates,
  onChange,
  labels,
  maximumDate,
  handleClear,
  handleDone,
}: TProps) => (
  <>
    <View style={styles.dates}>
      {Object.values(EFilterDateType).map((end) => {
        // Labels are translation keys, not texts. An end without one of its own falls back to a
        // key made from the enum's value.
        const label = translate(labels?.[end] ?? `mobile.filter.datesTab.${end}`);
        // An end that isn't set reaches the input as null; a set one is parsed into a `Date`
        // first.
        const day = dates[end];
        return (
          <View key={end} style={styles.date}>
            <BaseText style={fonts.BOLD_10_20}>{label}</BaseText>
            <TimeInput
              isValid
              accessibilityLabel={label}
              pickerMode={EDatePickerMode.DATE}
              date={day ? date(day).toDate() : null}
              maximumDate={maximumDate}
              onTimeChange={(picked) => onChange({ ...dates, [end]: picked })}
            />
          </View>
        );
      })}
    </View>
    <Footer handleClearFilterTab={handleClear} handleDone={handleDone} />
  </>
);

/**
 * Both fields have `flex: 1` and so share the row's width equally, whatever the length of their
 * labels.
 */
const styles = StyleSheet.create({
  dates: { flexDirection: 'row', padding: GRID_OFFSET_HORIZONTAL },
  date: { flex: 1, gap: 4 },
});
