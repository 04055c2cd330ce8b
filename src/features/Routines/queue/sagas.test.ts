import type { TAnswer } from '@play/fakeServer';
import { bodyOf, place, prepareShift, routine, signIn, startShift } from '@play/startShift';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { updateProfile } from '@/auth/profile/actions';
import { cleanProfile } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { connectionChange } from '@/network/connectivity/actions';
import { followServerTime, now, setClock } from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import { setChecklistItemProperty } from '../answers/actions';
import { fetchChecklists, fetchChecklistsSuccess, receiveItems } from '../lists/actions';
import { selectCurrentChecklistsData } from '../lists/selectors';
import { isItemCompleted } from '../questions/rules';
import type { TChecklistItem } from '../questions/types';
import { completeChecklistItemOffline, syncPendingChecklists } from './actions';
import { selectPendingSubmittedChecklists, selectUnsentWork } from './selectors';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

/** At first, somebody has put a page in the back end's place that asks for patience. */
function afterPage(answer: () => TAnswer) {
  const page = { headers: { 'content-type': 'text/html' }, body: '<!doctype html>Back soon' };
  const pages = [page];
  return () => pages.pop() ?? answer();
}

it('keeps a shift’s work without a network, sends it in one piece, and lists what comes next', async () => {
  const next = { ...routine, id: 13 };
  const app = startShift({ 'GET checklists': () => ({ body: { checklists: [next] } }) });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 0 });
  await app.submit();
  expect(app.sent()).toEqual([]);
  expect(app.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([{ name: 'Line check' }]);

  app.dispatch(connectionChange(true));
  app.dispatch(syncPendingChecklists());
  await app.pass();
  expect(app.sent()).toEqual(['GET checklists/12', 'PATCH v2/checklists/12', 'GET checklists']);
  expect(selectCurrentChecklistsData(app.getState())).toMatchObject([{ id: 13 }]);
  expect(bodyOf(app.server.requests[1]?.body)).toEqual({
    items: [expect.objectContaining({ id: 5 }), expect.objectContaining({ id: 6, value: 0 })],
    status: 'COMPLETED',
    submitTimestamp: '2026-03-04T12:00:00.000Z',
  });
  expect(app.getState().checklists.pending).toEqual({});
});

it.each([400, 403, 404, 422])(
  'sends an answer that is refused with %s once more by itself, and then asks for another',
  async (status) => {
    const app = startShift({
      'PUT checklists/12/items': ({ body }) =>
        String(body).includes('"id":5')
          ? { status, body: { message: 'Not a temperature.' } }
          : { status: 204 },
    });
    app.dispatch(connectionChange(false));
    await app.answer(5, { value: '9.0000', outOfRange: true });
    const actions = [{ actionId: 1, action: 'Move the food', selected: true }];
    await app.answer(5, { correctiveActions: { actions } });
    await app.answer(6, { value: 3 });
    app.dispatch(connectionChange(true));
    await app.pass(30 * MIN_IN_MS);
    expect(app.server.requestsTo('PUT checklists/12/items')).toHaveLength(3);
    expect(app.question(6)?.isUploadFailed).toBe(false);
    expect(app.notice()).toMatchObject({
      queue: [],
      params: {
        title: '“Line check”: not all answers were saved',
        subtitle: 'Not a temperature.\nPlease enter this again: Drinks fridge',
      },
    });
    app.dispatch(closeModal());
    expect(app.getState().checklists.pending).toEqual({});

    // The answer before isn't the user's any more: nobody may submit on it.
    const isOpen = () => !isItemCompleted(app.question(5) ?? {});
    expect(isOpen()).toBe(true);
    app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
    await app.pass();
    expect(app.question(5)).toMatchObject({ value: '9.0000', refused: ['answer'] });
    await app.answer(5, { value: '3.0000', outOfRange: false });
    expect(isOpen()).toBe(false);
  },
);

it('says which answer was refused, also to somebody who has left by then', async () => {
  const app = startShift({
    'PUT checklists/12/items': () => {
      app.server.routes['GET checklists/12'] = async () => {
        await signIn(71);
        return { body: routine };
      };
      return { status: 422, body: { message: 'Not a temperature.' } };
    },
  });
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  const { items, notices } = app.getState().checklists.pending[70]?.[6]?.[12] ?? {};
  expect(items).toEqual([]);
  expect(notices).toMatchObject([{ subtitle: expect.stringContaining('Not a temperature.') }]);
});

