/*
 * Shows past routines as a list that grows page by page under a bar of filters, for one restaurant
 * or, without a storeId, for several. useSearch dispatches filters and searches, the results are
 * selected back from the store by a key made of the storeId, and the component decides from them
 * whether there is something to show. The first run of `load` sets the list's own filters, and
 * later runs search from offset 0 by those that hold. The filters are shared through the store, so
 * the module variable `newest` records which opening owns them, and only that one clears them on
 * closing.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import type { TDateRange } from '@/components/dates/filterPeriods';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { NextPage } from '@/components/status/NextPage';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { selectRoutinesWidgetMetricsCurrentFilterValues } from '@/features/Dashboard/widgetPeriod';
import { translate } from '@/i18n/translate';
import { listCell } from '@/platform/listCell';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { clearHistoryFilters, fetchHistoryChecklists } from '../actions';
import { MULTIPLE_STORES_KEY } from '../constants';
import { acceptSelectedFilters, fetchHistoryFilters } from '../filters/actions';
import { Filters } from '../filters/components/Filters';
import { EFilters, FILTER_BAR_HEIGHT } from '../filters/constants';
import {
  selectAcceptedStoreIdsFilter,
  selectHistorySearch,
  selectIsHistoryNarrowed,
} from '../filters/selectors';
import {
  selectHistoryChecklistsById,
  selectHistoryChecklistsItems,
  selectHistoryChecklistsNextOffset,
  selectHistoryChecklistsTotalElements,
  selectIsAllHistoryChecklistsLoaded,
  selectIsHistoryChecklistsFetching,
  selectIsHistoryChecklistsInitialLoaded,
} from '../selectors';
import type { THistoryChecklist } from '../types';
import { ChecklistHistoryItem } from './ChecklistHistoryItem';
import { ChecklistHistoryItemV2 } from './ChecklistHistoryItemV2';
import { ShiftHeading } from './ShiftHeading';

/** How many screens before its end the list asks for more. */
const SCREENS_AHEAD = 2;
/** Up to here the first routine is in sight. */
const TOP = 50;

/**
 * Taken from the selector's own parameter, so the type of the store follows what
 * selectHistorySearch needs.
 */
type TState = Parameters<typeof selectHistorySearch>[0];

type TOpening = {
  /** None for the history of several restaurants. */
  storeId?: number;
  /** The statuses that the list opens with; for another array it opens anew. */
  defaultStatuses?: readonly string[];
  /** Whether it opens with the period of the dashboard's widget. */
  shouldSetInitialDateFilter?: boolean;
  /** Or the days that it opens with. */
  defaultDays?: TDateRange;
};

type TProps = TOpening & {
  /**
   * The storeId handed over is the list's own, not the routine's, so it is undefined in a list
   * over several restaurants.
   */
  handleItemPress: (id: number, name: string, status: string, storeId?: number) => void;
  countryIsoCode?: string;
  /** Stands above the routines, and moves with them. */
  header?: ReactElement;
};

/** Whose filters the store holds: a screen that was left closes late, when the next one may be open. */
let newest: object | undefined;

/**
 * Gives what searches from an offset by the filters that hold, and what loads the list: that begins
 * with the list's own filters. When it opens for something else it begins anew, and when it closes it
 * leaves nothing behind.
 */
