import { networkManager } from '@/network/networkManager';
import type { TChecklist } from '../questions/types';
import type { TFetchChecklistsV2 } from './types';

type TChecklistsAnswer = { checklists: TChecklist[] };

export const getChecklists = (storeId: number, shiftId: number): Promise<TChecklistsAnswer> =>
  networkManager.get('checklists', { storeId, shiftId });

export const getChecklistsV2 = (
  query: Omit<TFetchChecklistsV2, 'stateKey'>,
): Promise<TChecklistsAnswer> => networkManager.get('v2/checklists', query);
