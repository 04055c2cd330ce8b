import { flavours } from './flavours';
import { product } from './product';

/**
 * What the build compiled into the app. Expo replaces each `process.env.EXPO_PUBLIC_…` while
 * bundling, so every one must be written out in full. `.env.example` explains them.
 */
export const API_ENVIRONMENT = process.env.EXPO_PUBLIC_API_ENVIRONMENT ?? 'prod';
/** Registered with the system for the same flavour by `app.config.ts`. */
export const APP_LINKING_SCHEME_NAME: string = flavours[product.name].scheme;
export const APPLE_STORE_APP_ID = process.env.EXPO_PUBLIC_APPLE_STORE_APP_ID;
export const SENTRY_DNS_TOKEN = process.env.EXPO_PUBLIC_SENTRY_DNS_TOKEN;
export const WIKI_DOMAIN = process.env.EXPO_PUBLIC_WIKI_DOMAIN;
/** What a Bluetooth thermometer wants to be told. Simulated ones take any text of this length. */
export const companyAndKey = {
  name: process.env.EXPO_PUBLIC_THERMOMETER_COMPANY ?? 'SIMULATION',
  key: process.env.EXPO_PUBLIC_THERMOMETER_KEY ?? '0'.repeat(32),
};

export const EApiEnvironments = { DEV: 'dev', STAGING: 'staging', PRODUCTION: 'prod' } as const;
export type EApiEnvironments = (typeof EApiEnvironments)[keyof typeof EApiEnvironments];

/** What a good action against a deviation looks like, on the brand's wiki; without it there is no link. */
export const QUALITY_GUIDE_URL = process.env.EXPO_PUBLIC_QUALITY_GUIDE_URL;
