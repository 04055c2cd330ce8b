import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/platform/reducedMotion';
import { colors } from '@/theme/colors';
import { USE_NATIVE_DRIVER } from '@/theme/metrics';

const PULSE_DURATION = 1200;

/** One box of the placeholder: its size, margins and corners. */
export type TBone = ViewStyle & { key?: string };

type TSkeletonProps = {
  isLoading: boolean;
  layout: readonly TBone[];
  containerStyle?: StyleProp<ViewStyle>;
  animationDuration?: number;
  children?: ReactNode;
};

/** Grey boxes in place of what is still loading; then the content. */
export function Skeleton({
  isLoading,
  layout,
  containerStyle,
  animationDuration = PULSE_DURATION,
  children,
}: TSkeletonProps) {
  return (
    <View style={containerStyle} aria-busy={isLoading}>
      {isLoading ? <Bones layout={layout} duration={animationDuration} /> : children}
    </View>
  );
}

function Bones({ layout, duration }: { layout: readonly TBone[]; duration: number }) {
  const isMotionReduced = useReducedMotion();
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    if (isMotionReduced) return;
    const fade = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: duration / 2,
        useNativeDriver: USE_NATIVE_DRIVER,
      });
    const pulse = Animated.loop(Animated.sequence([fade(0.4), fade(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity, duration, isMotionReduced]);

  return layout.map(({ key, ...bone }, index) => (
    <Animated.View key={key ?? index} style={[styles.bone, bone, { opacity }]} />
  ));
}

const styles = StyleSheet.create({
  bone: { backgroundColor: colors.gray200, borderRadius: 4 },
});
