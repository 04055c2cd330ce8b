import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/theme/colors';

/** The first is coloured from the start, the next as soon as its step is there. */
function StepFlatDot({ animValue, index }: { animValue: SharedValue<number>; index: number }) {
  const animatedStyle = useAnimatedStyle(() => ({
    backgroundColor: animValue.get() >= index ? colors.primary500 : colors.grey300,
  }));
  return <Animated.View style={[styles.dot, animatedStyle]} />;
}

type TProps = {
  length: number;
  /** Where the steps' pages stand. */
  animValue: SharedValue<number>;
};

/** How far along the steps one is. */
export function StepFlatDots({ length, animValue }: TProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.strip, { marginBottom: bottom > 0 ? 34 : 12 }]}>
      {Array.from({ length }, (_, index) => index).map((index) => (
        <StepFlatDot key={index} animValue={animValue} index={index} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap: 8, borderRadius: 4, backgroundColor: colors.gray100 },
  dot: { flex: 1, height: 3, borderRadius: 4 },
});
