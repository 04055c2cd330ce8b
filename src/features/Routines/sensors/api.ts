import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TSensorReading } from './types';

export const getIoTData = (
  checklistId: number,
  storeId: number,
  shiftId: number,
): Promise<TSensorReading[]> =>
  networkManager.get(pathOf`/v1/checklists/${checklistId}/iot-sync`, { storeId, shiftId });
