import { useIsFocused } from '@react-navigation/native';
import type { CSSProperties } from 'react';
import type * as native from './index';

const fill: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minWidth: 0,
  minHeight: 0,
};
const covered: CSSProperties = { ...fill, contentVisibility: 'hidden' };

/**
 * A detached screen has no size here: its lists would take all their rows for 0 high, draw every one
 * of them, and lose their place. This way it is neither drawn nor reached, but keeps its size.
 */
export const stackOptions: typeof native.stackOptions = { detachInactiveScreens: false };

export const CoverableScreen: typeof native.CoverableScreen = ({ children }) => (
  <div style={useIsFocused() ? fill : covered}>{children}</div>
);
