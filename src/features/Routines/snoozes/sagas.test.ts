/*
 * Runs the snooze sagas in a started app against stubbed routes. The tests dispatch what a user or
 * a refresh would, let time pass, and check the state, the notice or the requests sent. Question 5
 * is the one put off; question 6 stands for whatever else happens in the same routine.
 */
import { place, prepareShift, routine, startShift } from '@play/startShift';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { cleanProfile } from '@/auth/session/actions';
import { connectionChange } from '@/network/connectivity/actions';
import { refreshRoutine } from '../lists/actions';
import { fetchSnoozeListSuccess, restoreChecklistItem } from './actions';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
// Fake timers must not outlast the test that uses them.
afterEach(() => jest.useRealTimers());

/**
 * 1 is the id of the snooze and 5 that of its question: the restore request goes by 5, the removal
 * from the list by 1.
 */
const snooze = {
  id: 1,
  expiredAt: '2026-03-05T20:00:00',
  status: 'SNOOZED_AND_RESTORABLE' as const,
  snoozedItem: { id: 5, name: 'Drinks fridge' },
};

it.each([true, false])(
  'goes by what is put off by then when the answer to “Restore” gets lost (done: %s)',
  async (isDone) => {
    // Only the list has a route here, so the saga has to find out from it. If the list is empty,
    // the restore has arrived and the entry goes without a notice; if question 5 is still in it,
    // the entry stays and the notice shows.
    const app = startShift({
      'GET v1/checklists/snoozed-items': () => ({
        body: isDone ? { items: [], totalElements: 0 } : { items: [snooze], totalElements: 1 },
      }),
    });
    // The entry has to be in the state first, as `restoreNow` takes it from there to stand in for
    // the lost answer.
    app.dispatch(fetchSnoozeListSuccess({ items: [snooze], totalElements: 1, offset: 0 }));
    app.dispatch(restoreChecklistItem({ checklistItemId: 5 }));
    await app.pass(1000);
    expect(app.getState().checklists.snoozeList.items).toHaveLength(isDone ? 0 : 1);
    expect(app.notice().isVisible).toBe(!isDone);
  },
);

describe('a question that one has put off and another has answered', () => {
  const [section] = routine.sections ?? [];
  // The routine with question 5 put off and holding the given value; its other questions stay as
  // they are.
  const holding = (value: string | null) => ({
    ...routine,
    sections: [
      {
        ...section,
        items: section?.items?.map((item) => (item.id === 5 ? { ...item, value, snooze } : item)),
      },
    ],
  });
  const start = (value: string | null) =>
    startShift({
      'GET checklists/12': () => ({ body: holding(value) }),
      'POST v1/checklists/items/5/end-snooze': () => ({ body: { ...snooze, status: 'RESTORED' } }),
    });
  const END = 'POST v1/checklists/items/5/end-snooze';

  // '4' completes the question, so its snooze is ended. '9' is an answer too, but one that calls
  // for more, so the question isn't complete and stays put off, as it does with null.
  it.each([
    ['is answered', '4', true],
    ['stays put off as long as it lacks what it needs', '9', false],
    ['stays put off without an answer', null, false],
  ])('%s', async (_, value, isAnswered) => {
    const app = start(value);
    app.dispatch(refreshRoutine(place));
    await app.pass(1000);
    expect(app.sent().includes(END)).toBe(isAnswered);
    expect(app.question(5)?.snooze).toEqual(isAnswered ? undefined : snooze);
  });

  it('keeps nobody waiting for its routine, however long that takes', async () => {
    const app = start('4');
    // Never settles, so the 5 seconds of `PATIENCE` decide the race. The 6 seconds below go past
    // them, and the routine arrives with its snooze still on.
    app.server.routes[END] = () => new Promise(() => {});
    app.dispatch(refreshRoutine(place));
    await app.pass(6000);
    expect(app.question(5)).toMatchObject({ value: '4', snooze });
  });

  it('takes no answer from the screen that was given meanwhile', async () => {
    const app = start('4');
    // Holds the response back until the test calls `end`, so that question 6 is answered while the
    // request is under way.
    let end = () => {};
    app.server.routes[END] = () =>
      new Promise((resolve) => {
        end = () => resolve({ body: { ...snooze, status: 'RESTORED' } });
      });
    app.dispatch(refreshRoutine(place));
    await app.pass();
    await app.answer(6, { value: 3 });
    const held = holding('4');
    const items = held.sections[0]?.items?.map((item) =>
      item.id === 6 ? { ...item, value: 3 } : { ...item, snooze: undefined },
    );
    app.server.routes['GET checklists/12'] = () => ({
      body: { ...held, sections: [{ ...section, items }] },
    });
    end();
    await app.pass(1000);
    // The routine that the refresh fetched first is older than this answer and must not overwrite
    // it.
    expect(app.question(6)?.value).toBe(3);
  });

  it.each([
    ['', false],
    [', and its author’s shift has ended', true],
  ])(
    'is answered once the routine is submitted, also when the answer goes along with that%s',
    async (_, isOver) => {
      const app = start(null);
      app.dispatch(connectionChange(false));
      await app.answer(5, { value: '4' });
      await app.answer(6, { value: 3 });
      await app.submit();
      // Clears the author's session before the connection is back, so the requests can't depend on
      // who is logged in by then.
      if (isOver) {
        app.dispatch(cleanUserSessionData());
        app.dispatch(cleanProfile());
      }
      app.dispatch(connectionChange(true));
      await app.pass(1000);
      const changes = app.sent().filter((route) => !route.startsWith('GET'));
      // The order counts: the snooze has to end before the routine is submitted. Comparing the
      // whole array also rules out a second attempt at either.
      expect(changes).toEqual([END, 'PATCH v2/checklists/12']);
    },
  );
});
