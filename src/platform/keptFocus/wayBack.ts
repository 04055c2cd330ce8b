export const FOCUSABLE =
  'a[href], button:not(:disabled, [tabindex="-1"]), input:not(:disabled), select, textarea, [tabindex="0"]';

const isFree = () => document.activeElement === document.body;

/** The first thing in this place that can have a free focus gets it. */
export function focusFirst(place: Element) {
  for (const stop of place.querySelectorAll(FOCUSABLE)) {
    if (!isFree()) return;
    // What is hidden doesn't take it.
    if (stop instanceof HTMLElement) stop.focus({ preventScroll: true });
  }
}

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
    if (isFree() && element instanceof HTMLElement) element.focus({ preventScroll: true });
    for (const place of around) if (place.isConnected) focusFirst(place);
  };
}
