/*
 * Draws the filter bar of an opportunity history and, below it, the panel of the filter that is
 * open. The accepted filters are read from the store by `storeId`, and the panel works on a draft
 * that starts as a copy of them. "Done" hands over the draft and "Clear" the empty filters; either
 * way the panel closes and the result is dispatched. Ticking a box or picking a date changes
 * nothing but the draft.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSelected } from '@/components/hooks/useSelected';
import { DateFilterTab } from '@/features/RoutineHistory/filters/components/DateFilterTab';
import { FilterButtons } from '@/features/RoutineHistory/filters/components/FilterButtons';
import { FilterCheckBoxTab } from '@/features/RoutineHistory/filters/components/FilterCheckBoxTab';
import { useOpenFilter } from '@/features/RoutineHistory/filters/components/useOpenFilter';
import { EFilterKey } from '@/features/RoutineHistory/filters/constants';
import type { TFilterDate } from '@/features/RoutineHistory/filters/types';
import { dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { toggle } from '@/utils/lists';
import { acceptHistoryOpportunityFilters } from '../actions';
import {
  EOpportunityFilters,
  getFilterCategoryList,
  getFilterStatusList,
  getOpportunityFilterText,
  isFilterSet,
  noHistoryFilters,
} from '../filters';
import { selectHistoryFilters } from '../selectors';
import type { THistoryFilters } from '../types';

/**
 * A missing day stays undefined, so a range can be open at either end.
 */
const toDay = (day?: TFilterDate) => (day ? getDayDate(day) : undefined);

/** So many restaurants stand one under another. */
const ROWS = 3;
const DATES = 'mobile.opportunities.historyTab.filterDate';

export type TRestaurant = { id: number; storeName: string };

type TPanelProps = {
  filter: EOpportunityFilters;
  accepted: THistoryFilters;
  restaurants: readonly TRestaurant[];
  onAccept: (filters: THistoryFilters) => void;
};

/** What the open filter offers. Nothing is searched for before "Done" takes the choices of all. */
function Panel({ filter, accepted, restaurants, onAccept }: TPanelProps) {
  // One draft serves all filters. The panel stays mounted when another filter is opened, so a
  // restaurant ticked first is still chosen after a change to the types. The handlers ask
  // `getChosen` when they are pressed instead of using the `chosen` of their render, so each
  // builds on the latest choice.
  const [chosen, setChosen, getChosen] = useLatestState(accepted);
  // Merges into the last draft: new categories leave the dates, statuses and restaurants as they
  // are.
  const change = (part: Partial<THistoryFilters>) => setChosen((last) => ({ ...last, ...part }));
  // "Clear" goes past the draft and drops the choices of every filter, not just of the one that is
  // open.
  const ends = {
    handleDone: () => onAccept(getChosen()),
    handleClear: () => onAccept(noHistoryFilters),
  };
  switch (filter) {
    // The tab reports both ends at once and both are replaced, so an end that it leaves out is
    // removed from the draft.
    case EOpportunityFilters.DATE:
      return (
        <DateFilterTab
          {...ends}
          labels={{ from: `${DATES}.startDate`, to: `${DATES}.endDate` }}
          dates={{ from: chosen.startDate, to: chosen.endDate }}
          maximumDate={dateNow().toDate()}
          onChange={({ from, to }) => change({ startDate: toDay(from), endDate: toDay(to) })}
        />
      );
    case EOpportunityFilters.TYPE:
      return (
        <FilterCheckBoxTab
          {...ends}
          filterKey={EFilterKey.TYPE}
          optionList={getFilterCategoryList()}
          currentValue={chosen.categories}
          handleChange={(_, value) => change({ categories: toggle(getChosen().categories, value) })}
        />
      );
    case EOpportunityFilters.STATUS:
      return (
        <FilterCheckBoxTab
          {...ends}
          filterKey={EFilterKey.STATUS}
          optionList={getFilterStatusList()}
          currentValue={chosen.statuses}
          handleChange={(_, value) => change({ statuses: toggle(getChosen().statuses, value) })}
        />
      );
    // The id is the value and the name only the label, so two restaurants of the same name can
    // still be told apart.
    case EOpportunityFilters.RESTAURANT:
      return (
        <FilterCheckBoxTab
          {...ends}
          filterKey={EFilterKey.STORE}
          chunkSize={ROWS}
          optionList={restaurants.map(({ id, storeName }) => ({ value: id, label: storeName }))}
          currentValue={chosen.storeIds}
          handleChange={(_, value) => change({ storeIds: toggle(getChosen().storeIds, value) })}
        />
      );
  }
}

type TProps = {
  storeId: number;
  /** Of a history of several restaurants: those to choose from. */
  restaurants?: readonly TRestaurant[];
};

/** What narrows the history of opportunities. */
export function HistoryFilters({ storeId, restaurants }: TProps) {
  const dispatch = useDispatch();
  const accepted = useSelected(selectHistoryFilters, storeId);
  const { openFilter, toggleFilter, closeFilter } = useOpenFilter<EOpportunityFilters>();
  // A single restaurant has nothing to choose from, so that filter is left out. An empty list is
  // not the same as none: the button would then be there, with a panel that offers nothing.
  const filters = Object.values(EOpportunityFilters).filter(
    (filter) => restaurants || filter !== EOpportunityFilters.RESTAURANT,
  );
  return (
    <>
      <FilterButtons
        title={translate('mobile.opportunities.historyTab.filterBarTitle')}
        entries={filters.map((filter) => ({
          filter,
          label: getOpportunityFilterText(filter),
          isFilled: isFilterSet(filter, accepted),
        }))}
        openFilter={openFilter}
        onPress={toggleFilter}
      />
      {openFilter && (
        <View style={styles.panel}>
          <View style={FORM_COLUMN}>
            <Panel
              filter={openFilter}
              accepted={accepted}
              restaurants={restaurants ?? []}
              onAccept={(chosen) => {
                // Closing unmounts the panel and its draft with it, so the next one starts from
                // the accepted filters. The `storeId` sent along is the one by which those are
                // selected above.
                closeFilter();
                dispatch(acceptHistoryOpportunityFilters(chosen, { storeId }));
              }}
            />
          </View>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  panel: {
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
});
