import { useEffect } from 'react';
import type { useKeptFocus as native } from './index';
import { focusFirst, wayBackTo } from './wayBack';

/** By then a new screen, a sheet or a dialog has taken the focus if it wants it. */
const OTHERS_FIRST = 600;

let wayOut: Element | null = null;

/** It has the focus only for want of anything better: the heading of a screen that comes late takes it over. */
export const isWayOut = (element: Element | null) => element !== null && element === wayOut;

/** When what has the focus goes, such as the button that deletes a photo, its neighbour gets it. */
export const useKeptFocus: typeof native = () => {
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const onFocusOut = ({ target, relatedTarget }: FocusEvent) => {
      clearTimeout(timer);
      wayOut = null;
      if (relatedTarget || !(target instanceof Element)) return;
      const goBack = wayBackTo(target);
      timer = setTimeout(() => {
        if (target.isConnected) return;
        goBack();
        // A dialog goes whole, and what it was opened with may have gone, too.
        focusFirst(document.body);
        wayOut = document.activeElement;
      }, OTHERS_FIRST);
    };
    document.addEventListener('focusout', onFocusOut);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('focusout', onFocusOut);
    };
  }, []);
};
