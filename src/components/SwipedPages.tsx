import { Children, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  runOnJS,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { IS_RTL } from '@/platform/facts';
import { InertView } from '@/platform/InertView';

export type TSwipedPages = {
  /** Moves to a page; one that isn't there changes nothing. */
  goTo: (index: number) => void;
};

type TProps = {
  ref?: Ref<TSwipedPages>;
  /** Where it stands, counted in pages: 1.5 is halfway from the second to the third. */
  position: SharedValue<number>;
  /** False when only the app turns the pages. */
  isSwipable?: boolean;
  /** It has come to rest on a page. */
  onRest?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  /** One page each. */
  children: ReactNode;
};

const DURATION = 1000;
/** A finger that is faster turns the page however short its way was, in points per second. */
const FLICK = 500;
/** How many points a finger may move before it is clear which way it goes. */
const START = 10;
const FORWARDS = IS_RTL ? 1 : -1;

/** Pages as wide as their parent, side by side: one shows. All of them stay as they are. */
export function SwipedPages({ ref, position, isSwipable = true, onRest, style, children }: TProps) {
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  const [shown, setShown] = useState(() => Math.round(position.get()));
  const start = useSharedValue(0);
  const pages = Children.toArray(children);
  const last = pages.length - 1;

  const rest = (index: number) => {
    setShown(index);
    onRest?.(index);
  };
  const goTo = (index: number) => {
    'worklet';
    if (index < 0 || index > last) return;
    position.set(
      withTiming(index, { duration: DURATION }, (isThere) => {
        if (isThere) runOnJS(rest)(index);
      }),
    );
  };
  useImperativeHandle(ref, () => ({ goTo }));

  const swipe = usePanGesture({
    enabled: isSwipable && last > 0,
    activeOffsetX: [-START, START],
    // What scrolls up and down keeps a finger that has begun so.
    failOffsetY: [-START, START],
    onActivate: () => {
      'worklet';
      start.set(position.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      const moved = start.get() + (FORWARDS * translationX) / width;
      position.set(Math.min(Math.max(moved, 0), last));
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      const speed = FORWARDS * velocityX;
      const page = Math.round(start.get());
      const next = Math.abs(speed) > FLICK ? page + Math.sign(speed) : Math.round(position.get());
      goTo(Math.min(Math.max(next, 0), last));
    },
  });
  const rowStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: FORWARDS * position.get() * width }],
  }));

  return (
    <GestureDetector gesture={swipe}>
      <View
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.frame, style]}
      >
        <Animated.View style={[styles.row, rowStyle]}>
          {pages.map((page, index) => (
            // Pages keep their places.
            // biome-ignore lint/suspicious/noArrayIndexKey: the page at a place is always the same
            <View key={index} style={{ width }}>
              <InertView isInert={index !== shown}>{page}</InertView>
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, flexDirection: 'row' },
});
