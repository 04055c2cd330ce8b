import { useSyncExternalStore } from 'react';

/** By key, and whether what stands in the field by now is an answer. */
let typed: ReadonlyMap<string, boolean> = new Map();
const listeners = new Set<() => void>();

/** Says whether somebody is typing an answer to the question with this key. */
export function markTyping(key: string, isTyping: boolean, isAnswer = false) {
  if (typed.get(key) === (isTyping ? isAnswer : undefined)) return;
  const next = new Map(typed);
  if (isTyping) next.set(key, isAnswer);
  else next.delete(key);
  typed = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * The questions that are being answered. Where only open questions show, these stay: their last
 * answer may just have been saved, and a field that goes would save half of the next one.
 */
export const useTypedQuestions = () => useSyncExternalStore(subscribe, () => typed);

/** While the sheet of a question's corrective actions is open, it is what the user answers. */
export const markActions = (itemId: number, isOpen: boolean) =>
  markTyping(`correctiveActions${itemId}`, isOpen);

/**
 * Calls `next` once nobody has answered anything for `pause` ms: what opens by itself takes the focus
 * from a field, which would save half a number. Gives what calls it off.
 */
export function afterTyping(next: () => void, pause: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const begin = () => {
    clearTimeout(timer);
    if (typed.size === 0) timer = setTimeout(next, pause);
  };
  const unsubscribe = subscribe(begin);
  begin();
  return () => {
    unsubscribe();
    clearTimeout(timer);
  };
}
