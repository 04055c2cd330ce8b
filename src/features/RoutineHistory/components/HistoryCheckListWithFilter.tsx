import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { memo, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { LoadFailed } from '@/features/Routines/components/LoadFailed';
import { translate } from '@/i18n/translate';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { clearHistoryFilters, fetchHistoryChecklists } from '../actions';
import { MULTIPLE_STORES_KEY } from '../constants';
import { acceptSelectedFilters, fetchHistoryFilters } from '../filters/actions';
import { Filters } from '../filters/components/Filters';
import { EFilters, FILTER_BAR_HEIGHT } from '../filters/constants';
import { selectAcceptedStoreIdsFilter, selectHistorySearch } from '../filters/selectors';
import type { TFilterDates } from '../filters/types';
import {
  selectHistoryChecklistsById,
  selectHistoryChecklistsItems,
  selectHistoryChecklistsNextOffset,
  selectIsAllHistoryChecklistsLoaded,
  selectIsHistoryChecklistsFetching,
} from '../selectors';
import type { THistoryChecklist } from '../types';
import { ChecklistHistoryItem } from './ChecklistHistoryItem';
import { ChecklistHistoryItemV2 } from './ChecklistHistoryItemV2';
import { ShiftHeading } from './ShiftHeading';

type TState = Parameters<typeof selectHistoryChecklistsById>[0];

/** How many screens before its end the list asks for more. */
const SCREENS_AHEAD = 2;

type TOpening = {
  /** None for the history of several restaurants. */
  storeId?: number;
  /** The filters that the list opens with. */
  defaultStatuses?: readonly string[];
  defaultDates?: TFilterDates;
};

const anyTime: TFilterDates = { from: null, to: null };

/** Searches anew whenever the list opens for something else, and leaves nothing behind. */
function useOpening({ storeId, defaultStatuses = emptyArray, defaultDates }: TOpening) {
  const dispatch = useDispatch();
  const { from, to } = defaultDates ?? anyTime;
  useEffect(() => {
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
    dispatch(fetchHistoryFilters(undefined, { storeId }));
    return () => void dispatch(clearHistoryFilters());
  }, [dispatch, storeId, defaultStatuses, from, to]);
}

type TProps = TOpening & {
  handleItemPress: (item: THistoryChecklist, storeId?: number) => void;
  countryIsoCode?: string;
};

/** The past routines of one restaurant or of several, newest first, with their filters. */
export const HistoryCheckListWithFilter = memo(function HistoryCheckListWithFilter({
  handleItemPress,
  countryIsoCode,
  ...opening
}: TProps) {
  useOpening(opening);
  const { storeId } = opening;
  const dispatch = useDispatch();
  const key = useMemo(() => ({ storeId: storeId ?? MULTIPLE_STORES_KEY }), [storeId]);
  const { isLoaded, isOutdated } = useSelector((state: TState) =>
    selectHistoryChecklistsById(state, key),
  );
  const items = useSelector((state: TState) => selectHistoryChecklistsItems(state, key));
  const nextOffset = useSelector((state: TState) => selectHistoryChecklistsNextOffset(state, key));
  const isComplete = useSelector((state: TState) => selectIsAllHistoryChecklistsLoaded(state, key));
  const isFetching = useSelector(selectIsHistoryChecklistsFetching);
  const hasEnded = useIsInitialLoaded(isFetching);
  const search = useSelector(selectHistorySearch);
  const storeIds = useSelector(selectAcceptedStoreIdsFilter);

  const load = (offset: number) => {
    const scope = storeId ? { storeId } : { storeIds };
    dispatch(fetchHistoryChecklists({ ...search, offset }, scope));
  };
  const reload = () => load(0);
  const scrollProps = useScrollProps({ onRefresh: reload, isRefreshing: isFetching });

  // What another search has found begins at its top.
  const list = useRef<FlashListRef<THistoryChecklist>>(null);
  useEffect(() => {
    if (isOutdated) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isOutdated]);

  const hasFailed = hasEnded && !isFetching && (!isLoaded || isOutdated);
  if (!isLoaded && !hasFailed) return <LoadingScreen />;
  return (
    <View style={styles.screen}>
      <View style={styles.filters}>
        <Filters key={storeId} storeId={storeId} />
      </View>
      {hasFailed ? (
        <LoadFailed onRetry={reload} />
      ) : (
        <FlashList
          {...scrollProps}
          ref={list}
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item, index }) => (
            <HistoryRow
              item={item}
              previous={items[index - 1]}
              countryIsoCode={countryIsoCode}
              hasStoreName={!storeId}
              onPress={() => handleItemPress(item, storeId)}
            />
          )}
          ListEmptyComponent={
            <EmptyScreenList
              icon={AppIcons.EmptyHistoryChecklists}
              iconWidth={192}
              iconHeight={192}
              title={translate('mobile.checklists.historyTab.emptyList.title')}
              subtitle={translate('mobile.checklists.historyTab.emptyList.subtitle')}
            />
          }
          onEndReached={() => {
            if (!isComplete && !isFetching) load(nextOffset);
          }}
          onEndReachedThreshold={SCREENS_AHEAD}
          // In sight only when the next page is late, or hasn't come.
          ListFooterComponent={
            isComplete ? null : (
              <UnderlinedButton
                text={translate('mobile.checklists.loadFailed.retry')}
                isLoading={isFetching}
                onPress={() => load(nextOffset)}
                containerStyle={styles.more}
              />
            )
          }
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
        />
      )}
    </View>
  );
});

type TRowProps = {
  item: THistoryChecklist;
  previous?: THistoryChecklist;
  countryIsoCode?: string;
  hasStoreName: boolean;
  onPress: () => void;
};

function HistoryRow({ item, previous, countryIsoCode, hasStoreName, onPress }: TRowProps) {
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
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
  screen: { flex: 1, paddingTop: FILTER_BAR_HEIGHT, backgroundColor: colors.gray100 },
  // The panel below the bar lies over the list.
  filters: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  content: { paddingTop: GRID_OFFSET_HORIZONTAL },
  row: { marginBottom: 5 },
  more: { alignItems: 'center', padding: GRID_OFFSET_HORIZONTAL },
});
