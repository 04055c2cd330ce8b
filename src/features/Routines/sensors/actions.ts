/*
 * Makes the request, success and fail actions for a routine's sensor readings. The request names
 * the shift and the checklist, and a failure carries just a number.
 */
import { makeApiActions } from '@/state/actions';
import { CHECKLIST_DETAILS_DOMAIN } from '../constants';
import type { TShiftMeta } from '../lists/types';
import type { TSensorReading } from './types';

export const sensorFetch = makeApiActions<
  TShiftMeta & { checklistId: number },
  TSensorReading[],
  number
>('FETCH_IOT_DATA', CHECKLIST_DETAILS_DOMAIN);
export const fetchIoTData = sensorFetch.request;
export const fetchIoTDataSuccess = sensorFetch.success;
export const fetchIoTDataFail = sensorFetch.fail;
export const FETCH_IOT_DATA = sensorFetch.actionBaseName;
