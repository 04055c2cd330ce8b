import { useEffect, useRef } from 'react';

/** The value of the previous render; nothing at the first. */
export function usePrevious<Value>(value: Value) {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
