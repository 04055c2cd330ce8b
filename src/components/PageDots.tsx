import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

type TDotProps = {
  index: number;
  /** How many there are. */
  count: number;
  /** That of the pages: `SwipedPages` moves it. */
  position: SharedValue<number>;
  goTo: (index: number) => void;
};

function Dot({ index, count, position, goTo }: TDotProps) {
  const { primary500, white } = colors;
  const fill = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      Math.min(Math.abs(position.get() - index), 1),
      [0, 1],
      [primary500, white],
    ),
  }));
  return (
    <PressableOpacity
      activeOpacity={1}
      accessibilityLabel={`${index + 1} / ${count}`}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={() => goTo(index)}
      style={styles.area}
    >
      <Animated.View style={[styles.dot, { borderColor: primary500 }, fill]} />
    </PressableOpacity>
  );
}

/** Says which of several pages shows, and leads to the others. */
export const PageDots = ({ count, ...rest }: Omit<TDotProps, 'index'>) => (
  <View style={styles.row}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the dot at a place is always the same
      <Dot key={index} index={index} count={count} {...rest} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  area: { padding: 8 },
  dot: { width: 12, height: 12, borderRadius: 6, borderWidth: 2 },
});
