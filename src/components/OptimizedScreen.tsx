import type { ReactNode } from 'react';
import { useIsTransitionOver } from './hooks/useIsTransitionOver';

/** Draws heavy content once its screen has come in. */
export const OptimizedScreen = ({ children }: { children: ReactNode }) =>
  useIsTransitionOver() && children;
