import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { RadioButton } from '@/components/choices/RadioButton';
import { EDatePickerMode, TimeInput } from '@/components/dates/TimeInput';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { acceptSelectedFilters } from '../actions';
import { EFilterDateType, EFilters } from '../constants';
import { historyFiltersInitialState } from '../reducer';
import { selectAcceptedFilters } from '../selectors';
import type { TFilterDates, TFilterSelection } from '../types';
import { FilterCheckBoxTab } from './FilterCheckBoxTab';
import { Footer } from './Footer';
import { getDurationOptions, getStatusOptions, StoreOffer, TypeOffer, toggle } from './offers';

/** How many boxes stand one under another. */
const ROWS = 3;

type TProps = { activeFilter: EFilters; storeId?: number; onClose: () => void };

/** Chooses filters, one tab for each. Nothing is searched for before "Done" takes them all. */
export function FilterPanel({ activeFilter, storeId, onClose }: TProps) {
  const dispatch = useDispatch();
  const accepted = useSelector(selectAcceptedFilters);
  const [selection, setSelection] = useState(accepted);

  const accept = (chosen: TFilterSelection) => {
    const storeIds = chosen[EFilters.storeName].accepted;
    dispatch(acceptSelectedFilters(chosen, storeId ? { storeId } : { storeIds }));
  };
  const clear = () => {
    setSelection(noFilters);
    accept(noFilters);
  };
  return (
    <View style={styles.panel}>
      <FilterTab filter={activeFilter} selection={selection} onChange={setSelection} />
      <Footer
        handleClearFilterTab={clear}
        handleDone={() => {
          accept(selection);
          onClose();
        }}
      />
    </View>
  );
}

const noFilters = selectAcceptedFilters({ historyFilters: historyFiltersInitialState });

type TTabProps = {
  filter: EFilters;
  selection: TFilterSelection;
  onChange: (selection: TFilterSelection) => void;
};

function FilterTab({ filter, selection, onChange }: TTabProps) {
  switch (filter) {
    case EFilters.date:
      return (
        <DateFilterTab
          dates={selection[filter].accepted}
          onChange={(dates) => onChange({ ...selection, [filter]: { accepted: dates } })}
        />
      );
    case EFilters.duration:
      return (
        <View role="radiogroup" style={styles.radios}>
          {getDurationOptions().map(({ value, label }, index) => (
            <RadioButton
              key={value}
              value={value}
              name={label}
              isFirstElement={index === 0}
              isActive={value === selection[filter].accepted}
              onPress={() => onChange({ ...selection, [filter]: { accepted: value } })}
            />
          ))}
        </View>
      );
    case EFilters.storeName: {
      const { accepted } = selection[filter];
      return (
        <StoreOffer>
          {(options) => (
            <FilterCheckBoxTab
              optionList={options}
              currentValue={accepted}
              handleChange={(id) =>
                onChange({ ...selection, [filter]: { accepted: toggle(accepted, id) } })
              }
              chunkSize={ROWS}
            />
          )}
        </StoreOffer>
      );
    }
    default: {
      const { accepted } = selection[filter];
      const boxes = {
        currentValue: accepted,
        handleChange: (value: string) =>
          onChange({ ...selection, [filter]: { accepted: toggle(accepted, value) } }),
        chunkSize: ROWS,
      };
      if (filter === EFilters.status) {
        return <FilterCheckBoxTab optionList={getStatusOptions()} {...boxes} />;
      }
      return (
        <TypeOffer>{(options) => <FilterCheckBoxTab optionList={options} {...boxes} />}</TypeOffer>
      );
    }
  }
}

type TDatesProps = { dates: TFilterDates; onChange: (dates: TFilterDates) => void };

const DateFilterTab = ({ dates, onChange }: TDatesProps) => (
  <View style={styles.dates}>
    {Object.values(EFilterDateType).map((end) => {
      const label = translate(`mobile.filter.datesTab.${end}`);
      const day = dates[end];
      return (
        <View key={end} style={styles.date}>
          <BaseText style={fonts.BOLD_10_20}>{label}</BaseText>
          <TimeInput
            isValid
            accessibilityLabel={label}
            pickerMode={EDatePickerMode.DATE}
            date={day ? date(day).toDate() : null}
            onTimeChange={(picked) => onChange({ ...dates, [end]: picked })}
          />
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  panel: {
    borderTopWidth: 1,
    borderTopColor: colors.primary300,
    backgroundColor: colors.white,
    boxShadow: '0 4px 6px rgba(0, 0, 0, 0.1)',
  },
  radios: { padding: GRID_OFFSET_HORIZONTAL },
  dates: { flexDirection: 'row', padding: GRID_OFFSET_HORIZONTAL },
  date: { flex: 1, gap: 4 },
});
