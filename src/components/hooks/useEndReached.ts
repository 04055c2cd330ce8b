import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * For a list that comes in pages. It tells of its end once, and who was there while the list was being
 * refreshed would never see the next page: that is asked for afterwards. A refresh that has failed isn't
 * over until another one brings an answer.
 */
export function useEndReached(isRefreshing: boolean, loadMore: () => void, hasFailed: boolean) {
  const isWaiting = useRef(false);
  const goOn = useEffectEvent(() => {
    if (!isWaiting.current || hasFailed) return;
    isWaiting.current = false;
    loadMore();
  });
  useEffect(() => {
    if (!isRefreshing) goOn();
  }, [isRefreshing]);
  return () => {
    if (isRefreshing || hasFailed) isWaiting.current = true;
    else loadMore();
  };
}
