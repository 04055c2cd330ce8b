import { type CSSProperties, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { useLayer } from '@/utils/taps';
import { FOCUSABLE, wayBackTo } from '../keptFocus/wayBack';
import type { FocusScope as native } from './index';

/**
 * The Tab key goes round inside. The scope has the focus at first, unless something in it has taken
 * it; what had it before gets it back, unless the next sheet or dialog has it by then. A dialog that has
 * led here gives it back to the page as it goes: that doesn't count.
 */
export const FocusScope: typeof native = ({ titleId, children }) => {
  useLayer();
  const scope = useRef<HTMLDivElement>(null);
  const [goBack] = useState(() => wayBackTo(document.activeElement));
  useEffect(() => {
    if (!scope.current?.contains(document.activeElement)) {
      scope.current?.focus({ preventScroll: true });
    }
    const takeBack = ({ target }: FocusEvent) => {
      const isBehind = target instanceof Element && !target.closest('[role=dialog]');
      if (isBehind) scope.current?.focus({ preventScroll: true });
    };
    document.addEventListener('focusin', takeBack);
    return () => {
      document.removeEventListener('focusin', takeBack);
      goBack();
    };
  }, [goBack]);

  const keepInside = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return;
    const stops = [...(scope.current?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? [])].filter(
      (stop) => !stop.closest('[inert]'),
    );
    const [last, next] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
    const isAtEnd = document.activeElement === last || document.activeElement === scope.current;
    if (!next || !isAtEnd) return;
    event.preventDefault();
    next.focus();
  };

  return (
    <div
      ref={scope}
      role="dialog"
      aria-modal
      aria-labelledby={titleId}
      tabIndex={-1}
      // Before a text field, which would keep the key to itself.
      onKeyDownCapture={keepInside}
      style={layer}
    >
      {children}
    </div>
  );
};

const layer: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  outline: 'none',
  pointerEvents: 'none',
};
