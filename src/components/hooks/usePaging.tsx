import { useCallback, useState } from 'react';
import { PageFooter } from '@/components/status/PageFooter';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { useEndReached } from './useEndReached';

type TPaging = {
  /** How the last request is getting on, whichever page it is for. */
  isLoading: boolean;
  hasFailed: boolean;
  /** Asks for the first page. */
  load: () => void;
  /** Asks for the page after those that are known; absent when the list is complete. */
  loadNext: (() => void) | undefined;
};

/**
 * A long list whose pages are all asked for in the same way. `request` is about the first one, as `Loaded`
 * needs it; how the next one is getting on stands at the list's end, which `listProps` gives it.
 */
export function usePaging({ isLoading, hasFailed, load, loadNext }: TPaging) {
  /** Whether the last request was for more of the list. */
  const [isPaging, setIsPaging] = useState(false);
  const begin = useCallback(() => {
    setIsPaging(false);
    load();
  }, [load]);
  const loadMore = () => {
    if (!loadNext || isLoading) return;
    setIsPaging(true);
    loadNext();
  };
  useNetworkReturn(() => {
    if (isPaging && hasFailed) loadMore();
  });

  const isRefreshing = isLoading && !isPaging;
  const hasRefreshFailed = hasFailed && !isPaging;
  const scrollProps = useScrollProps({ onRefresh: begin, isRefreshing });
  // A page that couldn't be loaded isn't asked for again and again.
  const goOn = () => {
    if (!hasFailed) loadMore();
  };
  const onEndReached = useEndReached(isRefreshing, goOn, hasRefreshFailed);

  return {
    request: { isLoading, hasFailed: hasRefreshFailed, load: begin },
    listProps: {
      ...scrollProps,
      onEndReached,
      onEndReachedThreshold: 0.5,
      ListFooterComponent: (
        <PageFooter
          isLoading={isPaging && isLoading}
          hasFailed={isPaging && hasFailed}
          onRetry={loadMore}
        />
      ),
    },
  };
}
