import { useBottomSheetInternal } from '@gorhom/bottom-sheet';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { runOnJS, useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated';

/**
 * Tells to which snap point the sheet has set out. The kit's own `onAnimate` says nothing of a sheet
 * that turns back on its way.
 */
export function Course({ onChange }: { onChange: (toIndex: number) => void }) {
  const { animatedAnimationState } = useBottomSheetInternal();
  useAnimatedReaction(
    () => animatedAnimationState.get().nextIndex,
    (toIndex, before) => {
      if (toIndex !== undefined && toIndex !== before) runOnJS(onChange)(toIndex);
    },
  );
  return null;
}

/**
 * Holds a sheet's content. The kit makes that as high as at the highest snap point: at the others its
 * end would lie below the edge of the screen.
 */
export function PartInSight({ children }: { children?: ReactNode }) {
  const { animatedPosition, animatedDetentsState } = useBottomSheetInternal();
  const style = useAnimatedStyle(() => {
    const { detents, highestDetentPosition = 0 } = animatedDetentsState.get();
    const position = Math.min(animatedPosition.get(), detents?.[0] ?? 0);
    return { marginBottom: Math.max(0, position - highestDetentPosition) };
  });
  return <Animated.View style={[styles.part, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ part: { flex: 1 } });
