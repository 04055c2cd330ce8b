import { networkManager } from '@/network/networkManager';

/** The back end's flags for this platform: a list of {feature, enabled}. */
export const fetchFeatureFlagConfig = () =>
  networkManager.get<unknown>('/v1/feature-flags/platforms/mobile');
