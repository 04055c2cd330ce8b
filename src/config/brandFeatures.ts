import { networkManager } from '@/network/networkManager';

/** Who owns a feature that the content service switches by brand and country. */
export const ECMSPlatformFeature = { Audit: 'Audit', DrovBot: 'Drovbot' } as const;
export type ECMSPlatformFeature = (typeof ECMSPlatformFeature)[keyof typeof ECMSPlatformFeature];

export const ECMSBrandFeature = {
  DefaultTemperatureType: 'DefaultTemperatureType',
  IOTSync: 'IOTSync',
  GenAIChatBot: 'GenAIChatBot',
  DynamicRoutine: 'DynamicRoutines',
} as const;
export type ECMSBrandFeature = (typeof ECMSBrandFeature)[keyof typeof ECMSBrandFeature];

/** What is asked about a feature: whether it is on ("TRUE", "FALSE"), or its value. */
export const ECMSBrandFeatureKey = { Enabled: 'Enabled', Asset: 'Asset', Value: 'Value' } as const;
export type ECMSBrandFeatureKey = (typeof ECMSBrandFeatureKey)[keyof typeof ECMSBrandFeatureKey];

export type TBrandFeature = { value?: string };

type TBrandFeatureQuery = {
  feature: ECMSBrandFeature;
  key: ECMSBrandFeatureKey;
  brand?: string;
  country?: string;
};

export const getBrandFeature = (platform: ECMSPlatformFeature, query: TBrandFeatureQuery) =>
  networkManager.get<TBrandFeature | undefined>('/v1/wiki/content/brandFeature/custom', {
    platform,
    ...query,
  });
