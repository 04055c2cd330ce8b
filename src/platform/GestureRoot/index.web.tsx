import { View, type ViewProps } from 'react-native';

/** The browser tells everybody of its gestures. */
export const GestureRoot = (props: ViewProps) => <View {...props} />;
