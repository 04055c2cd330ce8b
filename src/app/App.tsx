import { useEffect } from 'react';
import { cameraState } from '@/components/photos/cameraState';
import { crashReporter } from '@/platform/crashReporter';
import { restartApp } from '@/platform/restart';
import { AppView } from './AppView';
import { appBootstrap } from './bootstrap';
import { createStore } from './createStore';
import { fetchLikelyCode, launch } from './launch';

fetchLikelyCode();
/** The app's one store; it lives as long as the process. */
const app = createStore();
launch(app);
void appBootstrap();

/**
 * Android has made the screens anew while the user was in the camera: that one will never answer, and no
 * other can be opened.
 */
async function leaveCamera() {
  try {
    const { keepInterruptedPhoto } = await import('@/components/photos/interruptedPhoto');
    await keepInterruptedPhoto();
  } catch (error) {
    crashReporter.captureException(error, { message: 'Unable to keep a photo' });
  }
  await restartApp('The camera was left behind');
}

/** The root component. */
export function App() {
  useEffect(() => {
    if (cameraState.isOpen) void leaveCamera();
  }, []);
  return <AppView store={app.store} />;
}
