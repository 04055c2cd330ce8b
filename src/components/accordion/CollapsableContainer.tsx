/*
 * Animates the height of a clipped frame around its content. `progress` runs between 0 and 1 and
 * is multiplied by the height that the content reports on layout. The content mounts before the
 * frame opens and unmounts after it has shut.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/platform/reducedMotion';

export const ACCORDION_TIME = 200;

type TProps = { isExpanded: boolean; testID?: string; children?: ReactNode };

/** Slides its content open and shut. Closed, the content isn't there. */
export function CollapsableContainer({ isExpanded, testID, children }: TProps) {
  const isMotionReduced = useReducedMotion();
  const [progress] = useState(() => new Animated.Value(0));
  const [isClosed, setIsClosed] = useState(!isExpanded);
  // Zero until the first layout. Content 120 points high then gives a frame of 60 at a progress of
  // 0.5.
  const [contentHeight, setContentHeight] = useState(0);
  // Set while rendering, so the content is there to be measured as soon as the slide begins.
  if (isExpanded && isClosed) setIsClosed(false);

  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: isExpanded ? 1 : 0,
      duration: isMotionReduced ? 0 : ACCORDION_TIME,
      // A height is laid out, which the native driver can't do.
      useNativeDriver: false,
    });
    // A slide stopped by a reopening reports `finished` as false, so the content isn't removed
    // under it.
    slide.start(({ finished }) => {
      if (finished && !isExpanded) setIsClosed(true);
    });
    return () => slide.stop();
  }, [progress, isExpanded, isMotionReduced]);

  if (isClosed) return null;
  return (
    <Animated.View
      testID={testID}
      style={[styles.frame, { height: Animated.multiply(progress, contentHeight) }]}
    >
      <View
        onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}
        style={styles.content}
      >
        {children}
      </View>
    </Animated.View>
  );
}

/**
 * Out of the flow, the content keeps its natural height while the frame is still at 0.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
});
