import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { bookmarksFetch } from './actions';
import { selectSavedTips } from './selectors';

/** For lists whose tips can be saved: without an answer nobody knows which are. */
export function useBookmarks() {
  const { load, hasFailed } = useRequest(bookmarksFetch);
  useEffect(load, [load]);
  const isKnown = useSelector(selectSavedTips) !== undefined;
  useNetworkReturn(() => {
    if (hasFailed) load();
  }, !isKnown);
  return load;
}
