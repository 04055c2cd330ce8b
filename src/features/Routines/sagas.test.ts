/*
 * Runs both routine sagas on a real reducer against a fake server, and checks what is sent, what
 * is kept for later and what the user is told. Each test calls `start()`, which signs in a shift
 * leader, loads a list with one routine and returns helpers. The helpers dispatch an action and
 * then move the fake timers on, so that the sagas can get to their end. The results are read from
 * the server's record of requests, from selectors and from the modal's state. The connection has
 * two sources here: the network state that `connectionChange` sets, and the mocked
 * `checkConnection`.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import type { TShift } from '@/features/stores/types';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { startFakeServer } from '@/network/testing/fakeServer';
import { checkConnection } from '@/platform/connectivity';
import { readPosition } from '@/platform/position';
import { createLoadingReducer } from '@/state/loading';
import { onStoreNow } from '@/state/storedState';
import { startStore } from '@/state/testing/startStore';
import { routinesLoadingFamilies } from './actions';
import { setChecklistItemProperty } from './answers/actions';
import type { TItemChange } from './answers/types';
import { fetchChecklists, fetchChecklistsSuccess } from './lists/actions';
import { selectChecklistSectionItemById, selectIsChecklistsLoaded } from './lists/selectors';
import { postCheckListAttachmentsRequest } from './photos/actions';
import type { TChecklist } from './questions/types';
import { syncPendingChecklists } from './queue/actions';
import { selectPendingSubmittedChecklists } from './queue/selectors';
import { checklistsReducer } from './reducer';
import { checklistDetailsSaga, checklistsSaga } from './sagas';
import { submitChecklist } from './submissions/actions';

jest.mock('@/navigation/service');

/**
 * The tests read `checklists`, `loading`, `modal` and `network` straight from this state, so these
 * keys have to keep their names.
 */
const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  checklists: checklistsReducer,
  featureToggles: featureToggleReducer,
  loading: createLoadingReducer(routinesLoadingFamilies),
  modal: modalReducer,
  network: networkReducer,
  profile: profileReducer,
});

const actions = [
  { actionId: 1, action: 'Move the food', selected: false },
  { actionId: 2, action: 'Call the service company', selected: false },
];
/**
 * Two questions cover the cases: item 5 has a limit (at most 5) and corrective actions, item 6 has
 * neither. So '4.0000' is within the limit, while '8.0000' and '9.0000' are beyond it. The tests
 * pass `outOfRange` themselves to match.
 */
const routine: TChecklist = {
  id: 12,
  name: 'Line check',
  status: 'NOT_STARTED',
  dueDate: '2026-03-04T14:00:00+00:00',
  sections: [
    {
      id: 3,
      name: 'Cold',
      items: [
        {
          id: 5,
          name: 'Drinks fridge',
          type: { name: 'TEMPERATURE' },
          correctiveActions: { id: 50, value: { lte: 5 }, actions },
        },
        { id: 6, name: 'Bottles past their date', type: { name: 'INTEGER' } },
      ],
    },
  ],
};
/**
 * The same ids as in `routine` and in the signed-in shift; the item's id is added with each call.
 */
const place = { storeId: 6, checklistId: 12, sectionId: 3 };
const bodyOf = (value: unknown) => JSON.parse(String(value));

