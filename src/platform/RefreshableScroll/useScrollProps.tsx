import { type NativeScrollEvent, type NativeSyntheticEvent, RefreshControl } from 'react-native';
import { colors } from '@/theme/colors';

type TScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

export type TScrollOptions = {
  /** Pulling the list down asks for this; a browser shows a button for it. */
  onRefresh?: () => void;
  isRefreshing?: boolean;
  onScroll?: TScrollHandler;
  /** The list has come to rest: after a drag, a fling or the mouse wheel. */
  onScrollEnd?: TScrollHandler;
  /** The user has a finger on it, or the mouse, its wheel or a key. */
  onHand?: () => void;
};

/** Props for any scroll view or list. */
export function useScrollProps({
  onRefresh,
  isRefreshing = false,
  onScroll,
  onScrollEnd,
  onHand,
}: TScrollOptions) {
  return {
    refreshControl: onRefresh && (
      <RefreshControl
        refreshing={isRefreshing}
        onRefresh={onRefresh}
        colors={[colors.primary500]}
        tintColor={colors.primary500}
      />
    ),
    onScroll,
    onScrollEndDrag: onScrollEnd,
    onMomentumScrollEnd: onScrollEnd,
    onTouchStart: onHand,
    scrollEventThrottle: 16,
  };
}
