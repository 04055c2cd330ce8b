import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { RefreshableScroll } from '@/platform/RefreshableScroll';

/**
 * Stands in for a form whose record could not be fetched: an empty one would say that the restaurant
 * has nothing, and overwrite what it has. Once the network is back it fetches by itself.
 */
export function NotFetched({ onRefresh }: { onRefresh: () => void }) {
  const isOnline = useSelector(selectIsNetworkConnected);
  const wasOnline = useRef(isOnline);
  const fetchAgain = useEffectEvent(onRefresh);
  useEffect(() => {
    if (isOnline && !wasOnline.current) fetchAgain();
    wasOnline.current = isOnline;
  }, [isOnline]);

  return (
    <RefreshableScroll
      onRefresh={onRefresh}
      style={styles.fill}
      contentContainerStyle={styles.content}
    >
      {isOnline ? (
        <EmptyScreenList title={translate('mobile.common.noDataAvailable')} />
      ) : (
        <OfflineScreen />
      )}
    </RefreshableScroll>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, content: { flexGrow: 1 } });
