/*
 * Puts the filter bar on screen and opens the pressed filter in one of two ways, chosen by a
 * feature decision. PanelFilters shows a panel under the bar, where several filters can be edited
 * before they are accepted together. SheetFilters opens a bottom sheet for one filter and accepts
 * it alone. Both end in acceptSelectedFilters with the full set of filters, and both treat the
 * store the same way.
 */
import { useDispatch, useSelector } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { acceptSelectedFilters } from '../actions';
import { DEFAULT_FILTER_LIST, EFilters } from '../constants';
import { selectAcceptedFilters } from '../selectors';
import { FilterPanel } from './FilterPanel';
import { FilterSheet } from './FilterSheet';
import { HistoryFilterBar } from './HistoryFilterBar';
import { useOpenFilter } from './useOpenFilter';

const sheetTitles: Readonly<Record<EFilters, TTextKey>> = {
  [EFilters.type]: 'mobile.filter.routineType.title',
  [EFilters.date]: 'mobile.filter.routineDateRange.title',
  [EFilters.status]: 'mobile.filter.routineStatus.title',
  [EFilters.storeName]: 'mobile.filter.bar.type.restaurantName',
  [EFilters.duration]: 'mobile.filter.routineDuration.title',
};

/** The back end's lists can be long. */
const longSheet = { forceSnapPoints: true, scrolls: false, snapPoints: ['80%'] };
/**
 * These two filters also pass isLong to their list in FilterSheet, where SheetBody takes over the
 * scrolling that longSheet turns off.
 */
const isLong = (filter: EFilters) => filter === EFilters.type || filter === EFilters.storeName;

type TProps = {
  /** None for a history over several restaurants, which can be filtered by restaurant too. */
  storeId?: number;
};

/** The filters of a history: a bar, and below it what the pressed one offers. */
export function Filters({ storeId }: TProps) {
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  return isDynamic ? <SheetFilters storeId={storeId} /> : <PanelFilters storeId={storeId} />;
}

/**
 * The store filter is added only without a storeId, as a history of one store has nothing to
 * choose there. An id of 0 counts as none.
 */
const listFor = (storeId?: number) =>
  storeId ? DEFAULT_FILTER_LIST : [...DEFAULT_FILTER_LIST, EFilters.storeName];

function PanelFilters({ storeId }: TProps) {
  // Moving from one filter to another keeps the same FilterPanel mounted, so its draft carries
  // over. Closing unmounts it, and choices not accepted are dropped.
  const { openFilter, toggleFilter, closeFilter } = useOpenFilter<EFilters>();
  return (
    <>
      <HistoryFilterBar
        activeFilter={openFilter}
        onPressFilter={toggleFilter}
        filterList={listFor(storeId)}
      />
      {openFilter && (
        <FilterPanel activeFilter={openFilter} storeId={storeId} onClose={closeFilter} />
      )}
    </>
  );
}

function SheetFilters({ storeId }: TProps) {
  const dispatch = useDispatch();
  const accepted = useSelector(selectAcceptedFilters);
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();

  const openSheet = (filter: EFilters) => {
    // The body is built at the press, with the filters accepted at that time as the starting point
    // of the sheet's draft.
    setBottomSheetOptions({
      title: translate(sheetTitles[filter]),
      bottomSheetProps: isLong(filter) ? longSheet : undefined,
      body: (
        <FilterSheet
          filter={filter}
          storeId={storeId}
          accepted={accepted}
          onAccept={(selection) => {
            // The chosen stores matter only when no storeId fixes the store, just as in
            // FilterPanel.
            const storeIds = selection[EFilters.storeName].accepted;
            dispatch(acceptSelectedFilters(selection, storeId ? { storeId } : { storeIds }));
            handleClose();
          }}
        />
      ),
    });
    handleOpen();
  };
  return <HistoryFilterBar opensSheets onPressFilter={openSheet} filterList={listFor(storeId)} />;
}
