/*
 * Runs answers and submissions through a started app with a play server, and checks what was sent,
 * what is kept and which notice shows. A submission is filed first, then waits for the device's
 * position, and the routine is looked at again before the PATCH goes out. Many cases hold one of
 * these steps back and change something in between. Time is simulated: 300 ms let pending work
 * finish, 31 seconds let a waiting submission be tried again.
 */
import { bodyOf, place, prepareShift, routine, startShift } from '@play/startShift';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { closeModal, openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { cameraState } from '@/components/photos/cameraState';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { hasLeft, navigate } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { checkConnection } from '@/platform/connectivity';
import { readPosition } from '@/platform/position';
import { onStoreNow } from '@/state/storedState';
import { MIN_IN_MS } from '@/utils/time';
import {
  createRoutinesRequest,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
  refreshRoutine,
} from '../lists/actions';
import { selectCurrentChecklistsData } from '../lists/selectors';
import { ETypeChecklist } from '../questions/constants';
import { selectPendingSubmittedChecklists, selectUnsentWork } from '../queue/selectors';
import { submitChecklist, submitChecklistV2 } from './actions';

// Turns the navigation into mocks, so that a case below can say whether the user has left the
// screen and check that nobody was led elsewhere.
jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

/** The device looks for where it is until this is called. */
function holdPosition() {
  // Only the next reading is held, so this has to be called before the submission that should
  // wait. The promise's executor runs at once and puts the real resolver in place of the empty
  // function.
  let find = () => {};
  jest.mocked(readPosition).mockReturnValueOnce(
    new Promise((resolve) => {
      find = () => resolve({ latitude: 1, longitude: 2 });
    }),
  );
  return () => find();
}

it('submits with what failed before, and takes the connection for lost when it is', async () => {
  // The answer to item 6 fails with a 500, so the submission has to carry it along; item 5 got
  // through and isn't repeated.
  const app = startShift({ 'PUT checklists/12/items/6': () => ({ status: 500 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  expect(bodyOf(app.server.requestsTo('PATCH v2/checklists/12')[0]?.body)).toMatchObject({
    status: 'COMPLETED',
    items: [{ id: 6, value: 3 }],
  });

  const other = startShift();
  // Without its route the request gets no answer. That alone doesn't prove the phone offline: the
  // connection check in the next line decides it.
  delete other.server.routes['PATCH v2/checklists/12'];
  jest.mocked(checkConnection).mockResolvedValue(false);
  await other.answer(5, { value: '4.0000' });
  await other.answer(6, { value: 3 });
  await other.submit();
  expect(other.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
  expect(other.getState().network.isConnected).toBe(false);
});

it('doesn’t take somebody for offline of whose submission only the answer got lost', async () => {
  const app = startShift();
  // The answer is lost here as well, but no failing connection check is set up. The notice then
  // promises another attempt instead of speaking of a missing network.
  delete app.server.routes['PATCH v2/checklists/12'];
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  expect(app.notice()).toMatchObject({
    name: 'OFFLINE_SUBMIT_CHECKLIST',
    params: { subtitle: expect.stringContaining('sent again by itself') },
  });
});

it('files a submission before anything else, and takes it back where something is missing by then', async () => {
  const app = startShift();
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  const findPosition = holdPosition();
  // Not awaited yet: the submission has to be in the state right after the press, before the
  // position is known, or it would be lost if the app ended here.
  const pressed = app.submit();
  // The app may end now.
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([
    { submitTimestamp: '2026-03-04T12:00:00.000Z' },
  ]);
  await pressed;
  // An answer out of range makes the routine incomplete again while the position is still being
  // looked for. The check before sending has to find that and take the filed submission back.
  await app.answer(5, { value: '9.0000', outOfRange: true });
  findPosition();
  await app.pass(300);
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
  // The flag has to fall here too, or the submit button would stay disabled.
  expect(app.getState().loading.SUBMIT_CHECKLIST).toBe(false);
  expect(selectCurrentChecklistsData(app.getState())).toMatchObject([{ isSubmitted: false }]);
  expect(app.notice().params).toMatchObject({ title: '“Line check” wasn’t submitted' });
});

it('closes no routine over a colleague’s other answer, also when the shift ends before it goes out', async () => {
  // A copy, since the test changes it later and the routine is shared with the other cases.
  const withOther = structuredClone(routine);
  const app = startShift({ 'GET checklists/12': () => ({ body: withOther }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  const findPosition = holdPosition();
  await app.submit();
  const [, bottles] = withOther.sections?.[0]?.items ?? [];
  // The route hands out this same object, so the next look at the routine sees 8 where the user
  // had entered 3.
  Object.assign(bottles ?? {}, { value: 8 });
  // The shift ends while the position is still open, so the comparison with the colleague's answer
  // has to work without the session.
  app.dispatch(cleanUserSessionData({ keepVendorTool: true, softClean: true }));
  findPosition();
  await app.pass(300);
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
});

it.each([true, false])(
  'goes by the routines that show, whatever is held of the other generation; dynamic: %p',
  async (isDynamic) => {
    const answered = structuredClone(routine);
    for (const item of answered.sections?.[0]?.items ?? []) Object.assign(item, { value: 4 });
    const submit = 'PATCH v2/checklists/12';
    // The 503 keeps the submission waiting, which makes room for a second attempt after the toggle
    // has changed.
    const app = startShift({
      'GET checklists/12': () => ({ body: answered }),
      [submit]: () => ({ status: 503 }),
    });
    // The back end says which generation it is a while after each start.
    const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
    const show = (isEnabled: boolean) =>
      app.dispatch(toggleFeatures({ [name]: { name, isEnabled } }));
    show(isDynamic);
    const lists = createRoutinesRequest(6, 1, ETypeChecklist.MANDATORY_ROUTINE);
    // For the older kind, the dynamic state gets the routine without the added answers. Judging by
    // that copy would find answers missing and hold the submission back.
    app.dispatch(fetchChecklistsV2Success([isDynamic ? answered : routine], lists));
    if (!isDynamic) app.dispatch(fetchChecklistsSuccess([answered], { storeId: 6, shiftId: 1 }));
    const submission = {
      checklistId: 12,
      submitTimestamp: '2026-03-04T12:00:00.000Z',
      isOverdue: false,
      isSuccessRoutine: false,
    };
    app.dispatch((isDynamic ? submitChecklistV2 : submitChecklist)(submission, 6));
    await app.pass(300);
    expect(app.server.requestsTo(submit)).toHaveLength(1);
    // The toggle flips between the two attempts; the waiting submission has to go out again all
    // the same.
    show(!isDynamic);
    await app.pass(31_000);
    expect(app.server.requestsTo(submit)).toHaveLength(2);
  },
);

it('keeps what the back end can’t take now, with its true time and place', async () => {
  const app = startShift({ 'PATCH v2/checklists/12': () => ({ status: 503 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // Given for one reading only, so the place in the later request has to come from the first
  // attempt.
  jest.mocked(readPosition).mockResolvedValueOnce({ latitude: 1, longitude: 2 });
  await app.submit();
  expect(app.notice()).toMatchObject({
    name: 'OFFLINE_SUBMIT_CHECKLIST',
    params: { subtitle: expect.stringContaining('isn’t submitted yet') },
  });
  app.server.routes['PATCH v2/checklists/12'] = () => ({ status: 204 });
  await app.pass(31_000);
  // The second attempt still carries 12:00, the time of the press, not the time of sending. The
  // items are empty because both answers had already arrived by themselves.
  expect(bodyOf(app.server.requestsTo('PATCH v2/checklists/12').at(-1)?.body)).toEqual({
    items: [],
    status: 'COMPLETED',
    submitTimestamp: '2026-03-04T12:00:00.000Z',
    location: { latitude: 1, longitude: 2 },
  });
  expect(selectUnsentWork(app.getState())).toEqual([]);
  // Nobody reads any more that it isn't.
  expect(app.notice()).toMatchObject({
    name: 'SUCCESS_SUBMIT_CHECKLIST',
    params: { title: 'Your routine was submitted', checklistId: 12 },
  });
});

it('corrects the notice of a routine that waits also while it is behind another one', async () => {
  const app = startShift({ 'PATCH v2/checklists/12': () => ({ status: 503 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // This notice is open first, so the one about the submission has to queue up behind it and is
  // corrected there.
  app.dispatch(openModal({ name: EModals.HANDLE_ERROR, params: { title: 'Before' } }));
  await app.submit();
  app.server.routes['PATCH v2/checklists/12'] = () => ({ status: 204 });
  await app.pass(31_000);
  app.dispatch(closeModal());
  // The empty queue shows that the success replaced the waiting notice instead of being added to
  // it.
  expect(app.notice()).toMatchObject({ name: 'SUCCESS_SUBMIT_CHECKLIST', queue: [] });
});

it.each(['before the press', 'while the routine is being refreshed'])(
  'shows what a colleague has answered otherwise %s, and submits that with the next press',
  async (moment) => {
    const [section] = routine.sections ?? [];
    // Item 5 comes back as "4" where "4.0000" was entered, which counts as the same answer. Just
    // item 6, 9 against 3, is reported as different.
    const items = section?.items?.map((item) => ({ ...item, value: item.id === 6 ? '9' : '4' }));
    const app = startShift({
      'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
    });
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    // Starts a refresh that is still running at the press, so the submission meets the colleague's
    // answer by another way than its own look at the routine.
    if (moment !== 'before the press') app.dispatch(refreshRoutine(place));
    await app.submit();
    expect(app.sent()).not.toContain('PATCH v2/checklists/12');
    expect(app.notice().params).toMatchObject({
      subtitle: expect.stringContaining('“Bottles past their date”: 9 by now. You had entered 3.'),
    });
    expect(app.question(6)).toMatchObject({ value: '9' });
    // The user has now been shown the 9, so the second press goes through with it.
    await app.submit();
    expect(app.sent()).toContain('PATCH v2/checklists/12');
  },
);

it.each([
  ['submits also', 0, true],
  ['doesn’t submit after a device’s sleep', 20 * MIN_IN_MS, false],
])('%s while nobody can look at the routine', async (_, slept, isSent) => {
  // The routine can't be fetched, so a colleague's answers remain unknown. Shortly after the press
  // that doesn't stop the submission; after 20 minutes it does.
  const app = startShift({ 'GET checklists/12': () => ({ status: 500 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  const findPosition = holdPosition();
  await app.submit();
  // Moves the clock without firing timers, much as a device that slept finds a later time on
  // waking.
  jest.setSystemTime(Date.now() + slept);
  findPosition();
  await app.pass(300);
  expect(app.sent().includes('PATCH v2/checklists/12')).toBe(isSent);
});

it('doesn’t submit a routine before a photo that was just taken is there', async () => {
  const app = startShift();
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // The flag is shared by the whole module, so it also has to be set back for the cases that
  // follow.
  cameraState.isOpen = true;
  await app.submit();
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
  cameraState.isOpen = false;
  // No second press is needed: the submission has waited and goes on once the camera is closed.
  await app.pass(300);
  expect(app.sent()).toContain('PATCH v2/checklists/12');
});

it('leaves a routine open whose submission the device can’t keep, and says so', async () => {
  const app = startShift();
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // Answers that storing failed. Together with the lost connection, the submission can be neither
  // sent nor kept, so the routine has to stay open.
  onStoreNow(async () => false);
  app.dispatch(connectionChange(false));
  await app.submit();
  expect(selectPendingSubmittedChecklists(app.getState())).toEqual([]);
  expect(selectCurrentChecklistsData(app.getState())).toMatchObject([{ isSubmitted: false }]);
  expect(app.notice().params).toMatchObject({
    title: '“Line check” wasn’t submitted',
    subtitle: expect.stringContaining('can’t keep'),
  });
});

it('keeps a submission for its author, who has to sign in again before it can go out', async () => {
  // The 401 rejects the session and the 400 its renewal, so no further attempt can succeed until
  // the user signs in. The work stays filed under user 70.
  const app = startShift({
    'PATCH v2/checklists/12': () => ({ status: 401 }),
    'POST oauth2/token': () => ({ status: 400 }),
  });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  expect(selectUnsentWork(app.getState())).toMatchObject([{ userId: '70', routines: 1 }]);
});

it('submits no routine of which an answer was refused, until that is given anew', async () => {
  // A 422 refuses the answer itself, unlike the 500 further up, whose answer went along with the
  // submission.
  const app = startShift({ 'PUT checklists/12/items/6': () => ({ status: 422 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // Offline, a submission would be filed and stay visible in the queue, so the empty list proves
  // that it was held back.
  app.dispatch(connectionChange(false));
  await app.submit();
  expect(selectPendingSubmittedChecklists(app.getState())).toEqual([]);
  await app.answer(6, { value: 2 });
  await app.submit();
  // The new answer, 2, replaces the refused one and travels with the submission, as there is no
  // network to send it alone.
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([
    { items: [{ id: 6, value: 2 }] },
  ]);
});

it.each([204, 422])(
  'leaves somebody alone who fills in the next routine by now: %s',
  async (status) => {
    const app = startShift({
      'PATCH v2/checklists/12': () => ({ status }),
      'GET checklists': () => ({ body: { checklists: [] } }),
    });
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    // Tells the saga once that the user has moved on from the routine.
    jest.mocked(hasLeft).mockReturnValueOnce(true);
    // Forgets earlier calls, so that the expectation below counts just those of this submission.
    jest.mocked(navigate).mockClear();
    await app.submit();
    expect(navigate).not.toHaveBeenCalled();
    // Only what went wrong comes in between.
    expect(app.notice().isVisible).toBe(status === 422);
    // The 204 removes the routine from the state; after a 422 it is still there to be corrected.
    expect(app.question(5) === undefined).toBe(status === 204);
  },
);

it('withdraws a colleague’s corrective actions beside an answer in range, before it submits', async () => {
  const [section] = routine.sections ?? [];
  const items = section?.items?.map((item) => {
    const { correctiveActions } = item;
    const actions = correctiveActions?.actions?.map((action) => ({ ...action, selected: true }));
    // A question without corrective actions keeps its empty value instead of getting an empty
    // record.
    const record = correctiveActions && { ...correctiveActions, actions };
    return {
      ...item,
      value: item.id === 5 ? '4' : '3',
      outOfRange: false,
      correctiveActions: record,
    };
  });
  const clear = 'PUT checklists/12/items/5/corrective-actions/50/clear';
  const app = startShift({
    'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
    [clear]: () => ({ status: 204 }),
  });
  // The user's answer agrees with the colleague's, so no difference stops the submission; what is
  // left over are the selected actions beside a value in range.
  await app.answer(5, { value: '4.0000', outOfRange: false });
  await app.answer(6, { value: 3 });
  await app.submit();
  // The order counts: the action is cleared while the routine is still open, and the PATCH that
  // closes it comes last.
  expect(app.sent().slice(-2)).toEqual([clear, 'PATCH v2/checklists/12']);
});
