/*
 * Drives the app against a fake server and checks what is sent, what the server ends up holding
 * and what the question shows. startShift takes routes keyed by method and path, app.answer enters
 * an answer, app.pass lets time go by, and connectionChange switches the network off and on. A
 * test usually prepares the routes or the record, answers, and then reads the requests, the state
 * or the notice. The tests of follow-up questions share startCabinets, whose server decides by its
 * own record what is asked.
 */
import { bodyOf, prepareShift, routine, startShift } from '@play/startShift';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { updateProfile } from '@/auth/profile/actions';
import { cleanProfile } from '@/auth/session/actions';
import { closeModal } from '@/components/modals/actions';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { connectionChange } from '@/network/connectivity/actions';
import { onStoreNow } from '@/state/storedState';
import { DAY_IN_MS } from '@/utils/time';
import { selectCountCompletedChecklistItem } from '../dynamic/selectors';
import {
  createRoutinesRequest,
  fetchChecklists,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
  receiveItems,
} from '../lists/actions';
import type { TChecklistItem, TItemDependency } from '../questions/types';
import { selectUnsentWork } from '../queue/selectors';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
// Real timers come back after each test, so that no faked clock is carried over to the next one.
afterEach(() => jest.useRealTimers());

it('sends an answer at once, also a zero, without what the back end doesn’t ask for', async () => {
  const app = startShift();
  await app.answer(6, { value: 0, inputSource: 'USER', outOfRange: false });
  const [request] = app.server.requestsTo('PUT checklists/12/items/6');
  // toEqual compares the whole body, so this also proves that outOfRange, though part of the
  // answer, is left out, and that a value of 0 isn't dropped as if it were empty.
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

// The second row answers with status 200 but with a text that the back end wouldn't send. A good
// status alone must therefore not count as saved.
it.each([
  ['a server in trouble', { status: 500 }],
  ['somebody else in its place', { status: 200, body: 'Sign in to the guest network' }],
])('keeps an answer that met %s, shows it so, and sends it again', async (_, met) => {
  const app = startShift({ 'PUT checklists/12/items/6': () => met });
  await app.answer(6, { value: 3 });
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: true });
  // What is said beside the question is enough.
  expect(app.notice().isVisible).toBe(false);

  // The route for the single question still fails, but the second attempt goes to the path for
  // several answers, with a list as its body. 31 seconds are enough for it to have gone out.
  await app.pass(31_000);
  expect(bodyOf(app.server.requestsTo('PUT checklists/12/items')[0]?.body)).toMatchObject([
    { id: 6, value: 3 },
  ]);
  expect(app.question(6)).toMatchObject({ value: 3, isUploadFailed: false });
});

it('sends a comment with the answer as it is by now, not as this device knows it', async () => {
  const correct = { value: '3', inputSource: 'MFT', notAvailable: false };
  const [section] = routine.sections ?? [];
  // Only the server's copy of question 6 holds the value '3' from 'MFT'. As nothing but a comment
  // is entered below, the request can have these fields only if the app reads the routine before
  // it sends.
  const items = section?.items?.map((item) => ({ ...item, ...(item.id === 6 && correct) }));
  const app = startShift({
    'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
  });
  await app.answer(6, { comment: 'Counted twice' });
  expect(bodyOf(app.server.requestsTo('PUT checklists/12/items/6')[0]?.body)).toMatchObject({
    ...correct,
    comment: 'Counted twice',
  });
  expect(app.question(6)).toMatchObject({ ...correct, comment: 'Counted twice' });
});

it('keeps a comment that is refused in its field, until another is entered', async () => {
  const app = startShift({
    'GET checklists': () => ({ body: { checklists: [routine] } }),
    'PUT checklists/12/items/6': () => ({ status: 422 }),
  });
  await app.answer(6, { comment: 'Too rude' });
  // The lists are asked for anew.
  await app.pass(1000);
  // The list that comes in holds the plain routine, so the refused text and its mark have to
  // outlast being loaded over.
  expect(app.sent()).toContain('GET checklists');
  expect(app.question(6)).toMatchObject({ comment: 'Too rude', refused: ['comment'] });
  await app.answer(6, { comment: 'Counted twice' });
  // The route still answers 422, so the second comment is refused as well, and the mark is there
  // once rather than twice. Entering the same comment again after the route has changed is what
  // clears it.
  expect(app.question(6)?.refused).toEqual(['comment']);
  app.server.routes['PUT checklists/12/items/6'] = () => ({ status: 204 });
  await app.answer(6, { comment: 'Counted twice' });
  expect(app.question(6)).toMatchObject({ comment: 'Counted twice', refused: [] });
});

it('saves the last answer to a form that is closed together with the list below it', async () => {
  const app = startShift();
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  // The toggle and the V2 action put the routine into the dynamic storage, here under the list for
  // SUCCESS_ROUTINE. The answer has to be found and sent from that list too.
  app.dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  // From the end of the list on, screens and tasks are concerned with the shift's routines again.
  app.dispatch(fetchChecklistsV2Success([routine], createRoutinesRequest(6, 1, 'SUCCESS_ROUTINE')));
  await app.answer(5, { value: '4.0000' });
  expect(bodyOf(app.server.requestsTo('PUT checklists/12/items/5')[0]?.body)).toMatchObject({
    value: '4.0000',
  });
});

