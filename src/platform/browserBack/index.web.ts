import { useEffect } from 'react';
import { pressBackKey } from '../backKey/stack';
import type { useBrowserBack as native } from './index';

/** Marks the entry of the browser's history that stands between the app and the page before. */
const ENTRY = 'app';
/** How many entries there are with it. Web pages inside the app add theirs, which outlive them. */
let count = history.state === ENTRY ? history.length : 0;

function enter() {
  history.pushState(ENTRY, '');
  count = history.length;
}

const enterOnce = () => {
  // The way back is first that of a web page inside whose screen leads back in it. A video has none.
  if (document.querySelector('iframe[data-steps-back=true]')) return;
  if (history.state !== ENTRY || history.length > count) enter();
};

/**
 * The browser's way back closes what is open, as a back key does: sheets and dialogs, then the screens, by
 * `goBack`, which says whether there was one. Only then it leaves the app.
 */
export const useBrowserBack: typeof native = (goBack) => {
  useEffect(() => {
    const onBack = () => {
      if (pressBackKey() || goBack()) enter();
      else history.back();
    };
    // Browsers pass over an entry that was made before the user did anything.
    const steps = ['click', 'keydown'];
    for (const step of steps) document.addEventListener(step, enterOnce, { capture: true });
    window.addEventListener('popstate', onBack);
    return () => {
      for (const step of steps) document.removeEventListener(step, enterOnce, { capture: true });
      window.removeEventListener('popstate', onBack);
    };
  }, [goBack]);
};
