import type { CSSProperties } from 'react';
import type { ClippedView as native } from './index';

/** What is only hidden can still be scrolled into sight: by a search in the page, or by dragging a selection. */
export const ClippedView: typeof native = ({ children }) => <div style={frame}>{children}</div>;

const frame: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minWidth: 0,
  minHeight: 0,
  overflow: 'clip',
};