/**
 * The same object is entered and expected in the request bodies, so a change here alters both
 * sides of those checks.
 */
const chosen = {
  actions: [{ actionId: 1, action: 'Move the food', selected: true }],
  comment: 'The door was open',
};

/** A dynamic routine whose second question follows a low answer to the first, and the third one that. */
function startCabinets() {
  const TEMPERATURE = { name: 'TEMPERATURE' };
  // A follow-up is asked when its parent's value is below lt. So 58 for question 5 opens question
  // 6, as it is below 63, and 70 there opens question 7, as it is below 75; 65 for question 5
  // closes question 6 again.
  const after = (parentItemId: number, lt: number) => ({
    dependency: { parentItemId, expectedValue: { lt }, status: 'PENDING' as const },
  });
  const items: TChecklistItem[] = [
    { id: 5, name: 'Hot cabinet', type: TEMPERATURE, dependents: [6] },
    { id: 6, name: 'After reheating', type: TEMPERATURE, dependents: [7], ...after(5, 63) },
    { id: 7, name: 'Bin', type: TEMPERATURE, ...after(6, 75) },
  ];
  /** The record, as the back end keeps it: it decides by the answers what is asked. */
  const held = new Map<number, unknown>();
  // A parent without an answer, or with null, counts as 99. That is above both limits, so nothing
  // is asked after it.
  const isAsked = ({ parentItemId, expectedValue }: TItemDependency) =>
    Number(held.get(parentItemId) ?? 99) < Number(expectedValue?.lt);
  // Built anew at each call from items and held. The PENDING that the items start with is replaced
  // by FULFILLED or REJECTED, as the record demands at that moment.
  const getRoutine = () => ({
    ...routine,
    sections: [
      {
        id: 3,
        name: 'Hot',
        items: items.map((item) => ({
          ...item,
          value: (held.get(item.id) ?? null) as TChecklistItem['value'],
          ...(item.dependency && {
            dependency: {
              ...item.dependency,
              status: isAsked(item.dependency) ? ('FULFILLED' as const) : ('REJECTED' as const),
            },
          }),
        })),
      },
    ],
  });
  const take = ({ body }: { body?: unknown }) => {
    // The body is one answer or a list of them; wrapping it and flattening by one level gives a
    // list either way. Only the value is recorded, so comments and sources have to be checked in
    // the requests.
    for (const { id, value } of [bodyOf(body)].flat()) held.set(id, value);
    return { status: 204 };
  };
  const app = startShift({
    'GET checklists/12': () => ({ body: getRoutine() }),
    'PUT checklists/12/items/5': take,
    'PUT checklists/12/items/6': take,
    'PUT checklists/12/items/7': take,
    'PUT checklists/12/items': take,
  });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  app.dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  const list = createRoutinesRequest(6, 1, 'MANDATORY_ROUTINE');
  // Brings the app the record as it is at the time of the call. A test that changes held without
  // calling load leaves the app with its older view, which is how a colleague's unseen answer is
  // played.
  const load = () => app.dispatch(fetchChecklistsV2Success([getRoutine()], list));
  load();
  // Gives a pair of value and dependency status for each question. Question 5 depends on nothing,
  // so its status is undefined; index 1 is the follow-up that most tests look at.
  const shown = () =>
    Object.values(app.getState().checklists[list.stateKey][6]?.itemsAdapter.entities ?? {}).map(
      ({ value, dependency }) => [value ?? null, dependency?.status],
    );
  // items is the live array that getRoutine reads, so a test that pushes, pops or changes an entry
  // also changes what the server gives from then on.
  return { app, shown, items, held, take, load };
}

it('keeps what a colleague has answered to a follow-up while its question was on its way', async () => {
  const { app, shown, items } = startCabinets();
  let arrive = () => {};
  // The request stays open until arrive is called, so that the colleague's 80 reaches the app
  // between the answer 58 and its confirmation.
  app.server.routes['PUT checklists/12/items/5'] = () =>
    new Promise((resolve) => {
      arrive = () => resolve({ status: 204 });
    });
  await app.answer(5, { value: '58' });
  const [hot, reheated, bin] = items;
  // Narrows the types for the lines below, and fails with a clear message if the items are ever
  // cut down.
  if (!hot || !reheated?.dependency || !bin) throw new Error('The routine lacks questions');
  const dependency = { ...reheated.dependency, status: 'FULFILLED' as const };
  const theirs = { ...reheated, value: '80', dependency };
  app.dispatch(receiveItems([theirs], { storeId: 6, checklistId: 12 }));
  arrive();
  await app.pass(1000);
  expect(shown()[1]).toEqual(['80', 'FULFILLED']);
  // Emptying the follow-up would show as a request to its own path, so there must be none.
  expect(app.sent()).not.toContain('PUT checklists/12/items/6');
});

