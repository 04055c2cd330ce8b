import { call, put, race, select, take } from 'typed-redux-saga';
import { getValidTokenSuccess, handleSelectVendorTool } from '@/auth/launch/actions';
import { askAtStart } from '@/auth/launch/askAtStart';
import { selectIsAtHome, selectSelectedVendorTool } from '@/auth/launch/selectors';
import { authFail, fetchTokenSuccess, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { initBrand } from '@/components/icons/AssetsManager';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { getUserStores } from '@/features/stores/api';
import { appTranslationSaga } from '@/i18n/sagas';
import { answerOf } from '@/network/answers';
import { nextTrySaga } from '@/network/connectivity/nextTry';
import { isTurnedAway } from '@/network/failures';
import { decodeTokenClaims, readTokenUser, userIdOf, velmoraIdOf } from '@/network/idToken';
import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import type { TRecord } from '@/utils/records';
import { setProfile, setVelmoraProfile, userStores } from './actions';
import { getProfile } from './api';
import { EVendorToolApplication } from './constants';
import { selectProfileOf, selectUserId } from './selectors';
import { knownToAll, type TUserProfile } from './types';

type TTokenAction = ReturnType<typeof fetchTokenSuccess | typeof getValidTokenSuccess>;

/** A user without a profile in the app's own back end: the id token tells all there is. */
async function readTokenProfile(claims: TRecord): Promise<TUserProfile> {
  const velmoraId = velmoraIdOf(claims);
  if (!velmoraId) throw new Error('No userId in payload token');
  return { ...(await answerOf(knownToAll, Promise.resolve(readTokenUser(claims)))), velmoraId };
}

/** The user's profile as the back end has it or, without its word, as it was the last time. */
function* findOwnProfile(userId: TUserProfile['id']) {
  const { includeTemporaryStoresFlow } = yield* select(selectFeatureDecisions);
  const query = includeTemporaryStoresFlow() ? { excludeUserStores: true } : undefined;
  const known = yield* select(selectProfileOf, userId);
  const profile = yield* askAtStart<TUserProfile>(() => getProfile(query), known);
  return { profile, action: profile === known ? handleSelectVendorTool() : setProfile(profile) };
}

function* findTokenProfile(claims: TRecord) {
  const profile = yield* call(readTokenProfile, claims);
  return { profile, action: setVelmoraProfile(profile) };
}

export function* fetchUserProfileSaga(action: TTokenAction) {
  const { idToken } = action.payload;
  try {
    const userId = userIdOf(idToken);
    const { profile, action: news } = userId
      ? yield* call(findOwnProfile, userId)
      : yield* call(findTokenProfile, decodeTokenClaims(idToken));

    // Only a shift manager may come to a screen before a brand is picked. Its texts and icons come with
    // that, and who is at work has them.
    const vendorTool = yield* select(selectSelectedVendorTool);
    const isAtHome = yield* select(selectIsAtHome);
    const isCoach = vendorTool === EVendorToolApplication.AreaCoachVisit;
    const brand = profile.userPrimaryBrand;
    if (!isAtHome && !isCoach && (profile.shiftManagerAccess || !brand)) {
      yield* call(appTranslationSaga, brand);
      initBrand(brand);
    }
    yield* put(news);
  } catch (error) {
    const toLogin = navigateToLogin({ source: ENavigateToLoginActionSource.APP });
    // A start leads to the login without a word. Who comes from there would take it for a fault of theirs.
    const isStart = getValidTokenSuccess.match(action);
    yield* put(isStart && isTurnedAway(error) ? toLogin : authFail({}));
  }
}

/** Who has left meanwhile hears nothing of it, and neither does the next one at the login page. */
function* fetchWhileSignedInSaga(action: TTokenAction) {
  yield* race([call(fetchUserProfileSaga, action), take(navigateToLogin)]);
}

/** Who has begun to work without the back end's word, by the last profile, gets the new one later. */
function* refreshProfileSaga() {
  let failures = 1;
  // The app's own back end doesn't know everybody.
  while (yield* select(selectUserId)) {
    failures = yield* nextTrySaga(failures);
    try {
      yield* put(setProfile(yield* call(getProfile, { excludeUserStores: true })));
      return;
    } catch (error) {
      if (!isTurnedAway(error)) continue;
      yield* put(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
      return;
    }
  }
}

function* refreshWhileSignedInSaga() {
  const isNextStart = take([navigateToLogin, fetchTokenSuccess, getValidTokenSuccess].map(String));
  yield* race([call(refreshProfileSaga), isNextStart]);
}

export function* profileSaga() {
  // A newer sign-in may be another user's: the late answer to the one before would mix the two.
  yield onLatest([fetchTokenSuccess, getValidTokenSuccess], fetchWhileSignedInSaga);
  yield onLatest(handleSelectVendorTool, refreshWhileSignedInSaga);
  yield onEvery(userStores.request, loadTask(userStores, getUserStores));
}
