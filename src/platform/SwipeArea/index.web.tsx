import type { SwipeArea as native } from './index';

/** The gestures' package says so to the browser, and takes it back whenever a gesture changes. */
const RULE = '.swipe-area * { touch-action: pan-y !important; }';

export const SwipeArea: typeof native = ({ onTouch, children }) => (
  <>
    <style href="swipe-area" precedence="medium">
      {RULE}
    </style>
    <div className="swipe-area" onPointerDown={onTouch}>
      {children}
    </div>
  </>
);
