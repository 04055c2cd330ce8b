import * as v from 'valibot';
import { answerOf, done } from '@/network/answers';
import { networkManager } from '@/network/networkManager';

const URL = '/v1/mapp/qr';

export const checkTabletCode = (qrCode: string) =>
  answerOf(
    v.object({ valid: v.boolean() }),
    networkManager.post(URL, { qrCode, action: 'validateQrCode' }),
  );

/** Without a code it says no for the user. */
export const confirmTabletCode = (qrCode: string) =>
  answerOf(done, networkManager.post(URL, { qrCode, action: 'confirmQrCode' }));
