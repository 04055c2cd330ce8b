import { call, select } from 'typed-redux-saga';
import { selectNotificationDeviceEndpointArn } from '@/features/Notifications/selectors';
import type { TShift } from '@/features/stores/types';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { postLogout } from './api';

/**
 * Tells the back end that the user leaves the shift, and that no more push messages should come to this
 * device, if there is a token to say it with.
 */
export function* leaveShiftSaga(shift?: TShift) {
  const { id_token: idToken } = yield* call([networkManager, networkManager.getTokens]);
  const deviceEndpointArn = yield* select(selectNotificationDeviceEndpointArn);
  const hasNews = shift || deviceEndpointArn;
  // One that has run out while the app lay there is renewed, as for any request.
  if (!hasNews || !idToken) return;
  try {
    yield* call(postLogout, shift?.storeId, shift?.id, deviceEndpointArn);
  } catch (error) {
    // Refused for want of a session: it is over already, which is all that was wanted.
    if (!(error instanceof ResponseError) || error.status !== 401) throw error;
  }
}
