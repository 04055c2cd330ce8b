import { startTransition, useReducer } from 'react';
import { useRenewal } from './useRenewal';

/** Draws its component again when its screen comes back: what it says of the time may have aged. */
export function useDrawnAnew() {
  const [, draw] = useReducer((times: number) => times + 1, 0);
  useRenewal(() => startTransition(draw));
}
