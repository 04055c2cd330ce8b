import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * How far a list has been scrolled. A browser tells it a moment late, also of a list that has gone
 * meanwhile: that one has no height and stands at 0.
 */
export function scrolledTo({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
  const { contentOffset, layoutMeasurement } = nativeEvent;
  return layoutMeasurement.height > 0 ? contentOffset.y : undefined;
}
