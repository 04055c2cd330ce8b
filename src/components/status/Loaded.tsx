import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { useAsking } from '@/components/hooks/useAsking';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { LoadFailed } from './LoadFailed';
import { LoadingScreen } from './LoadingScreen';
import { RefreshFailed } from './RefreshFailed';

type TProps<Data> = {
  /** Undefined as long as there is no answer; an empty list is an answer. */
  data: Data | undefined;
  isLoading: boolean;
  /** The last request has: what is known may be out of date. */
  hasFailed?: boolean;
  /** Asks for the data. Another function asks anew: for another restaurant, say. */
  load: () => void;
  /** Asks only for what isn't known: for large answers that hardly change. */
  onlyMissing?: boolean;
  /** In place of the spinner. */
  skeleton?: ReactNode;
  /** What couldn't be loaded, in a sentence. */
  failedTitle?: string;
  /** One of several things on a screen: a line is enough to say that it couldn't be loaded. */
  isPart?: boolean;
  children: (data: Data) => ReactNode;
};

/**
 * A screen's content with its four faces. It asks when it opens, and shows at once what is known from
 * before. Where no answer came it says so, offers to try again, and does so by itself when the network
 * returns. Whether what came is empty, its children tell.
 *
 *     <Loaded data={useSelected(selectAssets, storeId)} {...useRequest(assetsFetch, { storeId })}>
 */
export function Loaded<Data>({
  data,
  isLoading,
  hasFailed = false,
  load,
  onlyMissing = false,
  skeleton = <LoadingScreen />,
  failedTitle,
  isPart = false,
  children,
}: TProps<Data>) {
  const isOnline = useSelector(selectIsNetworkConnected);
  const isMissing = data === undefined;
  const hasAsked = useAsking({ isMissing, isLoading, hasFailed, load, onlyMissing });

  if (!isMissing) {
    return (
      <>
        {hasFailed && isOnline && <RefreshFailed onRetry={load} />}
        {children(data)}
      </>
    );
  }
  if (isLoading || !hasAsked) return skeleton;
  if (isPart) {
    return (
      <RefreshFailed
        onRetry={load}
        text={failedTitle ?? translate('mobile.common.loadFailed.title')}
      />
    );
  }
  return <LoadFailed title={failedTitle} onRetry={load} />;
}
