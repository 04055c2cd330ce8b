import { useLayoutEffect } from 'react';

/** A tap that follows so soon in milliseconds belongs to the last one … */
const TOGETHER = 500;
/** … but on a way on, such as "Next page", one that comes later than this is meant: people press on and on. */
const TOGETHER_ON_WAY = 180;
/** … when the finger has moved by less than that. */
const SAME_PLACE = 40;
/** A hurried finger's taps follow that soon. Whoever presses again later means it: nothing has happened. */
const HURRY = 300;

let changes = 0;
let getScreen = (): string | undefined => undefined;
let before: { x: number; y: number; timeStamp: number; view: string; way?: string } | undefined;

/** What lies over the screens has come or gone. */
export function viewChanged() {
  changes += 1;
}

/** The same for a layer that is there while `isVisible`. */
export function useLayer(isVisible = true) {
  useLayoutEffect(() => {
    if (!isVisible) return;
    viewChanged();
    return viewChanged;
  }, [isVisible]);
}

/** The screens say which of them is open: at once, drawn or not. */
export function followScreens(getCurrent: typeof getScreen) {
  getScreen = getCurrent;
}

/** The browser's toolkit hands on a key's own event, which has no other in it. */
type TEvent = {
  timeStamp: number;
  nativeEvent?: { pageX?: number; pageY?: number; timestamp?: number };
};

/**
 * Whether this tap goes on with one that has changed the view: it was meant for what lay there before,
 * however long a hurried finger goes on. It goes by the finger's time, since a busy phone tells of taps late.
 * Keys and screen readers press at no place, and always mean it. `way` names a button that the next screen has
 * at the same place.
 */
export function isLeftOver({ timeStamp: toldAt, nativeEvent }: TEvent, way?: string) {
  // On phones an event's own time is when the app was told of it.
  const { pageX: x = 0, pageY: y = 0, timestamp: timeStamp = toldAt } = nativeEvent ?? {};
  if (x === 0 && y === 0) {
    before = undefined;
    return false;
  }
  const view = `${getScreen()} ${changes}`;
  const goesOn = way !== undefined && way === before?.way;
  const pause = timeStamp - (before?.timeStamp ?? 0);
  if (
    before &&
    before.view !== view &&
    pause < (goesOn ? TOGETHER_ON_WAY : TOGETHER) &&
    Math.hypot(x - before.x, y - before.y) < SAME_PLACE
  ) {
    if (!goesOn && pause < HURRY) before.timeStamp = timeStamp;
    return true;
  }
  before = { x, y, timeStamp, view, way };
  return false;
}

/** For a press that takes something out of a row: the next one moves up under the finger. */
export const takingAway =
  <Event>(act?: (event: Event) => unknown) =>
  (event: Event) => {
    viewChanged();
    act?.(event);
  };

/** For what can't use the kit's `usePress`. */
export const unlessLeftOver = (act: () => void) => (event: TEvent) => {
  if (!isLeftOver(event)) act();
};
