import { call, select } from 'typed-redux-saga';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { selectNotificationDeviceEndpointArn } from '@/features/Notifications/selectors';
import { getCurrentShift } from '@/features/stores/api';
import type { TShift } from '@/features/stores/types';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isGivenUp, isTurnedAway, isUnanswered } from '@/network/failures';
import { networkManager } from '@/network/networkManager';
import { keyValueStore } from '@/platform/keyValueStore';
import { parseRecord } from '@/utils/records';
import { postLogout } from './api';

/** What the back end has to hear of somebody who leaves. */
type TFarewell = { storeId?: number; shiftId?: number; deviceEndpointArn?: string };

export function* findFarewellSaga(shift?: TShift) {
  const deviceEndpointArn = yield* select(selectNotificationDeviceEndpointArn);
  return { storeId: shift?.storeId, shiftId: shift?.id, deviceEndpointArn };
}

/**
 * Before it is said again: who doesn't lead the shift any more has been heard, and keeps what they take elsewhere
 * from then on.
 */
function* findUnheardSaga(farewell: TFarewell) {
  const { shiftId, deviceEndpointArn } = farewell;
  if (shiftId === undefined || (yield* call(getCurrentShift))?.id === shiftId) return farewell;
  const unheard: TFarewell = { deviceEndpointArn };
  yield* call(noteLeaving, unheard);
  return unheard;
}

/**
 * Tells the back end that the user leaves the shift, and that no more push messages should come to this
 * device, if there is a token to say it with.
 */
export function* sayFarewellSaga(farewell: TFarewell, isAgain = false) {
  const { id_token: idToken } = yield* call([networkManager, networkManager.getTokens]);
  // One that has run out while the app lay there is renewed, as for any request.
  if (!idToken) return;
  try {
    const unheard = isAgain ? yield* call(findUnheardSaga, farewell) : farewell;
    const { storeId, shiftId, deviceEndpointArn } = unheard;
    const hasNews = shiftId !== undefined || deviceEndpointArn;
    if (hasNews) yield* call(postLogout, storeId, shiftId, deviceEndpointArn);
  } catch (error) {
    // Asked again, it says the same: the shift or the session is over, which is all that was wanted.
    if (!isTurnedAway(error)) throw error;
  }
}

export function* leaveShiftSaga(shift?: TShift) {
  yield* call(sayFarewellSaga, yield* call(findFarewellSaga, shift));
}

/**
 * For a logout: false when the back end may not have heard. It may have ended the shift all the same, and whoever
 * wanted to go isn't told that they are still there.
 */
export function* leaveForGoodSaga() {
  // Known to be offline, nothing goes out.
  const isConnected = yield* select(selectIsNetworkConnected);
  try {
    yield* call(leaveShiftSaga, yield* select(selectAssignedShift));
    return true;
  } catch (error) {
    if (isConnected && (isUnanswered(error) || isGivenUp(error))) return false;
    throw error;
  }
}

// Who has left this device, though their tokens are there still: the app was ended in the middle of a logout,
// or the shift was over without a network. The tokens serve what they have left behind, and let nobody in.

const KEY = 'leaving';

/** With what the back end has yet to hear. A device that is full must let its user go all the same. */
export function noteLeaving(unsaid?: TFarewell) {
  const leaving = { ...unsaid, userId: String(networkManager.session.userId) };
  return keyValueStore.setItems([[KEY, JSON.stringify(leaving)]]).catch(() => undefined);
}

export const forgetLeaving = () => keyValueStore.removeItems([KEY]).catch(() => undefined);

/** What is left to be said for the session's user, if it is they who have left. */
export async function readLeaving(): Promise<TFarewell | undefined> {
  try {
    const [text] = await keyValueStore.getItems([KEY]);
    const { userId, storeId, shiftId, deviceEndpointArn } = parseRecord(text ?? '{}');
    if (userId !== String(networkManager.session.userId)) return undefined;
    return {
      storeId: typeof storeId === 'number' ? storeId : undefined,
      shiftId: typeof shiftId === 'number' ? shiftId : undefined,
      deviceEndpointArn: typeof deviceEndpointArn === 'string' ? deviceEndpointArn : undefined,
    };
  } catch {
    return undefined;
  }
}
