export const FOCUSABLE =
  'a[href], button:not(:disabled), input:not(:disabled), select, textarea, [tabindex="0"]';

const isFree = () => document.activeElement === document.body;

/**
 * Gives a function that takes a free focus back to this element, or, when it has gone, to what lies next to
 * where it was.
 */
export function wayBackTo(element: Element | null) {
  const around: Element[] = [];
  for (let place = element; place && place !== document.body; place = place.parentElement) {
    around.push(place);
  }
  return () => {
    for (const place of around.filter(({ isConnected }) => isConnected)) {
      const stops = place === element ? [place] : place.querySelectorAll(FOCUSABLE);
      for (const stop of stops) {
        if (!isFree()) return;
        // What is hidden doesn't take it.
        if (stop instanceof HTMLElement) stop.focus({ preventScroll: true });
      }
    }
  };
}