it.each([true, false])(
  'empties a follow-up’s answer when its incident is over, and with it what that led to (online: %s)',
  async (isOnline) => {
    const { app, shown, held } = startCabinets();
    if (!isOnline) app.dispatch(connectionChange(false));
    await app.answer(5, { value: '58' });
    await app.answer(6, { value: '70', inputSource: 'MFT' });
    await app.answer(7, { value: '1' });
    // 58 is below 63 and 70 is below 75, so both follow-ups are asked and hold their answers.
    expect(shown()).toEqual([
      ['58', undefined],
      ['70', 'FULFILLED'],
      ['1', 'FULFILLED'],
    ]);
    await app.answer(5, { value: '65' });
    // 65 ended the incident and 50 begins another. The 70 belonged to the first one, so question 6
    // is asked again but empty. Question 7 hung on that 70, so it loses its answer too and goes
    // back to PENDING.
    await app.answer(5, { value: '50' });
    expect(shown()).toEqual([
      ['50', undefined],
      [null, 'FULFILLED'],
      [null, 'PENDING'],
    ]);

    app.dispatch(connectionChange(true));
    await app.pass(1000);
    // Without a network the record may have no entry at all for a follow-up, while with one it is
    // set to null. The fallback makes both count as empty.
    expect([5, 6, 7].map((id) => held.get(id) ?? null)).toEqual(['50', null, null]);
    const changes = app.server.requests.filter(({ route }) => route.startsWith('PUT'));
    // Single answers and lists become one series in the order of sending, so that findLast picks
    // the last thing the server was told about question 6. The 70 came with the source MFT, which
    // must not go along when the answer is emptied.
    const sent = changes.flatMap(({ body }) => [bodyOf(body)].flat());
    // Nobody has measured that there is none.
    expect(sent.findLast(({ id }) => id === 6)?.inputSource).toBeUndefined();
  },
);

// Both readings of each line: of the cabinet, and after reheating.
it.each([
  [
    'is emptied when that incident is over on record',
    ['65', null],
    ['65', '76'],
    ['50'],
    ['50', null],
  ],
  ['counts for the same one, corrected', ['58', null], ['58', '76'], ['50'], ['50', '76']],
  ['counts for one that the colleague has found', ['65', null], ['52', '76'], ['50'], ['50', '76']],
  ['is emptied by who saw it and the end', ['58', '76'], ['58', '76'], ['65', '50'], ['50', null]],
  ['stays where nobody here saw it', ['58', null], ['58', '76'], ['65', '50'], ['50', '76']],
  ['stays where it is newer', ['58', '76'], ['58', '80'], ['65', '50'], ['50', '80']],
  ['stays when the end gives way', ['58', '76'], ['52', '76'], ['65'], ['52', '76'], true],
  ['stays when all gives way', ['58', '76'], ['52', '80'], ['65', '50'], ['52', '80'], true],
])(
  'what a colleague has answered to a follow-up %s',
  async (_, seen, onRecord, readings, left, isOffline = readings.length > 1) => {
    // A row holds what the app has seen, what is on record by then, what is entered here and what
    // must be left. In the first row the app and the record both have 65, so 50 begins a new
    // incident and the 76 on record is from an earlier one: it becomes null. In the second both
    // have 58, so 50 corrects a reading within the same incident, and 76 stays.
    const { app, shown, held, load } = startCabinets();
    const record = ([hot, reheated]: (string | null)[]) => held.set(5, hot).set(6, reheated);
    record(seen);
    load();
    // The app isn't told of this change, so it can learn of it only by asking the server.
    record(onRecord);
    // Unless a row says otherwise, two readings are entered without a network and a single one
    // with it. The row with the single 65 passes true, because it needs the record to have changed
    // before the answer can go out.
    if (isOffline) app.dispatch(connectionChange(false));
    for (const value of readings) await app.answer(5, { value });
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect([held.get(5), held.get(6)]).toEqual(left);
    // Loading once more shows that the app and the record agree in the end, not just that the
    // record is right.
    load();
    expect(
      shown()
        .slice(0, 2)
        .map(([value]) => value),
    ).toEqual(left);
    // Nobody has entered what the app has emptied.
    expect(JSON.stringify(app.notice())).not.toContain('After reheating');
  },
);

it.each([
  ['the question is open', null, 'no answer by now'],
  ['a colleague has answered it', '80', '80 °C by now'],
])(
  'tells who ended an incident in vain what of it never got there, once: %s',
  async (_, reheated, now) => {
    const { app, held, take, load } = startCabinets();
    held.set(5, '58');
    load();
    // While this path fails, the waiting answers can't get through in a list, and the record
    // changes only where the test sets it.
    app.server.routes['PUT checklists/12/items'] = () => ({ status: 503 });
    app.dispatch(connectionChange(false));
    await app.answer(6, { value: '76' });
    await app.answer(6, { comment: 'Stirred twice' });
    await app.answer(5, { value: '65' });
    // The app had seen 58, so a colleague's 52 makes its 65 give way. As 52 is below 63 too, the
    // incident goes on, and what was entered here for question 6 gives way to the record as well.
    held.set(5, '52').set(6, reheated);
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    expect([held.get(5), held.get(6)]).toEqual(['52', reheated]);
    expect(JSON.stringify(app.notice())).toContain('“Hot cabinet”: 52 °C by now');
    app.dispatch(closeModal());
    await app.pass(1000);
    // The notice about the follow-up is read after the one about question 5 has been closed. It
    // names both the record's answer and the 76 that was lost.
    expect(JSON.stringify(app.notice())).toContain(`“After reheating”: ${now}. You had entered 76`);
    app.dispatch(closeModal());
    await app.pass(60_000);
    expect(app.notice().isVisible).toBe(false);
    app.server.routes['PUT checklists/12/items'] = take;
    // Now the path would take answers again. Nothing that gave way may be sent late: pending is
    // empty and the record is as the colleague left it.
    await app.pass(600_000);
    expect(app.getState().checklists.pending).toEqual({});
    expect([held.get(5), held.get(6) ?? null]).toEqual(['52', reheated]);
  },
);

