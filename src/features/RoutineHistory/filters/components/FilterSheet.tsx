/*
 * Shows the content of a bottom sheet for one filter and reports a choice only when its button is
 * pressed. FilterSheet picks a calendar or a list by filter, and each of these keeps a local draft
 * that starts from the accepted value. On the button, the draft goes to handleDone, which merges
 * it into a copy of the accepted filters and calls onAccept with the full set. A sheet therefore
 * changes one filter and passes the others on as they were.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { SheetBody } from '@/components/bottomSheet/SheetBody';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { CalendarRangePicker } from '@/components/dates/CalendarRangePicker';
import { useLatestState } from '@/components/hooks/useLatestState';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { toggle } from '@/utils/lists';
import { EFilters } from '../constants';
import type { TFilterDates, TFilterOption, TFilterSelection } from '../types';
import { getDurationOptions, getStatusOptions, StoreOffer, TypeOffer } from './offers';

type TListProps<Value> = {
  optionList: readonly TFilterOption<Value>[];
  /**
   * A list even where one value is allowed; a single choice is wrapped on the way in and unwrapped
   * in handleDone.
   */
  currentValue: readonly Value[];
  handleDone: (values: Value[]) => void;
  /**
   * When false, a press replaces the whole choice, so pressing the chosen row again keeps it
   * chosen instead of emptying the list.
   */
  isMultipleAllowed?: boolean;
  /** Scrolls, with the button always in sight. */
  isLong?: boolean;
};

/** A list to choose from, with a button that ends the choice. */
function FilterListingBottomSheet<Value extends string | number>({
  optionList,
  currentValue,
  handleDone,
  isMultipleAllowed = true,
  isLong = false,
}: TListProps<Value>) {
  // The spread turns the read-only prop into an array of the draft's own, so the accepted list in
  // the store is not the one being edited.
  const [chosen, setChosen, getChosen] = useLatestState([...currentValue]);
  // The update works on before, so quick presses add up. With [1] chosen and a single choice
  // allowed, pressing 2 gives [2].
  const rows = optionList.map(({ value, label }) => (
    <BottomSheetItemComponent
      key={value}
      title={label}
      selected={chosen.includes(value)}
      onPress={() => setChosen((before) => (isMultipleAllowed ? toggle(before, value) : [value]))}
    />
  ));
  const done = (
    <PrimaryButtonLarge
      text={translate('mobile.filter.footer.done')}
      onPress={() => handleDone(getChosen())}
    />
  );
  // A long list hands its button to SheetBody apart from the rows. A short one simply puts the
  // button after them.
  if (isLong)
    return <SheetBody buttons={<View style={styles.done}>{done}</View>}>{rows}</SheetBody>;
  return (
    <>
      {rows}
      <Buttons>{done}</Buttons>
    </>
  );
}

type TDatesProps = { dates: TFilterDates; handleDone: (dates: TFilterDates) => void };

/** A calendar for the days of a history; one day alone is a period too. */
function DateFilterTabV2({ dates, handleDone }: TDatesProps) {
  // Accepted dates may be strings or Date objects, so they go through getDayDate before the
  // calendar gets them. A missing end becomes null, not the result of getDayDate without an
  // argument, which is used below as the latest day to pick.
  const [{ from, to }, setPeriod, getPeriod] = useLatestState({
    from: dates.from ? getDayDate(dates.from) : null,
    to: dates.to ? getDayDate(dates.to) : null,
  });
  // "Clear" does not just empty the calendar: it hands on {} at once, which counts as no date
  // filter because both ends are undefined.
  return (
    <>
      <CalendarRangePicker
        firstDay={1}
        maxDate={getDayDate()}
        dateFrom={from}
        dateTo={to}
        onDayPress={(start, end) => setPeriod({ from: start, to: end })}
        containerStyle={styles.calendar}
      />
      <Buttons>
        <SecondaryButtonLarge
          text={translate('mobile.filter.footer.clear')}
          onPress={() => handleDone({})}
        />
        <PrimaryButtonLarge
          text={translate('mobile.filter.footer.done')}
          onPress={() => {
            const last = getPeriod();
            // If only the first day was pressed, it serves as both ends: from 3 May with to null
            // gives 3 May to 3 May. With nothing pressed both stay null, and no period is set.
            handleDone({ from: last.from, to: last.to ?? last.from });
          }}
        />
      </Buttons>
    </>
  );
}

const Buttons = ({ children }: { children: ReactNode }) => (
  <View style={styles.buttons}>{children}</View>
);

type TProps = {
  filter: EFilters;
  storeId?: number;
  accepted: TFilterSelection;
  /** Given all filters, with the new choice among them. */
  onAccept: (selection: TFilterSelection) => void;
};

/** What a sheet shows of one filter. */
export function FilterSheet({ filter, storeId, accepted, onAccept }: TProps) {
  switch (filter) {
    // The computed key overwrites this filter's entry after the spread. The order matters, since a
    // spread placed last would put the old choice back.
    case EFilters.date:
      return (
        <DateFilterTabV2
          dates={accepted[filter].accepted}
          handleDone={(dates) => onAccept({ ...accepted, [filter]: { accepted: dates } })}
        />
      );
    // The duration is a single string, so it is wrapped as a list: '' becomes [''], which marks
    // the option for no sorting. On the way back the first item is taken, and an empty list falls
    // back to ''.
    case EFilters.duration:
      return (
        <FilterListingBottomSheet
          optionList={getDurationOptions()}
          currentValue={[accepted[filter].accepted]}
          handleDone={([duration = '']) =>
            onAccept({ ...accepted, [filter]: { accepted: duration } })
          }
          isMultipleAllowed={false}
        />
      );
    case EFilters.status:
      return (
        <FilterListingBottomSheet
          optionList={getStatusOptions()}
          currentValue={accepted[filter].accepted}
          handleDone={(statuses) => onAccept({ ...accepted, [filter]: { accepted: statuses } })}
        />
      );
    // isLong here goes with the tall, non-scrolling sheet that Filters sets up for the same two
    // filters. Change both together, or the list and its sheet disagree about who scrolls.
    case EFilters.type:
      return (
        <TypeOffer storeId={storeId}>
          {(options) => (
            <FilterListingBottomSheet
              optionList={options}
              currentValue={accepted[filter].accepted}
              isLong
              handleDone={(names) => onAccept({ ...accepted, [filter]: { accepted: names } })}
            />
          )}
        </TypeOffer>
      );
    case EFilters.storeName:
      return (
        <StoreOffer>
          {(options) => (
            <FilterListingBottomSheet
              optionList={options}
              currentValue={accepted[filter].accepted}
              isLong
              handleDone={(ids) => onAccept({ ...accepted, [filter]: { accepted: ids } })}
            />
          )}
        </StoreOffer>
      );
  }
}

const styles = StyleSheet.create({
  done: { flex: 1 },
  calendar: { alignSelf: 'center', width: '100%' },
  buttons: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
});
