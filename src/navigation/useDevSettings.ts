import { useCallback, useRef } from 'react';
import { ERootNavigatorRoutes } from './routes';
import { navigate } from './service';

const PRESSES = 6;

/** Opens the developer settings at every sixth press, however long that takes. */
export function useDevSettings() {
  const presses = useRef(0);
  const showHiddenMenu = useCallback(() => {
    presses.current += 1;
    if (presses.current < PRESSES) return;
    presses.current = 0;
    navigate(ERootNavigatorRoutes.SETTINGS_SCREEN, {});
  }, []);
  return { showHiddenMenu };
}
