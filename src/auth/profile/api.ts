import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { ownProfile } from './types';

/** The signed-in user. Leaving out the restaurants makes the answer much smaller. */
export const getProfile = (query?: { excludeUserStores: boolean }) =>
  answerOf(ownProfile, networkManager.get('v1/users/profile', query));
