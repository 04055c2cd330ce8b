/*
 * Describes the browser and the build in the fields that phones fill from the system, read once
 * when the module loads.
 */
import Constants from 'expo-constants';
import { flavours } from '@/config/flavours';
import { product } from '@/config/product';
import type { device as native } from './index';

/**
 * Safari writes its version as "Version/17.1", hence the name swapped below; without a match both
 * stay undefined.
 */
const [, browserName, browserVersion] =
  /(Firefox|Edg|Chrome|Version)\/([\d.]+)/.exec(globalThis.navigator?.userAgent ?? '') ?? [];

export const device: typeof native = {
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '1',
  bundleId: flavours[product.name].bundleId,
  applicationName: flavours[product.name].appName,
  systemName: 'web',
  systemVersion: browserVersion ?? '',
  deviceName: browserName === 'Version' ? 'Safari' : (browserName ?? 'Browser'),
};
