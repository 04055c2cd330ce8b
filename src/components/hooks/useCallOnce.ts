import { useEffect, useRef } from 'react';

/** Calls the function of the first render once, right after it. */
export function useCallOnce(callback: () => unknown) {
  const first = useRef(callback);
  useEffect(() => {
    first.current();
  }, []);
}
