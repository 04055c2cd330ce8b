import { useSyncExternalStore } from 'react';

let typed: ReadonlySet<string> = new Set();
const listeners = new Set<() => void>();

/** Says whether somebody is typing an answer to the question with this key. */
export function markTyping(key: string, isTyping: boolean) {
  if (typed.has(key) === isTyping) return;
  const next = new Set(typed);
  if (isTyping) next.add(key);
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
