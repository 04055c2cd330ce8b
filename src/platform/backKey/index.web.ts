import { useEffect, useRef } from 'react';
import type { useBackKey as native } from './index';

type THandler = { current: () => boolean };

const handlers: THandler[] = [];

/** Escape stands for the back key. */
function onKeyDown(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  const isTaken = handlers.toReversed().some((handler) => handler.current());
  if (isTaken) event.preventDefault();
}

export const useBackKey: typeof native = (handler, isEnabled = true) => {
  const current = useRef(handler);
  useEffect(() => {
    current.current = handler;
  });
  useEffect(() => {
    if (!isEnabled) return;
    if (handlers.length === 0) document.addEventListener('keydown', onKeyDown);
    handlers.push(current);
    return () => {
      handlers.splice(handlers.indexOf(current), 1);
      if (handlers.length === 0) document.removeEventListener('keydown', onKeyDown);
    };
  }, [isEnabled]);
};
