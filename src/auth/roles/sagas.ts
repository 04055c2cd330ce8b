/*
 * Settles which role the signed-in user works in and starts it. The choice weighs the stored role
 * against the offered ones and ends in a failure, in the role picker or in setSelectedVendorTool,
 * whose payload decides which role's start runs. The area coach and the team member need a brand
 * next: updateSelectedBrand carries it, together with the home route, to the brand step, which
 * sets up requests, icons and texts before it opens that home. The shift manager takes the brand
 * from the shift's store instead. On both ways the launch flag falls only after the home has been
 * opened.
 */
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import {
  setIsAppLaunchInProgress,
  setSelectedVendorTool,
  validateShift,
} from '@/auth/launch/actions';
import { askAtStart } from '@/auth/launch/askAtStart';
import { openHomeSaga } from '@/auth/launch/openHome';
import { selectIsResuming, selectSelectedVendorTool } from '@/auth/launch/selectors';
import { initializeAppTranslationSaga } from '@/auth/launch/translations';
import { updateSelectedBrand, updateTemperatureMetric } from '@/auth/profile/actions';
import { ETemperatureTypeMetric, EVendorToolApplication } from '@/auth/profile/constants';
import { selectProfile, selectVisitAccessBrands } from '@/auth/profile/selectors';
import { authFail, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { noteLeaving } from '@/auth/session/leaveShift';
import { isShiftOpen } from '@/auth/shiftEnd/isShiftOpen';
import { initBrand } from '@/components/icons/AssetsManager';
import {
  ECMSBrandFeature,
  ECMSBrandFeatureKey,
  ECMSPlatformFeature,
  getBrandFeature,
} from '@/config/brandFeatures';
import type { EPrimaryBrand } from '@/config/brands';
import {
  fetchFeatureFlagConfigs,
  fetchFeatureFlagConfigsSuccess,
} from '@/config/featureToggles/actions';
import {
  handledSelectedStorePrimaryBrand,
  setSelectedStorePrimaryBrand,
} from '@/features/stores/actions';
import { appTranslationSaga } from '@/i18n/sagas';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { isShown, navigateWithinAppNavigator, resetWithinAppNavigator } from '@/navigation/service';
import { requireConnection } from '@/network/connectivity/requireConnection';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { crashReporter } from '@/platform/crashReporter';
import { selectIsTeamMember, selectOfferedVendorTools } from './selectors';

/** How long a user whose only role hangs on a server flag waits for the flags. */
const FLAGS_TIME_LIMIT = 5000;

const { AreaCoachVisit, ShiftManager, TeamMemberApp } = EVendorToolApplication;

/**
 * Only builds the step: nothing is dispatched until a saga yields it. The reason becomes the last
 * part of a translation key, so a new reason needs a text of its own.
 */
const refuse = (reason: string) =>
  put(authFail({ message: translate(`common.users.error.authorize_user.${reason}`) }));

// The choice of role

export function* handleSelectVendorToolSaga() {
  const stored = yield* select(selectSelectedVendorTool);
  let offered = yield* select(selectOfferedVendorTools);

  // The back end grants the team member's tool, but it isn't offered, which may just mean that the
  // flags aren't here yet. Waiting is worth it only where the answer can change the outcome: when
  // nothing is offered, or when the stored role is the one in doubt. Somebody with ShiftManager
  // both stored and offered goes on at once.
  const isUndecided = (yield* select(selectIsTeamMember)) && !offered.includes(TeamMemberApp);
  if (isUndecided && (offered.length === 0 || stored === TeamMemberApp)) {
    // A start and a logout forget the server's flags, and they come back in their own time.
    yield* put(fetchFeatureFlagConfigs());
    // The connection is read before the race begins. Online the flags get 5000 ms; offline the
    // delay is 0, so the wait is over almost at once. If the delay wins, isInTime is undefined.
    const { isInTime } = yield* race({
      isInTime: take(fetchFeatureFlagConfigsSuccess),
      isOver: delay((yield* select(selectIsNetworkConnected)) ? FLAGS_TIME_LIMIT : 0),
    });
    // Has to be read again, as the list from before the wait doesn't know the flags that have just
    // come.
    offered = yield* select(selectOfferedVendorTools);
    // Without an answer, what was allowed last time stays so.
    if (!isInTime && stored === TeamMemberApp) offered = [...offered, stored];
    // Nobody has said that they aren't allowed.
    if (!isInTime && offered.length === 0) {
      yield* put(authFail({}));
      return;
    }
  }

  if (offered.length === 0) {
    yield refuse('no_allowed_vendor_tools');
    return;
  }
  // A stored role counts only while it is offered. With TeamMemberApp stored and only ShiftManager
  // offered, the single offer is taken; with two offers and no match the result is false, and the
  // user has to choose.
  const tool = offered.find((one) => one === stored) ?? (offered.length === 1 && offered[0]);
  if (tool) yield* put(setSelectedVendorTool(tool));
  else yield* call(handleNavigateToVendorToolSelectorSaga, offered);
}

export function* handleNavigateToVendorToolSelectorSaga(
  vendorTools: readonly EVendorToolApplication[],
) {
  // The call blocks, so the picker opens only once the translation saga has returned.
  yield* call(initializeAppTranslationSaga);
  resetWithinAppNavigator(EAppNavigatorRoutes.VENDOR_TOOL_SELECTOR, { vendorTools });
}

// The start of each role

export function* setSelectedVendorToolSaga({ payload }: ReturnType<typeof setSelectedVendorTool>) {
  // A payload that is none of these three starts nothing.
  switch (payload) {
    case ShiftManager:
      return yield* call(handleSelectShiftManagerAppSaga);
    case AreaCoachVisit:
      return yield* call(handleSelectAreaCoachAppSaga);
    case TeamMemberApp:
      return yield* call(handleSelectTeamMemberAppSaga);
  }
}

export function* handleSelectShiftManagerAppSaga() {
  // Online, a fresh start hands over to the validation of the shift, and no home is opened here.
  // When resuming, the connection isn't even checked: as without a network, the shift in the
  // profile decides.
  const isResuming = yield* select(selectIsResuming);
  if (!isResuming && (yield* call(checkConnection))) {
    yield* put(validateShift());
    return;
  }
  const { assignedShift } = yield* select(selectProfile);
  // Both a missing and a closed shift lead to the login, but only a closed one is noted as left,
  // since without a shift there is nothing to leave.
  if (!assignedShift || !isShiftOpen(assignedShift)) {
    if (assignedShift) yield* call(noteLeaving);
    yield* put(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
    return;
  }
  // A start that isn't resuming gets here only when the connection check has failed. The array
  // form keeps networkManager as the method's own object, which a bare reference would lose.
  if (!isResuming) yield* call([networkManager, networkManager.prolongSignIn]);
  yield* call(switchToStoreBrandSaga, assignedShift.storeId);
  yield* call(openHomeSaga, EAppNavigatorRoutes.STORE_NAVIGATOR);
  yield* put(setIsAppLaunchInProgress(false));
}

/** Waits until requests, texts and icons are those of the store's brand, as far as they can be. */
export function* switchToStoreBrandSaga(storeId: number) {
  // The answer carries an error as its payload when the switch has failed. That is handed to
  // handleError and not thrown here, so that the caller can still open the home.
  yield* put(setSelectedStorePrimaryBrand(storeId));
  const { payload: error } = yield* take(handledSelectedStorePrimaryBrand);
  if (error) yield* call(handleError, error);
}

export function* handleSelectAreaCoachAppSaga() {
  const { selectedBrand } = yield* select(selectProfile);
  const brands = yield* select(selectVisitAccessBrands);
  // A missing list is refused like an empty one. Unlike the team member, an area coach has no
  // primary brand to fall back on.
  if (!brands?.length) {
    yield refuse('no_allowed_brands');
    return;
  }
  // A brand picked earlier counts only while it is in the list. With brands A and B and an earlier
  // pick of C, nothing is chosen and the picker opens; with A alone, A is taken whatever was
  // picked.
  const brand = chooseBrand(brands, selectedBrand);
  if (!brand) {
    yield* call(openBrandPickerSaga, EAppNavigatorRoutes.BRAND_SELECTOR);
    return;
  }
  const route = EAppNavigatorRoutes.AREA_COACH_HOME;
  yield* put(updateSelectedBrand({ brand, withReset: true, route }));
}

export function* handleSelectTeamMemberAppSaga() {
  const {
    selectedBrand,
    teamMemberAppAccessBrands: brands,
    userPrimaryBrand = null,
  } = yield* select(selectProfile);
  // Null and undefined differ here. Without a list the primary brand serves, and the default above
  // turns a missing one into null, which still opens the home but skips the brand's set-up.
  // Undefined comes only from chooseBrand, when several brands are left to pick from.
  const brand = brands?.length ? chooseBrand(brands, selectedBrand) : userPrimaryBrand;
  if (brand === undefined) {
    yield* call(openBrandPickerSaga, EAppNavigatorRoutes.TEAM_MEMBER_APP_BRAND_SELECTOR);
    return;
  }
  const route = EAppNavigatorRoutes.TEAM_MEMBER_APP;
  yield* put(updateSelectedBrand({ brand, withReset: true, route }));
}

/** The brand picked before or the only one; nothing when the user has to pick. */
const chooseBrand = (brands: readonly EPrimaryBrand[], picked?: EPrimaryBrand | null) =>
  brands.find((brand) => brand === picked) ?? (brands.length === 1 ? brands[0] : undefined);

function* openBrandPickerSaga(route: string) {
  yield* call(initializeAppTranslationSaga);
  // The way back leads to the choice of role or nowhere: behind the launch nothing goes on, and
  // the home of another role has lost its tasks.
  if (isShown(EAppNavigatorRoutes.VENDOR_TOOL_SELECTOR)) navigateWithinAppNavigator(route);
  else resetWithinAppNavigator(route);
}

// The brand step

function* setBrandTemperatureUnitSaga(brand: EPrimaryBrand) {
  // Whatever throws in this saga lands in the caller's catch before a unit is written, so the
  // earlier unit stays in force.
  yield* call(requireConnection);
  const { userCountryIsoCode: country } = yield* select(selectProfile);
  const feature = yield* askAtStart(() =>
    getBrandFeature(ECMSPlatformFeature.Audit, {
      feature: ECMSBrandFeature.DefaultTemperatureType,
      key: ECMSBrandFeatureKey.Value,
      brand,
      country,
    }),
  );
  // Anything but Fahrenheit ends as Celsius, a missing feature included.
  const { FAHRENHEIT, CELSIUS } = ETemperatureTypeMetric;
  yield* put(updateTemperatureMetric(feature?.value === FAHRENHEIT ? FAHRENHEIT : CELSIUS));
}

/** Brings a picked brand into force and, if wanted, opens the role's home. */
export function* updateBrandForCMSConfigNetworkAssetsTranslationSaga({
  payload,
}: ReturnType<typeof updateSelectedBrand>) {
  // The two halves work independently. A null brand leaves the set-up alone but can still open a
  // home; a brand without withReset and route changes the set-up and stays on the screen. With
  // neither, as when BrandSelector goes back, nothing happens here.
  const { brand, withReset, route } = payload;
  if (brand) {
    try {
      yield* call(setBrandTemperatureUnitSaga, brand);
    } catch (error) {
      // Audits are done without a network too: the unit known from before serves, and nothing
      // below needs an answer.
      crashReporter.addBreadcrumb({
        category: 'API',
        message: 'Unable to set brand id, init assetsManager and translations',
        data: { payload, responseError: error },
        level: 'debug',
      });
    }
    // These steps also run after a failed request for the unit. They have to come before the home
    // is opened, or its first requests and icons would still belong to the brand before.
    networkManager.setBrandId(brand);
    initBrand(brand);
    yield* call(appTranslationSaga, brand);
  }
  if (withReset && route) {
    yield* call(openHomeSaga, route);
    yield* put(setIsAppLaunchInProgress(false));
  }
}
