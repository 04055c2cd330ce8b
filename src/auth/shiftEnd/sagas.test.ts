/*
 * Runs `autologoutSaga` in a started session against a fake server and judges it by the open
 * modal, the screens visited and the logout requests. Jest's fake timers start exactly at the end
 * of the shift, so the minutes passed in a test count from there and the ten-minute margin runs
 * out at 16:10. `startShift` sets up session, server and shift for each test. The second group
 * wraps it in `start`, which swaps in a device clock that `leap` can push ahead while a second
 * clock keeps to the fake timers.
 */
import { startFakeServer } from '@play/fakeServer';
import { startSession } from '@play/startSession';
import { closeModal } from '@/components/modals/actions';
import type { TConfirmParams } from '@/components/modals/types';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import type { TShift } from '@/features/stores/types';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { checkPermission } from '@/platform/permissions';
import { appStateChanged } from '@/state/actions';
import { followServerTime, noteForeground, now, setClock } from '@/utils/clock';
import { HOUR_IN_MS, MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { autologoutSaga } from './sagas';

jest.mock('@/navigation/service');

const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => {
  // Equal to the shift's `endTimestamp`; the lengths passed in the tests only make sense as long
  // as both stay the same.
  jest.useFakeTimers({ now: Date.parse('2025-03-05T16:00:00Z') });
  setClock(() => Date.now());
  jest.mocked(checkPermission).mockResolvedValue('denied');
});
afterEach(() => {
  jest.useRealTimers();
  setClock();
});

const shift: TShift = {
  id: 70,
  storeId: 5,
  shiftType: 'DAY',
  startTimestamp: '2025-03-05T08:00:00Z',
  endTimestamp: '2025-03-05T16:00:00Z',
};

async function startShift() {
  const server = startFakeServer({ 'POST logout': () => ({ status: 204 }) });
  const session = await startSession(
    {
      profile: { id: 1, firstName: 'Ann', lastName: 'Lee', userPrimaryBrand: 'DV' },
      vendorTool: 'ShiftManager',
      tokens: { refresh_token: 'refresh' },
    },
    autologoutSaga,
  );
  session.dispatch(assignShiftSuccess({ shift }));
  return { ...session, server };
}

