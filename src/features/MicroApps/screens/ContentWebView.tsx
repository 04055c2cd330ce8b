/*
 * Shows the web page from the route's params, under a bar with a back button if the params ask for
 * one. The page is a BridgedPage that gets no micro-app, and an overlay covers it until its first
 * load has ended.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { goBack } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL, GRID_OFFSET_VERTICAL } from '@/theme/metrics';
import { BridgedPage } from '../components/BridgedPage';
import type { TContentWebViewParams } from '../types';

/** A web page with more about something on the screen before. */
export function ContentWebView() {
  const { url, showBackButton = false } =
    useRoute<RouteProp<TContentWebViewParams, 'CONTENT_WEB_VIEW'>>().params;
  // Only the bar uses these insets; without it, the page starts at the very top of the screen.
  const { top, left, right } = useSafeAreaInsets();
  // Nothing sets this back to true, so later loads within the page go without the overlay.
  const [isLoading, setIsLoading] = useState(true);
  return (
    <View style={styles.screen}>
      {showBackButton && (
        <View style={[styles.bar, { paddingTop: top, paddingLeft: left, paddingRight: right }]}>
          <View style={styles.row}>
            <SecondaryButton text={translate('mobile.routine.back')} onPress={goBack} />
          </View>
        </View>
      )}
      <View style={styles.page}>
        <BridgedPage url={url} onLoadEnd={() => setIsLoading(false)} />
        {isLoading && <LoadingOverlay />}
      </View>
    </View>
  );
}

/**
 * Bar and row are two views because both set padding: in one view, the inline paddingLeft would
 * win over paddingHorizontal instead of adding to it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  bar: { borderBottomWidth: 1, borderBottomColor: colors.gray200 },
  row: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingVertical: GRID_OFFSET_VERTICAL },
  page: { flex: 1 },
});
