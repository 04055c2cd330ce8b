import { call, put } from 'typed-redux-saga';
import { navigate } from '@/navigation/service';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery } from '@/state/tasks';
import { EShiftSelectionNavigatorRoutes } from '../constants';
import { getUserLocation, getUserLocationFail, getUserLocationSuccess } from './actions';
import { getCurrentPosition, showLocationDeniedAlert } from './location';

function* getUserLocationSaga({ payload }: ReturnType<typeof getUserLocation>) {
  try {
    const userRegion = yield* call(getCurrentPosition);
    if (!userRegion) {
      yield* call(showLocationDeniedAlert);
      return;
    }
    yield* put(getUserLocationSuccess(userRegion));
    if (payload.onSuccessNavigateToMap) {
      yield* call(navigate, EShiftSelectionNavigatorRoutes.SELECT_RESTAURANT_MAP, { userRegion });
    }
  } catch (error) {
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
