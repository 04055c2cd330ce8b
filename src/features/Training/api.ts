/*
 * Asks for the trainings of one store and reads the answer by the storeTrainings schema.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { storeTrainings } from './types';

export const getStoreTrainings = (storeId: number) =>
  answerOf(storeTrainings, networkManager.get(pathOf`/v1/stores/${storeId}/trainings`));
