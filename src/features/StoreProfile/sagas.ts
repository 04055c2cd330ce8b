import { all, call, put, select } from 'typed-redux-saga';
import {
  selectAssignedStoreId,
  selectEnabledIot,
  selectPrimaryBrand,
} from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import {
  fetchSensorEquipmentsApi,
  getConfigRoutineApi,
  getEquipment,
  getStoreAssets,
  getStoreSchedule,
  getStoreTimezones,
  patchStoreSchedule,
  putEquipment,
  putStoreAssets,
  putStoreTimezone,
} from '@/features/stores/api';
import { mapAssetsDataFromResponse } from '@/features/stores/mappers';
import { translate } from '@/i18n/translate';
import { isNotFound } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { withMessage } from '@/network/responseError';
import { onEvery, onLatest } from '@/state/tasks';
import {
  fetchConfigRoutine,
  fetchConfigRoutineFail,
  fetchConfigRoutineSuccess,
  fetchEquipment,
  fetchEquipmentFail,
  fetchEquipmentSuccess,
  fetchSensorEquipments,
  fetchSensorEquipmentsFail,
  fetchSensorEquipmentsSuccess,
  fetchStoreAssets,
  fetchStoreAssetsFail,
  fetchStoreAssetsSuccess,
  fetchStoreSchedule,
  fetchStoreScheduleFail,
  fetchStoreScheduleSuccess,
  fetchStoreTimezones,
  fetchStoreTimezonesFail,
  fetchStoreTimezonesSuccess,
  updateEquipment,
  updateEquipmentFail,
  updateEquipmentSuccess,
  updateStoreAssets,
  updateStoreAssetsFail,
  updateStoreAssetsSuccess,
  updateStoreSchedule,
  updateStoreScheduleFail,
  updateStoreScheduleSuccess,
  updateStoreTimezone,
  updateStoreTimezoneFail,
  updateStoreTimezoneSuccess,
} from './actions';
import { ALL_MY_OPPORTUNITIES } from './constants';
import { selectStoreTimezone } from './selectors';
import type { TStoreIotDevice } from './types';

/** The id under which a store's answer is filed. */
const keyOf = ({ storeId, isAllMyOpportunities }: ReturnType<typeof fetchStoreSchedule>['meta']) =>
  isAllMyOpportunities ? ALL_MY_OPPORTUNITIES : storeId;

function* fetchStoreScheduleSaga({ meta }: ReturnType<typeof fetchStoreSchedule>) {
  const target = { storeId: keyOf(meta) };
  try {
    yield* put(fetchStoreScheduleSuccess(yield* call(getStoreSchedule, meta.storeId), target));
  } catch (error) {
    if (isNotFound(error)) {
      yield* put(fetchStoreScheduleSuccess({}, target));
      return;
    }
    yield* call(handleError, error);
    yield* put(fetchStoreScheduleFail(error, target));
  }
}

function* updateStoreScheduleSaga({ payload, meta }: ReturnType<typeof updateStoreSchedule>) {
  try {
    const schedule = yield* call(patchStoreSchedule, meta.storeId, payload);
    yield* put(updateStoreScheduleSuccess(schedule, meta));
  } catch (error) {
    yield* call(handleSaveError, error);
    yield* put(updateStoreScheduleFail(error, meta));
  }
}

function* fetchEquipmentSaga({ meta }: ReturnType<typeof fetchEquipment>) {
  if (!meta?.storeId) return;
  try {
    const withSensors = yield* select(selectEnabledIot);
    yield* put(fetchEquipmentSuccess(yield* call(getEquipment, meta.storeId, withSensors), meta));
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchEquipmentFail(error, meta));
  }
}

function* updateEquipmentsSaga({ payload, meta }: ReturnType<typeof updateEquipment>) {
  try {
    const withSensors = yield* select(selectEnabledIot);
    const result = yield* call(putEquipment, meta.storeId, payload, withSensors);
    yield* put(updateEquipmentSuccess(result, meta));
  } catch (error) {
    yield* call(handleSaveError, error);
    yield* put(updateEquipmentFail(error, meta));
  }
}

function* fetchStoreAssetsSaga({ meta }: ReturnType<typeof fetchStoreAssets>) {
  try {
    yield* put(fetchStoreAssetsSuccess(yield* call(getStoreAssets, meta.storeId), meta));
  } catch (error) {
    if (isNotFound(error)) {
      yield* put(fetchStoreAssetsSuccess(mapAssetsDataFromResponse(), meta));
      return;
    }
    yield* call(handleError, error);
    yield* put(fetchStoreAssetsFail(error, meta));
  }
}

