import type { ViewProps } from 'react-native';
import Animated, { type AnimatedProps } from 'react-native-reanimated';

/** A view whose style may name properties that change over time, as CSS transitions do. */
export const TransitionView = (props: AnimatedProps<ViewProps>) => <Animated.View {...props} />;
