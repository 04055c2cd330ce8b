/*
 * Reads the user's position on request, stores it through the success action, then opens the map
 * if that was wanted, or explains why there is no position. The route key is noted before the read
 * and compared after it, so a user who has moved on gets neither map nor alert, though the
 * position is still stored.
 */
import { call, put } from 'typed-redux-saga';
import { navigate, navigationRef } from '@/navigation/service';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery } from '@/state/tasks';
import { EShiftSelectionNavigatorRoutes } from '../constants';
import { getUserLocation, getUserLocationFail, getUserLocationSuccess } from './actions';
import { explainNoPosition, getCurrentPosition } from './location';

const getScreen = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

function* getUserLocationSaga({ payload }: ReturnType<typeof getUserLocation>) {
  const screen = getScreen();
  try {
    const userRegion = yield* call(getCurrentPosition);
    if (userRegion) yield* put(getUserLocationSuccess(userRegion));
    // That takes up to ten seconds: the user may have chosen a restaurant without the map.
    if (getScreen() !== screen) return;
    if (!userRegion) yield* call(explainNoPosition);
    else if (payload.onSuccessNavigateToMap) {
      yield* call(navigate, EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP, { userRegion });
    }
  } catch (error) {
    // A failed read doesn't end here, since getCurrentPosition turns it into undefined; a
    // permission request that throws does.
    yield* put(getUserLocationFail(error));
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'Unable to get user location',
      data: { payload },
    });
  }
}

export function* userLocationSaga() {
  yield onEvery(getUserLocation, getUserLocationSaga);
}
