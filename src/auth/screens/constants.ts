/*
 * Holds the route names of the login screens and their test ids, prefixed with Auth.
 */
import { createParentTestIDObject } from '@/utils/testIds';

export const EAuthNavigatorRoutes = {
  AUTH: 'LOGIN',
  AUTH_WEB_VIEW: 'LOGIN_WEB_VIEW',
  CAREERS: 'CAREERS',
} as const;

export const authTestIDs = createParentTestIDObject('Auth', [
  'LoginButton',
  'HiddenMenu',
  'WebView',
]);
