import type { ScrollViewProps } from 'react-native';
import { KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller';

/** Follows the keyboard for all screens below. */
export { KeyboardProvider };

/** How much of the screen shows between a focused field and the keyboard. */
const CLEARANCE = 24;

/** For a list's `renderScrollComponent`: the focused field stays above the keyboard. */
export const renderKeyboardScroll = (props: ScrollViewProps) => (
  <KeyboardAwareScrollView {...props} bottomOffset={CLEARANCE} />
);