/** The routine's tasks of a signed-in shift leader, on the test's clock. */
function start(routes: Parameters<typeof startFakeServer>[0] = {}) {
  // Each write succeeds unless a test says otherwise: `routes` is spread last, so a route with the
  // same key replaces the default one.
  const server = startFakeServer({
    'PUT checklists/12/items/5': () => ({ status: 204 }),
    'PUT checklists/12/items/6': () => ({ status: 204 }),
    'PUT checklists/12/items': () => ({ status: 204 }),
    'PATCH v2/checklists/12': () => ({ status: 204 }),
    ...routes,
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const store = startStore(reducer, checklistsSaga, checklistDetailsSaga);
  // The assigned shift, shift 1 of store 6, has to be the one that the list below is filed under.
  // A list of another shift isn't shown, as the test about an earlier shift checks.
  store.dispatch(
    updateProfile({
      id: 70,
      firstName: 'Mia',
      lastName: 'Hartley',
      assignedShift: { id: 1, storeId: 6 },
    } as never),
  );
  store.dispatch(fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 }));
  // The async variant lets promises settle between timers, which a saga needs to get from one step
  // to the next. 50 ms do for a plain request; steps that wait longer pass their own time.
  const pass = (milliseconds = 50) => jest.advanceTimersByTimeAsync(milliseconds);
  return {
    ...store,
    server,
    pass,
    // Returns when 50 ms have passed, whether or not the request has ended, so a test can give the
    // next answer while a slow one is still open.
    async answer(itemId: number, change: Partial<TItemChange>) {
      store.dispatch(
        setChecklistItemProperty({ contentType: ['VALUE'], ...change }, { ...place, itemId }),
      );
      await pass();
    },
    async submit() {
      const submission = {
        submitTimestamp: '2026-03-04T12:00:00.000Z',
        isOverdue: false,
        isSuccessRoutine: false,
      };
      store.dispatch(submitChecklist({ checklistId: 12, ...submission }, 6));
      await pass(300);
    },
    // Reads the state at the moment of the call, so it has to be called again after each step.
    question: (itemId: number) => selectChecklistSectionItemById(store.getState(), 12, 3, itemId),
    notice: () => store.getState().modal,
    sent: () => server.requests.map(({ route }) => route),
  };
}

// The connection and the device's storage work again before each test; some tests make them fail,
// and that would otherwise last into the next one.
beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(checkConnection).mockResolvedValue(true);
  onStoreNow(async () => true);
});
afterEach(() => jest.useRealTimers());

// Zero is falsy, so a check for a truthy value anywhere on the way would take this answer for a
// missing one.
it('sends an answer at once, also a zero, without what the back end doesn’t ask for', async () => {
  const app = start();
  await app.answer(6, { value: 0, inputSource: 'USER', outOfRange: false });
  const [request] = app.server.requestsTo('PUT checklists/12/items/6');
  // `toEqual` on the parsed body also proves what is absent: `outOfRange` was in the change but
  // isn't sent.
  expect(bodyOf(request?.body)).toEqual({
    contentType: ['VALUE'],
    id: 6,
    type: 'INTEGER',
    value: 0,
    inputSource: 'USER',
    imageBase64: null,
  });
  expect(app.question(6)).toMatchObject({ value: 0, isUploading: false, isUploadFailed: false });
  expect(app.getState().checklists.pending).toEqual({});
});

it('shows a failed answer as failed, keeps it, and sends it again', async () => {
  // Only the route for a single item fails. The route for several items keeps its 204, so the
  // later attempt can succeed.
  const app = start({ 'PUT checklists/12/items/6': () => ({ status: 500 }) });
  await app.answer(6, { value: 3 });
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: true });
  expect(app.notice().params).toMatchObject({ subtitle: 'Unable to submit checklist item' });

  // Nothing is dispatched here; the passing of time alone brings the second attempt. It goes to
  // the route for several items, with a list as its body.
  await app.pass(31_000);
  expect(bodyOf(app.server.requestsTo('PUT checklists/12/items')[0]?.body)).toMatchObject([
    { id: 6, value: 3 },
  ]);
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: false });
});

it('keeps a shift’s work without a network, and sends it in one piece', async () => {
  const app = start();
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 0 });
  await app.submit();
  // The answers and the submission are all held back, and the user gets the offline notice instead
  // of an error.
  expect(app.sent()).toEqual([]);
  expect(app.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([{ name: 'Line check' }]);

  // Both actions start the sending of what is kept, yet the routine may go out once only. The
  // single PATCH carries both answers, with no PUT before it.
  app.dispatch(connectionChange(true));
  app.dispatch(syncPendingChecklists());
  await app.pass();
  expect(app.sent()).toEqual(['PATCH v2/checklists/12']);
  expect(bodyOf(app.server.requests[0]?.body)).toEqual({
    items: [expect.objectContaining({ id: 5 }), expect.objectContaining({ id: 6, value: 0 })],
    status: 'COMPLETED',
    submitTimestamp: '2026-03-04T12:00:00.000Z',
  });
  expect(app.getState().checklists.pending).toEqual({});
});