it.each([true, false])(
  'keeps what was said of an incident whose end is refused (online: %s)',
  async (isOnline) => {
    const { app, shown, held, take, load } = startCabinets();
    held.set(5, '58').set(6, '76');
    load();
    // Refuses each request that contains question 5, alone or in a list, and takes the others. The
    // 65 can't get into the record this way, whereas emptying question 6 would succeed if the app
    // tried it too early.
    const takeOthers = (request: { body?: unknown }) =>
      [bodyOf(request.body)].flat().some(({ id }) => id === 5) ? { status: 422 } : take(request);
    app.server.routes['PUT checklists/12/items/5'] = takeOthers;
    app.server.routes['PUT checklists/12/items'] = takeOthers;
    if (!isOnline) app.dispatch(connectionChange(false));
    await app.answer(5, { value: '65' });
    app.dispatch(connectionChange(true));
    await app.pass(60_000);
    expect([held.get(5), held.get(6)]).toEqual(['58', '76']);
    // With 65 refused the incident at 58 was never over, so the app has to show 76 as well, not
    // only leave it on record.
    expect(shown()[1]?.[0]).toBe('76');
  },
);

it.each([
  ['a colleague’s', '65', '4', 8],
  ['this device’s, which had just ended it', '58', '65', 5],
])(
  'empties an earlier incident’s answer also when the next one begins while the record is looked at: %s',
  async (_, hot, first, itemId) => {
    const { app, items, held, load } = startCabinets();
    // Question 8 depends on nothing and nothing follows it. Answering it gives the app something
    // to send, and so a reason to look at the record, without touching the incident.
    items.push({ id: 8, name: 'Fridge', type: { name: 'TEMPERATURE' } });
    held.set(5, hot).set(6, '76');
    load();
    app.dispatch(connectionChange(false));
    await app.answer(itemId, { value: first });
    // Fetched before the route is replaced, as the new route calls it to give the real record;
    // looked up later, it would be calling itself.
    const look = app.server.routes['GET checklists/12'];
    let answered: Promise<unknown> | undefined;
    app.server.routes['GET checklists/12'] = (request) => {
      // The assignment happens only once, so 50 is entered during the first look and not again
      // during later ones. The promise is kept to be awaited below, before the record is checked.
      answered ??= app.answer(5, { value: '50' });
      return look?.(request) ?? { status: 500 };
    };
    app.dispatch(connectionChange(true));
    await app.pass(60_000);
    await answered;
    // In both rows 65 lies between the 76 and the new 50, whether it was already on record or
    // entered here, so the 76 may not count for the new incident.
    expect([held.get(5), held.get(6)]).toEqual(['50', null]);
  },
);

it('empties an earlier incident’s answer also when something else was to go out meanwhile', async () => {
  const { app, items, held, take, load } = startCabinets();
  items.push({ id: 8, name: 'Fridge', type: { name: 'TEMPERATURE' } });
  held.set(5, '58').set(6, '76');
  load();
  // The path for lists and those of the three questions are switched together, so that no change
  // finds a way round the failure.
  const changes = ['', '/5', '/6', '/8'].map((path) => `PUT checklists/12/items${path}`);
  const answerWith = (route: typeof take | (() => { status: number })) =>
    Object.assign(app.server.routes, Object.fromEntries(changes.map((path) => [path, route])));
  answerWith(() => ({ status: 503 }));
  await app.answer(5, { value: '65' });
  await app.answer(5, { value: '50' });
  // This change joins the two readings while none of them can get through. It must not make the
  // app forget that question 6 has to be emptied before 50 counts.
  await app.answer(8, { comment: 'Defrosted' });
  answerWith(take);
  await app.pass(120_000);
  expect([held.get(5), held.get(6)]).toEqual(['50', null]);
});

it('holds up no reading for longer than any outage when an earlier incident’s answer can’t be emptied', async () => {
  const { app, held, load } = startCabinets();
  held.set(5, '65').set(6, '76');
  load();
  // Only the path by which the 76 would be emptied fails. The 50 has to wait for that, since on
  // record it would otherwise stand beside an answer from before it.
  app.server.routes['PUT checklists/12/items/6'] = () => ({ status: 500 });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '50' });
  app.dispatch(connectionChange(true));
  await app.pass(2 * DAY_IN_MS);
  // After two days the 50 is still held back, and after four it has gone out although question 6
  // was never emptied. The limit on waiting lies between the two.
  expect(held.get(5)).toBe('65');
  await app.pass(2 * DAY_IN_MS);
  expect(held.get(5)).toBe('50');
});

