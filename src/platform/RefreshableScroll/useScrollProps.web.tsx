/*
 * Gives a scroll view in the browser what it has on phones, with a button in place of the pull and
 * a timer in place of the events that end a scroll. Each scroll event starts the timer anew, and
 * one that no other follows within 150 ms counts as the end. Touch, mouse button, wheel and keys
 * all lead to `onHand`.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { type ReactNode, useEffect, useRef } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/theme/colors';
import type { useScrollProps as useNativeScrollProps } from './useScrollProps';

const REST_MS = 150;

type TRefreshFrameProps = {
  onRefresh: () => void;
  isRefreshing: boolean;
  /** The next two are given by the scroll view, which this is drawn around. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A mouse can't pull a list down: a button above it does the same. */
function RefreshFrame({ onRefresh, isRefreshing, style, children }: TRefreshFrameProps) {
  // Only what sizes the scroll view is taken over, so that the frame fills the same place; a
  // missing style leaves all four undefined.
  const { flex, height, maxHeight, width } = StyleSheet.flatten(style) ?? {};
  return (
    <View style={[styles.frame, { flex, height, maxHeight, width }]}>
      <Pressable
        testID="RefreshButton"
        role="button"
        aria-label="Refresh"
        aria-busy={isRefreshing}
        disabled={isRefreshing}
        onPress={onRefresh}
        style={styles.button}
      >
        {isRefreshing ? (
          <ActivityIndicator size={16} color={colors.primary500} />
        ) : (
          <RefreshCw size={16} color={colors.gray500} />
        )}
      </Pressable>
      {children}
    </View>
  );
}

export const useScrollProps: typeof useNativeScrollProps = ({
  onRefresh,
  isRefreshing = false,
  onScroll,
  onScrollEnd,
  onHand,
}) => {
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer still running at unmount would call `onScrollEnd` for a list that is gone.
  useEffect(() => () => clearTimeout(rest.current), []);

  return {
    refreshControl: onRefresh && <RefreshFrame onRefresh={onRefresh} isRefreshing={isRefreshing} />,
    onScroll: (event) => {
      onScroll?.(event);
      clearTimeout(rest.current);
      // Scroll events at 0, 100 and 200 ms give one call, at about 350 ms, with the last event.
      if (onScrollEnd) rest.current = setTimeout(() => onScrollEnd(event), REST_MS);
    },
    // No end of a drag or a fling is ever told here.
    onScrollEndDrag: undefined,
    onMomentumScrollEnd: undefined,
    onTouchStart: onHand,
    onMouseDown: onHand,
    onWheel: onHand,
    onKeyDown: onHand,
    scrollEventThrottle: 16,
  };
};

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1 },
  button: { height: 32, alignItems: 'center', justifyContent: 'center' },
});
