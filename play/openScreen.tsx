import {
  CommonActions,
  NavigationContainer,
  type NavigationState,
  StackActions,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import axios from 'axios';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '@/app/createStore';
import { loadFeatures } from '@/app/userTasks';
import { appLaunchValidation } from '@/auth/launch/actions';
import { selectIsAppLaunchInProgress } from '@/auth/launch/selectors';
import { endSession } from '@/auth/session/endSession';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { SheetHost } from '@/components/bottomSheet/SheetHost';
import { closeModal } from '@/components/modals/actions';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import type { TConfirmV2Params } from '@/components/modals/types';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { coveredScreens } from '@/navigation/screenLayout';
import { navigationRef } from '@/navigation/service';
import { networkManager } from '@/network/networkManager';
import { createBackend } from '../backend/app.ts';
import { backendAdapter } from '../backend/testing/axiosAdapter.ts';
import { createWorldClient, inProcess } from '../backend/testing/client.ts';
import { clearDevice } from './platform';

type TOptions = {
  /** Somebody of the local back end, as on its login page. */
  user?: string;
  params?: object;
  /** Changes the back end before the app starts. */
  prepare?: (world: ReturnType<typeof createWorldClient>) => Promise<void>;
};

/** Also where a test plays the ways between screens. */
const { noteUserPlace, reset, screensReady, useBeginning } =
  jest.requireActual<typeof import('@/navigation/service')>('@/navigation/service');

const backend = createBackend();
const world = createWorldClient(inProcess(backend));
const Stack = createStackNavigator();

const follow = (state?: NavigationState) => state && noteUserPlace(state);

function Screens({ component }: { component: ComponentType }) {
  return (
    <NavigationContainer
      ref={navigationRef}
      initialState={useBeginning()}
      onReady={() => {
        follow(navigationRef.getRootState());
        screensReady();
      }}
      onStateChange={follow}
      // Ways to other screens lead nowhere here.
      onUnhandledAction={() => {}}
    >
      <SheetHost>
        <BottomSheetProvider>
          <Stack.Navigator {...coveredScreens} screenOptions={{ animation: 'none' }}>
            <Stack.Screen name="TESTED_SCREEN" component={component} />
            <Stack.Screen name="ELSEWHERE">{() => null}</Stack.Screen>
          </Stack.Navigator>
        </BottomSheetProvider>
      </SheetHost>
    </NavigationContainer>
  );
}

let unmount = async () => {};
let end = async () => {};
afterEach(() => end());
afterAll(() => backend.close());

/**
 * For unit tests: one screen as its user sees it, over the app's own store and tasks, which talk to
 * the local back end. The user is signed in and where their work begins. `world` makes that back end
 * fail, forget or answer nonsense, and says what it was asked.
 */
export async function openScreen(
  component: ComponentType,
  { user = 'mia.hartley', params, prepare }: TOptions = {},
) {
  // The app goes on by itself between a test's steps. React takes what isn't wrapped in them for a mistake.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await unmount();
  await end();
  // On a busy machine they take longer than the start that waits for them.
  await loadFeatures();
  await clearDevice();
  axios.defaults.adapter = backendAdapter(backend);
  await world.reset();
  await prepare?.(world);
  const { idToken, refreshToken } = await world.signIn(user);
  await networkManager.cleanTokens();
  await networkManager.saveTokens({ id_token: idToken, refresh_token: refreshToken });

  const { store, persistor, cancelTasks } = createStore();
  end = async () => {
    cancelTasks();
    // What is written later would be there for the next test.
    await persistor.flush();
    persistor.pause();
  };
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  networkManager.setLogOutHandler(() => endSession(store));
  await waitFor(() => expect(persistor.getState().bootstrapped).toBe(true));
  await new Promise<void>((resolve) => {
    let isLaunching = false;
    const stop = store.subscribe(() => {
      const wasLaunching = isLaunching;
      isLaunching = selectIsAppLaunchInProgress(store.getState());
      if (!wasLaunching || isLaunching) return;
      stop();
      resolve();
    });
    store.dispatch(appLaunchValidation());
  });

  reset({ index: 0, routes: [{ name: 'TESTED_SCREEN', params: { ...params } }] });
  const draw = async () => {
    ({ unmount } = await render(
      <Provider store={store}>
        <Screens component={component} />
      </Provider>,
    ));
  };
  await draw();

  return {
    world,
    getState: store.getState,
    dispatch: (action: Parameters<typeof store.dispatch>[0]) =>
      act(() => void store.dispatch(action)),
    /** What the notice over the screen says, if there is one. */
    notice: () => {
      const { title, subtitle } = selectModalParams<{ title?: string; subtitle?: string }>(
        store.getState(),
      );
      return { name: selectModalName(store.getState()), title, subtitle };
    },
    /** Says yes to the next question, past notices that only tell something. */
    confirm: () =>
      act(async () => {
        const close = () => void store.dispatch(closeModal());
        const question = () => selectModalParams<TConfirmV2Params>(store.getState()).onConfirm;
        while (selectModalName(store.getState()) && !question()) close();
        question()?.(close);
      }),
    /** Takes the screens away and makes them anew, as Android does while the app goes on. */
    async remakeScreens(meanwhile?: () => Promise<unknown>) {
      await unmount();
      await meanwhile?.();
      await draw();
    },
    leave: () =>
      act(() => navigationRef.dispatch(CommonActions.reset({ routes: [{ name: 'ELSEWHERE' }] }))),
    /**
     * Leaves the screen and opens it again at once. On a phone the first one slides away, and is gone only
     * when the next one is there: when `isThere` says so.
     */
    async openAgain(isThere: () => Promise<unknown>) {
      await act(() => navigationRef.dispatch(StackActions.push('TESTED_SCREEN', params)));
      await isThere();
      const state = navigationRef.getRootState();
      const next = CommonActions.reset(
        state && { ...state, index: 0, routes: state.routes.slice(-1) },
      );
      // For the screens' own stack: what is in them can be a navigator, too.
      await act(() => navigationRef.dispatch({ ...next, target: state?.key }));
    },
    /** Resolves once the screen shows the text. */
    shows: (text: string | RegExp) => screen.findByText(text),
  };
}
