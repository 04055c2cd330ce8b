import { useEffect, useState } from 'react';

const TRANSITION_TIME = 100;

/** Holds heavy content back until the screen has come in: false, then true for good. */
export function useIsTransitionOver() {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), TRANSITION_TIME);
    return () => clearTimeout(timer);
  }, []);
  return isOver;
}
