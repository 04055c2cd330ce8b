import axios from 'axios';
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { upgradeRequirement } from './types';

export const getAppUpgradeRequirement = (operatingSystem: string) =>
  answerOf(
    upgradeRequirement,
    networkManager.get(
      pathOf`/v1/app-upgrade-requirements/platforms/mobile/operation-systems/${operatingSystem}`,
    ),
  );

// The stores show other pages to what they don't take for a browser.
const BROWSER =
  'Mozilla/5.0 (Macintosh; Intel Dud OS X 10_15_7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/112.0.0.0 Safari/537.36';

/** The version that the app's page on the store tells; empty when it tells none. */
export async function scrapeVersionFromStorePages(storeUrl: string): Promise<string> {
  const { data } = await axios.get<unknown>(storeUrl, { headers: { 'user-agent': BROWSER } });
  return /new in the version (\d+.\d+.\d+)/.exec(String(data ?? ''))?.[1] ?? '';
}
