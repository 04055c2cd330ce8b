import { call, select } from 'typed-redux-saga';
import { selectNotificationDeviceEndpointArn } from '@/features/Notifications/selectors';
import type { TShift } from '@/features/stores/types';
import { isTurnedAway } from '@/network/failures';
import { networkManager } from '@/network/networkManager';
import { postLogout } from './api';

/** What the back end has to hear of somebody who leaves. */
export type TFarewell = { storeId?: number; shiftId?: number; deviceEndpointArn?: string };

export function* findFarewellSaga(shift?: TShift) {
  const deviceEndpointArn = yield* select(selectNotificationDeviceEndpointArn);
  return { storeId: shift?.storeId, shiftId: shift?.id, deviceEndpointArn };
}

/**
 * Tells the back end that the user leaves the shift, and that no more push messages should come to this
 * device, if there is a token to say it with.
 */
export function* sayFarewellSaga({ storeId, shiftId, deviceEndpointArn }: TFarewell) {
  const { id_token: idToken } = yield* call([networkManager, networkManager.getTokens]);
  const hasNews = shiftId !== undefined || deviceEndpointArn;
  // One that has run out while the app lay there is renewed, as for any request.
  if (!hasNews || !idToken) return;
  try {
    yield* call(postLogout, storeId, shiftId, deviceEndpointArn);
  } catch (error) {
    // Asked again, it says the same: the shift or the session is over, which is all that was wanted.
    if (!isTurnedAway(error)) throw error;
  }
}

export function* leaveShiftSaga(shift?: TShift) {
  yield* call(sayFarewellSaga, yield* call(findFarewellSaga, shift));
}
