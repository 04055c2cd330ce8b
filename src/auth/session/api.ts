import { networkManager } from '@/network/networkManager';

/** Tells the back end that the user leaves the shift, and the device its push messages. */
export const postLogout = (storeId?: number, shiftId?: number, deviceEndpointArn?: string) =>
  networkManager.post('logout', { shiftId, storeId, deviceEndpointArn });
