/*
 * Exercises the routine endpoints over a backend run in process, from listing and answering to
 * snoozing, photos and history. Each test starts from a reset world at a fixed time and reads the
 * routines first, because later requests need the ids in those answers. The helpers find entries
 * by the start of their names and send answers in the shape the app uses. The token and the shift
 * are shared variables that are filled again before each test.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { DAY, HOUR } from '../time.ts';
import type { Item, RoutineAnswer, Section } from './schemas.ts';

/**
 * Months count from zero here, so this is 4 March 2026, 09:30 UTC. Statuses and the dates searched
 * in the history depend on it.
 */
const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));
let token: string;
let shiftId: number;

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
/**
 * Reads the token at each call, so signing in again takes effect without building a new helper.
 */
const ask = (method: Method, path: string, body?: unknown) => world.ask(method, path, body, token);
const itemsOf = (sections: Section[]) =>
  sections.flatMap(({ items, groups }) => [...items, ...groups.flatMap((group) => group.items)]);

// The order matters: signing in needs the reset world, and asking for the current shift needs the
// token.
beforeEach(async () => {
  await world.reset();
  token = (await world.signIn('mia.hartley')).idToken;
  shiftId = (await ask('GET', '/my-current-shift')).body.id;
});
afterAll(() => backend.close());

const scope = () => `storeId=1101&shiftId=${shiftId}`;
/**
 * Reading this list also switches follow-ups off for the routines it returns, which changes what a
 * later submission demands. The helper below switches them on.
 */
const older = async (): Promise<RoutineAnswer[]> =>
  (await ask('GET', `/checklists?${scope()}`)).body.checklists;
const dynamic = async (type = 'MANDATORY_ROUTINE'): Promise<RoutineAnswer[]> => {
  // Every status but NOT_SUBMITTED, so submitted routines come along as well.
  const status = 'IN_PROGRESS,COMPLETED,NOT_STARTED,OVERDUE';
  const { body } = await ask('GET', `/v2/checklists?${scope()}&type=${type}&status=${status}`);
  return body.checklists;
};

/**
 * Takes the first entry whose name starts this way. It throws with the names at hand, so a changed
 * name shows up here rather than as an undefined further on.
 */
const found = <T extends { name: string }>(list: readonly T[], name: string): T => {
  const match = list.find((entry) => entry.name.startsWith(name));
  if (!match) throw new Error(`No "${name}" among ${list.map((entry) => entry.name).join(', ')}`);
  return match;
};
/**
 * Names only VALUE, so a photo held with the question stays. A null value takes the answer back.
 */
const answerTo = (item: Item, value: string | number | null) => ({
  contentType: ['VALUE'],
  id: item.id,
  type: item.type.name,
  value,
  notAvailable: false,
  inputSource: 'USER',
  imageBase64: null,
});
const answer = (routine: RoutineAnswer, item: Item, value: string | number | null) =>
  ask('PUT', `/checklists/${routine.id}/items/${item.id}`, answerTo(item, value));

it('tells routines from forms, and keeps submitted ones in the newer list only', async () => {
  const list = await older();
  expect(list.some(({ submitTimestamp }) => submitTimestamp)).toBe(false);
  const forms = list.filter((routine) => !('dueDate' in routine));
  // Other groups and any order are allowed here, while the statuses further down must match
  // exactly, in number and order.
  expect(forms.map(({ checklistGroup }) => checklistGroup)).toEqual(
    expect.arrayContaining(['SHIFT_NOTES', 'AS_REQUIRED', 'WEEKLY', 'MONTHLY', 'FEEDBACK']),
  );
  expect(
    itemsOf(list.flatMap(({ sections }) => sections)).some(({ dependency }) => dependency),
  ).toBe(false);
  expect((await dynamic()).map(({ status }) => status)).toEqual([
    'COMPLETED',
    'OVERDUE',
    'NOT_STARTED',
    'NOT_STARTED',
  ]);
});

