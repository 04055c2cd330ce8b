import { useEffect, useEffectEvent, useState } from 'react';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';

type TAsking = {
  /** Nothing is known yet. */
  isMissing: boolean;
  isLoading: boolean;
  hasFailed: boolean;
  /** Another function asks anew. */
  load: () => void;
  /** Asks only for what isn't known. */
  onlyMissing: boolean;
};

/**
 * Asks when the screen opens, and for what is missing or out of date when the network returns. Says whether
 * it has asked: before that, nothing has failed.
 */
export function useAsking({ isMissing, isLoading, hasFailed, load, onlyMissing }: TAsking) {
  const [asked, setAsked] = useState<{ load: () => void }>();
  const isWanted = useEffectEvent(() => isMissing || !onlyMissing);
  useEffect(() => {
    if (isWanted()) load();
    setAsked({ load });
  }, [load]);
  useNetworkReturn(() => {
    if ((isMissing || hasFailed) && !isLoading) load();
  }, isMissing);
  return asked?.load === load;
}
