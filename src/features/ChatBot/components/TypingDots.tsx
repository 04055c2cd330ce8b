/*
 * Draws three dots whose heights follow a sine wave, worked out once beforehand as seventeen
 * samples for each dot. A single animated phase runs from 0 to 1 and drives them all, each through
 * its own table. The wave ends at the height it began with, so the loop has no jump.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { useReducedMotion } from '@/platform/reducedMotion';
import { colors } from '@/theme/colors';
import { USE_NATIVE_DRIVER } from '@/theme/metrics';

const DOTS = [0, 1, 2];
const AMPLITUDE = 3;
const WAVE_MS = 700;
/**
 * Sixteenths from 0 to 1, both ends included. At 4/16 the first dot is at 3 * sin(pi / 2) = 3, its
 * lowest point, as a positive translateY goes down.
 */
const STEPS = Array.from({ length: 17 }, (_, index) => index / 16);

/** Each dot is one radian behind the one before it. */
const heights = DOTS.map((dot) =>
  STEPS.map((step) => AMPLITUDE * Math.sin(step * 2 * Math.PI - dot)),
);

/** Three dots that go up and down as long as the answer is being written. */
export function TypingDots() {
  const isStill = useReducedMotion();
  const [phase] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Without a loop, phase stays where it is and the dots stand still.
    if (isStill) return;
    const wave = Animated.loop(
      Animated.timing(phase, {
        toValue: 1,
        duration: WAVE_MS,
        easing: Easing.linear,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
    );
    wave.start();
    return () => wave.stop();
  }, [phase, isStill]);
  return (
    <View
      accessible
      role="img"
      aria-label={translate('mobile.feed.dud.bot.typing')}
      testID="TypingDots"
      style={styles.dots}
    >
      {heights.map((outputRange, dot) => (
        <Animated.View
          key={DOTS[dot]}
          style={[
            styles.dot,
            { transform: [{ translateY: phase.interpolate({ inputRange: STEPS, outputRange }) }] },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 40 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.gray500 },
});
