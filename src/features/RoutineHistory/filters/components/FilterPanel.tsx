/*
 * Holds a draft of all filters while the user edits one tab at a time, and sends the whole draft
 * to the store on "Done". The draft starts from the accepted filters in Redux. FilterTab picks the
 * tab for the active filter and hands changes back as functions of the previous draft, so a tab
 * replaces its own entry and leaves the others as they were. Accepting dispatches
 * acceptSelectedFilters, which updates the reducer and makes the saga search again.
 */
import type { SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useLatestState } from '@/components/hooks/useLatestState';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { toggle } from '@/utils/lists';
import { acceptSelectedFilters } from '../actions';
import { EFilterKey, EFilters } from '../constants';
import { historyFiltersInitialState } from '../reducer';
import { selectAcceptedFilters } from '../selectors';
import type { TFilterSelection } from '../types';
import { DateFilterTab } from './DateFilterTab';
import { FilterCheckBoxTab } from './FilterCheckBoxTab';
import { FilterRadioTab } from './FilterRadioTab';
import { getDurationOptions, getStatusOptions, StoreOffer, TypeOffer } from './offers';

/** How many boxes stand one under another. */
const ROWS = 3;

type TProps = { activeFilter: EFilters; storeId?: number; onClose: () => void };

/** Chooses filters, one tab for each. Nothing is searched for before "Done" takes them all. */
export function FilterPanel({ activeFilter, storeId, onClose }: TProps) {
  const dispatch = useDispatch();
  const accepted = useSelector(selectAcceptedFilters);
  // The draft covers all filters and not just the open one, so choices made in one tab are still
  // there after a switch to another. Nothing reaches Redux until accept is called.
  const [selection, setSelection, getSelection] = useLatestState(accepted);

  const accept = (chosen: TFilterSelection) => {
    const storeIds = chosen[EFilters.storeName].accepted;
    // With a storeId the search is bound to that store and the chosen store ids are left out.
    // Without one, or with 0, the chosen ids go along, and an empty list means no store was
    // picked.
    dispatch(acceptSelectedFilters(chosen, storeId ? { storeId } : { storeIds }));
  };
  return (
    <View style={styles.panel}>
      <View style={FORM_COLUMN}>
        <FilterTab
          filter={activeFilter}
          storeId={storeId}
          selection={selection}
          onChange={setSelection}
          handleClear={() => {
            // Clearing resets every filter, not only the one in the open tab, and searches at
            // once. The panel stays open, as onClose is not called. noFilters is passed on
            // directly, so accept does not depend on the state update having been applied.
            setSelection(noFilters);
            accept(noFilters);
          }}
          handleDone={() => {
            // The draft is read through the getter when the button is pressed, not taken from the
            // value this render closed over.
            accept(getSelection());
            onClose();
          }}
        />
      </View>
    </View>
  );
}

/**
 * Derived from the reducer's initial state so that "cleared" and "never filtered" are the same:
 * both dates null, the lists empty and the duration ''.
 */
const noFilters = selectAcceptedFilters({ historyFilters: historyFiltersInitialState });

type TEnds = { handleClear: () => void; handleDone: () => void };
type TTabProps = TEnds & {
  filter: EFilters;
  storeId?: number;
  selection: TFilterSelection;
  onChange: (change: SetStateAction<TFilterSelection>) => void;
};

function FilterTab({ filter, storeId, selection, onChange, ...ends }: TTabProps) {
  switch (filter) {
    case EFilters.date:
      return (
        <DateFilterTab
          {...ends}
          dates={selection[filter].accepted}
          onChange={(dates) => onChange((before) => ({ ...before, [filter]: { accepted: dates } }))}
        />
      );
    case EFilters.duration:
      return (
        <FilterRadioTab
          {...ends}
          optionList={getDurationOptions()}
          filterKey={EFilterKey.DURATION}
          chooseItem={selection[filter].accepted}
          handleChange={(_, value) =>
            onChange((before) => ({ ...before, [filter]: { accepted: value } }))
          }
        />
      );
    // Store ids are numbers, while the values of the shared branch below are strings, so this
    // filter needs a handler of its own.
    case EFilters.storeName: {
      const { accepted } = selection[filter];
      return (
        <StoreOffer>
          {(options) => (
            <FilterCheckBoxTab
              {...ends}
              optionList={options}
              filterKey={EFilterKey.STORE}
              currentValue={accepted}
              handleChange={(_, id) =>
                onChange((before) => ({
                  ...before,
                  [filter]: { accepted: toggle(before[filter].accepted, id) },
                }))
              }
              chunkSize={ROWS}
            />
          )}
        </StoreOffer>
      );
    }
    // Status and type land here. Both hold a list of strings, so they can share one set of props
    // and differ only in their options and key.
    default: {
      const { accepted } = selection[filter];
      const boxes = {
        ...ends,
        currentValue: accepted,
        // The list is taken from before and not from the rendered accepted, so two quick presses
        // build on each other and the first is not lost.
        handleChange: (_: EFilterKey, value: string) =>
          onChange((before) => ({
            ...before,
            [filter]: { accepted: toggle(before[filter].accepted, value) },
          })),
        chunkSize: ROWS,
      };
      if (filter === EFilters.status) {
        return (
          <FilterCheckBoxTab
            {...boxes}
            optionList={getStatusOptions()}
            filterKey={EFilterKey.STATUS}
          />
        );
      }
      return (
        <TypeOffer storeId={storeId}>
          {(options) => (
            <FilterCheckBoxTab {...boxes} optionList={options} filterKey={EFilterKey.TYPE} />
          )}
        </TypeOffer>
      );
    }
  }
}

const styles = StyleSheet.create({
  panel: {
    borderTopWidth: 1,
    borderTopColor: colors.primary300,
    backgroundColor: colors.white,
    boxShadow: '0 4px 6px rgba(0, 0, 0, 0.1)',
  },
});
