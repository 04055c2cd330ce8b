import { useLayoutEffect, useRef } from 'react';

/**
 * For a field whose value its owner keeps. Gives what changes that: `update` gets the value as the last change
 * has left it, drawn or not. Of two quick presses on a busy phone, the second would else undo the first.
 */
export function useLatestValue<Value>(value: Value, onChange: (value: Value) => void) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return (update: (latest: Value) => Value) => {
    latest.current = update(latest.current);
    onChange(latest.current);
  };
}
