/**
 * Who has left this device, though their tokens are there still: the app was ended in the middle of a logout,
 * or the shift was over without a network. The tokens serve what they have left behind, and let nobody in.
 */
import { call } from 'typed-redux-saga';
import * as v from 'valibot';
import type { TShift } from '@/features/stores/types';
import { networkManager } from '@/network/networkManager';
import { keyValueStore } from '@/platform/keyValueStore';
import { findFarewellSaga } from './leaveShift';

const KEY = 'leaving';

const leavingNote = v.object({
  userId: v.string(),
  storeId: v.optional(v.number()),
  shiftId: v.optional(v.number()),
  deviceEndpointArn: v.optional(v.string()),
});
type TLeaving = v.InferOutput<typeof leavingNote>;

/** A device that is full must let its user go all the same. */
export function* noteLeavingSaga(shift?: TShift) {
  const leaving: TLeaving = {
    userId: String(networkManager.session.userId),
    ...(yield* call(findFarewellSaga, shift)),
  };
  const note = () => keyValueStore.setItems([[KEY, JSON.stringify(leaving)]]);
  yield* call(() => note().catch(() => undefined));
}

export const forgetLeaving = () => keyValueStore.removeItems([KEY]).catch(() => undefined);

/** What the back end hasn't heard yet of the session's user, if it is they who have left. */
export async function readLeaving(): Promise<TLeaving | undefined> {
  try {
    const [text] = await keyValueStore.getItems([KEY]);
    const leaving = text ? v.parse(leavingNote, JSON.parse(text)) : undefined;
    return leaving?.userId === String(networkManager.session.userId) ? leaving : undefined;
  } catch {
    return undefined;
  }
}
