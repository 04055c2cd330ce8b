import { Text } from 'react-native';

/** The least that this toolchain can show: what the start of the app is measured against. */
export function BareApp() {
  return <Text testID="bare">Log In</Text>;
}