it('says which answer was refused, also when the next shift has other routines by then', async () => {
  const app = startShift({
    'PUT checklists/12/items': () => ({ status: 422, body: { message: 'Not a number.' } }),
  });
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  app.dispatch(fetchChecklistsSuccess([{ ...routine, id: 13 }], { storeId: 6, shiftId: 2 }));
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  expect(app.notice().params).toMatchObject({
    subtitle: 'Not a number.\nNot saved: Bottles past their date',
  });
});

it('says which answer was refused, also when the routine can’t be looked at any more', async () => {
  const app = startShift({
    'PUT checklists/12/items': () => {
      app.server.routes['GET checklists/12'] = () => ({ status: 503 });
      return { status: 422, body: { message: 'Not a temperature.' } };
    },
  });
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(true));
  await app.pass(30 * MIN_IN_MS);
  expect(app.notice().params).toMatchObject({
    subtitle: expect.stringContaining('Please enter this again: '),
  });
});

it.each([503, 429])(
  'tries what may work later at growing intervals, in one piece, and after a %d not before it is welcome',
  async (status) => {
    let answer: TAnswer = { status: 500 };
    const app = startShift({ 'PUT checklists/12/items': () => answer });
    app.dispatch(connectionChange(false));
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    const tries = () => app.server.requestsTo('PUT checklists/12/items').length;
    app.dispatch(connectionChange(true));
    await app.pass(30 * MIN_IN_MS);
    expect(tries()).toBeGreaterThan(5);
    expect(tries()).toBeLessThan(20);

    // Nobody is kept waiting for longer than an hour.
    answer = { status, headers: { 'retry-after': '36000' } };
    await app.pass(10 * MIN_IN_MS);
    const last = tries();
    answer = { status: 204 };
    app.dispatch(syncPendingChecklists());
    await app.pass(45 * MIN_IN_MS);
    expect(tries()).toBe(last);
    await app.pass(30 * MIN_IN_MS);
    expect(app.getState().checklists.pending).toEqual({});
  },
);

it.each([
  ['an answer, or at a choice of actions', '9.0000', [2, 3], [2]],
  ['an answer of a submission', '4.0000', [], []],
  ['an answer that never gets there in time', '4.0000', [], [], 408],
])(
  'lets the rest go out once the back end has failed for an hour at %s',
  async (_, value, actedOn, actionsLeft, status = 500) => {
    const answered = new Map<number, string>();
    const item = (id: number) => ({
      id,
      name: `Fridge ${id}`,
      type: { name: 'TEMPERATURE' },
      value: answered.get(id) ?? null,
      correctiveActions: { id: id * 10, value: { lte: 5 }, actions: [action] },
    });
    const action = { actionId: 1, action: 'Move the food', selected: false };
    const ids = [1, 2, 3, 4];
    const current = () => ({
      ...routine,
      sections: [{ id: 3, name: 'Cold', items: ids.map(item) }],
    });
    const fail = { status };
    const app = startShift({
      'GET checklists/12': () => ({ body: current() }),
      'PUT checklists/12/items': ({ body }) => {
        const sent: { id: number; value: string }[] = bodyOf(body);
        if (sent.some(({ id }) => id === 1)) return fail;
        for (const { id, value } of sent) answered.set(id, value);
        return { status: 204 };
      },
      'PUT checklists/12/items/1': () => fail,
      'PATCH v2/checklists/12': () => fail,
      'PUT checklists/12/items/2/corrective-actions/20': () => fail,
      'PUT checklists/12/items/3/corrective-actions/30': () => ({ status: 204 }),
    });
    app.dispatch(fetchChecklistsSuccess([current()], { storeId: 6, shiftId: 1 }));
    app.dispatch(connectionChange(false));
    for (const id of ids) await app.answer(id, { value, outOfRange: actedOn.length > 0 });
    const actions = [{ ...action, selected: true }];
    for (const id of actedOn) await app.answer(id, { correctiveActions: { actions } });
    if (actedOn.length === 0) await app.submit();
    app.dispatch(connectionChange(true));
    await app.pass(50 * MIN_IN_MS);
    expect([...answered.keys()]).toEqual([]);
    await app.pass(20 * MIN_IN_MS);
    expect([...answered.keys()]).toEqual([2, 3, 4]);
    const left = () => app.getState().checklists.pending[70]?.[6]?.[12];
    expect(Object.keys(left()?.actions ?? {}).map(Number)).toEqual(actionsLeft);

    expect(left()?.items).toMatchObject([{ id: 1 }]);
    if (actionsLeft.length === 0) return;

    // No outage lasts as long. An answer waits all the same.
    await app.pass(4 * DAY_IN_MS);
    expect(left()?.actions).toBeUndefined();
    expect(JSON.stringify(app.notice())).toContain('Fridge 2');
    expect(left()?.items).toMatchObject([{ id: 1 }]);
  },
);

