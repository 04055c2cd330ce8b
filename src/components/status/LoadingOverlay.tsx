/*
 * Lays a centred spinner over everything in its parent, which keeps its content and its size
 * beneath.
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
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * Exported, so that a test can find the spinner by the same id.
 */
export const testIDs = createParentTestIDObject('LoadingOverlay', ['Loading']);

type TProps = { indicatorColor?: ColorValue; containerStyle?: StyleProp<ViewStyle> };

/** Covers its parent while a request runs. */
export function LoadingOverlay({ indicatorColor = colors.primary500, containerStyle }: TProps) {
  return (
    <View style={[styles.layer, containerStyle]}>
      <ActivityIndicator
        {...testIDs.Loading}
        aria-label={translate('common.loading')}
        size={INDICATOR_SIZE_LARGE}
        color={indicatorColor}
      />
    </View>
  );
}

/**
 * The layer is out of the flow and fills its parent; `zIndex` puts it above siblings that come
 * later in the tree, too.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background50,
  },
});
