/*
 * Shows a searchable ranking that loads page by page, for restaurants or people alike: the caller
 * brings the request, the id and the row. Scope, period and search text form a key, and usePages
 * holds the list that belongs to it. Further pages are asked for when the end is reached, or
 * straight away when the rows don't fill the screen. What failed is repeated by the retry buttons
 * or when the network returns, not by scrolling on.
 */
import { type ReactElement, useCallback, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useDebouncedCallback } from 'use-debounce';
import { useEndReached } from '@/components/hooks/useEndReached';
import { ListSearchBar } from '@/components/inputs/ListSearchBar';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { PageFooter } from '@/components/status/PageFooter';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import type { TLeaderboardSearch } from '../api';
import { LIST_PAGE_SIZE } from '../constants';
import { generateStoreKey } from '../keys';
import { selectSelectedPeriod } from '../selectors';
import type { TScope } from '../types';
import { LeaderboardHeader } from './Leaderboard';
import { PeriodLine } from './PeriodLine';
import { LeaderboardLoading } from './skeletons';
import { usePages } from './usePages';

/** Nobody searches for these: "12-34 A" and "1234A" find the same. */
const MARKS = /[\s&\\/#,+()$~%.'":*?<>{}!^`[\];_=|@-]/g;
/**
 * Letters keep their case. The result serves to compare and to tell whether anything is left to
 * search for; it isn't what gets sent.
 */
export const getNormalTextWithoutSpace = (text: string) => text.replace(MARKS, '');

type TProps<Item> = {
  scope: TScope;
  introduction: string;
  /**
   * Best a function that stays the same between renders, since getNextPage is rebuilt with it.
   */
  getPage: (
    search: TLeaderboardSearch,
  ) => Promise<{ items: readonly Item[]; length: number; totalElements: number }>;
  /**
   * Has to be unique within the list: it is also the key of the rows, as a string.
   */
  idOf: (item: Item) => number | string;
  renderItem: (item: Item) => ReactElement;
  /**
   * Only shapes the placeholder; real rows decide for themselves.
   */
  withAvatar?: boolean;
};

/** Everybody in a part of the organisation, the best first: to search, and for the span that is chosen. */
export function Ranking<Item>({
  scope,
  introduction,
  getPage,
  idOf,
  renderItem,
  withAvatar,
}: TProps<Item>) {
  const period = useSelector(selectSelectedPeriod);
  // Follows each keystroke, so the field stays responsive, while wanted follows once typing has
  // paused and is what requests depend on.
  const [text, setText] = useState('');
  const [wanted, setWanted] = useState('');
  const settle = useDebouncedCallback(setWanted, DEFAULT_DEBOUNCE_WAIT);
  const query = getNormalTextWithoutSpace(wanted);
  const { countryIsoCode, franchiseeId, regionId, areaId } = scope;
  // Country and region are the least a ranking needs. Without them the empty text stands there
  // instead of a loader, and pulling down doesn't refresh.
  const hasPlace = Boolean(countryIsoCode && regionId);

  // Sends the text as typed, but only if something is left of it without the marks. Typing just
  // "--" gives an empty query, which is sent in its place and not the marks.
  const getNextPage = useCallback(
    (offset: number) =>
      getPage({
        countryIsoCode,
        franchiseeId,
        regionId,
        areaId,
        period,
        offset,
        pageSize: LIST_PAGE_SIZE,
        query: query && wanted,
      }),
    [getPage, countryIsoCode, franchiseeId, regionId, areaId, period, query, wanted],
  );
  // Built from the stripped query, so "12-34 A" and "1234A" share one list, while another period
  // or area gets its own.
  const key = generateStoreKey({ ...scope, period, query });
  const pages = usePages({ key, getPage: getNextPage, idOf });
  const { list, isLoading, isRefreshing, hasRefreshFailed, hasNextFailed, load, loadMore } = pages;
  const scrollProps = useScrollProps({ onRefresh: hasPlace ? load : undefined, isRefreshing });
  // The notice of a failure moves the end, which is then told of once more.
  const goOn = () => {
    if (!hasNextFailed) loadMore();
  };
  const onEndReached = useEndReached(isRefreshing, goOn, hasRefreshFailed);
  // Each failure is repeated in its own way: a failed refresh starts over, a failed next page goes
  // on from where the list ended.
  useNetworkReturn(() => {
    if (hasRefreshFailed) load();
    if (hasNextFailed) loadMore();
  });

  // Lists tell of their end when they are moved, which a short one on a tall screen never is.
  const height = useRef(0);
  const filled = useRef('');
  // On a screen 800 high, rows of 500 leave room, so the next page is loaded. That moves
  // nextOffset, and the check runs afresh when the content grows, until it is higher than the list
  // or an offset comes up again.
  const fill = (contentHeight: number) => {
    const known = `${key} ${list?.nextOffset}`;
    // What couldn't be loaded isn't asked for again and again.
    if (contentHeight > height.current || filled.current === known) return;
    // Noted before loading: the footer changes the content's size when it shows a failure, and
    // this call must then find the offset already tried.
    filled.current = known;
    loadMore();
  };

  // Used both when no place is chosen and when an answer has no rows.
  const empty = <EmptyComponent text={translate('mobile.common.noResults')} />;
  return (
    <View style={styles.screen}>
      <ListSearchBar
        value={text}
        onChangeText={(typed) => {
          setText(typed);
          // Waits for a pause in typing; submitting flushes it, so the search starts without the
          // rest of the wait.
          settle(typed);
        }}
        onSubmitEditing={() => settle.flush()}
        placeholder={translate('mobile.common.searchPlaceholder')}
      />
      <FlatList
        testID="Ranking"
        {...scrollProps}
        data={list?.items}
        keyExtractor={(item) => String(idOf(item))}
        renderItem={({ item }) => renderItem(item)}
        ItemSeparatorComponent={ListItemSeparator}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={FORM_COLUMN}
        onEndReached={onEndReached}
        onLayout={({ nativeEvent }) => {
          // Kept in a ref, because only fill reads it and a measurement needs no new render.
          height.current = nativeEvent.layout.height;
        }}
        onContentSizeChange={(_, contentHeight) => fill(contentHeight)}
        ListHeaderComponent={
          <>
            {hasRefreshFailed && <RefreshFailed onRetry={load} />}
            <View style={styles.band}>
              <BaseText style={fonts.REGULAR_14_20}>{introduction}</BaseText>
              <PeriodLine />
            </View>
            <LeaderboardHeader />
          </>
        }
        ListEmptyComponent={
          hasPlace ? (
            <Loaded
              key={key}
              data={list}
              isLoading={isLoading}
              load={load}
              onlyMissing
              skeleton={<LeaderboardLoading size={5} withAvatar={withAvatar} />}
            >
              {() => empty}
            </Loaded>
          ) : (
            empty
          )
        }
        ListFooterComponent={
          pages.isComplete ? undefined : (
            <PageFooter
              isLoading={isLoading && !isRefreshing}
              hasFailed={hasNextFailed}
              onRetry={loadMore}
            />
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  band: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
});