it('submits a routine at last though the back end always fails at clearing what was done about an earlier answer', async () => {
  const [section] = routine.sections ?? [];
  const held = new Map<number, string>();
  const getItems = () => section?.items?.map((item) => ({ ...item, value: held.get(item.id) }));
  const take = ({ body }: { body?: unknown }) => {
    for (const { id, value } of [bodyOf(body)].flat()) held.set(id, value);
    return { status: 204 };
  };
  const clear = 'PUT checklists/12/items/5/corrective-actions/50/clear';
  const app = startShift({
    'GET checklists/12': () => ({
      body: { ...routine, sections: [{ ...section, items: getItems() }] },
    }),
    'PUT checklists/12/items/5': take,
    'PUT checklists/12/items/6': take,
    'PUT checklists/12/items': take,
    'PUT checklists/12/items/5/corrective-actions/50': () => ({ status: 204 }),
    [clear]: () => ({ status: 500 }),
  });
  await app.answer(5, { value: '9', outOfRange: true });
  const actions = [{ actionId: 1, action: 'Move the food', selected: true }];
  await app.answer(5, { correctiveActions: { actions } });
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4', outOfRange: false });
  await app.submit();
  app.dispatch(closeModal());
  app.dispatch(connectionChange(true));
  await app.pass(2 * DAY_IN_MS);
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
  await app.pass(2 * DAY_IN_MS);
  expect(app.sent()).toContain('PATCH v2/checklists/12');
  expect(selectUnsentWork(app.getState())).toEqual([]);
});

it('gives up nothing at the first fault that its author meets after days away', async () => {
  const choose = 'PUT checklists/12/items/5/corrective-actions/50';
  const app = startShift({ [choose]: () => ({ status: 504 }) });
  await app.answer(5, { value: '9', outOfRange: true });
  const [section] = routine.sections ?? [];
  const items = section?.items?.map((item) => (item.id === 5 ? { ...item, value: '9' } : item));
  app.server.routes['GET checklists/12'] = () => ({
    body: { ...routine, sections: [{ ...section, items }] },
  });
  const actions = [{ actionId: 1, action: 'Move the food', selected: true }];
  await app.answer(5, { correctiveActions: { actions } });
  await app.pass(5 * MIN_IN_MS);
  app.dispatch(closeModal());
  await signIn(71);
  await app.pass(4 * DAY_IN_MS);
  await signIn(70);
  await app.pass(30 * MIN_IN_MS);
  app.server.routes[choose] = () => ({ status: 204 });
  await app.pass(10 * MIN_IN_MS);
  expect(app.notice().isVisible).toBe(false);
  expect(app.getState().checklists.pending).toEqual({});
});

it('isn’t held up by something else that was asked for too often', async () => {
  const app = startShift({
    'GET checklists': () => ({ status: 429, headers: { 'retry-after': '3600' } }),
  });
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  app.dispatch(connectionChange(true));
  await app.pass();
  expect(app.sent()).toContain('PUT checklists/12/items');
});

it('shows an answer as not saved until the back end has it, whatever is loaded meanwhile', async () => {
  const app = startShift({ 'GET checklists': () => ({ body: { checklists: [routine] } }) });
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  expect(app.question(6)).toMatchObject({ value: 3, isUploading: false, isUploadFailed: true });

  app.server.routes['PUT checklists/12/items'] = () => ({ status: 503 });
  app.dispatch(connectionChange(true));
  app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
  await app.pass();
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: true });

  app.server.routes['PUT checklists/12/items'] = () => ({ status: 204 });
  await app.pass(31_000);
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: false });
});

