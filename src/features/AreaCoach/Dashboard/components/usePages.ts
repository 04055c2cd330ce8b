import { useCallback, useRef, useState } from 'react';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import { withPage } from '@/utils/lists';
import type { TGrowingList } from '../types';

type TPage<Item> = { items: readonly Item[]; length: number; totalElements: number };

type TSearch<Item> = {
  /** Under what the list is kept: another search has a list of its own. */
  key: string;
  /** Another function asks for something else. */
  getPage: (offset: number) => Promise<TPage<Item>>;
  idOf: (item: Item) => number | string;
};

type TLists<Item> = Readonly<Partial<Record<string, TGrowingList<Item>>>>;

/**
 * Lists that grow by pages, as long as their screen is open. What has been found stays with its search,
 * so that an answer that comes late never shows in another one, and going back to a search asks nothing.
 */
export function usePages<Item>({ key, getPage, idOf }: TSearch<Item>) {
  const [lists, setLists] = useState<TLists<Item>>({});
  /** Which page is on its way, by the search. */
  const running = useRef(new Map<string, number>());
  const [awaited, setAwaited] = useState<ReadonlyMap<string, number>>(() => new Map());
  const [failed, setFailed] = useState<{ key: string; offset: number }>();
  const list = lists[key];

  const ask = useCallback(
    async (offset: number) => {
      if (running.current.has(key)) return;
      const isOver = networkManager.followSession();
      const mark = () => setAwaited(new Map(running.current));
      running.current.set(key, offset);
      mark();
      setFailed(undefined);
      try {
        const page = await getPage(offset);
        setLists((known) => ({
          ...known,
          [key]: withPage(known[key], page, offset, idOf),
        }));
      } catch (error) {
        setFailed({ key, offset });
        if (!isOver()) crashReporter.captureException(error, { task: 'usePages' });
      }
      running.current.delete(key);
      mark();
    },
    [key, getPage, idOf],
  );

  const load = useCallback(() => void ask(0), [ask]);
  const isComplete = !list || list.nextOffset >= list.totalElements;
  const failedOffset = failed?.key === key ? failed.offset : undefined;
  return {
    list,
    isLoading: awaited.has(key),
    /** What is known is asked for anew. */
    isRefreshing: !!list && awaited.get(key) === 0,
    hasRefreshFailed: !!list && failedOffset === 0,
    hasNextFailed: !!failedOffset,
    load,
    isComplete,
    loadMore: () => {
      if (!isComplete) void ask(list.nextOffset);
    },
  };
}