function* updateStoreAssetsSaga({ payload, meta }: ReturnType<typeof updateStoreAssets>) {
  try {
    const isQVR = (yield* select(selectPrimaryBrand)) === EPrimaryBrand.QVR;
    const withSensors = yield* select(selectEnabledIot);
    yield* call(putStoreAssets, meta.storeId, payload, isQVR, withSensors);
    yield* put(updateStoreAssetsSuccess(payload, meta));
  } catch (error) {
    yield* call(handleSaveError, error);
    yield* put(updateStoreAssetsFail(error, meta));
  }
}

function* fetchStoreTimezonesSaga({ meta }: ReturnType<typeof fetchStoreTimezones>) {
  try {
    const timezone = yield* call(getStoreTimezones, meta.storeId);
    yield* put(fetchStoreTimezonesSuccess(timezone, { storeId: keyOf(meta) }));
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchStoreTimezonesFail(error, { storeId: meta.storeId }));
  }
}

function* updateStoreTimezoneSaga({ payload, meta }: ReturnType<typeof updateStoreTimezone>) {
  try {
    yield* call(putStoreTimezone, meta.storeId, payload);
    yield* put(updateStoreTimezoneSuccess(payload, meta));
  } catch (error) {
    const message = translate('mobile.storeProfile.updateTimezoneFailed');
    yield* call(handleSaveError, withMessage(error, message));
    yield* put(updateStoreTimezoneFail(error, meta));
  }
}

/** By serial number, "2" before "10"; devices without one come last. */
export const sortBySerialNo = (devices: readonly TStoreIotDevice[]) =>
  [...devices].sort((a, b) => {
    if (!a.serialNo || !b.serialNo) return Number(!a.serialNo) - Number(!b.serialNo);
    return a.serialNo.localeCompare(b.serialNo, undefined, { numeric: true });
  });

function* fetchSensorEquipmentsSaga({
  payload: storeId,
}: ReturnType<typeof fetchSensorEquipments>) {
  try {
    const devices = yield* call(fetchSensorEquipmentsApi, storeId);
    yield* put(fetchSensorEquipmentsSuccess(sortBySerialNo(devices), { storeId }));
  } catch (error) {
    yield* put(fetchSensorEquipmentsFail(error));
  }
}

function* fetchConfigRoutineSaga() {
  try {
    const storeId = yield* select(selectAssignedStoreId);
    if (storeId === undefined) return;
    const storeTimeZone = yield* select(selectStoreTimezone);
    const routines = yield* call(getConfigRoutineApi, storeId, storeTimeZone);
    yield* put(fetchConfigRoutineSuccess(routines, { storeId }));
  } catch (error) {
    yield* put(fetchConfigRoutineFail(error));
  }
}

/** Whether a store still has to be set up. What can't be read counts as not set up. */
export function* checkStoreProfileIsEmpty(storeId?: number) {
  if (!storeId) return false;
  try {
    const { assets, equipment } = yield* all({
      assets: call(getStoreAssets, storeId),
      equipment: call(getEquipment, storeId),
    });
    const hasAssets = Object.values(assets).includes(true);
    const hasEquipment = Object.values(equipment.equipments).some(({ quantity }) => quantity !== 0);
    return !hasAssets || !hasEquipment;
  } catch {
    return true;
  }
}

export function* storeScheduleSaga() {
  yield onEvery(fetchStoreSchedule, fetchStoreScheduleSaga);
  yield onEvery(updateStoreSchedule, updateStoreScheduleSaga);
  yield onEvery(fetchEquipment, fetchEquipmentSaga);
  yield onEvery(fetchSensorEquipments, fetchSensorEquipmentsSaga);
  yield onEvery(updateEquipment, updateEquipmentsSaga);
  yield onEvery(fetchStoreAssets, fetchStoreAssetsSaga);
  yield onEvery(updateStoreAssets, updateStoreAssetsSaga);
  yield onEvery(fetchStoreTimezones, fetchStoreTimezonesSaga);
  yield onLatest(updateStoreTimezone, updateStoreTimezoneSaga);
  yield onEvery(fetchConfigRoutine, fetchConfigRoutineSaga);
}