it('goes on sending when the shift has ended and the login screen shows', async () => {
  const app = startShift();
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  app.dispatch(cleanProfile());
  app.dispatch(connectionChange(true));
  await app.pass();
  expect(app.sent()).toEqual(['GET checklists/12', 'PUT checklists/12/items']);
  expect(selectUnsentWork(app.getState())).toEqual([]);
});

it.each([500, 422])(
  'says nothing to the next user of the last one’s answer: %s',
  async (status) => {
    let refuse = () => {};
    const app = startShift({
      'PUT checklists/12/items/6': () =>
        new Promise((resolve) => {
          refuse = () => resolve({ status });
        }),
    });
    await app.answer(6, { value: 3 });
    await signIn(71);
    app.dispatch(fetchChecklistsSuccess([routine], { storeId: 6, shiftId: 1 }));
    refuse();
    await app.pass(1000);
    expect(app.question(6)?.isUploadFailed).toBeUndefined();
    expect(app.notice().isVisible).toBe(false);
    // It is told to its author, once they are back.
    expect(app.getState().checklists.pending).toMatchObject({
      70: { 6: { 12: { items: [{ id: 6 }] } } },
    });
  },
);

describe('work that waits when the next user signs in', () => {
  it.each([
    ['a turn', true],
    ['a network', false],
  ])('for %s stays until its author is back', async (_, isOnline) => {
    let answerFirst = () => {};
    const app = startShift({
      'PUT checklists/12/items/6': () =>
        new Promise((resolve) => {
          answerFirst = () => resolve({ status: 204 });
        }),
    });
    if (!isOnline) app.dispatch(connectionChange(false));
    await app.answer(6, { value: 3 });
    await app.answer(6, { value: 4 });
    await signIn(71);
    answerFirst();
    app.dispatch(connectionChange(true));
    await app.pass(31_000);
    expect(app.sent()).toHaveLength(isOnline ? 1 : 0);
    expect(selectUnsentWork(app.getState())).toEqual([
      { userId: '70', userName: 'Mia Hartley', routines: 1 },
    ]);

    await signIn(70);
    await app.pass(31_000);
    expect(bodyOf(app.server.requests.at(-1)?.body)).toMatchObject([{ id: 6, value: 4 }]);
    expect(selectUnsentWork(app.getState())).toEqual([]);
  });
});

it.each([
  ['is submitted, though its author was away', '3', true],
  ['stays open when the next leader has gone on with it', '9', false],
])('a routine that waits %s', async (_, value, isSubmitted) => {
  const [section] = routine.sections ?? [];
  const held = { 5: '4.0000', 6: value };
  const items = section?.items?.map((item) => ({ ...item, value: held[item.id === 5 ? 5 : 6] }));
  const app = startShift({
    'GET checklists/12': afterPage(() => ({
      body: { ...routine, sections: [{ ...section, items }] },
    })),
  });
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(false));
  await app.submit();
  app.dispatch(closeModal());
  await signIn(71);
  await signIn(70);
  app.dispatch(connectionChange(true));
  await app.pass(MIN_IN_MS);
  expect(app.sent().includes('PATCH v2/checklists/12')).toBe(isSubmitted);
  expect(app.notice().params).toMatchObject(
    isSubmitted ? {} : { title: '“Line check” wasn’t submitted' },
  );
  expect(selectUnsentWork(app.getState())).toEqual([]);
});

it.each([403, 404])(
  'isn’t held up by a routine that its author can’t look at any more: %d',
  async (status) => {
    const app = startShift({
      'GET checklists/12': () => ({ status }),
      'PATCH v2/checklists/12': () => ({ status, body: { message: 'It is gone.' } }),
    });
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    app.dispatch(connectionChange(false));
    await app.submit();
    app.dispatch(closeModal());
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect(app.notice().params).toMatchObject({
      title: '“Line check” wasn’t submitted',
      subtitle: 'It is gone.',
    });
    expect(selectUnsentWork(app.getState())).toEqual([]);
  },
);

