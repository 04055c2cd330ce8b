import type { ReactNode } from 'react';
import { View } from 'react-native';

type TProps = { onTouch: () => void; children: ReactNode };

/**
 * Around something that is swiped to the side: a finger that moves up or down scrolls all the same. It tells
 * when a finger is there, before that moves.
 */
export const SwipeArea = ({ onTouch, children }: TProps) => (
  <View onTouchStart={onTouch}>{children}</View>
);
