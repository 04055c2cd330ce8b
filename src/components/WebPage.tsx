import { StyleSheet, View } from 'react-native';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { type TWebViewProps, WebView } from '@/platform/WebView';
import { LoadFailed } from './status/LoadFailed';

export type { TWebViewHandle } from '@/platform/WebView';

function PageFailed({ reload }: { reload: () => void }) {
  useNetworkReturn(reload);
  return (
    <View style={StyleSheet.absoluteFill}>
      <LoadFailed onRetry={reload} />
    </View>
  );
}

/** A web page inside the app. One that can't be loaded says so, and can be asked for again. */
export const WebPage = (props: Omit<TWebViewProps, 'renderFailed'>) => (
  <WebView {...props} renderFailed={(reload) => <PageFailed reload={reload} />} />
);