describe('while a routine can’t be asked for by itself', () => {
  const broken = async () => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    return { status: 500 };
  };
  const holding = (answers: Record<number, string>) => {
    const [section] = routine.sections ?? [];
    const items = section?.items?.map((item) => ({ ...item, value: answers[item.id] ?? null }));
    return { ...routine, sections: [{ ...section, items }] };
  };

  it.each([
    ['is sent', '3', '3', true],
    ['stays open over a colleague’s answer', '3', '9', false],
    ['is sent with its answer', null, '', true],
    ['leaves a colleague’s answer', null, '9', false],
    ['is sent once its author has left', '3', '3', true, true],
  ])('what waits of it goes by its shift’s list, and %s', async (...row) => {
    const [, first, held, isSent, hasLeft] = row;
    const app = startShift({
      'GET checklists/12': broken,
      'GET checklists': ({ query }) => ({
        body: { checklists: query.get('shiftId') === '1' ? [holding({ 5: '4', 6: held })] : [] },
      }),
    });
    await app.answer(5, { value: '4.0000' });
    if (first) await app.answer(6, { value: first });
    app.dispatch(connectionChange(false));
    if (!first) await app.answer(6, { value: 3 });
    await app.submit();
    app.dispatch(closeModal());
    app.dispatch(updateProfile({ assignedShift: { id: 2, storeId: 6 } } as never));
    if (hasLeft) app.dispatch(cleanUserSessionData());
    if (hasLeft) app.dispatch(cleanProfile());
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect(app.sent().includes('PATCH v2/checklists/12')).toBe(isSent);
    expect(JSON.stringify(app.notice()).includes('9 by now')).toBe(!isSent);
    expect(selectUnsentWork(app.getState())).toEqual([]);
  });

  it.each([
    ['that she has submitted unheard is done', 'Mia Hartley', undefined, 0],
    ['that a colleague has submitted is told', 'Ben Okafor', 'It was submitted.', 0],
    ['that nobody knows of waits', undefined, undefined, 1],
  ])('a routine %s, though it isn’t listed', async (_, submittedBy, subtitle, left) => {
    const past = { ...routine, sections: undefined, submittedBy, submitTimestamp: '2026-03-04' };
    const app = startShift({
      'GET checklists/12': broken,
      'GET checklists': () => ({ body: { checklists: [] } }),
      'POST checklists/history': () => ({
        body: { items: submittedBy ? [past] : [], totalElements: 1 },
      }),
      'PATCH v2/checklists/12': () => ({ status: 422, body: { message: 'It was submitted.' } }),
    });
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    app.dispatch(connectionChange(false));
    await app.submit();
    app.dispatch(closeModal());
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect(app.notice().params).toEqual(subtitle ? expect.objectContaining({ subtitle }) : {});
    expect(selectUnsentWork(app.getState())).toHaveLength(left);
  });

  it('nothing goes out during an outage, and the lists are asked for once for all that waits', async () => {
    const other = { ...routine, id: 13 };
    const app = startShift({
      'GET checklists/12': broken,
      'GET checklists/13': broken,
      'GET checklists': broken,
    });
    app.dispatch(fetchChecklistsSuccess([routine, other], { storeId: 6, shiftId: 1 }));
    app.dispatch(connectionChange(false));
    await app.answer(6, { value: 3 });
    const change = { contentType: ['VALUE' as const], value: 3 };
    app.dispatch(setChecklistItemProperty(change, { ...place, checklistId: 13, itemId: 6 }));
    await app.pass();
    app.dispatch(connectionChange(true));
    await app.pass(10_000);
    expect(app.sent().sort()).toEqual(['GET checklists', 'GET checklists/12', 'GET checklists/13']);
    expect(selectUnsentWork(app.getState())).toMatchObject([{ routines: 2 }]);
  });
});

it('a routine that waits with its answers leaves those that a colleague has given since', async () => {
  const [section] = routine.sections ?? [];
  const theirs = { value: '9', comment: 'Behind the crates' };
  const held = section?.items?.map((item) => ({ ...item, ...(item.id === 6 && theirs) }));
  const app = startShift({
    'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items: held }] } }),
  });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.answer(6, { comment: 'On the shelf' });
  await app.submit();
  app.dispatch(closeModal());
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  const [answers] = app.server.requestsTo('PUT checklists/12/items');
  expect(bodyOf(answers?.body)).toMatchObject([{ id: 5, value: '4.0000' }]);
  expect(app.question(6)).toMatchObject(theirs);
  expect(app.notice().params).toMatchObject({
    title: '“Line check” wasn’t submitted',
    subtitle: expect.stringMatching(
      /submit it again.\n“Bottles past their date”: 9 by now. You had entered 3.$/,
    ),
  });
  app.dispatch(closeModal());
  await app.pass(1000);
  expect(app.notice().params).toMatchObject({ subtitle: expect.stringContaining('On the shelf') });
});

