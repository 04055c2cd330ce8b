import { useCallback, useEffect, useRef, useState } from 'react';
import { SEC_IN_MS } from '@/utils/time';

/** Looks busy for so many seconds: what was asked for has no end that a screen could wait for. */
export function useFakeLoading(seconds: number) {
  const [isLoading, setIsLoading] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const runFakeLoading = useCallback(() => {
    setIsLoading(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setIsLoading(false), seconds * SEC_IN_MS);
  }, [seconds]);
  return { isLoading, runFakeLoading };
}