it('says so when the device can’t keep an answer either', async () => {
  const app = start();
  // Has to come after `beforeEach`, which lets the storing succeed. With neither network nor
  // storage the answer is kept nowhere that lasts, so it has to be marked as failed.
  onStoreNow(async () => false);
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  expect(app.question(6)).toMatchObject({ isUploadFailed: true });
  expect(app.notice().name).toBe('HANDLE_ERROR');
});

it('submits with what failed before, and takes the connection for lost when it is', async () => {
  const app = start({ 'PUT checklists/12/items/6': () => ({ status: 500 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  // `toMatchObject` compares the length of arrays, so this also proves that item 5, which has
  // arrived already, isn't sent a second time.
  expect(bodyOf(app.server.requestsTo('PATCH v2/checklists/12')[0]?.body)).toMatchObject({
    status: 'COMPLETED',
    items: [{ id: 6, value: 3 }],
  });

  // A second store whose submission finds no route. As `checkConnection` now says false, the
  // failure is treated as a lost connection: the state goes offline without a `connectionChange`
  // from the test.
  const other = start();
  delete other.server.routes['PATCH v2/checklists/12'];
  jest.mocked(checkConnection).mockResolvedValue(false);
  await other.answer(5, { value: '4.0000' });
  await other.answer(6, { value: 3 });
  await other.submit();
  expect(other.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
  expect(other.getState().network.isConnected).toBe(false);
});

it('doesn’t submit a routine that is no longer complete when the position is known', async () => {
  const app = start();
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  let findPosition = () => {};
  // Has to be set before `submit()`, which asks for the position. The promise runs its function at
  // once, so `findPosition` is the real one from here on.
  jest.mocked(readPosition).mockReturnValueOnce(
    new Promise((resolve) => {
      findPosition = () => resolve({ latitude: 1, longitude: 2 });
    }),
  );
  await app.submit();
  // While the submission waits for the position, 4 becomes 9, which is beyond the limit and has no
  // corrective actions yet. The routine was complete at the start of the submission but isn't at
  // its end, so completeness has to be checked again after the wait.
  await app.answer(5, { value: '9.0000', outOfRange: true });
  findPosition();
  await app.pass(300);
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
  // The submission is given up, not left hanging, so the user can try again.
  expect(app.getState().loading.SUBMIT_CHECKLIST).toBe(false);
});

it('submits offline with an answer that the back end has refused', async () => {
  const app = start({ 'PUT checklists/12/items/6': () => ({ status: 422 }) });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(false));
  await app.submit();
  // Item 5 has arrived and stays out. The refused answer to item 6 goes along with the kept
  // submission, so it isn't lost.
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([
    { items: [{ id: 6, value: 3 }] },
  ]);
});

it('drops the one answer that the back end refuses for good, and no other', async () => {
  // A request with both answers is refused as a whole because of item 5. Item 6 can arrive only in
  // a request without it.
  const app = start({
    'PUT checklists/12/items': ({ body }) => ({
      status: String(body).includes('"id":5') ? 422 : 204,
    }),
  });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  // Being connected again is enough to start the sending; no `syncPendingChecklists` is dispatched
  // here.
  app.dispatch(connectionChange(true));
  await app.pass();
  expect(app.getState().checklists.pending).toEqual({});
  expect(app.question(5)).toMatchObject({ isUploadFailed: true });
  expect(app.question(6)?.isUploadFailed).toBe(false);
});

describe('corrective actions', () => {
  const chosen = {
    actions: [{ actionId: 1, action: 'Move the food', selected: true }],
    comment: 'The door was open',
  };
  // 50 is the id of the `correctiveActions` of item 5. Withdrawing them has a route of its own,
  // this path with `/clear`.
  const path = 'PUT checklists/12/items/5/corrective-actions/50';

  it('are withdrawn when the answer that they were for changes', async () => {
    const app = start({
      [path]: () => ({ status: 204 }),
      [`${path}/clear`]: () => ({ status: 204 }),
    });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    expect(bodyOf(app.server.requestsTo(path)[0]?.body)).toEqual({
      ...chosen,
      base64image: '',
      outOfRange: true,
    });
    // 8 is beyond the limit too, but the actions were chosen for 9, so they go all the same. The
    // withdrawal is sent before the new answer.
    await app.answer(5, { value: '8.0000', outOfRange: true });
    expect(app.sent().slice(-2)).toEqual([`${path}/clear`, 'PUT checklists/12/items/5']);
    expect(app.question(5)?.correctiveActions).toMatchObject({
      comment: '',
      actions: [{ selected: false }],
    });
  });

  it.each(['in their turn', 'on their way'])(
    'don’t stay with a later answer that was given while they were %s',
    async (moment) => {
      // Collects the ends of the requests that are still open, so that the test decides when each
      // is answered.
      const ends: (() => void)[] = [];
      const slow = () =>
        new Promise<{ status: number }>((resolve) => {
          ends.push(() => resolve({ status: 204 }));
        });
      const isOnTheirWay = moment === 'on their way';
      // For 'in their turn' the first answer is slow, and the actions wait behind it. For 'on
      // their way' the answer arrives at once, and it is the request with the actions that stays
      // open.
      const app = start({
        'PUT checklists/12/items/5': isOnTheirWay ? () => ({ status: 204 }) : slow,
        [path]: slow,
        [`${path}/clear`]: () => ({ status: 204 }),
      });
      await app.answer(5, { value: '9.0000', outOfRange: true });
      await app.answer(5, { correctiveActions: chosen });
      await app.answer(5, { value: '4.0000', outOfRange: false });
      // Ending one request can start the next slow one, which adds to `ends` during the pass; so
      // the loop goes on until none is open.
      while (ends.length > 0) {
        ends.shift()?.();
        await app.pass();
      }
      // -1 when the actions were overtaken before they were sent. The comparison below then still
      // asks for a withdrawal, as its index has to be 0 or more.
      const saved = app.sent().lastIndexOf(path);
      expect(saved >= 0).toBe(isOnTheirWay);
      expect(app.sent().lastIndexOf(`${path}/clear`)).toBeGreaterThan(saved);
      expect(bodyOf(app.server.requestsTo('PUT checklists/12/items/5').at(-1)?.body)).toMatchObject(
        { value: '4.0000' },
      );
      expect(app.question(5)).toMatchObject({ value: '4.0000', isUploading: false });
    },
  );

  it('never count as saved without a network, and can be tried again', async () => {
    const app = start({ [path]: () => ({ status: 204 }) });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    // Unlike answers, corrective actions given offline aren't reported as kept: the question is
    // marked as failed until they are given again with a network.
    app.dispatch(connectionChange(false));
    await app.answer(5, { correctiveActions: chosen });
    expect(app.notice().params).toMatchObject({ title: 'Not saved yet' });
    expect(app.question(5)).toMatchObject({ areActionsUnsaved: true, isUploadFailed: true });

    app.dispatch(connectionChange(true));
    await app.answer(5, { correctiveActions: chosen });
    expect(app.question(5)).toMatchObject({ areActionsUnsaved: false, isUploadFailed: false });
  });
});

it('shows no routines of an earlier shift, also when they come late', async () => {
  let answer = () => {};
  const app = start({
    'GET checklists': () =>
      new Promise((resolve) => {
        answer = () => resolve({ body: { checklists: [routine] } });
      }),
  });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  // `answer` does nothing until the server has received the request, so this pass has to come
  // before the call.
  await app.pass();
  app.dispatch(assignShiftSuccess({ shift: { id: 2, storeId: 6 } as TShift }));
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
  // The list of shift 1 arrives when shift 2 is already assigned, and mustn't count as that
  // shift's list.
  answer();
  await app.pass();
  expect(selectIsChecklistsLoaded(app.getState())).toBe(false);
});

it('ends the wait for a photo whose file is gone, and tells the user', async () => {
  const app = start();
  const imageUrl = 'documents/photos/gone.jpg';
  app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
  await app.pass(1000);
  expect(app.notice().params).toMatchObject({
    subtitle: 'Unable to upload a photo for the question',
  });
  // The photo can't arrive any more, so the flag has to be ended by the failure itself.
  expect(app.getState().loading.POST_CHECKLIST_ATTACHMENTS).toBe(false);
});