it('takes a routine only when every question has what it needs', async () => {
  const routine = found(await older(), 'Dining room');
  // Read once and used to the end: these are copies from the response, so they give ids and names
  // but don't show later answers.
  const items = itemsOf(routine.sections);
  const restRooms = found(items, 'Are the rest rooms');
  const submit = () =>
    ask('PATCH', `/v2/checklists/${routine.id}`, { status: 'COMPLETED', location: {} });

  expect(await submit()).toMatchObject({ status: 422 });
  for (const item of items) {
    // "no" is out of range for this one question and "yes" settles each of the others, so the next
    // refusal can only be about the missing corrective action.
    const value = item === restRooms ? 'no' : 'yes';
    expect(await answer(routine, item, value)).toMatchObject({ status: 204 });
  }
  expect((await submit()).body.message).toMatch(/rest rooms.*corrective action/);

  const record = restRooms.correctiveActions;
  const path = `/checklists/${routine.id}/items/${restRooms.id}/corrective-actions/${record?.id}`;
  // One selected action is enough. The spread keeps the id and the text, which the request's
  // strict schema demands.
  const actions = record?.actions.map((action, index) => ({ ...action, selected: index === 0 }));
  const sent = { comment: 'Cleaned at once', actions, base64image: '', outOfRange: true };
  expect(await ask('PUT', path, sent)).toMatchObject({ status: 204 });
  expect(await submit()).toMatchObject({ status: 204 });

  // Once submitted, the routine leaves the older list, and both a second submission and a changed
  // answer are refused.
  expect((await older()).some(({ id }) => id === routine.id)).toBe(false);
  expect(await submit()).toMatchObject({ status: 422 });
  expect(await answer(routine, restRooms, 'yes')).toMatchObject({ status: 422 });
  expect((await world.held('routines')).byId[routine.id]).toMatchObject({
    submittedBy: 'Mia Hartley',
    location: {},
  });
});

it('refuses a list of answers whole when one doesn’t fit', async () => {
  const routine = found(await older(), 'End of shift');
  const items = itemsOf(routine.sections);
  const cash = found(items, 'Cash in the safe');
  const waste = found(items, 'Portions');
  const send = (body: unknown) => ask('PUT', `/checklists/${routine.id}/items`, body);
  const value = async () =>
    found(itemsOf(found(await older(), 'End of shift').sections), 'Cash in the safe').value;

  // The first answer fits and is written before the second one fails. Only putting it back
  // explains the null that is read next.
  expect(await send([answerTo(cash, 250.5), answerTo(waste, 'many')])).toMatchObject({
    status: 400,
  });
  expect(await value()).toBeNull();
  // The answer itself would fit, but outOfRange is no key of the strict schema, so the request is
  // refused before it reaches the routine.
  expect(await send([{ ...answerTo(cash, 250.5), outOfRange: false }])).toMatchObject({
    status: 400,
  });
  // The 0 must count as an answer and not as an empty one. The number 250.5 is read back as text.
  expect(await send([answerTo(cash, 250.5), answerTo(waste, 0)])).toMatchObject({ status: 204 });
  expect(await value()).toBe('250.5');
});

it('asks follow-up questions by the answer before them', async () => {
  // Fetches the list anew each time, because the status of the follow-up is only seen in a fresh
  // answer.
  const lineCheck = async () => found(await dynamic(), 'Line temperature');
  const status = async () =>
    found(itemsOf((await lineCheck()).sections), 'Temperature after').dependency?.status;
  const routine = await lineCheck();
  const cabinet = found(itemsOf(routine.sections), 'Hot holding');

  // The text is compared as a number: 58 meets what the follow-up expects, 64.5 doesn't, and no
  // answer at all leaves it pending.
  await answer(routine, cabinet, '58.0000');
  expect(await status()).toBe('FULFILLED');
  await answer(routine, cabinet, '64.5000');
  expect(await status()).toBe('REJECTED');
  await answer(routine, cabinet, null);
  expect(await status()).toBe('PENDING');
});

it('snoozes a question no longer than its option allows, and until then', async () => {
  const read = async () => {
    const routine = found(await dynamic(), 'Dining room');
    return { routine, item: found(itemsOf(routine.sections), 'Are tables') };
  };
  const { routine, item } = await read();
  const option = found(item.snoozeOptions ?? [], 'NEXT_SHIFT');
  const snooze = (expiredDate: string) =>
    ask('POST', `/v1/checklists/${routine.id}/items/${item.id}/snooze`, {
      snoozeOptionId: option.id,
      expiredDate,
      snoozedBy: 201,
    });
  const list = async () =>
    (await ask('GET', '/v1/checklists/snoozed-items?storeId=1101&offset=0')).body;

  // One day past the limit is refused, while the limit itself, sent next, is still accepted.
  const tooLate = new Date(Date.parse(option.maxSnoozeTimestamp) + DAY).toISOString();
  expect(await snooze(tooLate)).toMatchObject({ status: 422 });
  // The request gives the person as a number, and the answer gives the name.
  expect((await snooze(option.maxSnoozeTimestamp)).body.snoozedBy).toBe('Mia Hartley');
  expect(await list()).toMatchObject({
    totalElements: 1,
    items: [{ snoozedItem: { id: item.id } }],
  });
  expect((await read()).item.snooze).toBeDefined();

  expect((await ask('POST', `/v1/checklists/items/${item.id}/end-snooze`)).body.status).toBe(
    'RESTORED',
  );
  expect(await list()).toMatchObject({ totalElements: 0 });
});

