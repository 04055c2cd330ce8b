/*
 * Draws selectable text in the browser, with or without links alike.
 */
import { Text } from 'react-native';
import type { SelectableText as native } from './index';

export const SelectableText: typeof native = ({ children }) => <Text selectable>{children}</Text>;
