import type { choiceKeys as native } from '.';

const STEPS = new Map([
  ['ArrowDown', 1],
  ['ArrowRight', 1],
  ['ArrowUp', -1],
  ['ArrowLeft', -1],
]);

const ANSWER = '[role=radio]:not([aria-disabled=true])';

/** All of the group that a radio button is one of; none for anything else. */
const answersBeside = (element: HTMLElement) =>
  element.matches(ANSWER)
    ? [...(element.closest('[role=radiogroup]')?.querySelectorAll<HTMLElement>(ANSWER) ?? [])]
    : [];

/**
 * In the browser the space bar presses buttons only, but it must tick check boxes too. Within a group
 * of answers the arrows lead from one to the next, which chooses none yet, and Tab leads out.
 */
export const choiceKeys: typeof native = {
  onKeyDown: (event) => {
    const { currentTarget, target } = event;
    if (target !== currentTarget || !(currentTarget instanceof HTMLElement)) return;
    const { key, shiftKey } = event.nativeEvent;
    if (key === ' ') {
      event.preventDefault();
      currentTarget.click();
      return;
    }
    const answers = answersBeside(currentTarget);
    const step = STEPS.get(key);
    if (step && answers.length > 0) {
      event.preventDefault();
      answers.at((answers.indexOf(currentTarget) + step) % answers.length)?.focus();
    }
    // The browser goes on from there.
    if (key === 'Tab') answers.at(shiftKey ? 0 : -1)?.focus();
  },
};