it.each([
  ['is sent once more', false, true],
  ['goes along with the submission', true, true],
  ['goes along with the submission, after its list has gone', true, false],
])(
  'keeps what was just answered to a follow-up while its question %s',
  async (_, isSubmitted, isListed) => {
    const { app, shown, items, held, take, load } = startCabinets();
    // Without question 7 the 70 entered below, which is under 75, opens no further question.
    items.pop();
    Object.assign(items[1] ?? {}, {
      correctiveActions: { id: 60, value: { gte: 75 }, actions: chosen.actions },
    });
    load();
    const fail = () => ({ status: 503 });
    // Only take writes to held, so the checks at the end show what the PUT requests brought,
    // whatever becomes of the submission, which fails throughout.
    Object.assign(app.server.routes, {
      'PUT checklists/12/items/5': isSubmitted ? take : fail,
      'PUT checklists/12/items/6/corrective-actions/60': () => ({ status: 204 }),
      'PUT checklists/12/items/6/corrective-actions/60/clear': () => ({ status: 204 }),
      'PATCH v2/checklists/12': fail,
    });
    if (isSubmitted) app.dispatch(connectionChange(false));
    await app.answer(5, { value: '50' });
    // In the first row the 50 has met a 503 by now and waits to be sent again. In the others there
    // is no network, so nothing has been tried yet.
    app.server.routes['PUT checklists/12/items/5'] = take;
    await app.answer(6, { value: '70', outOfRange: true });
    await app.answer(6, { correctiveActions: chosen });
    if (isSubmitted) await app.submit();
    // Takes the list away while the answers wait, so they have to go out without it.
    if (!isListed) app.dispatch(cleanUserSessionData());
    app.dispatch(connectionChange(true));
    await app.pass(60_000);
    expect([held.get(5), held.get(6)]).toEqual(['50', '70']);
    // Once the list has gone there are no questions to show, and only the record can be checked.
    if (isListed) expect(shown()[1]).toEqual(['70', 'FULFILLED']);
  },
);

it('begins an incident also while the routine can’t be asked for by itself', async () => {
  const { app, items } = startCabinets();
  const held = items.map((item) => (item.id === 6 ? { ...item, value: '76' } : item));
  const listed = { ...routine, sections: [{ id: 3, name: 'Hot', items: held }] };
  // The routine can't be read by itself, but the route for the lists gives it, with a 76 that the
  // app hasn't seen. The app has to find that answer there.
  app.server.routes['GET checklists/12'] = () => ({ status: 500 });
  app.server.routes['GET v2/checklists'] = () => ({ body: { checklists: [listed] } });
  await app.answer(5, { value: '50' });
  const changes = app.sent().filter((route) => route.startsWith('PUT'));
  // Question 6 is emptied first. The other way round, the record would for a while hold the new 50
  // together with the 76 from before it.
  expect(changes).toEqual(['PUT checklists/12/items/6', 'PUT checklists/12/items/5']);
});

it.each(['80', '81'])(
  'sends what was answered to a follow-up after its question when they were refused together: %s',
  async (last) => {
    const { app, held, take, load } = startCabinets();
    held.set(5, '58');
    load();
    let failures = 1;
    const order: number[] = [];
    app.server.routes['PUT checklists/12/items'] = (request) => {
      const answers = [bodyOf(request.body)].flat();
      // A list of two is refused as a whole, so each answer has to be sent singly to find out
      // which can be saved.
      if (answers.length > 1) return { status: 422 };
      // The count goes down only for question 5. Its first single request finds 1 and gets a 503;
      // the next finds 0 and is taken.
      if (answers[0].id === 5 && failures-- > 0) return { status: 503 };
      order.push(answers[0].id);
      return take(request);
    };
    app.dispatch(connectionChange(false));
    await app.answer(6, { value: '76' });
    await app.answer(5, { value: '65' });
    await app.answer(5, { value: '50' });
    await app.answer(6, { value: '80' });
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    // In the second row the follow-up is changed after the first attempts, so the new value has to
    // keep its place behind question 5.
    if (last !== '80') await app.answer(6, { value: last });
    await app.pass(120_000);
    // Only requests that were taken are noted here. Question 6 has to wait although nothing is
    // wrong with it alone, and it arrives once, with the last value.
    expect(order).toEqual([5, 6]);
    expect([held.get(5), held.get(6)]).toEqual(['50', last]);
  },
);

it('leaves what an older routine was told before the question that it hangs on', async () => {
  const { app, items } = startCabinets();
  const held = items.map((item) => (item.id === 6 ? { ...item, value: '80' } : item));
  const older = { ...routine, sections: [{ id: 3, name: 'Hot', items: held }] };
  app.server.routes['GET checklists/12'] = () => ({ body: older });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  // Undoes what startCabinets has set up: the toggle goes off, the dynamic list is emptied and the
  // routine is loaded into the list storage instead.
  app.dispatch(toggleFeatures({ [name]: { name, isEnabled: false } }));
  app.dispatch(fetchChecklistsV2Success([], createRoutinesRequest(6, 1, 'MANDATORY_ROUTINE')));
  app.dispatch(fetchChecklistsSuccess([older], { storeId: 6, shiftId: 1 }));
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '50' });
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  await app.answer(5, { value: '51' });
  // 50 and 51 are both below 63, but in an older routine that empties nothing. This holds for the
  // answer that waited for the network and for the one entered with it.
  expect(app.sent()).not.toContain('PUT checklists/12/items/6');
  expect(app.question(6)?.value).toBe('80');
});

