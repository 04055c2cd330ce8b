/*
 * Turns an arrow by half a circle when `isOpen` changes, in the time `CollapsableContainer` takes
 * to slide, so the two can move together.
 */
import { useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { useReducedMotion } from '@/platform/reducedMotion';
import { ACCORDION_TIME } from './CollapsableContainer';

type TProps = {
  isOpen: boolean;
  size: number;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Points down while something is closed, and up when it is open. */
export function ArrowCollapsible({ isOpen, size, containerStyle, testID }: TProps) {
  const isMotionReduced = useReducedMotion();
  // Begins at 0 even if `isOpen` is true at first, so such an arrow turns up right after mounting.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turn = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: isMotionReduced ? 0 : ACCORDION_TIME,
      useNativeDriver: false,
    });
    turn.start();
    // Stops the old turn before the next one starts. An arrow stopped at 0.5 stands at 90 degrees
    // and goes on from there, without a jump.
    return () => turn.stop();
  }, [progress, isOpen, isMotionReduced]);
  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  return (
    <Animated.View testID={testID} style={[containerStyle, { transform: [{ rotate }] }]}>
      <SvgIcon name={AppIcons.ArrowDown} width={size} height={size} />
    </Animated.View>
  );
}
