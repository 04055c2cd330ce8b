import type * as native from './index';

/** A mouse that has moved less than this has pressed what is there. */
const SLACK = 5;

export const dragWithMouse: typeof native.dragWithMouse = (view) => {
  const node: unknown = view.getScrollableNode();
  if (!(node instanceof HTMLElement)) return () => {};
  const ending = new AbortController();
  const { signal } = ending;
  let distance = 0;
  const begin = () => {
    distance = 0;
  };
  node.addEventListener('mousedown', begin, { signal });
  // A key's press ends in a click, too, which belongs to no drag.
  node.addEventListener('keydown', begin, { signal });
  node.addEventListener(
    'mousemove',
    ({ buttons, movementX }) => {
      if (buttons !== 1) return;
      distance += Math.abs(movementX);
      node.scrollLeft -= movementX;
    },
    { signal },
  );
  node.addEventListener(
    'click',
    (event) => {
      if (distance > SLACK) event.stopPropagation();
    },
    { signal, capture: true },
  );
  return () => ending.abort();
};