it.each([true, false])(
  'leaves corrective actions that a colleague has chosen for the same reading; unseen: %p',
  async (isUnseen) => {
    const [section] = routine.sections ?? [];
    const choose = (chosen: number) =>
      (section?.items?.[0]?.correctiveActions?.actions ?? []).map((action) => ({
        ...action,
        selected: action.actionId === chosen,
      }));
    const record = { id: 50, value: { lte: 5 } };
    const reading = { value: '9.0000', outOfRange: true };
    const items = section?.items?.map((item) =>
      item.id === 5
        ? { ...item, ...reading, correctiveActions: { ...record, actions: choose(1) } }
        : item,
    );
    const held = { ...routine, sections: [{ ...section, items }] };
    const app = startShift({
      'GET checklists': () => ({ body: { checklists: [held] } }),
      'GET checklists/12': () => ({ body: held }),
      'PUT checklists/12/items/5/corrective-actions/50': () => ({ status: 204 }),
    });
    if (!isUnseen) {
      app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
      await app.pass();
    }
    app.dispatch(connectionChange(false));
    if (isUnseen) await app.answer(5, reading);
    await app.answer(5, { correctiveActions: { ...record, actions: choose(2) } });
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    const sent = 'PUT checklists/12/items/5/corrective-actions/50';
    expect(app.sent().includes(sent)).toBe(!isUnseen);
    const [first] = app.question(5)?.correctiveActions?.actions ?? [];
    expect(first?.selected).toBe(isUnseen);
    const told =
      '“Drinks fridge”: “Move the food” by now. You had entered “Call the service company”.';
    expect(app.notice().params).toMatchObject(isUnseen ? { subtitle: told } : {});
    expect(app.notice().isVisible).toBe(isUnseen);
    expect(selectUnsentWork(app.getState())).toEqual([]);
  },
);

it.each([
  ['typed', 'leaves the same one that a colleague has measured', 'USER', 'MFT', 'MFT'],
  ['measured', 'takes the place of the same one that a colleague has typed', 'MFT', 'USER', 'MFT'],
  ['typed', 'takes the place of the same one that was measured before', 'USER', 'MFT', 'USER'],
] as const)(
  'a reading that was %s %s, and its actions stay',
  async (...[, , own, theirs, left]) => {
    const [section] = routine.sections ?? [];
    const reading = { value: '9.0000', outOfRange: true };
    const items = section?.items?.map((item) =>
      item.id === 5 ? { ...item, ...reading, inputSource: theirs } : item,
    );
    const app = startShift({
      'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
      'PUT checklists/12/items/5/corrective-actions/50': () => ({ status: 204 }),
    });
    if (left !== 'MFT') app.dispatch(receiveItems(items ?? [], place));
    app.dispatch(connectionChange(false));
    if (left !== 'MFT') await app.answer(5, { value: '8.0000' });
    await app.answer(5, { ...reading, inputSource: own });
    const actions = [{ actionId: 1, action: 'Move the food', selected: true }];
    await app.answer(5, { correctiveActions: { actions } });
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect(app.sent().includes('PUT checklists/12/items')).toBe(own === left);
    expect(app.sent()).toContain('PUT checklists/12/items/5/corrective-actions/50');
    expect(app.question(5)).toMatchObject({ value: '9.0000', inputSource: left });
    expect(app.notice().isVisible).toBe(false);
    expect(app.getState().checklists.pending).toEqual({});
  },
);

