import { pause } from '@/utils/retry';

/** Who hasn't pressed a key for so long has written the whole number, though the field still has the focus. */
const REST = 1500;
let lastKey = Number.NEGATIVE_INFINITY;

/** Somebody is typing. Every field of the kit says so. */
export const noteKey = () => {
  lastKey = performance.now();
};

/** The user has turned to something else: the field has been left, or a button was pressed. */
export const endTyping = () => {
  lastKey = Number.NEGATIVE_INFINITY;
};

export const isTypingAtRest = () => performance.now() - lastKey >= REST;

/**
 * Ends at once unless somebody is in the middle of a text. For what happens by itself and takes the focus
 * from the field, or the field away: either saves half a number. Modals wait for it of their own accord.
 */
export async function whenTypingRests() {
  while (!isTypingAtRest()) await pause(100);
}
