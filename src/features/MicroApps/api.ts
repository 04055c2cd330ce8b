/*
 * Calls the micro-app endpoints and reads each answer by a schema from the types. The list is
 * taken out of its `mapps` wrapper. Both authorization steps share one POST helper and differ in
 * the action and in whether a token goes along.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { microApps, microAppToken } from './types';

/** Those of the user; a shift manager's are also those of the restaurant. */
export const getUserMicroApps = async (storeId?: number) =>
  (await answerOf(microApps, networkManager.get('/v1/user-mapps', { storeId }))).mapps;

const authorize = (action: 'request' | 'confirm', body: { mappId: string; mappToken?: string }) =>
  answerOf(microAppToken, networkManager.post(`/v1/mapp/authorize?action=${action}`, body));

export const postMappAuthorize = (mappId: string) => authorize('request', { mappId });
export const postMappConfirmAuthorize = (mappId: string, mappToken: string) =>
  authorize('confirm', { mappId, mappToken });
