import * as v from 'valibot';
import { answerOf, maybe, orNothing } from '@/network/answers';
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

const brandFeatureSchema = v.object({ value: maybe(v.string()) });
export type TBrandFeature = v.InferOutput<typeof brandFeatureSchema>;

type TBrandFeatureQuery = {
  feature: ECMSBrandFeature;
  key: ECMSBrandFeatureKey;
  brand?: string;
  country?: string;
};

export const getBrandFeature = (platform: ECMSPlatformFeature, query: TBrandFeatureQuery) =>
  answerOf(
    orNothing(brandFeatureSchema),
    networkManager.get('/v1/wiki/content/brandFeature/custom', { platform, ...query }),
  );
