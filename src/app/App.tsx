import { Text } from 'react-native';
import { product } from '@/config/product';

export function App() {
  return <Text>{product.name}</Text>;
}