function useSearch({
  storeId,
  defaultStatuses = emptyArray,
  shouldSetInitialDateFilter = true,
  defaultDays,
}: TOpening) {
  // State is read with getState at the moment of a search, not through a subscription, so a filter
  // that was accepted just before counts even if React has not drawn it yet.
  const { dispatch, getState } = useStore<TState>();
  const period = useSelector(selectRoutinesWidgetMetricsCurrentFilterValues);
  // defaultDays wins over the dashboard's period; with neither, both ends are null. Taking the
  // range apart lets the memo below compare the dates themselves, so a new object with the same
  // date strings does not open the list anew.
  const { dateFrom: from = null, dateTo: to = null } =
    defaultDays ?? ((shouldSetInitialDateFilter && period) || {});

  // This memo holds state: `own` and `isOpen` live in the closures. A change of any dependency
  // makes a fresh set with isOpen false, so the next load resets the filters instead of searching
  // by the old ones.
  const { close, ...search } = useMemo(() => {
    const searchFrom = (offset: number) => {
      // One restaurant is searched by its id; several are searched by the ids accepted in the
      // filter at that moment.
      const scope = storeId ? { storeId } : { storeIds: selectAcceptedStoreIdsFilter(getState()) };
      dispatch(fetchHistoryChecklists({ ...selectHistorySearch(getState()), offset }, scope));
    };
    // An empty object serves as an identity: no two openings share one, so comparing it with
    // `newest` tells whether another list has opened since.
    const own = {};
    let isOpen = false;
    const load = () => {
      // A refresh or a retry keeps the filters that the user has chosen and only starts again at
      // the first page.
      if (isOpen) {
        searchFrom(0);
        return;
      }
      // Set before the dispatches, so that any further call of load searches and does not reset
      // the filters a second time.
      isOpen = true;
      newest = own;
      dispatch(fetchHistoryFilters(undefined, { storeId }));
      // Date, type and status are all replaced, so nothing that an earlier list accepted stays in
      // force. The statuses are copied because the prop is readonly and belongs to the caller.
      dispatch(
        acceptSelectedFilters(
          {
            [EFilters.date]: { accepted: { from, to } },
            [EFilters.type]: { accepted: [] },
            [EFilters.status]: { accepted: [...defaultStatuses] },
          },
          storeId ? { storeId } : { storeIds: [] },
        ),
      );
    };
    // When list A opens, then list B, and A unmounts only now, `newest` is B's object: A clears
    // nothing and B keeps its filters. When B closes, the objects match and the filters are
    // cleared.
    const close = () => {
      if (newest === own) dispatch(clearHistoryFilters());
    };
    return { searchFrom, load, close };
  }, [dispatch, getState, storeId, defaultStatuses, from, to]);
  // The cleanup runs on unmount and also when `close` is replaced, so an opening that gives way to
  // another restaurant, period or set of statuses is closed as well.
  useEffect(() => close, [close]);
  return search;
}

