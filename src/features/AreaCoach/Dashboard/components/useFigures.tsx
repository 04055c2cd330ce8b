import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import type { useRequest } from '@/components/hooks/useRequest';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';

/**
 * Asks for what a widget with a placeholder of its own shows: when it opens, and when something else is
 * chosen. Stands for a `Loaded` around its content.
 */
export function useFigures(
  figures: unknown,
  { isLoading, hasFailed, load }: ReturnType<typeof useRequest>,
  { onlyMissing = false } = {},
): { isLoading: boolean; notice?: ReactNode } {
  const isMissing = figures === undefined;
  // Before the first request runs, nothing is missing yet.
  const [hasAsked, setHasAsked] = useState(false);
  const isWanted = useEffectEvent(() => isMissing || !onlyMissing);
  useEffect(() => {
    if (isWanted()) load();
    setHasAsked(true);
  }, [load]);
  useNetworkReturn(() => {
    if (isMissing || hasFailed) load();
  });
  return {
    isLoading: isMissing && (isLoading || !hasAsked),
    notice:
      hasFailed && !isLoading ? (
        <RefreshFailed onRetry={load} text={translate('mobile.common.loadFailed.title')} />
      ) : undefined,
  };
}
