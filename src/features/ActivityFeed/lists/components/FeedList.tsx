import { useFocusEffect } from '@react-navigation/native';
import { FlashList, type FlashListRef, type ViewToken } from '@shopify/flash-list';
import { useCallback, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useEndReached } from '@/components/hooks/useEndReached';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { subscribeToAppState } from '@/platform/appState';
import { listCell } from '@/platform/listCell';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { postsFetch, registerPostsView } from '../../actions';
import { PostCard } from '../../cards/PostCard';
import { selectPostList } from '../../selectors';
import type { TFeedList } from '../../stateTypes';

/** A list that comes back to the front after so long is asked for anew. */
const FRESH_MS = 3 * MIN_IN_MS;

/** A feed that stays in front is asked for after so long, or up to twice that: not by all devices at once. */
const WATCHED_MS = 10 * MIN_IN_MS;

/** A post has been seen when most of it was in sight for long enough. */
const SEEN = { itemVisiblePercentThreshold: 60, minimumViewTime: 2500 };

/** So far from the first post somebody still looks at it. */
const TOP = 50;

type TProps = {
  list: TFeedList;
  /** The keys of what an empty list says. */
  emptyTitle: TTextKey;
  emptySubtitle?: TTextKey;
  /** For those who only read. */
  isReadOnly?: boolean;
  /** Told how far the list is scrolled. */
  onOffsetChange?: (offset: number) => void;
};

/** Posts, the newest first, page by page. */
export function FeedList({
  list,
  emptyTitle,
  emptySubtitle,
  isReadOnly = false,
  onOffsetChange,
}: TProps) {
  const dispatch = useDispatch();
  const { getState } = useStore<Parameters<typeof selectPostList>[0]>();
  const family = postsFetch[list.tab];
  const posts = useSelected(selectPostList, list);
  const { load, isLoading, hasFailed } = useRequest(family, { list, offset: 0 });
  const rows = useRef<FlashListRef<string>>(null);

  /** Of the last page that was asked for: 0 after a refresh. */
  const [askedOffset, setAskedOffset] = useState(0);
  // A list can begin anew without this one asking, after a deletion for instance.
  const [begunAt, setBegunAt] = useState(posts?.updatedAt);
  if (posts?.updatedAt !== begunAt) {
    setBegunAt(posts?.updatedAt);
    setAskedOffset(0);
  }
  const isPaging = askedOffset > 0;
  const refresh = useCallback(() => {
    setAskedOffset(0);
    load();
  }, [load]);
  const loadMore = (offset: number) => {
    setAskedOffset(offset);
    dispatch(family.request(undefined, { list, offset }));
  };
  useNetworkReturn(() => {
    if (isPaging && hasFailed) loadMore(askedOffset);
  });
  const hasRefreshFailed = hasFailed && !isPaging;
  const goOn = () => {
    const { nextOffset = 0, totalElements = 0 } = posts ?? {};
    // A page that brought nothing isn't asked for again and again.
    if (nextOffset < totalElements && nextOffset !== askedOffset) loadMore(nextOffset);
  };
  // Only the last page that is asked for comes: what is new would be lost to whoever scrolls on.
  const onEndReached = useEndReached(isLoading, goOn, hasRefreshFailed);

  const renew = useCallback(() => {
    const { updatedAt = now() } = selectPostList(getState(), list) ?? {};
    if (now() - updatedAt > FRESH_MS) refresh();
  }, [getState, list, refresh]);
  /** Another tab, or a post's own page, covers the list otherwise. */
  const isInFront = useRef(false);
  const isTopShown = useRef(true);
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      // What is in sight when the user comes back is looked at once more.
      rows.current?.recomputeViewableItems();
      renew();
      // Who takes out the phone in the morning doesn't read yesterday's news.
      const unsubscribe = subscribeToAppState((state) => {
        if (state === 'active') renew();
      });
      // A restaurant's tablet shows the feed all day. Whoever has scrolled is reading.
      const pause = WATCHED_MS * (1 + Math.random());
      const timer = setInterval(() => isTopShown.current && renew(), pause);
      return () => {
        isInFront.current = false;
        unsubscribe();
        clearInterval(timer);
      };
    }, [renew]),
  );
  const registerSeen = useCallback(
    ({ changed }: { changed: ViewToken<string>[] }) => {
      const seen = changed.filter(({ isViewable }) => isViewable).map(({ item }) => item);
      if (isInFront.current && seen.length > 0) dispatch(registerPostsView(seen));
    },
    [dispatch],
  );
  const [isAtTop, setIsAtTop] = useState(true);
  const scrollProps = useScrollProps({
    onRefresh: refresh,
    isRefreshing: isLoading && !isPaging,
    onScroll: ({ nativeEvent: { contentOffset } }) => {
      isTopShown.current = contentOffset.y < TOP;
      setIsAtTop(isTopShown.current);
      onOffsetChange?.(contentOffset.y);
    },
  });

  return (
    <Loaded data={posts} isLoading={isLoading} hasFailed={hasRefreshFailed} load={refresh}>
      {({ items, nextOffset, totalElements }) => (
        <FlashList
          {...listCell}
          {...scrollProps}
          ref={rows}
          // What is new pushes the others down for who is at the top, and moves nobody else.
          maintainVisibleContentPosition={{ disabled: isAtTop }}
          testID="FeedList"
          data={items}
          keyExtractor={String}
          renderItem={({ item }) => <PostCard postId={item} isReadOnly={isReadOnly} />}
          viewabilityConfig={SEEN}
          onViewableItemsChanged={registerSeen}
          onEndReached={onEndReached}
          // So many screens ahead: who scrolls on quickly doesn't wait for the next page.
          onEndReachedThreshold={3}
          showsVerticalScrollIndicator={false}
          ListEmptyComponent={
            <EmptyScreenList
              icon={AppIcons.ErrorTriangle}
              title={translate(emptyTitle)}
              subtitle={emptySubtitle && translate(emptySubtitle)}
            />
          }
          ListFooterComponent={
            <Footer
              isLoading={isLoading && isPaging}
              isWhole={items.length > 0 && nextOffset >= totalElements}
              onRetry={hasFailed && isPaging ? () => loadMore(askedOffset) : undefined}
            />
          }
          style={styles.list}
        />
      )}
    </Loaded>
  );
}

type TFooterProps = { isLoading: boolean; isWhole: boolean; onRetry?: () => void };

function Footer({ isLoading, isWhole, onRetry }: TFooterProps) {
  if (isLoading) return <ActivityIndicator color={colors.primary500} style={styles.footer} />;
  if (onRetry) {
    return <RefreshFailed text={translate('mobile.common.loadFailed.title')} onRetry={onRetry} />;
  }
  return (
    isWhole && (
      <BaseText style={[styles.footer, styles.end]}>
        {translate('mobile.feed.feeds.list.all.loaded')}
      </BaseText>
    )
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  footer: { padding: 16 },
  end: { ...fonts.REGULAR_14_20, textAlign: 'center', color: colors.gray600 },
});