/** The past routines of one restaurant or of several, newest first, with their filters. */
export const HistoryCheckListWithFilter = memo(function HistoryCheckListWithFilter({
  handleItemPress,
  countryIsoCode,
  header,
  ...opening
}: TProps) {
  const { storeId } = opening;
  const { searchFrom, load } = useSearch(opening);
  // Everything selected with this key belongs to this list; without a storeId the results lie
  // under MULTIPLE_STORES_KEY. The memo keeps the key the same object while the restaurant stays
  // the same.
  const key = useMemo(() => ({ storeId: storeId ?? MULTIPLE_STORES_KEY }), [storeId]);
  const { isOutdated } = useSelected(selectHistoryChecklistsById, key);
  const isLoaded = useSelected(selectIsHistoryChecklistsInitialLoaded, key);
  const items = useSelected(selectHistoryChecklistsItems, key);
  const total = useSelected(selectHistoryChecklistsTotalElements, key);
  const nextOffset = useSelected(selectHistoryChecklistsNextOffset, key);
  const isComplete = useSelected(selectIsAllHistoryChecklistsLoaded, key);
  // Selected without the key, so each list gets the same answer, whichever of them is searching.
  const isFetching = useSelector(selectIsHistoryChecklistsFetching);
  const emptyText = useSelector(selectIsHistoryNarrowed) ? 'noMatch' : 'emptyList';
  const [isAtTop, setIsAtTop] = useState(true);
  const scrollProps = useScrollProps({
    onRefresh: load,
    isRefreshing: isFetching,
    // An offset of 49 counts as the top and 50 does not. React skips an update to an equal value,
    // so scrolling redraws the list only when this line is crossed.
    onScroll: ({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y < TOP),
  });

  // What another search has found begins at its top.
  const list = useRef<FlashListRef<THistoryChecklist>>(null);
  useEffect(() => {
    if (isOutdated) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isOutdated]);

  // What was found by other filters stays no longer than their search runs.
  const isCurrent = isLoaded && (!isOutdated || isFetching);
  // An empty list counts as an answer only together with a total of 0. With no items and a total
  // of 5, or with no total, Loaded gets undefined, and the user is not told that there is no
  // history.
  const isReadable = items.length > 0 || total === 0;
  // The bar lies over the screen by absolute position, so the padding must come and go with it, or
  // the bar would cover the top of the list. Its key gives another restaurant a new bar without
  // the local state of the old one.
  return (
    <View style={[styles.screen, isLoaded && styles.belowBar]}>
      {isLoaded && (
        <View style={styles.filters}>
          <Filters key={storeId} storeId={storeId} />
        </View>
      )}
      <Loaded
        data={isCurrent && isReadable ? items : undefined}
        isLoading={isFetching}
        load={load}
        failedTitle={translate('mobile.checklists.loadFailed.title')}
      >
        {(routines) => (
          <FlashList
            {...listCell}
            {...scrollProps}
            ref={list}
            // Who is at the top sees what was just submitted; nobody else loses their place.
            maintainVisibleContentPosition={{ disabled: isAtTop }}
            data={routines}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item, index }) => (
              <HistoryRow
                item={item}
                previous={routines[index - 1]}
                countryIsoCode={countryIsoCode}
                hasStoreName={!storeId}
                onPress={() => handleItemPress(item.id, item.name, item.status, storeId)}
              />
            )}
            ListHeaderComponent={header}
            ListEmptyComponent={
              <EmptyScreenList
                icon={AppIcons.EmptyHistoryChecklists}
                iconWidth={192}
                iconHeight={192}
                title={translate(`mobile.checklists.historyTab.${emptyText}.title`)}
                subtitle={translate(`mobile.checklists.historyTab.${emptyText}.subtitle`)}
              />
            }
            onEndReached={() => {
              // The end can be reached again while a page is still on its way; without the check
              // of isFetching the same offset would be asked for twice.
              if (!isComplete && !isFetching) searchFrom(nextOffset);
            }}
            onEndReachedThreshold={SCREENS_AHEAD}
            ListFooterComponent={
              isComplete ? null : (
                <NextPage isLoading={isFetching} onPress={() => searchFrom(nextOffset)} />
              )
            }
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          />
        )}
      </Loaded>
    </View>
  );
});

type TRowProps = {
  item: THistoryChecklist;
  /**
   * The routine one row above, undefined for the first row; ShiftHeading compares the two.
   */
  previous?: THistoryChecklist;
  countryIsoCode?: string;
  hasStoreName: boolean;
  onPress: () => void;
};

function HistoryRow({ item, previous, countryIsoCode, hasStoreName, onPress }: TRowProps) {
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // The heading stands outside the pressable, so a press on it opens nothing. This card is given
  // no lead, restaurant name, country or successRoutine, unlike the one further down.
  if (isDynamic) {
    return (
      <>
        <ShiftHeading item={item} previous={previous} />
        <PressableOpacity onPress={onPress} style={styles.row}>
          <ChecklistHistoryItemV2
            category={item.category}
            qualifier={item.qualifier}
            name={item.name}
            submittedBy={item.submittedBy}
            status={item.status}
            dueDate={item.dueDate}
            submitTimestamp={item.submitTimestamp}
          />
        </PressableOpacity>
      </>
    );
  }
  return (
    <PressableOpacity onPress={onPress} style={styles.row}>
      <ChecklistHistoryItem
        category={item.category}
        qualifier={item.qualifier}
        name={item.name}
        lead={item.lead}
        submittedBy={item.submittedBy}
        status={item.status}
        dueDate={item.dueDate}
        submitTimestamp={item.submitTimestamp}
        successRoutine={item.successRoutine}
        storeName={hasStoreName ? item.storeName : undefined}
        countryIsoCode={countryIsoCode}
      />
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  belowBar: { paddingTop: FILTER_BAR_HEIGHT },
  // The panel below the bar lies over the list.
  filters: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  content: { ...FORM_COLUMN, paddingTop: GRID_OFFSET_HORIZONTAL },
  row: { marginBottom: 5 },
});
