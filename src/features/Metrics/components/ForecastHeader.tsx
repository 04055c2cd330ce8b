/*
 * Draws a white bar with the back button above the screen's title. The tab's label is put in lower
 * case before it goes to capitalize, so capitals inside the translation don't carry over to the
 * button. The caller decides where the button leads by passing goBack, which may be left out.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { capitalize } from '@/components/cadence/vocabulary';
import { BackButton } from '@/components/headers/BackButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** Names the screen, and the tab that it leads back to. */
export function ForecastHeader({ goBack }: { goBack?: () => void }) {
  // The top inset becomes padding, not margin, so that the white background reaches up behind the
  // status bar while the button stays below it.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <BackButton
        goBack={goBack}
        routeFrom={capitalize(translate('mobile.dashboard.tabs.metrics').toLowerCase())}
      />
      <BaseText role="heading" aria-level={1} style={styles.title}>
        {translate('mobile.metrics.forecast.title')}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    paddingBottom: 16,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: {
    ...fonts.SEMIBOLD_20_24,
    marginTop: 12,
    marginLeft: GRID_OFFSET_HORIZONTAL,
    letterSpacing: 0.5,
    color: colors.black,
  },
});
