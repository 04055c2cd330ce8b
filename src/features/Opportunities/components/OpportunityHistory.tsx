/*
 * Lists the past opportunities of one restaurant, or of several together, in sections by week. The
 * accepted filters come from the store and form the search along with the restaurants. The answers
 * are read back from the store by the same `storeId`, and the end of the list asks for the next
 * page. What is stored counts only if it was searched for with the same restaurants; otherwise the
 * state of the request is shown instead of a list.
 */
import { SectionList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { usePaging } from '@/components/hooks/usePaging';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { SectionHeader } from '@/components/status/SectionHeader';
import { FILTER_BAR_HEIGHT } from '@/features/RoutineHistory/filters/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { isSame } from '@/utils/records';
import { historyFetch } from '../actions';
import { MOST_RENEWED_OPPORTUNITIES } from '../constants';
import {
  selectHistoryFilters,
  selectHistorySections,
  selectOpportunityHistory,
} from '../selectors';
import type { TPastOpportunity } from '../types';
import { HistoryFilters, type TRestaurant } from './HistoryFilters';
import { PastOpportunity } from './PastOpportunity';

type TProps = {
  /** A restaurant or, with `restaurants`, the id that stands for them all. */
  storeId: number;
  restaurants?: readonly TRestaurant[];
  onPressItem: (item: TPastOpportunity) => void;
};

/**
 * Kept outside the component: defined inside, it would be a new component type at each render and
 * be mounted anew.
 */
const Empty = () => (
  <EmptyScreenList
    title={translate('mobile.opportunities.historyTab.emptyScreenTitle')}
    subtitle={translate('mobile.opportunities.historyTab.emptyScreenSubtitle')}
  />
);

/** Past opportunities by their week, with the filters that narrow them. */
export function OpportunityHistory({ storeId, restaurants, onPressItem }: TProps) {
  const dispatch = useDispatch();
  const filters = useSelected(selectHistoryFilters, storeId);
  const sections = useSelected(selectHistorySections, storeId);
  const history = useSelected(selectOpportunityHistory, storeId);
  // Before the first answer both are 0, so no next page is offered.
  const { nextOffset = 0, totalElements = 0 } = history ?? {};
  // No choice means all restaurants, not none. For a single restaurant without `restaurants` this
  // is undefined.
  const chosen = filters.storeIds.length > 0 ? filters.storeIds : restaurants?.map(({ id }) => id);
  // `storeIds` is present only for several restaurants, which keeps it undefined for one in the
  // comparison below.
  const search = { storeId, filters, ...(restaurants && { storeIds: chosen }) };
  // Another area has been chosen since: its restaurants must not stand there with the others' history.
  const isOfOthers = !isSame(history?.storeIds, search.storeIds);
  // The first page is requested from offset 0 and each further one from where the last ended. With
  // 45 in all and a next offset of 20 there is more to load; at 45 `loadNext` is undefined and the
  // paging ends.
  const { request, listProps } = usePaging({
    ...useRequest(historyFetch, { ...search, offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(historyFetch.request(undefined, { ...search, offset: nextOffset }))
        : undefined,
  });
  useRenewal(() => {
    // Who has scrolled further would lose their place.
    if (nextOffset <= MOST_RENEWED_OPPORTUNITIES) request.load();
  });
  // The filters stand outside `Loaded`, so they can still be changed when a search has failed or
  // found nothing. `data` comes after the spread of `request`, so that it decides what is shown.
  return (
    <View style={styles.screen}>
      <View style={styles.filters}>
        <HistoryFilters storeId={storeId} restaurants={restaurants} />
      </View>
      <Loaded {...request} data={isOfOthers ? undefined : sections}>
        {(weeks) => (
          <SectionList
            {...listProps}
            testID="OpportunityHistory"
            sections={weeks}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => <PastOpportunity item={item} onPress={onPressItem} />}
            renderSectionHeader={({ section }) => <SectionHeader title={section.title} />}
            stickySectionHeadersEnabled={false}
            ItemSeparatorComponent={ListItemSeparator}
            ListEmptyComponent={Empty}
            contentContainerStyle={FORM_COLUMN}
          />
        )}
      </Loaded>
    </View>
  );
}

/**
 * The filters are positioned absolutely and take up no room, so the padding keeps the height of
 * their bar free above the list.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: FILTER_BAR_HEIGHT, backgroundColor: colors.gray100 },
  // The panel below the bar lies over the list.
  filters: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
});