it('takes the shift manager out of the shift ten minutes after its end, and only then', async () => {
  const { screens, getState, server } = await startShift();
  // A look at 16:10:00 sharp still finds the shift open, as `isPast` compares with a strict `<`.
  await pass(10 * MIN_IN_MS);
  expect(screens).toEqual([]);

  // Looks come once a minute, so the next one falls within this time. The 2 s on top leave room
  // for the notice's animation and `SCREEN_CHANGE_TIME`, which both pass before the back end is
  // told.
  await pass(MIN_IN_MS + 2000);
  expect(getState()).toMatchObject({
    modal: {
      name: 'HANDLE_ERROR',
      params: {
        title: 'Your shift is over',
        subtitle: expect.stringContaining('Ann Lee is still logged in'),
      },
    },
    appLaunchValidation: { selectedVendorTool: 'ShiftManager' },
    profile: { id: 1 },
  });
  expect(getState().profile.assignedShift).toBeUndefined();
  expect(screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
  expect(server.requestsTo('POST logout')[0]?.body).toBe('{"shiftId":70,"storeId":5}');
  // With a network only the shift ends: the tokens stay for the next one.
  expect(await networkManager.getTokens()).toMatchObject({ refresh_token: 'refresh' });

  // The shift is no longer assigned, so the later looks find nothing to end and stop before the
  // notice.
  await pass(10 * MIN_IN_MS);
  expect(screens).toHaveLength(1);
});

it('looks at once when the app comes back, with one notice for all reasons to look', async () => {
  const { dispatch, screens, getState } = await startShift();
  await pass(0);
  // This moves the date without firing timers, like a device that has slept: the saga's minute is
  // still running, and only a return to the foreground can bring the look forward.
  jest.setSystemTime(Date.now() + 15 * MIN_IN_MS);
  dispatch(appStateChanged('background'));
  await pass(0);
  expect(getState().modal.name).toBeUndefined();
  dispatch(appStateChanged('active'));
  // This one arrives while the first look is under way. The loop isn't at its `race` then, so the
  // action starts no second look and no second notice.
  dispatch(appStateChanged('active'));
  await pass(2000);
  expect(screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
});

it('keeps a shift that the user has taken while the old one was ended', async () => {
  const { getState, server, dispatch } = await startShift();
  // The next shift is assigned while the request for shift 70 is still open. `endShiftSaga`
  // compares the ids after the answer, finds 71 and leaves the session data alone. The new end is
  // eight hours away, so that the later looks don't end shift 71 itself.
  server.routes['POST logout'] = () => {
    dispatch(
      assignShiftSuccess({ shift: { ...shift, id: 71, endTimestamp: '2025-03-06T00:00:00Z' } }),
    );
    return {};
  };
  await pass(12 * MIN_IN_MS);
  expect(getState().profile.assignedShift?.id).toBe(71);
});

it('tells the back end again after a failure, ever more rarely, while its user chooses the next shift', async () => {
  const { screens, server, getState } = await startShift();
  server.routes['POST logout'] = () => ({ status: 500 });
  await pass(13 * MIN_IN_MS);
  expect(server.requestsTo('POST logout')).toHaveLength(2);
  await pass(HOUR_IN_MS);
  // An hour has about sixty looks. Fewer than thirty requests in all mean that more than half of
  // the looks sent none, because `now()` was still before `nextTry`.
  expect(server.requestsTo('POST logout').length).toBeLessThan(30);
  server.routes['POST logout'] = () => ({ status: 204 });
  // Long enough for the pause that the last failure has set to run out, so that one more look gets
  // through to the server.
  await pass(6 * MIN_IN_MS);
  expect(getState().profile.assignedShift).toBeUndefined();
  // Still a single entry after all the repeats: once `left.shift` is the assigned shift, a look
  // only tells the back end and skips notice and navigation.
  expect(screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
});

it('takes a refusal for the end of the shift', async () => {
  const { server, getState } = await startShift();
  // The shift is cleared only after `leaveShiftSaga` has returned, so a 409 mustn't throw there as
  // the 500 above does.
  server.routes['POST logout'] = () => ({ status: 409 });
  await pass(12 * MIN_IN_MS);
  expect(getState().profile.assignedShift).toBeUndefined();
});

it('goes to the login screens without a network, or without tokens', async () => {
  const { screens, dispatch } = await startShift();
  // Both are set: the mock answers when the saga checks the connection itself, the action changes
  // what `selectIsNetworkConnected` gives. The latter decides between the shift selection and the
  // login.
  jest.mocked(checkConnection).mockResolvedValue(false);
  dispatch(connectionChange(false));
  await pass(12 * MIN_IN_MS);
  expect(screens).toEqual(['AUTH_NAVIGATOR']);

  const next = await startShift();
  // A missing refresh token leads to the login whatever `isLongOverSaga` has found, and without a
  // notice.
  await networkManager.cleanTokens();
  await pass(MIN_IN_MS);
  expect(next.screens).toEqual(['AUTH_NAVIGATOR']);
});

describe('on a device whose clock has leapt ahead', () => {
  // How far the device clock is ahead of the fake timers. The tests share it, so `start` sets it
  // back to 0.
  let leapt = 0;

  /** While the app is in use, or away. */
  async function leap(isAway = true, hours = 9) {
    // Has to be noted before the clock moves, so that the leap falls into a time away or in use;
    // the call after it brings the app back to the foreground.
    noteForeground(!isAway);
    leapt += hours * HOUR_IN_MS;
    noteForeground(true);
  }

  async function start() {
    const session = await startShift();
    leapt = 0;
    setClock(
      () => Date.now() + leapt,
      () => Date.now(),
    );
    // Nothing has leapt yet, so server and device agree at the start.
    followServerTime(now(), now());
    const look = async () => {
      session.dispatch(appStateChanged('active'));
      await pass(4000);
    };
    const answer = async (isLate: boolean) => {
      const { params } = session.getState().modal;
      const { onConfirm, onCancel }: TConfirmParams = params;
      const close = () => session.dispatch(closeModal());
      if (isLate) onConfirm?.(close);
      else {
        // `onCancel` isn't handed a `close`, so the modal is closed here, and only afterwards:
        // `denySleep` must have run before `closeModal` lets `isLongOverSaga` look at the time
        // again.
        onCancel?.();
        close();
      }
      await pass(4000);
    };
    return { ...session, look, answer };
  }

  it('ends no running shift as long as the server can be asked, or the app was in use', async () => {
    const { screens, dispatch, look, getState } = await start();
    const truth = now();
    await leap(true, 30);
    jest.mocked(checkConnection).mockImplementationOnce(async () => {
      // The server's time is the one from before the leap of 30 hours, so the second `isPast` in
      // `isLongOverSaga` finds the shift still running.
      followServerTime(truth, now());
      return true;
    });
    await look();
    dispatch(connectionChange(false));
    await leap(false);
    await look();
    expect(screens).toEqual([]);
    expect(getState().modal.name).toBeUndefined();
  });

  // Both are shorter than the 30 s of `TIME_TO_CONNECT`, so the saga is still waiting for the
  // network and hasn't opened its question.
  it.each([2, 20])(
    'asks nobody if it has slept, and is in its network after %i s',
    async (seconds) => {
      const { screens, dispatch, getState } = await start();
      const isConnected = jest.mocked(checkConnection).mockResolvedValue(false);
      await leap();
      dispatch(connectionChange(false));
      dispatch(appStateChanged('active'));
      await pass(seconds * SEC_IN_MS);
      expect(getState().modal.name).toBeUndefined();
      isConnected.mockImplementation(async () => {
        // Here the server confirms the leapt clock: the nine hours have really passed, and it is
        // about 01:00. The mock must be in place before the connection is reported, since that
        // makes the saga check at once.
        followServerTime(now(), now());
        return true;
      });
      dispatch(connectionChange(true));
      await pass(4000);
      expect(getState().modal.name).toBe('HANDLE_ERROR');
      expect(screens).toEqual(['SHIFT_SELECTION_NAVIGATOR']);
    },
  );

  it('asks the user without a network: it may have slept, or somebody has set it', async () => {
    const { screens, dispatch, look, answer, getState } = await start();
    jest.mocked(checkConnection).mockResolvedValue(false);
    dispatch(connectionChange(false));
    const truth = now();
    const isAsked = async () => {
      await look();
      // With the 4 s in `look` this exceeds `TIME_TO_CONNECT`, after which the saga checks the
      // connection once more and then asks.
      await pass(30 * SEC_IN_MS);
      return getState().modal.name === 'CONFIRM';
    };
    await leap();
    await leap(true, 30);
    expect(await isAsked()).toBe(true);
    // The question names the end of the shift, a Wednesday, and not the time on the leapt clock,
    // which is 39 hours ahead by now.
    expect(getState().modal.params).toMatchObject({
      title: 'Is it later than Wednesday, 16:00?',
      subtitle: expect.stringContaining('Ann Lee’s'),
      cancelButtonText: 'No, go on as Ann Lee',
    });
    await answer(false);
    // Some 38 s have passed since `truth`, so this holds only if the answer has taken the 39 hours
    // out of `now()`.
    expect(now() - truth).toBeLessThan(2 * MIN_IN_MS);
    expect(await isAsked()).toBe(false);

    // The user's "no" covers the leaps so far; a new one raises the question again.
    await leap();
    expect(await isAsked()).toBe(true);
    // Forgets the earlier calls but keeps the answer `false`, so the check below counts only what
    // the returning connection sets off.
    jest.mocked(checkConnection).mockClear();
    dispatch(connectionChange(true));
    // No time has to pass: the question is withdrawn as soon as the connection is reported, and
    // the saga turns to `checkConnection` instead.
    expect(getState().modal.name).toBeUndefined();
    expect(checkConnection).toHaveBeenCalled();
    dispatch(connectionChange(false));
    expect(await isAsked()).toBe(true);
    expect(screens).toEqual([]);
    await answer(true);
    // "Yes" without a network leads to the login rather than the shift selection, as nobody could
    // be let into the next shift offline.
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
  });
});
