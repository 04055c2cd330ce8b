import { useEffect, useRef } from 'react';
import type { useBackKey as native } from './index';

const handlers: { current: () => boolean }[] = [];

/** Asks the handlers, the one enabled last first, until one takes the key. */
export const pressBackKey = (): boolean =>
  handlers.toReversed().some((handler) => handler.current());

/** For systems without a back key: `pressBackKey` stands for it. */
export const useBackKey: typeof native = (handler, isEnabled = true) => {
  const current = useRef(handler);
  useEffect(() => {
    current.current = handler;
  });
  useEffect(() => {
    if (!isEnabled) return;
    handlers.push(current);
    return () => {
      handlers.splice(handlers.indexOf(current), 1);
    };
  }, [isEnabled]);
};
