import * as v from 'valibot';
import { answerOf, done } from '@/network/answers';
import { isAtFault } from '@/network/failures';
import { networkManager } from '@/network/networkManager';

const URL = '/v1/mapp/qr';

/** One that no tablet shows may also be refused. */
export const checkTabletCode = (qrCode: string) =>
  answerOf(
    v.object({ valid: v.boolean() }),
    networkManager.post(URL, { qrCode, action: 'validateQrCode' }),
  ).catch((error) => {
    if (isAtFault(error)) return { valid: false };
    throw error;
  });

/** Without a code it says no for the user. */
export const confirmTabletCode = (qrCode: string) =>
  answerOf(done, networkManager.post(URL, { qrCode, action: 'confirmQrCode' }));
