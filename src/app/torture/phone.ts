import { appLaunchValidation } from '@/auth/launch/actions';
import { selectIsAppLaunchInProgress } from '@/auth/launch/selectors';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { endSession } from '@/auth/session/endSession';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import {
  createRoutinesRequest,
  fetchChecklists,
  fetchChecklistsV2,
} from '@/features/Routines/lists/actions';
import { selectIsChecklistsLoaded } from '@/features/Routines/lists/selectors';
import { ETypeChecklist } from '@/features/Routines/questions/constants';
import { syncPendingChecklists } from '@/features/Routines/queue/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { networkManager } from '@/network/networkManager';
import { files } from '@/platform/files';
import type { WorldClient } from '../../../backend/testing/client.ts';
import { createStore } from '../createStore';
import type { TRootState } from '../rootReducer';
import type { TNetwork } from './network';

type TApp = ReturnType<typeof createStore>;

export const PHOTO = 'documents/photos/fridge.jpg';

/** Lets time pass on the test's clock, in which the back end takes none. */
export function createTime(network: TNetwork) {
  // Taken before the test's clock replaces it.
  const nextTick = setImmediate;
  const settle = async () => {
    do {
      await new Promise((resolve) => nextTick(resolve));
    } while (network.busy > 0);
  };
  return async function pass(milliseconds: number) {
    let isOver = false;
    setTimeout(() => {
      isOver = true;
    }, milliseconds);
    while (!isOver) {
      await settle();
      await jest.advanceTimersToNextTimerAsync();
    }
    await settle();
  };
}

/** The phone of a shift leader: the app's own store and tasks, and what the device keeps of them. */
export function createPhone(
  network: TNetwork,
  world: WorldClient,
  pass: (milliseconds: number) => Promise<void>,
  watch: (state: TRootState) => void,
) {
  let app: TApp;

  /** What the tab of the routines asks for when it shows, and when the connection is back. */
  function loadTab() {
    const { dispatch, getState } = app.store;
    const state = getState();
    const storeId = selectAssignedStoreId(state);
    const shiftId = selectAssignedShiftId(state);
    if (!phone.isAtWork() || !storeId || !shiftId || !selectIsNetworkConnected(state)) return;
    if (selectFeatureDecisions(state).includeDynamicRoutine()) {
      for (const type of Object.values(ETypeChecklist)) {
        dispatch(fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, type)));
      }
    } else dispatch(fetchChecklists(undefined, { storeId, shiftId }));
    dispatch(syncPendingChecklists());
  }

  const phone = {
    getState: () => app.store.getState(),
    dispatch: (action: Parameters<TApp['store']['dispatch']>[0]) => app.store.dispatch(action),
    loadTab,

    async start() {
      const started = createStore();
      app = started;
      networkManager.setLogOutHandler(() => endSession(started.store));
      await pass(50);
      let last = '';
      started.store.subscribe(() => {
        if (app !== started) return;
        const state = started.store.getState();
        // Nobody is let in yet.
        if (!state.checklists) return;
        watch(state);
        // The tab loads again when any of these changes; the older one only until it is loaded.
        const isDynamic = selectFeatureDecisions(state).includeDynamicRoutine();
        const reasons = [
          phone.isAtWork(),
          selectIsNetworkConnected(state),
          selectAssignedShiftId(state),
          isDynamic,
          isDynamic || selectIsChecklistsLoaded(state),
        ].join();
        const hasChanged = reasons !== last;
        last = reasons;
        if (hasChanged && (isDynamic || !selectIsChecklistsLoaded(state))) setTimeout(loadTab, 0);
      });
      started.store.dispatch(appLaunchValidation());
      await pass(3000);
    },

    /** Ends the app as the system does: from one moment to the next, whatever it is doing. */
    kill() {
      app.persistor.pause();
      app.cancelTasks();
      network.breakOff();
    },

    /** Signs in as the leader of the restaurant's shift. */
    async signIn() {
      const { idToken, refreshToken } = await world.signIn('mia.hartley');
      await networkManager.saveTokens({ id_token: idToken, refresh_token: refreshToken });
      const shift = { userId: 201, assignee: 'Mia Hartley' };
      await world.change('restaurants', { 1101: { shift } });
    },

    isSignedIn: () => selectAssignedShiftId(app.store.getState()) !== undefined,
    /** The screens of the restaurant are there. */
    isAtWork: () => phone.isSignedIn() && !selectIsAppLaunchInProgress(app.store.getState()),
    takePhoto: () => files.writeText(PHOTO, 'a picture'),
  };
  return phone;
}
export type TPhone = ReturnType<typeof createPhone>;
