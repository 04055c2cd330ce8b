import { useTheme } from '@react-navigation/native';
import type { StackHeaderProps } from '@react-navigation/stack';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/theme/colors';
import { ACTUAL_HEADER_HEIGHT, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { useScreenFocus } from './useScreenFocus';

/** How wide two buttons are, with what keeps them off the title. */
const BUTTONS = 92;

/**
 * A stack's header: a title, or what the screen has in its place. The kit's own measures itself, and is
 * drawn twice before anything can be seen.
 */
export function StackHeader({ options, route, back }: StackHeaderProps) {
  const { top } = useSafeAreaInsets();
  const { text, border } = useTheme().colors;
  const focus = useScreenFocus();
  const { headerLeft, headerRight, title = route.name, headerStyle, headerTitleStyle } = options;
  return (
    <Animated.View
      style={[
        styles.header,
        { height: top + ACTUAL_HEADER_HEIGHT, paddingTop: top, borderColor: border },
        headerStyle,
      ]}
    >
      {headerLeft ? (
        headerLeft({ label: back?.title, canGoBack: Boolean(back) })
      ) : (
        <View style={[styles.middle, headerRight && styles.besideButtons]}>
          {headerRight && <View style={styles.room} />}
          <Animated.Text
            ref={focus}
            role="heading"
            aria-level={1}
            numberOfLines={1}
            allowFontScaling={ALLOW_FONT_SCALING}
            style={[styles.title, { color: text }, headerTitleStyle]}
          >
            {title}
          </Animated.Text>
        </View>
      )}
      {headerRight && (
        <View style={[styles.right, { top }]}>{headerRight({ canGoBack: Boolean(back) })}</View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: { justifyContent: 'center', backgroundColor: colors.white },
  // Beside the title, which keeps the middle.
  right: {
    position: 'absolute',
    right: GRID_OFFSET_HORIZONTAL,
    bottom: 0,
    justifyContent: 'center',
  },
  middle: { flexDirection: 'row', marginHorizontal: GRID_OFFSET_HORIZONTAL },
  besideButtons: { marginRight: BUTTONS },
  // A long title takes it, and leaves the middle.
  room: { flexBasis: BUTTONS - GRID_OFFSET_HORIZONTAL, flexShrink: 1000 },
  title: { flexGrow: 1, flexShrink: 0, maxWidth: '100%', textAlign: 'center' },
});