it('keeps photos, at most five to a question', async () => {
  const routine = found(await dynamic(), 'Dining room');
  const path = `/checklists/${routine.id}/items/${itemsOf(routine.sections)[0]?.id}/attachments`;
  const photo = [{ imageBase64: Buffer.from('a photo').toString('base64') }];
  const { body } = await ask('POST', path, photo);
  // Fetches the address just returned, which shows that the image was decoded and can be read
  // back.
  const kept = await backend.inject(body[0].imageUrl);
  expect(kept.body).toBe('a photo');

  // Four more photos, one for each character, make five with the first. The sixth is refused until
  // one is deleted.
  for (const _ of '2345') await ask('POST', path, photo);
  expect(await ask('POST', path, photo)).toMatchObject({ status: 422 });
  expect(await ask('DELETE', `${path}/${body[0].id}`)).toMatchObject({ status: 204 });
  expect(await ask('POST', path, photo)).toMatchObject({ status: 200 });
});

it('finds past routines by kind, day and status, and opens each with its answers', async () => {
  // The filters are spread last, so they replace the empty lists that stand for no restriction.
  const search = async (filters: object, paging = 'offset=0&pageSize=500') =>
    (
      await ask('POST', `/checklists/history?${paging}`, {
        storeId: 1101,
        name: [],
        status: [],
        ...filters,
      })
    ).body;
  const all = await search({});
  expect(all.totalElements).toBeGreaterThan(250);
  // The search takes the key of a template's name, not the name shown. Shift notes appear only
  // when asked for in this way.
  const shiftNotes = 'checklists.content.template.shift_notes.name';
  expect(all.items.some(({ name }: { name: string }) => name === 'Shift Notes')).toBe(false);
  expect((await search({ name: [shiftNotes] })).items[0]).toMatchObject({ name: 'Shift Notes' });

  const missed = await search({
    status: ['NOT_SUBMITTED'],
    dateFrom: '2026-02-20',
    dateTo: '2026-02-28',
  });
  // Without this check an empty result would let the loop below pass with nothing tested.
  expect(missed.items.length).toBeGreaterThan(0);
  for (const item of missed.items) {
    expect(item.status).toBe('NOT_SUBMITTED');
    expect(item.submitTimestamp).toBeUndefined();
  }

  const [first, second] = [
    await search({}, 'offset=0&pageSize=20'),
    await search({}, 'offset=20&pageSize=20'),
  ];
  // Two pages of 20 must equal the first 40 of the long list, so paging neither skips nor repeats
  // an entry and the order holds between requests.
  expect([...first.items, ...second.items]).toEqual(all.items.slice(0, 40));

  const done = all.items.find(({ status }: { status: string }) => status === 'OVERDUE');
  const { body: details } = await ask('GET', `/checklists/${done.id}`);
  expect(details).toMatchObject({ id: done.id, submittedBy: done.submittedBy });
  expect(itemsOf(details.sections).some(({ value }) => value)).toBe(true);
  // This brand's routines are of the older kind.
  expect(itemsOf(details.sections).some(({ dependency }) => dependency)).toBe(false);
});

it('files a routine that nobody submitted as missed when its shift is over', async () => {
  const { id } = found(await older(), 'Dining room');
  // Eight hours later the shift is over. The new sign-in replaces the shared token for the search
  // that follows.
  await world.moveClock(8 * HOUR);
  token = (await world.signIn('mia.hartley')).idToken;
  const { body } = await ask('POST', '/checklists/history?offset=0&pageSize=20', {
    storeId: 1101,
    status: ['NOT_SUBMITTED'],
  });
  expect(body.items).toContainEqual(expect.objectContaining({ id, status: 'NOT_SUBMITTED' }));
});
