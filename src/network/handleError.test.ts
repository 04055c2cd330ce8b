/*
 * Runs the error sagas without a store: `runSaga` gets a `dispatch` that collects actions and a
 * `getState` with little more than the slices they read. `actionsOf` does this for `handleError`
 * and looks at what it has put before its first wait. `handleSaveError` is awaited to its end
 * instead, since it may have to ask for the connection first.
 */
import { runSaga } from 'redux-saga';
import type { TUserProfile } from '@/auth/profile/types';
import { logOut } from '@/auth/session/actions';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import type { TErrorParams } from '@/components/modals/types';
import { checkConnection } from '@/platform/connectivity';
import { handleError } from './handleError';
import { handleSaveError } from './handleSaveError';
import { networkManager } from './networkManager';
import { EProblem, ofEndedSession, ResponseError, withMessage } from './responseError';

const ann: TUserProfile = { velmoraId: 'v1' };

/**
 * By default somebody is signed in and nothing is loading, the state in which a 401 leads to
 * `logOut`.
 */
function actionsOf(error: unknown, params?: TErrorParams, loading = {}, user = ann) {
  const actions: unknown[] = [];
  const task = runSaga(
    {
      dispatch: (action: unknown) => actions.push(action),
      getState: () => ({ loading, profile: user }),
    },
    handleError,
    error,
    params,
  );
  // The saga has run synchronously up to the delay that follows `openModal`. Cancelling it there
  // leaves no timer behind, and the collected actions are complete.
  task.cancel();
  return actions;
}

const modal = (params: TErrorParams) => [openModal({ name: EModals.HANDLE_ERROR, params })];
const forbidden = new ResponseError('No', 403, EProblem.CLIENT_ERROR);
const broken = new ResponseError('Unexpected Error', 500, EProblem.SERVER_ERROR);
const { traceId } = networkManager;

// Each row gives a name, the error, the caller's parameters and what the modal shows. The caller's
// `title` is laid over the built parameters, while a `TypeError` keeps its own words out of the
// modal.
it.each<[string, unknown, TErrorParams | undefined, TErrorParams]>([
  ['the server’s message and the trace', forbidden, undefined, { subtitle: 'No', traceId }],
  [
    'the feature’s own words',
    withMessage(forbidden, 'Unable to save'),
    { title: 'Oh' },
    { title: 'Oh', subtitle: 'Unable to save', traceId },
  ],
  [
    'that the server is at fault',
    broken,
    undefined,
    { title: 'Oops! Something wrong with the server', subtitle: 'Unexpected Error' },
  ],
  [
    'that the network is slow',
    new ResponseError('Unexpected Error', 0, EProblem.TIMEOUT_ERROR),
    undefined,
    {
      title: 'Oops! Network timeout!',
      subtitle:
        'The server didn’t respond in time. Please try again with a better network connection.',
    },
  ],
  [
    'no words of the script engine',
    new TypeError('x is not a function'),
    undefined,
    { subtitle: 'Unexpected Error' },
  ],
])('shows %s', (_, error, params, shown) => {
  expect(actionsOf(error, params)).toEqual(modal(shown));
});

// `describeError` gives undefined for a network error, so even a title from the caller opens no
// modal.
it('says nothing without a network', () => {
  expect(actionsOf(new ResponseError('', 0, EProblem.NETWORK_ERROR), { title: 'Oh' })).toEqual([]);
});

it.each([
  [true, 'The connection broke off.'],
  [false, 'You’re offline.'],
])('says why something isn’t saved (online: %s)', async (isOnline, reason) => {
  // The state still says connected, so `isOfflineSaga` has to ask `checkConnection`, and this
  // answer alone decides which reason is shown.
  jest.mocked(checkConnection).mockResolvedValue(isOnline);
  const actions: unknown[] = [];
  const io = {
    dispatch: (action: unknown) => actions.push(action),
    getState: () => ({ network: { isConnected: true } }),
  };
  const lost = new ResponseError('', 0, EProblem.NETWORK_ERROR);
  await runSaga(io, handleSaveError, lost).toPromise();
  // Only the last action is compared: when the check finds no network, `connectionChange(false)`
  // is put before the modal opens.
  expect(actions.at(-1)).toMatchObject({
    payload: { params: { title: 'Not saved yet', subtitle: expect.stringContaining(reason) } },
  });
});

const unknownUser = new ResponseError('Who?', 401, EProblem.CLIENT_ERROR);

it('says what isn’t saved also to whom the back end no longer knows', async () => {
  const actions: unknown[] = [];
  const io = {
    dispatch: (action: unknown) => actions.push(action),
    getState: () => ({ loading: {}, profile: ann }),
  };
  await runSaga(io, handleSaveError, unknownUser).toPromise();
  const params = { title: 'Not saved yet', subtitle: expect.stringContaining('log in') };
  // The order counts: `handleError` logs out first, and the notice is opened after that.
  expect(actions).toMatchObject([logOut(), { payload: { params } }]);
  // The same 401 from a session that is already over adds nothing, so the count stays at two.
  await runSaga(io, handleSaveError, ofEndedSession(unknownUser)).toPromise();
  expect(actions).toHaveLength(2);
});

// The title is ignored here, as a 401 opens no modal. A logout that is under way, an empty profile
// or an ended session each keep a further `logOut` from being put.
it('logs out a user whom the back end no longer knows, once', () => {
  expect(actionsOf(unknownUser, { title: 'Oh' })).toEqual([logOut()]);
  expect(actionsOf(unknownUser, undefined, { LOG_OUT: true })).toEqual([]);
  expect(actionsOf(unknownUser, undefined, {}, {})).toEqual([]);
  expect(actionsOf(ofEndedSession(unknownUser))).toEqual([]);
});
