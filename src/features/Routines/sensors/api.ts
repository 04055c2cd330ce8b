/*
 * Asks the back end for the sensor readings of one checklist in a given store and shift, and
 * passes the answer through a list of `sensorReading`.
 */
import { answerOf, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { sensorReading, type TSensorReading } from './types';

export const getIoTData = (
  checklistId: number,
  storeId: number,
  shiftId: number,
): Promise<TSensorReading[]> =>
  answerOf(
    listOf(sensorReading),
    networkManager.get(pathOf`/v1/checklists/${checklistId}/iot-sync`, { storeId, shiftId }),
  );
