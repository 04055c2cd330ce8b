import { useLayoutEffect } from 'react';

type TTap = { x: number; y: number; handledAt: number; madeAt: number; screen?: string };

/** A tap that follows so soon in milliseconds is a part of the last one … */
const TOGETHER = 500;
/** … when the finger has moved by less than that. */
const SAME_PLACE = 40;

let before: TTap | undefined;
let changedAt = Number.NEGATIVE_INFINITY;
let currentScreen = (): string | undefined => undefined;

/** The screens say which of them is open: at once, drawn or not. */
export function followScreens(getCurrent: typeof currentScreen) {
  currentScreen = getCurrent;
}

/** Something else is drawn from now on: another screen, or what lies over it has come or gone. */
export function viewChanged() {
  changedAt = performance.now();
}

/** The same for a layer that is there while `isVisible`. */
export function useLayer(isVisible = true) {
  useLayoutEffect(() => {
    if (!isVisible) return;
    viewChanged();
    return viewChanged;
  }, [isVisible]);
}

type TEvent = { timeStamp: number; nativeEvent: { pageX?: number; pageY?: number } };

/**
 * Whether this tap was meant for what lay there before: the second one of a double tap comes when the first
 * one has changed the view already. A busy phone tells both before it has drawn anything. Keys and screen readers press at no place, and always mean it.
 */
export function isLeftOver({ timeStamp: madeAt, nativeEvent }: TEvent) {
  const { pageX: x = 0, pageY: y = 0 } = nativeEvent;
  const tap = { x, y, handledAt: performance.now(), madeAt, screen: currentScreen() };
  const last = before;
  const hasPlace = x !== 0 || y !== 0;
  if (hasPlace && last && Math.hypot(x - last.x, y - last.y) < SAME_PLACE) {
    const hasChanged = changedAt >= last.handledAt || tap.screen !== last.screen;
    // The clocks of fingers and of the app needn't be the same.
    const isSoon = madeAt - last.madeAt < TOGETHER || tap.handledAt - changedAt < TOGETHER;
    if (hasChanged && isSoon) return true;
  }
  before = hasPlace ? tap : undefined;
  return false;
}

/** For what can't use the kit's `usePress`. */
export const unlessLeftOver = (act: () => void) => (event: TEvent) => {
  if (!isLeftOver(event)) act();
};
