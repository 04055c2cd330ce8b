import { useEffect } from 'react';
import { useAppVersion } from './useAppVersion';

/** Asks the back end whether this version may still be used. */
export function VersionCheck({ onAnswer }: { onAnswer: (isTooOld: boolean) => void }) {
  const { shouldForceUpdate, handleAppVersionUpdate } = useAppVersion();
  useEffect(() => {
    void handleAppVersionUpdate();
  }, [handleAppVersionUpdate]);
  useEffect(() => onAnswer(shouldForceUpdate), [shouldForceUpdate, onAnswer]);
  return null;
}
