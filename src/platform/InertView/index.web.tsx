/*
 * Fills its parent with a column that the browser shuts off from focus, presses and screen readers
 * while inert.
 */
import type { CSSProperties } from 'react';
import type { InertView as native } from './index';

export const InertView: typeof native = ({ isInert, children }) => (
  <div inert={isInert} style={fill}>
    {children}
  </div>
);

const fill: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minWidth: 0,
  minHeight: 0,
};
