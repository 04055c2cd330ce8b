import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

type TProps = {
  length: number;
  /** Where the steps' pages stand. */
  position: SharedValue<number>;
  goTo: (index: number) => void;
};

/** Coloured while its step shows; the next one takes the colour over as the pages move. */
function StepDot({ index, length, position, goTo }: TProps & { index: number }) {
  const colour = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      position.get(),
      [index - 1, index, index + 1],
      [colors.grey300, colors.primary500, colors.grey300],
    ),
  }));
  return (
    <PressableOpacity
      accessibilityLabel={translate('mobile.tips.step', { step: index + 1, count: length })}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={() => goTo(index)}
      style={styles.dot}
    >
      <Animated.View style={[styles.bar, colour]} />
    </PressableOpacity>
  );
}

/** Says which step shows, and leads to the others. */
export function StepDots(props: TProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.row, { marginBottom: bottom > 0 ? 34 : 12 }]}>
      {Array.from({ length: props.length }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: steps keep their places
        <StepDot key={index} {...props} index={index} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, backgroundColor: colors.gray100 },
  dot: { flex: 1, paddingVertical: 12 },
  bar: { height: 3, borderRadius: 4 },
});
