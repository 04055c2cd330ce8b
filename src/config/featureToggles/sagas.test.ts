/*
 * Runs the saga, the reducer and the selectors together on a small store and replaces only the
 * answers of the network manager. A test queues an answer, dispatches what makes the saga ask,
 * waits until the promises have settled and then reads the toggles or the decisions. The profile
 * is part of the store because the saga drops some flags when a restaurant is assigned. The cases
 * cover the start, good and useless answers, a new try, a logout and the internet blocker.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { logOutSuccess } from '@/auth/session/actions';
import { connectionChange, setNetworkOffline } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { fetchFeatureFlagConfigs, toggleFeatures } from './actions';
import { EFeatureToggleNames } from './constants';
import { featureToggleReducer, featureTogglesInitialState } from './reducer';
import { featureTogglesSaga } from './sagas';
import { isFeatureEnabled, selectFeatureDecisions, selectFeatureToggles } from './selectors';

/**
 * The spy has no answer of its own, so one must be queued before the action that makes the saga
 * ask.
 */
const get = jest.spyOn(networkManager, 'get');
/**
 * Resolves on a later tick, which gives the promises of an answered request their turn first.
 */
const settled = () => new Promise(process.nextTick);

function start() {
  const store = startStore(
    combineReducers({ featureToggles: featureToggleReducer, profile: profileReducer }),
    featureTogglesSaga,
  );
  return {
    ...store,
    // Reads the state at the time of the call. A result kept from before a dispatch would still
    // show the old toggles.
    toggles: () => selectFeatureToggles(store.getState()),
    decisions: () => selectFeatureDecisions(store.getState()),
    // Takes anything, also what is no list of flags. A rejected promise makes the request fail.
    async receive(flags: unknown) {
      get.mockResolvedValueOnce(flags);
      store.dispatch(fetchFeatureFlagConfigs());
      await settled();
    },
  };
}

it('starts with the development features off', () => {
  const { toggles, decisions } = start();
  // The names without "dev_" are TeamTraining, OptionalUpdateNotifyModal, SeikoPrinter,
  // CorrectiveActionsOptional and GuestCommentWidget.
  expect(Object.values(toggles()).filter(({ isEnabled }) => isEnabled)).toHaveLength(5);
  expect(decisions().includeTeamTraining()).toBe(true);
  expect(decisions().includeDevTools()).toBe(false);
});

it('takes the back end’s flags, also for the development name of a feature', async () => {
  const { receive, decisions, toggles } = start();
  await receive([
    { feature: 'DynamicRoutines', enabled: true },
    { feature: 'dev_DynamicRoutines', enabled: false },
    { feature: 'SomethingNew', enabled: true },
  ]);
  // The flag without the prefix wins, although the other one was sent after it and is off.
  expect(decisions().includeDynamicRoutine()).toBe(true);
  expect(decisions().includeTeamTraining()).toBe(true);
  // There is no decision for a name that the app doesn't know, so the toggle is looked up
  // directly.
  expect(isFeatureEnabled('SomethingNew', toggles())).toBe(true);
});

it('keeps its toggles when the answer is none', async () => {
  const { receive, toggles, areTasksRunning } = start();
  await receive('<html>');
  await receive({ message: 'no' });
  // This one is a list, so the request succeeds, but each entry is dropped: two are no objects,
  // one lacks `enabled` and one has a text there. Nothing is left to merge.
  await receive([null, 7, { feature: 'TeamTraining' }, { feature: 'TeamTraining', enabled: 'no' }]);
  expect(toggles()).toEqual(featureTogglesInitialState);
  expect(areTasksRunning()).toBe(true);
});

it('gets the flags when the network is there, and leaves the restaurant its routines', async () => {
  const { receive, dispatch, decisions } = start();
  await receive(Promise.reject(new Error('No network')));
  // The assigned shift puts the user in restaurant 5 before the next answer comes.
  dispatch(
    updateProfile({
      assignedShift: {
        id: 7,
        storeId: 5,
        shiftType: 'DAY',
        startTimestamp: '2025-03-05T08:00:00Z',
        endTimestamp: '2025-03-05T16:00:00Z',
      },
    }),
  );
  // Dropping only the name with "dev_" would not be enough: the reducer would make it again from
  // DynamicRoutines. Tools gets through and switches dev_Tools on.
  get.mockResolvedValueOnce([
    { feature: 'DynamicRoutines', enabled: true },
    { feature: 'Tools', enabled: true },
  ]);
  // No new fetch is dispatched here: the saga still waits after its failure, and the connection
  // makes it try again.
  dispatch(connectionChange(true));
  await settled();
  expect(decisions().includeDevTools()).toBe(true);
  expect(decisions().includeDynamicRoutine()).toBe(false);
});

it('asks again after a logout, which has set everything back', async () => {
  const { receive, dispatch, decisions } = start();
  await receive([{ feature: 'dev_TeamMemberAppVendorTool', enabled: true }]);
  // Must be queued before the logout, which makes the saga ask at once.
  get.mockResolvedValueOnce([{ feature: 'dev_TeamMemberAppVendorTool', enabled: true }]);
  dispatch(logOutSuccess());
  // The reducer has already set the toggles back, while the answer can only come after the
  // promises settle.
  expect(decisions().includeTeamMemberAppVendorTool()).toBe(false);
  await settled();
  expect(decisions().includeTeamMemberAppVendorTool()).toBe(true);
});

it('takes the app offline and back with the internet blocker', () => {
  const { dispatch, toggles, payloadsOf } = start();
  const name = EFeatureToggleNames.INTERNET_BLOCKER;
  // The saga reads the blocker from the payload, not from the state, so the payload has to contain
  // it.
  dispatch(toggleFeatures({ ...toggles(), [name]: { name, isEnabled: true } }));
  dispatch(toggleFeatures({ ...toggles(), [name]: { name, isEnabled: false } }));
  expect(payloadsOf(setNetworkOffline)).toEqual([true, false]);
});