it.each([
  ['an older routine keeps', false],
  ['a dynamic routine loses', true],
])('%s what was told before the question, also when its list has gone', async (_, isDynamic) => {
  const { app, items } = startCabinets();
  const held = items.map((item) => (item.id === 6 ? { ...item, value: '80' } : item));
  const asked = { ...routine, sections: [{ id: 3, name: 'Hot', items: held }] };
  app.server.routes['GET checklists/12'] = () => ({ body: asked });
  if (!isDynamic) {
    const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
    app.dispatch(toggleFeatures({ [name]: { name, isEnabled: false } }));
    app.dispatch(fetchChecklistsV2Success([], createRoutinesRequest(6, 1, 'MANDATORY_ROUTINE')));
    app.dispatch(fetchChecklistsSuccess([asked], { storeId: 6, shiftId: 1 }));
  }
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '50' });
  // The lists go before the network is back, so whether question 6 is to be emptied has to be
  // known without them.
  app.dispatch(cleanUserSessionData());
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  expect(app.sent()).toContain('PUT checklists/12/items');
  // The waiting answer goes by the path for lists and the emptying by that of question 6, so the
  // second path alone tells the two kinds of routine apart.
  expect(app.sent().includes('PUT checklists/12/items/6')).toBe(isDynamic);
});

it('asks no follow-up of an answer that has given way to a colleague’s', async () => {
  const { app, shown, items } = startCabinets();
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '58' });
  // The follow-up is asked at once on the strength of the device's own 58, before any server has
  // confirmed it.
  expect(shown()[1]).toEqual([null, 'FULFILLED']);
  // By now a colleague has entered 65. As that isn't below 63, the server rejects the follow-up,
  // and the app has to take over both when its 58 gives way.
  const held = items.map((item) => ({
    ...item,
    ...(item.id === 5 && { value: '65' }),
    ...(item.dependency && { dependency: { ...item.dependency, status: 'REJECTED' } }),
  }));
  const theirs = { ...routine, sections: [{ id: 3, name: 'Hot', items: held }] };
  app.server.routes['GET checklists/12'] = () => ({ body: theirs });
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  expect(shown().slice(0, 2)).toEqual([
    ['65', undefined],
    [null, 'REJECTED'],
  ]);
});

it.each([true, false])(
  'goes on to the follow-up while the back end fails, whether the device is full or not: %s',
  async (isFull) => {
    const { app, shown } = startCabinets();
    // A storing function that resolves to false plays a device that is full.
    if (isFull) onStoreNow(async () => false);
    app.server.routes['PUT checklists/12/items/5'] = () => ({ status: 500 });
    await app.answer(5, { value: '58' });
    expect(shown()[1]).toEqual([null, 'FULFILLED']);
    // Question 5 counts as completed although its answer hasn't been saved by the server; the open
    // follow-up doesn't.
    expect(selectCountCompletedChecklistItem(app.getState(), 12)).toMatchObject({
      completedItemNumber: 1,
    });
  },
);

it('says so when the device can’t keep an answer either', async () => {
  const app = startShift();
  onStoreNow(async () => false);
  // With neither storage nor network the answer has nowhere to go, so the mark at the question
  // isn't enough and a notice has to appear.
  app.dispatch(connectionChange(false));
  await app.answer(6, { value: 3 });
  expect(app.question(6)).toMatchObject({ isUploadFailed: true });
  expect(app.notice().name).toBe('HANDLE_ERROR');
});