describe('what waits of a question', () => {
  const holding = (answer: Partial<TChecklistItem>) => {
    const [section] = routine.sections ?? [];
    const items = section?.items?.map((item) => ({ ...item, ...(item.id === 6 && answer) }));
    return { ...routine, sections: [{ ...section, items }] };
  };

  it.each([
    ['is sent where its author knew what stands there', { value: 3 }, { value: '2' }],
    [
      'yields to an answer that they haven’t seen',
      { value: 3 },
      { value: '9' },
      '9 by now. You had entered 3.',
    ],
    [
      'yields to a comment that they haven’t seen',
      { comment: 'Told the team' },
      { value: '2', comment: 'Thrown away' },
      '“Thrown away” by now. You had entered “Told the team”.',
    ],
  ])('%s', async (...[, entered, held, told]) => {
    let answer: Partial<TChecklistItem> = { value: '2' };
    const app = startShift({
      'GET checklists': () => ({ body: { checklists: [holding(answer)] } }),
      'GET checklists/12': afterPage(() => ({ body: holding(answer) })),
    });
    app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
    await app.pass();
    app.dispatch(connectionChange(false));
    await app.answer(6, entered);
    // The login screen shows what waits, and nobody could put anything right there.
    app.dispatch(cleanProfile());
    answer = held;
    app.dispatch(connectionChange(true));
    await app.pass(MIN_IN_MS);
    expect(app.sent().includes('PUT checklists/12/items')).toBe(!told);
    expect(app.notice().isVisible).toBe(false);
    expect(selectUnsentWork(app.getState())).toEqual([]);

    app.dispatch(updateProfile({ id: 70 }));
    app.dispatch(syncPendingChecklists());
    await app.pass(1000);
    expect(app.notice().params).toEqual(
      told
        ? {
            isWhole: true,
            title: '“Line check”: not all answers were saved',
            subtitle: `“Bottles past their date”: ${told}`,
          }
        : {},
    );
    // It isn't the next user's to read.
    app.dispatch(cleanProfile());
    expect(app.notice().isVisible).toBe(false);
    app.dispatch(updateProfile({ id: 70 }));
    app.dispatch(connectionChange(true));
    expect(app.notice().isVisible).toBe(Boolean(told));
    await app.pass(1000);
    app.dispatch(closeModal());
    expect(app.getState().checklists.pending).toEqual({});
  });

  it.each([
    ['yields to a colleague’s answer when its turn came late', 60_000, 0, 1],
    ['yields to it, though the device’s clock was ahead until then', 60_000, HOUR_IN_MS, 1],
    ['is sent at once when its turn comes soon', 1000, 0, 2],
  ])('%s', async (_, wait, ahead, sent) => {
    let answerFirst = () => {};
    const app = startShift({
      'GET checklists/12': () => ({ body: holding({ value: '9' }) }),
      'PUT checklists/12/items/6': () =>
        new Promise((resolve) => {
          answerFirst = () => resolve({ status: 204 });
        }),
    });
    await app.answer(6, { value: 3 });
    await app.answer(6, { value: 4 });
    await app.pass(wait);
    followServerTime(now() - ahead, now());
    answerFirst();
    await app.pass(1000);
    setClock();
    expect(app.server.requestsTo('PUT checklists/12/items/6')).toHaveLength(sent);
    expect(app.notice().isVisible).toBe(sent === 1);
  });

  it('yields to a colleague’s answer, too, when what was done about the one before held it up', async () => {
    const actions = 'PUT checklists/12/items/5/corrective-actions/50';
    const [section] = routine.sections ?? [];
    const items = section?.items?.map((item) => (item.id === 5 ? { ...item, value: '3' } : item));
    const app = startShift({
      'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
      [actions]: () => ({ status: 204 }),
      async [`${actions}/clear`]() {
        await new Promise((resolve) => setTimeout(resolve, 60_000));
        return { status: 204 };
      },
    });
    const chosen = { actions: [{ actionId: 1, action: 'Move the food', selected: true }] };
    await app.answer(5, { value: '9', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    await app.answer(5, { value: '4', outOfRange: false });
    await app.pass(61_000);
    expect(app.server.requestsTo('PUT checklists/12/items/5')).toHaveLength(1);
    expect(app.question(5)?.value).toBe('3');
  });

  it('doesn’t take along what is entered while it is looked up', async () => {
    let answerLate = () => {};
    const app = startShift({
      'GET checklists/12': () =>
        new Promise((resolve) => {
          answerLate = () => resolve({ body: holding({ value: '9' }) });
        }),
      'PUT checklists/12/items/6': () => ({ status: 503 }),
    });
    app.dispatch(connectionChange(false));
    await app.answer(6, { value: 3 });
    app.dispatch(connectionChange(true));
    app.dispatch(syncPendingChecklists());
    await app.pass();
    await app.answer(6, { value: 4 });
    answerLate();
    await app.pass(1000);
    expect(bodyOf(app.server.requestsTo('PUT checklists/12/items')[0]?.body)).toMatchObject([
      { id: 6, value: 4 },
    ]);
  });
});

it.each([
  ['nobody has changed', { value: '2' }, 'Counted', [{ value: '3', comment: 'Counted' }]],
  [
    'somebody has answered otherwise',
    { value: '9' },
    'Counted',
    [{ value: '9', comment: 'Counted' }],
  ],
  ['somebody has explained, too', { value: '9', comment: 'Seen' }, 'Counted', undefined],
])(
  'sends what has waited to a question that %s since it was seen',
  async (_, answer, comment, sent) => {
    const [section] = routine.sections ?? [];
    const items = section?.items?.map((item) => ({ ...item, ...(item.id === 6 && answer) }));
    const app = startShift({
      'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
    });
    const waiting = { id: 6, type: 'INTEGER', contentType: ['VALUE' as const], imageBase64: null };
    const filing = { ...place, itemId: 6, userId: 70, userName: 'Mia Hartley' };
    const before = [{ value: '2' }];
    app.dispatch(completeChecklistItemOffline({ ...waiting, value: '3', comment, before }, filing));
    app.dispatch(syncPendingChecklists());
    await app.pass(1000);
    const [request] = app.server.requestsTo('PUT checklists/12/items');
    if (sent) expect(bodyOf(request?.body)).toMatchObject(sent);
    else expect(request).toBeUndefined();
    const isReplaced = answer.value === '9';
    expect(app.notice().isVisible).toBe(isReplaced);
    if (isReplaced) expect(app.question(6)).toMatchObject(answer);
    app.dispatch(closeModal());
    expect(app.getState().checklists.pending).toEqual({});
  },
);

describe('what was entered without a network, and is refused when it returns', () => {
  const refuse = () => ({ status: 422, body: { message: 'It was submitted before.' } });
  const [section] = routine.sections ?? [];
  const entered: Record<number, string> = { 5: '4.0000', 6: '3' };
  const holding = (values: Record<number, string>, head: Partial<THistoryChecklist>) => ({
    ...routine,
    ...head,
    sections: [
      { ...section, items: section?.items?.map((item) => ({ ...item, value: values[item.id] })) },
    ],
  });
  const submitted = { submitTimestamp: '2026-03-04T11:00:00Z' };
  const byMia = holding(entered, { ...submitted, submittedBy: 'Mia Hartley' });
  const others = { 5: '6.0000', 6: '3' };
  const byBen = holding(others, { ...submitted, submittedBy: 'Ben Okafor' });
  const byMiaElsewhere = holding(others, { ...submitted, submittedBy: 'Mia Hartley' });

  it.each([
    ['a submission that lacks something', routine, true, '“Line check” wasn’t submitted'],
    ['a submission that was taken before', byMia, true, undefined],
    ['a submission that somebody was faster with', byBen, true, '“Line check” wasn’t submitted'],
    [
      'a submission that differs from her own on another device',
      byMiaElsewhere,
      true,
      '“Line check” wasn’t submitted',
    ],
    ['answers that were taken before', byMia, false, undefined],
    [
      'answers to what somebody has submitted',
      byBen,
      false,
      '“Line check”: not all answers were saved',
    ],
  ])('tells by name: %s', async (_, held, isSubmission, title) => {
    const app = startShift({
      'GET checklists': () => ({ body: { checklists: [] } }),
      'GET checklists/12': () => ({ body: held }),
      'PATCH v2/checklists/12': refuse,
      'PUT checklists/12/items': held === routine ? () => ({ status: 204 }) : refuse,
    });
    app.dispatch(connectionChange(false));
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    if (isSubmission) await app.submit();
    app.dispatch(closeModal());
    app.dispatch(connectionChange(true));
    await app.pass(3000);
    const reason = 'It was submitted before.';
    const both = held === routine ? '' : '\n“Drinks fridge”: 6 °C by now. You had entered 4 °C.';
    const subtitle = reason + (isSubmission ? both : '\nNot saved: Drinks fridge');
    expect(app.notice()).toMatchObject({
      queue: [],
      params: title ? { title, subtitle } : {},
    });
    expect(app.notice().isVisible).toBe(Boolean(title));
    // A list without the routine, if somebody has closed it.
    if (!isSubmission) expect(app.sent()).toContain('GET checklists');
    app.dispatch(closeModal());
    expect(app.getState().checklists.pending).toEqual({});
  });
});
