/*
 * Compares the installed version with the oldest one the back end still allows, and looks up the
 * number the store shows. The caller starts both requests through the returned functions; when the
 * network returns, the first is repeated if it has brought nothing yet. A failed request leaves
 * the state as it was, so what was learned before still counts.
 */
import { useCallback, useState } from 'react';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { OPERATING_SYSTEM } from '@/platform/appStore';
import { device } from '@/platform/device';
import { getAppUpgradeRequirement, scrapeVersionFromStorePages } from './api';
import { parseAppUpdateDescriptions } from './descriptions';
import { getStoreLink } from './store';
import type { TUpgradeRequirement } from './types';
import { isVersionLower } from './versions';

/** What the back end asks of the installed version, and what the store offers. */
export function useAppVersion() {
  const isForceUpdateOn = useFeatureDecisions().includeAppForceUpdate();
  const [requirement, setRequirement] = useState<TUpgradeRequirement>();
  const [latestVersion, setLatestVersion] = useState('');

  const handleAppVersionUpdate = useCallback(async () => {
    if (!isForceUpdateOn) return;
    try {
      setRequirement(await getAppUpgradeRequirement(OPERATING_SYSTEM));
    } catch {
      // The requirement known so far stays in force.
    }
  }, [isForceUpdateOn]);

  // Asks again while no requirement is known; one that was fetched isn't refreshed here.
  useNetworkReturn(() => {
    if (!requirement) void handleAppVersionUpdate();
  }, false);

  const getLatestVersionOnStore = useCallback(async () => {
    const storeLink = getStoreLink();
    if (!storeLink) return;
    try {
      setLatestVersion(await scrapeVersionFromStorePages(storeLink));
    } catch {
      // The screen does without the number.
    }
  }, []);

  // Before a requirement has arrived the minimal version is empty, which isn't a version, so
  // nothing is forced.
  return {
    shouldForceUpdate:
      isForceUpdateOn && isVersionLower(device.appVersion, requirement?.minimalVersionNumber ?? ''),
    versionTitle: requirement?.title ?? '',
    versionDescriptions: parseAppUpdateDescriptions(requirement?.description),
    latestVersion,
    handleAppVersionUpdate,
    getLatestVersionOnStore,
  };
}
