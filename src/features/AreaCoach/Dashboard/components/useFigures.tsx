import type { ReactNode } from 'react';
import { useAsking } from '@/components/hooks/useAsking';
import type { useRequest } from '@/components/hooks/useRequest';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';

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
  const hasAsked = useAsking({ isMissing, isLoading, hasFailed, load, onlyMissing });
  return {
    isLoading: isMissing && (isLoading || !hasAsked),
    notice:
      hasFailed && !isLoading ? (
        <RefreshFailed onRetry={load} text={translate('mobile.common.loadFailed.title')} />
      ) : undefined,
  };
}
