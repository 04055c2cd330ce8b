import type { SwipeArea as native } from './index';

/** The gestures' package says so to the browser, and takes it back whenever a gesture changes. */
const RULE = '.swipe-area * { touch-action: pan-y !important; }';

export const SwipeArea: typeof native = ({ children }) => (
  <>
    <style href="swipe-area" precedence="medium">
      {RULE}
    </style>
    <div className="swipe-area">{children}</div>
  </>
);
