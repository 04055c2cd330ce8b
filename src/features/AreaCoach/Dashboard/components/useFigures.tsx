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

type TStoreFigures = readonly { storeName: string; statuses?: unknown }[];

/** So many are named. */
const NAMED = 3;

/** The same for several restaurants: names those that are missing in the sum, since they couldn't be read. */
export function useStoreFigures(
  stores: TStoreFigures | undefined,
  ...[request, options]: [Parameters<typeof useFigures>[1], Parameters<typeof useFigures>[2]?]
): ReturnType<typeof useFigures> {
  const { isLoading, notice } = useFigures(stores, request, options);
  const unread = (stores ?? []).filter(({ statuses }) => !statuses);
  if (notice || unread.length === 0) return { isLoading, notice };
  const names = unread.slice(0, NAMED).map(({ storeName }) => storeName);
  const text = [
    names.join(', ') + (unread.length > NAMED ? ' …' : ''),
    translate('mobile.common.loadFailed.title'),
  ];
  return {
    isLoading,
    notice: <RefreshFailed onRetry={request.load} text={text.filter(Boolean).join(': ')} />,
  };
}
