import { useIsFocused } from '@react-navigation/native';
import type { CSSProperties, ReactNode } from 'react';
import type { coveredScreens as native } from './index';

const fill: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minWidth: 0,
  minHeight: 0,
};
const covered: CSSProperties = { ...fill, contentVisibility: 'hidden' };

const Screen = ({ children }: { children: ReactNode }) => (
  <div style={useIsFocused() ? fill : covered}>{children}</div>
);

/**
 * A detached screen has no size here: its lists would take all their rows for 0 high, draw every one
 * of them, and lose their place. This way it is neither drawn nor reached, but keeps its size.
 */
export const coveredScreens: typeof native = {
  detachInactiveScreens: false,
  screenLayout: ({ children }) => <Screen>{children}</Screen>,
};
