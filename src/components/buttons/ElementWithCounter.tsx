/*
 * Lays a small counter over the children it is given. The same content goes into a
 * `PressableOpacity` when there is an `onPress` and into a plain `View` otherwise, so an element
 * without an action isn't announced as a button. The remaining view props go to whichever of the
 * two is drawn.
 */
import { type ComponentProps, memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { PressableOpacity } from './PressableOpacity';
import type { TPressHandler } from './usePress';

type TProps = Omit<ComponentProps<typeof View>, 'style'> & {
  /** None shows nothing; 0 does. */
  count: number | string | undefined;
  onPress?: TPressHandler;
  /**
   * Has an effect only together with `onPress`; the plain view doesn't get it.
   */
  debounceTime?: number;
  containerStyle?: StyleProp<ViewStyle>;
  counterStyle?: StyleProp<TextStyle>;
};

/** Any element with a count at its upper edge. Pressable when it has something to do. */
export const ElementWithCounter = memo(function ElementWithCounter({
  count,
  onPress,
  debounceTime,
  containerStyle,
  counterStyle,
  children,
  ...rest
}: TProps) {
  const content = (
    <>
      {children}
      {count !== undefined && <BaseText style={[styles.counter, counterStyle]}>{count}</BaseText>}
    </>
  );
  const style = [styles.container, containerStyle];
  // The two branches are different component types, so gaining or losing `onPress` mounts the
  // children anew and drops their state. `rest` comes after the hit slop and can replace it, but
  // before `style` and `onPress`, which it can't.
  return onPress ? (
    <PressableOpacity
      hitSlop={DEFAULT_HIT_SLOP}
      {...rest}
      style={style}
      onPress={onPress}
      debounceTime={debounceTime}
    >
      {content}
    </PressableOpacity>
  ) : (
    <View {...rest} style={style}>
      {content}
    </View>
  );
});

/**
 * The counter is placed from the container's corner: 4 above its top edge and 16 in from the left,
 * whatever the width of the children.
 */
const styles = StyleSheet.create({
  container: { position: 'relative' },
  counter: {
    ...fonts.MEDIUM_14_16,
    position: 'absolute',
    top: -4,
    left: 16,
    flexShrink: 1,
    paddingVertical: 2,
    paddingHorizontal: 8,
    overflow: 'hidden',
    borderRadius: 6,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.gray200,
  },
});
