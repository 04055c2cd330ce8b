/*
 * Draws a view whose opacity swings between 1 and 0.4 for as long as it is mounted, unless the
 * user wants less motion.
 */
import { useEffect, useState } from 'react';
import { Animated, type ViewProps } from 'react-native';
import { useReducedMotion } from '@/platform/reducedMotion';
import { USE_NATIVE_DRIVER } from '@/theme/metrics';

/** How long it takes to fade and come back. */
const PULSE_MS = 1200;

/** Fades and comes back, again and again. */
export function PulsingView({ style, ...props }: ViewProps) {
  const isMotionReduced = useReducedMotion();
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    if (isMotionReduced) return;
    const fade = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: PULSE_MS / 2,
        useNativeDriver: USE_NATIVE_DRIVER,
      });
    // Each half takes 600 ms: from 1 down to 0.4, then back to 1, where the next round starts
    // without a jump.
    const pulse = Animated.loop(Animated.sequence([fade(0.4), fade(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity, isMotionReduced]);

  return <Animated.View {...props} style={[style, { opacity }]} />;
}
