import { Text } from 'react-native';
import { unlessLeftOver } from '@/utils/taps';

type TProps = { url: string; onPress: () => void; color: string; children: string };

/** A link among the words of a text. */
export const TextLink = ({ onPress, color, children }: TProps) => (
  <Text role="link" onPress={unlessLeftOver(onPress)} style={{ color }}>
    {children}
  </Text>
);
