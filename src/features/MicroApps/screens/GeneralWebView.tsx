/*
 * Shows the web page from the route's params under a bar with its address. The page reports where
 * it is, the bar follows, and an overlay covers the page until the first load has ended.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { WebPage } from '@/components/WebPage';
import { colors } from '@/theme/colors';
import { AddressBar } from '../components/AddressBar';
import type { TGeneralWebViewParams } from '../types';

/** Any web page, over the whole screen. It can't talk to the app. */
export function GeneralWebView() {
  const { url } = useRoute<RouteProp<TGeneralWebViewParams, 'GENERAL_WEBVIEW'>>().params;
  const navigation = useNavigation();
  // Starts as the wanted url and then follows the page. WebPage keeps getting the url itself, so
  // moves within the page don't change its prop.
  const [address, setAddress] = useState(url);
  const [isLoading, setIsLoading] = useState(true);
  return (
    <View style={styles.screen}>
      <AddressBar address={address} onClose={() => navigation.goBack()} />
      <View style={styles.screen}>
        <WebPage url={url} onAddress={setAddress} onLoadEnd={() => setIsLoading(false)} />
        {isLoading && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
