import { call, put } from 'typed-redux-saga';
import { setIsAppLaunchInProgress } from '@/auth/launch/actions';
import { cameraState } from '@/components/photos/cameraState';
import { takeInterruptedPhoto } from '@/components/photos/interruptedPhoto';
import { onLeading } from '@/state/tasks';

/** Once a user is there again: all that a photo can be for has joined by then. */
function* fileInterruptedPhotoSaga({ payload }: ReturnType<typeof setIsAppLaunchInProgress>) {
  if (payload || cameraState.isOpen) return;
  const action = yield* call(takeInterruptedPhoto);
  if (action) yield* put(action);
}

/** Brings a photo to where it belongs that was taken while the app was ended behind the camera. */
export function* interruptedPhotoSaga() {
  yield onLeading(setIsAppLaunchInProgress, fileInterruptedPhotoSaga);
}
