import { type ReactNode, useLayoutEffect, useMemo, useState, useSyncExternalStore } from 'react';

function createHolder(content: ReactNode) {
  const followers = new Set<() => void>();
  return {
    get: () => content,
    set: (next: ReactNode) => {
      content = next;
      for (const follow of followers) follow();
    },
    subscribe: (follow: () => void) => {
      followers.add(follow);
      return () => void followers.delete(follow);
    },
  };
}

const Held = ({ holder }: { holder: ReturnType<typeof createHolder> }) =>
  useSyncExternalStore(holder.subscribe, holder.get);

/**
 * An element that shows `content` wherever it is drawn, and follows its changes at once. A portal passes
 * them on a moment late, and not at all once its sheet closes: on a busy device the next press would
 * find buttons that don't know of the last one, and undo it.
 */
export function useDirectContent(content: ReactNode) {
  const [holder] = useState(() => createHolder(content));
  useLayoutEffect(() => holder.set(content), [holder, content]);
  return useMemo(() => <Held holder={holder} />, [holder]);
}
