import { useEffect, useRef, useState } from 'react';

/**
 * Whether the first load is over, for a spinner that later refreshes don't show again. True while
 * nothing loads, and for good once a load has ended.
 */
export function useIsInitialLoaded(isLoading: boolean) {
  const [isLoaded, setIsLoaded] = useState(false);
  const hasLoaded = useRef(false);
  const wasLoading = useRef(isLoading);
  useEffect(() => {
    if (wasLoading.current && !isLoading) hasLoaded.current = true;
    wasLoading.current = isLoading;
    setIsLoaded(hasLoaded.current || !isLoading);
  }, [isLoading]);
  return isLoaded;
}
