import type { UnknownAction } from '@reduxjs/toolkit';
import { createStore } from '@/app/createStore';
import type { TRootState } from '@/app/rootReducer';
import { appLaunchValidation } from '@/auth/launch/actions';
import { selectIsAppLaunchInProgress } from '@/auth/launch/selectors';
import { logOut } from '@/auth/session/actions';
import { endSession } from '@/auth/session/endSession';
import { startLogin } from '@/auth/session/pendingLogin';
import { closeModal } from '@/components/modals/actions';
import { selectModalName } from '@/components/modals/selectors';
import { selectWebViewAuthUrl } from '@/config/apiConfig/selectors';
import { ERootNavigatorRoutes } from '@/navigation/routes';
import { NetworkManager, networkManager } from '@/network/networkManager';
import { subscribeToAppState } from '@/platform/appState';
import { deepLinks } from '@/platform/deepLinks';
import { files } from '@/platform/files';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import type { WorldClient } from '../../backend/testing/client.ts';
import type { TTime } from '../time';
import { followScreens } from './screens';
import type { TNetwork } from './storm/network';
import type { TStorage } from './storm/storage';

type TApp = ReturnType<typeof createStore>;
type TListener = (state: TRootState) => void;

/** No request runs longer, and nobody tries anew before. */
const PATIENCE = 2.5 * MIN_IN_MS;

const LOGIN = ERootNavigatorRoutes.AUTH_NAVIGATOR;

const readBase64 = files.readBase64;

/** Somebody's phone: the app's own store and tasks, and what the device keeps of them. */
export function createPhone(
  network: TNetwork,
  storage: TStorage,
  world: WorldClient,
  { pass, standStill }: TTime,
) {
  let app: TApp;
  let tellAppState: Parameters<typeof subscribeToAppState>[0] = () => {};
  let photos = 0;
  /** By how much somebody has set the phone's clock wrong. */
  let clockError = 0;
  let slept = 0;
  const listeners: TListener[] = [];
  const endListeners: (() => void)[] = [];
  jest.mocked(subscribeToAppState).mockImplementation((listener) => {
    tellAppState = listener;
    return () => {};
  });
  files.readBase64 = (path) => standStill(readBase64(path));
  const tell = () => {
    // While the app is being ended nobody looks at it any more.
    if (!network.isCut) for (const listener of listeners) listener(getState());
  };
  const screens = followScreens(tell);
  const getState = (): TRootState => app.store.getState();

  async function waitWhile(isGoingOn: () => boolean) {
    const end = Date.now() + PATIENCE;
    while (isGoingOn() && Date.now() < end) await pass(3000);
  }

  const phone = {
    pass,
    getState,
    dispatch: <T extends UnknownAction>(action: T) => app.store.dispatch(action),
    /** Tells each change of the state, whichever run of the app it is in. */
    subscribe: (listener: TListener) => listeners.push(listener),
    /** Tells when the app is ended. */
    onEnd: (listener: () => void) => endListeners.push(listener),

    async start() {
      network.isCut = false;
      storage.isCut = false;
      // What it knew of its session and of the time went with the run before.
      setClock(
        () => Date.now() + clockError,
        () => Date.now() - slept,
      );
      Object.assign(networkManager, new NetworkManager());
      const started = createStore();
      app = started;
      screens.open = '';
      networkManager.setLogOutHandler(() => endSession(started.store));
      await pass(50);
      started.store.subscribe(() => {
        if (app === started) tell();
      });
      started.store.dispatch(appLaunchValidation());
      await pass(3000);
    },

    /** Ends the app as the system does: from one moment to the next, whatever it is doing. */
    async kill() {
      for (const listener of endListeners) listener();
      network.isCut = true;
      storage.isCut = true;
      app.persistor.pause();
      app.cancelTasks();
      network.breakOff();
      // In a test the process lives on, and with it whatever was waiting for the back end.
      await pass(5000);
    },

    /** The phone lies in a pocket: its clock goes on, the app stands still. */
    async sleep(milliseconds: number) {
      tellAppState('background');
      network.breakOff();
      jest.setSystemTime(Date.now() + milliseconds);
      slept += milliseconds;
      tellAppState('active');
      await pass(1000);
    },

    /** Somebody sets its clock, so that it is off by this much: in the settings, or beside the app. */
    turnClock(milliseconds: number, isAppLeft: boolean) {
      if (isAppLeft) tellAppState('background');
      clockError = milliseconds;
      if (isAppLeft) tellAppState('active');
    },

    /** Signs somebody in on the login page, as far as the storm lets them. */
    async signIn(userName: string) {
      const page = new URL(await startLogin(selectWebViewAuthUrl(getState())));
      deepLinks.receive(await world.fillInLoginPage(page.pathname + page.search, userName));
      await waitWhile(() => screens.open === LOGIN);
    },
    async logOut() {
      phone.dispatch(logOut());
      await waitWhile(() => screens.open !== LOGIN);
      // Then the session is cleaned up.
      await pass(3000);
    },

    /** Nobody goes on before they have read what stands before everything else. */
    readNotices() {
      while (selectModalName(getState())) phone.dispatch(closeModal());
    },

    /** Whether this is the main screen that shows; none does until the app has launched. */
    isOpen: (screen: string) => screens.open === screen && !selectIsAppLaunchInProgress(getState()),

    /** Gives the path of a new photo, which shows that path: so two photos are never alike. */
    async takePhoto() {
      photos += 1;
      const path = `documents/photos/${photos}.jpg`;
      await files.writeText(path, path);
      return path;
    },
  };
  return phone;
}
export type TPhone = ReturnType<typeof createPhone>;
