export type TConfigState = { apiEnvironment: string; apiConfig: TApiConfig };

/** Where an environment's servers are, and how the app signs in there. */
export type TApiConfig = {
  /** The deep link's path that ends a sign-in. */
  LINKING_ACTION_LOGIN: string;
  TOKEN_PATH: string;
  LOGIN_BASE_URL: string;
  BASE_URL: string;
  CLIENT_ID: string;
  APP_LINKING_SCHEME_NAME: string;
};
