import { useEffect } from 'react';
import { useRequest } from '@/components/hooks/useRequest';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { bookmarksFetch } from './actions';

/** For lists whose tips can be saved: without an answer nobody knows which are. */
export function useBookmarks() {
  const { load, hasFailed } = useRequest(bookmarksFetch);
  useEffect(load, [load]);
  useNetworkReturn(() => {
    if (hasFailed) load();
  }, false);
  return load;
}
