/*
 * Moves a block across a narrow track again and again for as long as the component is mounted.
 * Where the user wants less motion, the block rests in the middle instead. The position is an
 * animated value, so the movement needs no new render.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/platform/reducedMotion';
import { colors } from '@/theme/colors';
import { SCREEN_WIDTH, USE_NATIVE_DRIVER } from '@/theme/metrics';

/** Says that something is awaited, nobody knows how long. */
export function WaitingBar({ progressWidth = SCREEN_WIDTH * 0.27 }) {
  const isMotionReduced = useReducedMotion();
  // Made once, at the first render. On a screen 400 wide the block is 108 wide: it starts at -108,
  // just outside the left edge, or rests at (400 - 108) / 2 = 146.
  const [left] = useState(
    () => new Animated.Value(isMotionReduced ? (SCREEN_WIDTH - progressWidth) / 2 : -progressWidth),
  );

  useEffect(() => {
    if (isMotionReduced) return;
    const run = Animated.loop(
      Animated.timing(left, {
        toValue: SCREEN_WIDTH,
        delay: 850,
        duration: 1700,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
    );
    run.start();
    // The loop has no end of its own, so it must be stopped when the component goes.
    return () => run.stop();
  }, [left, isMotionReduced]);

  // The track cuts off what lies outside it, which hides the block at both ends of its way.
  return (
    <View style={styles.track}>
      <Animated.View
        style={[styles.block, { width: progressWidth, transform: [{ translateX: left }] }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 4, overflow: 'hidden', backgroundColor: colors.primary050 },
  block: { height: 4, backgroundColor: colors.primary500 },
});
