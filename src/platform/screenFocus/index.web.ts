import { isWayOut } from '../keptFocus/index.web';
import type * as native from './index';

/** Whoever has it keeps it: a field of the new screen, a sheet, the tab that was pressed. */
const isFree = () => document.activeElement === document.body || isWayOut(document.activeElement);

export const giveFocus: typeof native.giveFocus = (element) => {
  if (!isFree() || !(element instanceof HTMLElement)) return;
  // A heading takes the focus only when it is told that it may. Nobody can press it, so it gets no frame.
  if (element.tabIndex < 0) {
    element.tabIndex = -1;
    element.style.outline = 'none';
  }
  element.focus({ preventScroll: true });
};

export const saveFocus: typeof native.saveFocus = () => {
  const element = document.activeElement;
  return () => {
    if (isFree() && element instanceof HTMLElement) element.focus({ preventScroll: true });
    return !isFree();
  };
};
