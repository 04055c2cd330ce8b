import { call, cancelled, put, race, select, take } from 'typed-redux-saga';
import { cleanUserSessionData, setSelectedVendorTool } from '@/auth/launch/actions';
import { updateProfile } from '@/auth/profile/actions';
import { EValueEnable } from '@/auth/profile/constants';
import { selectAssignedStoreId, selectProfile } from '@/auth/profile/selectors';
import { initBrand } from '@/components/icons/AssetsManager';
import {
  ECMSBrandFeature,
  ECMSBrandFeatureKey,
  ECMSPlatformFeature,
  getBrandFeature,
} from '@/config/brandFeatures';
import type { EPrimaryBrand } from '@/config/brands';
import { fetchFeatureFlagConfigsSuccess } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { appTranslationSaga } from '@/i18n/sagas';
import { translationManager } from '@/i18n/translationManager';
import { connectionChange } from '@/network/connectivity/actions';
import { requireConnection } from '@/network/connectivity/requireConnection';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { EProblem, ResponseError } from '@/network/responseError';
import { onEvery, onLatest } from '@/state/tasks';
import {
  fetchStore,
  fetchStoreFail,
  fetchStoreSuccess,
  handledSelectedStorePrimaryBrand,
  setSelectedStorePrimaryBrand,
  storeFeaturesFetched,
} from './actions';
import { getStore } from './api';
import { selectStores, selectUserStoreById } from './selectors';
import type { TStoreFeatures, TUserStore } from './types';

const NETWORK_PROBLEMS: readonly unknown[] = [
  EProblem.NETWORK_ERROR,
  EProblem.CONNECTION_ERROR,
  EProblem.TIMEOUT_ERROR,
];
const isForWantOfNetwork = (error: unknown) =>
  error instanceof ResponseError && NETWORK_PROBLEMS.includes(error.problem);

function* fetchFeatures({ id, primaryBrand: brand, countryIsoCode: country }: TUserStore) {
  yield* call(requireConnection);
  const ask = (feature: ECMSBrandFeature) =>
    call(getBrandFeature, ECMSPlatformFeature.DrovBot, {
      feature,
      key: ECMSBrandFeatureKey.Enabled,
      brand,
      country,
    });
  const iotSync = yield* ask(ECMSBrandFeature.IOTSync);
  const dynamicRoutines = yield* ask(ECMSBrandFeature.DynamicRoutine);
  const features: TStoreFeatures = {
    iotSync: iotSync ?? {},
    hasDynamicRoutines: dynamicRoutines?.value === EValueEnable.TRUE,
  };
  yield* put(storeFeaturesFetched(features, { storeId: id }));
  return features;
}

function* applyBrand(brand: EPrimaryBrand, { iotSync, hasDynamicRoutines }: TStoreFeatures) {
  yield* put(
    fetchFeatureFlagConfigsSuccess([
      { featureName: EFeatureToggleNames.DEV_DYNAMIC_ROUTINE, active: hasDynamicRoutines },
    ]),
  );
  networkManager.setBrandId(brand);

  const { stores = [], franchiseeStores = [] } = yield* select(selectProfile);
  yield* put(
    updateProfile({
      selectedBrandManagerApp: brand,
      iOTSyncPermission: iotSync.value ? iotSync : undefined,
      stores,
      franchiseeStores,
    }),
  );
  // A sign-in has brought the texts of the user's own brand, a start without a network has not.
  if (!translationManager.isShowing(brand)) yield* call(appTranslationSaga, brand);
  initBrand(brand);
}

/**
 * Switches the app to a store's brand. Without a network it goes by the store's last known
 * features and says that it has to be repeated.
 */
function* switchBrand(store: TUserStore, brand: EPrimaryBrand) {
  try {
    yield* call(applyBrand, brand, yield* call(fetchFeatures, store));
    return { isUpToDate: true };
  } catch (error) {
    if (!isForWantOfNetwork(error)) throw error;
    const { [store.id]: known } = yield* select(selectStores);
    if (known?.features) yield* call(applyBrand, brand, known.features);
    else yield* call(handleError, error);
    return { isUpToDate: false };
  }
}

function* handleSelectedStorePrimaryBrandSaga({
  payload: storeId,
}: ReturnType<typeof setSelectedStorePrimaryBrand>) {
  let isUpToDate = true;
  try {
    const store = yield* select(selectUserStoreById, storeId);
    if (store?.primaryBrand) {
      ({ isUpToDate } = yield* call(switchBrand, store, store.primaryBrand));
    }
  } catch (error) {
    yield* call(handleError, error);
  } finally {
    // A later switch has taken over: its end is the one to wait for.
    if (!(yield* cancelled())) yield* put(handledSelectedStorePrimaryBrand());
  }

  if (isUpToDate) return;
  const { isOnline } = yield* race({
    isOnline: take((action: { type: string }) => connectionChange.match(action) && action.payload),
    isOver: take(cleanUserSessionData),
  });
  if (isOnline) yield* put(setSelectedStorePrimaryBrand(storeId));
}

/** Another role has a brand of its own, which a late answer must not replace. */
function* switchWhileInRoleSaga(action: ReturnType<typeof setSelectedStorePrimaryBrand>) {
  yield* race([call(handleSelectedStorePrimaryBrandSaga, action), take(setSelectedVendorTool)]);
}

function* fetchStoreSaga() {
  const storeId = yield* select(selectAssignedStoreId);
  if (storeId === undefined) return;
  try {
    yield* put(fetchStoreSuccess(yield* call(getStore, storeId), { storeId }));
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchStoreFail(error, { storeId }));
  }
}

export function* storeSaga() {
  yield onEvery(fetchStore, fetchStoreSaga);
  yield onLatest(setSelectedStorePrimaryBrand, switchWhileInRoleSaga);
}
