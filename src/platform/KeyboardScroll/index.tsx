import type { ComponentRef, ReactNode, RefCallback } from 'react';
import {
  Keyboard,
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KEYBOARD_SHOW_EVENT } from '@/utils/device';

/** Follows the keyboard for all screens below. */
/** A bar at the bottom of a screen, which the keyboard lifts. */
export { KeyboardProvider, KeyboardStickyView as KeyboardBar };

/** Calls it each time the keyboard comes up. Gives what ends that. */
export function onKeyboardShow(listener: () => void) {
  const { remove } = Keyboard.addListener(KEYBOARD_SHOW_EVENT, listener);
  return remove;
}

type TRoomProps = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** A screen that ends where the keyboard begins. Its last line leaves the system's own room free. */
export function KeyboardRoom(props: TRoomProps) {
  const { bottom } = useSafeAreaInsets();
  return <KeyboardAvoidingView {...props} behavior="padding" keyboardVerticalOffset={-bottom} />;
}

/** How much of the screen shows between a focused field and the keyboard. */
const CLEARANCE = 24;

type TProps = ScrollViewProps & {
  ref?: RefCallback<ComponentRef<typeof ScrollView>>;
  /** What stands on the keyboard below the scrolled part. */
  barHeight?: number;
};

/** For a list's `renderScrollComponent`: the focused field stays above the keyboard. */
export const renderKeyboardScroll = ({ barHeight = 0, ...props }: TProps) => (
  <KeyboardAwareScrollView {...props} bottomOffset={CLEARANCE + barHeight} />
);
