import { all, call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { cleanUserSessionData, setSelectedVendorTool } from '@/auth/launch/actions';
import { askAtStart } from '@/auth/launch/askAtStart';
import { updateProfile } from '@/auth/profile/actions';
import { EValueEnable } from '@/auth/profile/constants';
import { selectProfile, selectUserStoreById } from '@/auth/profile/selectors';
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
import { foundOr } from '@/network/answers';
import { nextTrySaga } from '@/network/connectivity/nextTry';
import { requireConnection } from '@/network/connectivity/requireConnection';
import { networkManager } from '@/network/networkManager';
import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import {
  handledSelectedStorePrimaryBrand,
  setSelectedStorePrimaryBrand,
  storeFeaturesFetched,
  storeFetch,
} from './actions';
import { getStore } from './api';
import { selectStores } from './selectors';
import type { TStoreFeatures, TUserStore } from './types';

/** So long a restaurant that is known from before waits to hear whether its features have changed. */
const PATIENCE = 5000;

function* fetchFeatures({
  id,
  primaryBrand: brand,
  countryIsoCode,
}: TUserStore): SagaGenerator<TStoreFeatures> {
  yield* call(requireConnection);
  const country = countryIsoCode ?? (yield* select(selectProfile)).userCountryIsoCode;
  const key = ECMSBrandFeatureKey.Enabled;
  // What nobody has entered for a brand and country isn't on there.
  const ask = (feature: ECMSBrandFeature) =>
    askAtStart(() =>
      foundOr(
        undefined,
        getBrandFeature(ECMSPlatformFeature.DrovBot, { feature, key, brand, country }),
      ),
    );
  const { iotSync, dynamicRoutines } = yield* all({
    iotSync: call(ask, ECMSBrandFeature.IOTSync),
    dynamicRoutines: call(ask, ECMSBrandFeature.DynamicRoutine),
  });
  const features: TStoreFeatures = {
    iotSync: iotSync ?? {},
    hasDynamicRoutines: dynamicRoutines?.value === EValueEnable.TRUE,
  };
  yield* put(storeFeaturesFetched(features, { storeId: id }));
  return features;
}

/** What the content service says or, where it doesn't, what it said last. */
function* findFeatures(store: TUserStore) {
  const { [store.id]: { features: known } = {} } = yield* select(selectStores);
  if (!known) return { features: yield* call(fetchFeatures, store), isUpToDate: true };
  try {
    const { features } = yield* race({
      features: call(fetchFeatures, store),
      isLate: delay(PATIENCE),
    });
    if (features) return { features, isUpToDate: true };
  } catch {
    // What is known serves, and is asked for again.
  }
  return { features: known, isUpToDate: false };
}

function* applyBrand(brand: EPrimaryBrand, { iotSync, hasDynamicRoutines }: TStoreFeatures) {
  yield* put(
    fetchFeatureFlagConfigsSuccess([
      { featureName: EFeatureToggleNames.DEV_DYNAMIC_ROUTINE, active: hasDynamicRoutines },
    ]),
  );
  networkManager.setBrandId(brand);
  yield* put(
    updateProfile({
      selectedBrandManagerApp: brand,
      iOTSyncPermission: iotSync.value ? iotSync : undefined,
    }),
  );
  // A sign-in has brought the texts of the user's own brand, a start without a network has not.
  if (!translationManager.isShowing(brand)) yield* call(appTranslationSaga, brand);
  initBrand(brand);
}

function* switchBrand(store: TUserStore, brand: EPrimaryBrand, isRepeated: boolean) {
  try {
    const { features, isUpToDate } = yield* findFeatures(store);
    if (isUpToDate || !isRepeated) yield* call(applyBrand, brand, features);
    return { isUpToDate };
  } catch (error) {
    return { isUpToDate: false, error };
  }
}

/** Switches the app to a store's brand. What has failed, or goes by an old answer, is done again later. */
function* handleSelectedStorePrimaryBrandSaga({
  payload: storeId,
}: ReturnType<typeof setSelectedStorePrimaryBrand>) {
  const store = yield* select(selectUserStoreById, storeId);
  if (!store?.primaryBrand) {
    yield* put(handledSelectedStorePrimaryBrand());
    return;
  }
  let failures = 0;
  while (true) {
    const { isUpToDate, error } = yield* switchBrand(store, store.primaryBrand, failures > 0);
    yield* put(handledSelectedStorePrimaryBrand(error));
    if (isUpToDate) return;
    const { next } = yield* race({
      next: call(nextTrySaga, failures + 1),
      isOver: take(cleanUserSessionData),
    });
    if (!next) return;
    failures = next;
  }
}

/** Another role has a brand of its own, which a late answer must not replace. */
function* switchWhileInRoleSaga(action: ReturnType<typeof setSelectedStorePrimaryBrand>) {
  yield* race([call(handleSelectedStorePrimaryBrandSaga, action), take(setSelectedVendorTool)]);
}

export function* storeSaga() {
  yield onEvery(
    storeFetch.request,
    loadTask(storeFetch, ({ meta }) => getStore(meta.storeId)),
  );
  yield onLatest(setSelectedStorePrimaryBrand, switchWhileInRoleSaga);
}
