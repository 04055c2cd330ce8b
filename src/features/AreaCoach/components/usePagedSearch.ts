import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useDebouncedCallback } from 'use-debounce';
import { useEndReached } from '@/components/hooks/useEndReached';
import { useProgress } from '@/components/hooks/useRequest';
import type { TRequestFamily } from '@/state/loading';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { LIST_ITEM_PAGE_SIZE, type TPages, type TPaging } from '../restaurants';

export type TPagedSearch<Item> = {
  /** What has been found; another record with each answer. */
  pages: TPages<Item>;
  /** Asks for a page. Another function asks anew. */
  search: (text: string, paging: TPaging) => void;
  /** Those that an answer takes. */
  families: readonly TRequestFamily[];
  /** Other texts find nothing, and aren't asked for. */
  isSearchable: (text: string) => boolean;
  pageSize?: number;
  /** The text that found the pages: another one is asked for by itself, without a `Loaded`. */
  foundWith?: string;
};

/** A search that waits until its text has settled, and whose pages never join those of another text. */
export function usePagedSearch<Item>({
  pages,
  search,
  families,
  isSearchable,
  pageSize = LIST_ITEM_PAGE_SIZE,
  foundWith,
}: TPagedSearch<Item>) {
  const [text, setText] = useState(foundWith ?? '');
  const [wanted, setWanted] = useState(text);
  const settle = useDebouncedCallback(setWanted, DEFAULT_DEBOUNCE_WAIT);
  /** Whether the last request was for more of the same. */
  const [isPaging, setIsPaging] = useState(false);
  const { isLoading, hasFailed } = useProgress(...families);
  // What another text has found isn't shown for one that found no answer.
  const isOutdated = hasFailed && foundWith !== undefined && wanted !== foundWith;
  const items = isOutdated ? [] : pages.items;

  const load = useCallback(() => {
    if (!isSearchable(wanted)) return;
    setIsPaging(false);
    search(wanted, { pageSize, offset: 0 });
  }, [search, isSearchable, wanted, pageSize]);
  const hasRefreshFailed = hasFailed && !isPaging;
  const loadMore = () => {
    // An empty list is always at its end.
    if (items.length === 0 || !pages.hasNext || isLoading || !isSearchable(wanted)) return;
    // What is there was perhaps found with another text: the next page would join the wrong ones.
    if (hasRefreshFailed) {
      load();
      return;
    }
    setIsPaging(true);
    search(wanted, { pageSize, offset: pages.nextOffset });
  };
  const onEndReached = useEndReached(isLoading && !isPaging, loadMore, hasRefreshFailed);

  const follow = useEffectEvent((next: string, found?: string) => {
    if (found !== undefined && next !== found) load();
  });
  useEffect(() => follow(wanted, foundWith), [wanted, foundWith]);

  return {
    items,
    text,
    change: (typed: string) => {
      setText(typed);
      settle(typed);
    },
    /** The text is complete. */
    submit: () => settle.flush(),
    isLoading,
    isPaging,
    hasFailed: hasRefreshFailed,
    load,
    loadMore: hasRefreshFailed ? loadMore : onEndReached,
  };
}
