/*
 * Draws a spinner that takes the content's place, where `LoadingOverlay` lies over it; `Loaded`
 * shows it unless it gets a skeleton.
 */
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_LARGE } from '@/theme/metrics';

type TProps = { loaderColor?: ColorValue; containerStyle?: StyleProp<ViewStyle> };

/** Stands in for a screen's content while that is loaded for the first time. */
export function LoadingScreen({ loaderColor = colors.primary500, containerStyle }: TProps) {
  return (
    <View style={[styles.screen, containerStyle]}>
      <ActivityIndicator
        aria-label={translate('common.loading')}
        size={INDICATOR_SIZE_LARGE}
        color={loaderColor}
      />
    </View>
  );
}

/**
 * Centred sideways only: the spinner stands 40 below the top, however high the screen is.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', padding: 40, backgroundColor: colors.white },
});
