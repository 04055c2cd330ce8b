import type { pressedBySpaceKey as native } from '.';

/** In the browser the space bar presses buttons only, but it must tick check boxes too. */
export const pressedBySpaceKey: typeof native = {
  onKeyDown: (event) => {
    const { currentTarget, target } = event;
    const isOwnKey = event.nativeEvent.key === ' ' && target === currentTarget;
    if (!isOwnKey || !(currentTarget instanceof HTMLElement)) return;
    event.preventDefault();
    currentTarget.click();
  },
};
