import { type ReactNode, useEffect, useState } from 'react';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { LoadFailed } from './LoadFailed';
import { LoadingScreen } from './LoadingScreen';

type TProps<Data> = {
  /** Undefined as long as there is no answer; an empty list is an answer. */
  data: Data | undefined;
  isLoading: boolean;
  /** Asks for the data. Another function asks anew: for another restaurant, say. */
  load: () => void;
  /** In place of the spinner. */
  skeleton?: ReactNode;
  /** What couldn't be loaded, in a sentence. */
  failedTitle?: string;
  children: (data: Data) => ReactNode;
};

/**
 * A screen's content with its four faces. It asks when it opens, and shows at once what is known from
 * before. Where nothing is known and nothing came, it says so, offers to try again, and does so by
 * itself when the network returns. Whether what came is empty, its children tell.
 */
export function Loaded<Data>({
  data,
  isLoading,
  load,
  skeleton = <LoadingScreen />,
  failedTitle,
  children,
}: TProps<Data>) {
  const isMissing = data === undefined;
  // Before the first request runs, nothing has failed yet.
  const [hasAsked, setHasAsked] = useState(false);
  useEffect(() => {
    load();
    setHasAsked(true);
  }, [load]);
  useNetworkReturn(() => {
    if (isMissing && !isLoading) load();
  });

  if (!isMissing) return children(data);
  if (isLoading || !hasAsked) return skeleton;
  return <LoadFailed title={failedTitle} onRetry={load} />;
}
