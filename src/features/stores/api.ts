import * as v from 'valibot';
import { answerOf, done, orNothing } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { profileStores, shift, storeInfo } from './types';

/** The shift that the signed-in user works in, with its store; nothing when none runs. */
export const getCurrentShift = () =>
  answerOf(orNothing(shift), networkManager.get('/my-current-shift'));

/** The shifts that run in a store now. Without an odd one the list could read as "none". */
export const getShifts = (storeId: number) =>
  answerOf(v.array(shift), networkManager.get(pathOf`stores/${storeId}/shifts`));

/** Makes the signed-in user the leader of a shift. */
export const postShiftAssignments = (storeId: number, shiftId: number) =>
  answerOf(done, networkManager.post(pathOf`stores/${storeId}/shift-assignments`, { shiftId }));

export const getStore = (storeId: number) =>
  answerOf(storeInfo, networkManager.get(pathOf`stores/${storeId}`));

export const getUserStores = () =>
  answerOf(profileStores, networkManager.get('v1/users/profile', { excludeUserStores: false }));
