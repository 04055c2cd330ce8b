import { API_ENVIRONMENT, APP_LINKING_SCHEME_NAME, EApiEnvironments } from '@/config/build';
import { getHostName } from '@/platform/hostName';
import type { TApiConfig } from './types';

type TServers = Pick<TApiConfig, 'BASE_URL' | 'LOGIN_BASE_URL' | 'CLIENT_ID'>;

export const LOCAL_BACK_END = 'http://{hostname}:{port}';
const LOCAL_PORT = process.env.EXPO_PUBLIC_BACKEND_PORT ?? '4000';

// Expo replaces each setting while bundling, so every one is written out. See `.env.example`.
const servers: Record<EApiEnvironments, TServers> = {
  dev: {
    BASE_URL: process.env.EXPO_PUBLIC_DEV_BASE_URL ?? LOCAL_BACK_END,
    LOGIN_BASE_URL: process.env.EXPO_PUBLIC_DEV_LOGIN_BASE_URL ?? LOCAL_BACK_END,
    CLIENT_ID: process.env.EXPO_PUBLIC_DEV_CLIENT_ID ?? 'local',
  },
  staging: {
    BASE_URL: process.env.EXPO_PUBLIC_STAGING_BASE_URL ?? '',
    LOGIN_BASE_URL: process.env.EXPO_PUBLIC_STAGING_LOGIN_BASE_URL ?? '',
    CLIENT_ID: process.env.EXPO_PUBLIC_STAGING_CLIENT_ID ?? '',
  },
  prod: {
    BASE_URL: process.env.EXPO_PUBLIC_PROD_BASE_URL ?? '',
    LOGIN_BASE_URL: process.env.EXPO_PUBLIC_PROD_LOGIN_BASE_URL ?? '',
    CLIENT_ID: process.env.EXPO_PUBLIC_PROD_CLIENT_ID ?? '',
  },
};

const careersDefault = API_ENVIRONMENT === EApiEnvironments.DEV ? servers.dev.BASE_URL : '';

/** Brand B's openings are searched at the hiring platform, and read on a site of their own. */
export const CAREERS_SEARCH_URL = process.env.EXPO_PUBLIC_CAREERS_SEARCH_URL ?? careersDefault;
export const CAREERS_SITE_URL = process.env.EXPO_PUBLIC_CAREERS_SITE_URL ?? careersDefault;

/** Where the app looks whether there is a connection; without it, at the back end itself. */
export const PING_URL = process.env.EXPO_PUBLIC_PING_URL;

const isEnvironment = (name: string | undefined): name is EApiEnvironments =>
  Object.values<string | undefined>(EApiEnvironments).includes(name);

/** The configuration of an environment; an unknown one is production. */
export const getFinalApiConfig = (environment: string | undefined): TApiConfig => ({
  LINKING_ACTION_LOGIN: 'login',
  TOKEN_PATH: 'oauth2/token',
  ...servers[isEnvironment(environment) ? environment : EApiEnvironments.PRODUCTION],
  APP_LINKING_SCHEME_NAME,
});

/**
 * Puts the page's or the dev server's host in place of "{hostname}", and the local back end's port
 * in place of "{port}". Done when an address is used, since the configuration is stored and both may
 * be others at the next start.
 */
export const fillAddress = (url: string) =>
  url.replace('{hostname}', getHostName).replace('{port}', LOCAL_PORT);

/** Where the login page sends the user back to the app. */
export const loginRedirectUriOf = (config: TApiConfig) =>
  `${config.APP_LINKING_SCHEME_NAME}://${config.LINKING_ACTION_LOGIN}`;