describe('corrective actions', () => {
  // The method is part of the key, so adding /clear gives the route by which the same actions are
  // withdrawn.
  const path = 'PUT checklists/12/items/5/corrective-actions/50';

  it('are withdrawn when the answer that they were for changes', async () => {
    const app = startShift({
      [path]: () => ({ status: 204 }),
      [`${path}/clear`]: () => ({ status: 204 }),
    });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    // Unlike the request for the answer itself, this one carries outOfRange. Without a photo,
    // base64image is an empty text.
    expect(bodyOf(app.server.requestsTo(path)[0]?.body)).toEqual({
      ...chosen,
      base64image: '',
      outOfRange: true,
    });
    await app.answer(5, { value: '8.0000', outOfRange: true });
    // The withdrawal goes before the new answer, so that the record never has 8.0000 beside
    // actions chosen for 9.0000.
    expect(app.sent().slice(-2)).toEqual([`${path}/clear`, 'PUT checklists/12/items/5']);
    // 8.0000 is out of range as well, yet the choice isn't carried over: it was made for the
    // earlier value and has to be made anew.
    expect(app.question(5)?.correctiveActions).toMatchObject({
      comment: '',
      actions: [{ selected: false }],
    });
  });

  it('show no refused answer as saved once they are withdrawn', async () => {
    const app = startShift({ [path]: () => ({ status: 204 }) });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    app.server.routes[`${path}/clear`] = () => ({ status: 503 });
    app.server.routes['PUT checklists/12/items/5'] = () => ({ status: 422 });
    await app.answer(5, { value: '8.0000', outOfRange: true });
    app.server.routes[`${path}/clear`] = () => ({ status: 204 });
    // The withdrawal succeeds only now, after the answer was refused. Its success must not remove
    // the mark that belongs to the answer.
    await app.pass(60_000);
    expect(app.getState().checklists.pending).toEqual({});
    expect(app.question(5)).toMatchObject({ value: '8.0000', refused: ['answer'] });
  });

  it('hold up the submission alone, not the answers, while they can’t be withdrawn', async () => {
    const app = startShift({
      [path]: () => ({ status: 204 }),
      [`${path}/clear`]: () => ({ status: 500 }),
    });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    app.dispatch(connectionChange(false));
    await app.answer(5, { value: '4.0000', outOfRange: false });
    await app.answer(6, { value: 3 });
    await app.submit();
    app.dispatch(connectionChange(true));
    await app.pass(1000);
    // Both answers go out together although the withdrawal keeps failing.
    expect(bodyOf(app.server.requestsTo('PUT checklists/12/items')[0]?.body)).toMatchObject([
      { id: 5, value: '4.0000' },
      { id: 6, value: 3 },
    ]);
    expect(app.question(6)).toMatchObject({ isUploadFailed: false });
    // Question 5 stays marked because its withdrawal is still to come; question 6 has nothing left
    // to send.
    expect(app.question(5)).toMatchObject({ isUploadFailed: true });
    expect(app.sent()).not.toContain('PATCH v2/checklists/12');

    app.server.routes[`${path}/clear`] = () => ({ status: 204 });
    // With the withdrawal taken on the next attempt, the submission that waited for it follows,
    // and no work is left unsent.
    await app.pass(31_000);
    expect(app.sent()).toContain('PATCH v2/checklists/12');
    expect(selectUnsentWork(app.getState())).toEqual([]);
  });

  it('go with an answer that is refused after they were chosen', async () => {
    const app = startShift({
      [path]: () => ({ status: 204 }),
      async 'PUT checklists/12/items/5'() {
        // The refusal takes a second, so the actions are chosen while their answer is still on its
        // way.
        await new Promise((resolve) => setTimeout(resolve, 1000));
        return { status: 422, body: { message: 'Not a temperature.' } };
      },
    });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    await app.pass(3000);
    // The actions can't be saved for an answer that the server doesn't have, so they are never
    // sent, and nothing of either is left waiting.
    expect(app.sent()).not.toContain(path);
    expect(app.question(5)).toMatchObject({ isUploadFailed: true, refused: ['answer'] });
    expect(app.notice().params).toMatchObject({ title: 'An answer wasn’t saved' });
    expect(selectUnsentWork(app.getState())).toEqual([]);
  });

  it('say so when their photo’s file is gone', async () => {
    const app = startShift({ [path]: () => ({ status: 204 }) });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    // No such photo exists, so it can't be read when the actions are to be sent. The notice names
    // the question, so that the user knows where to take it again.
    const imageUrl = 'documents/photos/gone.jpg';
    await app.answer(5, { correctiveActions: { ...chosen, imageUrl } });
    await app.pass(1000);
    expect(app.notice().params).toMatchObject({ title: 'A photo for “Line check” wasn’t saved' });
  });

  it.each(['in their turn', 'on their way'])(
    'don’t stay with a later answer that was given while they were %s',
    async (moment) => {
      const ends: (() => void)[] = [];
      // Each call leaves its request open and adds to ends the function that completes it.
      const slow = () =>
        new Promise<{ status: number }>((resolve) => {
          ends.push(() => resolve({ status: 204 }));
        });
      const isOnTheirWay = moment === 'on their way';
      // In one row the answer itself is slow, so the actions are still waiting behind it when
      // 4.0000 is entered. In the other the answer is taken at once, and the request that stays
      // open is the one for the actions.
      const app = startShift({
        'PUT checklists/12/items/5': isOnTheirWay ? () => ({ status: 204 }) : slow,
        [path]: slow,
        [`${path}/clear`]: () => ({ status: 204 }),
      });
      await app.answer(5, { value: '9.0000', outOfRange: true });
      await app.answer(5, { correctiveActions: chosen });
      await app.answer(5, { value: '4.0000', outOfRange: false });
      // Completing one request can start the next, which adds to ends again. Time has to pass
      // inside the loop, or it would stop before that one had begun.
      while (ends.length > 0) {
        ends.shift()?.();
        await app.pass();
      }
      const saved = app.sent().lastIndexOf(path);
      // lastIndexOf gives -1 for a request that was never sent, so the actions go out only in the
      // row where they were already on their way.
      expect(saved >= 0).toBe(isOnTheirWay);
      // With -1 this just asks that there is a withdrawal; otherwise the withdrawal has to come
      // after the actions.
      expect(app.sent().lastIndexOf(`${path}/clear`)).toBeGreaterThan(saved);
      expect(bodyOf(app.server.requestsTo('PUT checklists/12/items/5').at(-1)?.body)).toMatchObject(
        { value: '4.0000' },
      );
      expect(app.question(5)).toMatchObject({ value: '4.0000', isUploading: false });
    },
  );

  it('are not sent for an answer that is in range again', async () => {
    const app = startShift({ [path]: () => ({ status: 204 }) });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    // Having no value is an answer too, and this one is in range, so actions chosen after it have
    // nothing to be for.
    await app.answer(5, { value: null, notAvailable: true, outOfRange: false });
    await app.answer(5, { correctiveActions: chosen });
    expect(app.sent()).not.toContain(path);
    // The choice isn't kept as unsaved work either; the question looks as if it had never been
    // made.
    expect(app.question(5)).toMatchObject({
      correctiveActions: { actions: [{ selected: false }] },
      areActionsUnsaved: false,
      isUploading: false,
    });
  });

  it('are not sent without their answer, which was refused before', async () => {
    const app = startShift({
      'PUT checklists/12/items/5': () => ({ status: 422 }),
      [path]: () => ({ status: 204 }),
    });
    await app.answer(5, { value: '9.0000', outOfRange: true });
    await app.answer(5, { correctiveActions: chosen });
    expect(app.sent()).not.toContain(path);
    // Here the choice is kept and marked as unsaved, since 9.0000 is out of range and only its
    // refusal stands in the way.
    expect(app.question(5)).toMatchObject({ areActionsUnsaved: true, isUploadFailed: true });

    app.server.routes['PUT checklists/12/items/5'] = () => ({ status: 204 });
    await app.answer(5, { correctiveActions: chosen });
    // Choosing the actions again also sends the refused answer again, and before them, though
    // nobody has entered it a second time.
    expect(app.sent().slice(-2)).toEqual(['PUT checklists/12/items/5', path]);
    expect(app.question(5)).toMatchObject({ areActionsUnsaved: false, isUploadFailed: false });
  });

  describe('without a network', () => {
    const answered = { value: '9.0000', outOfRange: true };
    // Gives a copy of the routine in which question 5 has this value, without altering the shared
    // one.
    const holding = (value: string) => ({
      ...routine,
      sections: routine.sections?.map((section) => ({
        ...section,
        items: section.items?.map((item) => (item.id === 5 ? { ...item, value } : item)),
      })),
    });

    // Leaves the app without a network, with 9.0000 entered before that and its actions waiting.
    // held is what the server gives whenever the app looks: by default it agrees with the answer,
    // while another value plays somebody else's.
    async function chooseOffline(held = holding('9.0000')) {
      const app = startShift({
        [path]: () => ({ status: 204 }),
        [`${path}/clear`]: () => ({ status: 204 }),
        'GET checklists': () => ({ body: { checklists: [held] } }),
        'GET checklists/12': () => ({ body: held }),
      });
      await app.answer(5, answered);
      app.dispatch(connectionChange(false));
      await app.answer(5, { correctiveActions: chosen });
      return app;
    }

    it('show as not saved, also over a fresh list, until they have gone out', async () => {
      const app = await chooseOffline();
      const unsaved = { areActionsUnsaved: true, isUploadFailed: true, correctiveActions: chosen };
      expect(app.question(5)).toMatchObject(unsaved);
      expect(selectUnsentWork(app.getState())).toMatchObject([{ userName: 'Mia Hartley' }]);
      // The list is dropped, the shift comes back with the profile, and a fresh list arrives that
      // has 9.0000 but not the actions. The waiting choice has to be laid over it.
      app.dispatch(cleanUserSessionData());
      app.dispatch(updateProfile({ assignedShift: { id: 1, storeId: 6 } as never }));
      app.dispatch(fetchChecklists(undefined, { storeId: 6, shiftId: 1 }));
      await app.pass();
      expect(app.question(5)).toMatchObject(unsaved);

      app.dispatch(connectionChange(true));
      await app.pass();
      expect(bodyOf(app.server.requestsTo(path)[0]?.body)).toMatchObject(chosen);
      expect(app.question(5)).toMatchObject({ areActionsUnsaved: false, isUploadFailed: false });
      expect(app.getState().checklists.pending).toEqual({});
    });

    it('go out after their answer and before a submission, when the shift has ended too', async () => {
      const app = await chooseOffline();
      await app.answer(5, { value: '8.0000', outOfRange: true });
      // The actions chosen for 9.0000 don't count for 8.0000, so they are chosen again and should
      // go out just once.
      await app.answer(5, { correctiveActions: chosen });
      await app.answer(6, { value: 3 });
      await app.submit();
      expect(app.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
      // List and user are both gone before the network returns, so everything has to be sent from
      // what was kept.
      app.dispatch(cleanUserSessionData());
      app.dispatch(cleanProfile());
      app.dispatch(connectionChange(true));
      await app.pass();
      const changes = app.sent().filter((route) => !route.startsWith('GET'));
      // The answers to questions 5 and 6 share one request, the actions follow their answer, and
      // the submission closes the row.
      expect(changes.slice(-3)).toEqual([
        'PUT checklists/12/items',
        path,
        'PATCH v2/checklists/12',
      ]);
      expect(app.getState().checklists.pending).toEqual({});
    });

    it.each([
      ['this leader', holding('9.0000'), false],
      ['somebody else', holding('4.0000'), true],
    ])('are dropped when %s has answered otherwise since', async (_, held, isElsewhere) => {
      const app = await chooseOffline(held);
      // In the first row 4.0000 is entered here; in the second it is on the server already, and
      // the app finds it when it looks.
      if (!isElsewhere) await app.answer(5, { value: '4.0000', outOfRange: false });
      app.dispatch(connectionChange(true));
      await app.pass(1000);
      expect(app.sent()).not.toContain(path);
      expect(app.question(5)?.value).toBe('4.0000');
      expect(app.question(5)?.isUploadFailed).toBeFalsy();
      // A notice is due only when somebody else's answer made the actions void. Whoever changed
      // the answer here knows of it.
      expect(app.notice().isVisible).toBe(isElsewhere);
      app.dispatch(closeModal());
      expect(app.getState().checklists.pending).toEqual({});
    });
  });
});
