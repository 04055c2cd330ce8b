import type { ReactNode } from 'react';

/** Around something that is swiped to the side: a finger that moves up or down scrolls all the same. */
export const SwipeArea = ({ children }: { children: ReactNode }) => children;
