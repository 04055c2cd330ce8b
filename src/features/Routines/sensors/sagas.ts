/*
 * Loads the sensor readings of a checklist and ends in a success or a fail action, which the
 * reducer stores.
 */
import { call, put } from 'typed-redux-saga';
import { ResponseError } from '@/network/responseError';
import { type fetchIoTData, fetchIoTDataFail, fetchIoTDataSuccess } from './actions';
import { getIoTData } from './api';

/** The sensor bar tells the user what a failure means. */
export function* fetchIoTDataSaga({ payload }: ReturnType<typeof fetchIoTData>) {
  const { checklistId, storeId, shiftId } = payload;
  try {
    yield* put(fetchIoTDataSuccess(yield* call(getIoTData, checklistId, storeId, shiftId)));
  } catch (error) {
    // A `ResponseError` with status 404 gives 404; an error of another kind, or one without a
    // status, gives 0.
    yield* put(fetchIoTDataFail((error instanceof ResponseError && error.status) || 0));
  }
}
