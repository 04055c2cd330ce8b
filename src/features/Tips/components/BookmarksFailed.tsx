/*
 * Shows a message when loading the bookmarks has failed, with a retry that runs the same request.
 */
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { bookmarksFetch } from '../actions';

/** Says why no tip can be saved at present. */
export function BookmarksFailed() {
  const { load, hasFailed } = useRequest(bookmarksFetch);
  const isOnline = useSelector(selectIsNetworkConnected);
  // Offline it stays hidden even after a failure, since a retry could not succeed without a
  // network.
  if (!hasFailed || !isOnline) return null;
  return <RefreshFailed onRetry={load} text={translate('mobile.tips.bookmarks.failed')} />;
}
