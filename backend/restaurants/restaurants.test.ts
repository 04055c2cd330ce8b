/*
 * Tests the hours and shifts, first through the functions themselves and then through requests to
 * a backend in the same process. The request tests share that backend, its world and a clock that
 * stands still until a test moves it. What one test changes is still there for the next, so their
 * order matters.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { HOUR, toLocalHour } from '../time.ts';
import { hoursAround, hoursBefore, overlapOf, shiftAt } from './hours.ts';

/**
 * Months count from 0, so this is 4 March 2026, a Wednesday, at 09:30 in London. The backend reads
 * the variable on each call, so assigning to it moves its time.
 */
let moment = Date.UTC(2026, 2, 4, 9, 30);
const backend = createBackend({ clock: () => moment });
const world = createWorldClient(inProcess(backend));

afterAll(() => backend.close());

it('has a shift with hours to go at any time of the day, wherever the restaurant is', () => {
  // The night of 29 March is an hour short in London.
  const midnights = [Date.UTC(2026, 2, 4), Date.UTC(2026, 2, 28, 12)];
  for (const zone of ['Europe/London', 'America/Chicago', 'Australia/Brisbane']) {
    // Two runs of 24 hourly moments for each zone. The second starts at noon on 28 March and so
    // crosses the change of the clocks in London.
    for (const start of midnights.flatMap((day) =>
      [...Array(24).keys()].map((h) => day + h * HOUR),
    )) {
      const schedule = hoursAround(start, zone, false);
      const shift = shiftAt({ storeId: 1, zone, schedule }, start);
      const left = Date.parse(shift?.endTimestamp ?? '') - start;
      // A shift of eight hours that began two to three hours ago has at least five left, and the
      // short night can take one of them.
      expect(left).toBeGreaterThanOrEqual(4 * HOUR);
      expect(overlapOf(schedule.MONDAY)).toBeUndefined();
      // One shift follows the other.
      expect(shiftAt({ storeId: 1, zone, schedule }, start + left)?.id).not.toBe(shift?.id);

      const closed = hoursBefore(start, zone);
      expect(shiftAt({ storeId: 1, zone, schedule: closed }, start)).toBeUndefined();
    }
  }
});

it('opens a new restaurant for shifts once its hours are set', async () => {
  const { idToken } = await world.signIn('ben.okafor');
  const ask = (method: 'GET' | 'PATCH', path: string, body?: unknown) =>
    world.ask(method, `/stores/1103/${path}`, body, idToken);
  // A restaurant without hours has no schedule to show, yet asking for its shifts succeeds with an
  // empty list.
  expect(await ask('GET', 'schedule')).toMatchObject({ status: 404 });
  expect(await ask('GET', 'assets')).toMatchObject({ status: 404 });
  expect((await ask('GET', 'shifts')).body).toEqual([]);

  const hour = toLocalHour(moment, 'Europe/London');
  // Doesn't wrap at midnight. The clock stands at 9, so the latest time used here is 21:00.
  const at = (later: number) => `${String(hour + later).padStart(2, '0')}:00`;
  const clash = {
    DAY: { startTime: at(0), endTime: at(8) },
    EVENING: { startTime: at(7), endTime: at(12) },
  };
  // EVENING would start at 16:00, an hour before DAY ends at 17:00.
  expect(await ask('PATCH', 'schedule', { WEDNESDAY: clash })).toMatchObject({ status: 422 });

  const hours = { WEDNESDAY: { DAY: { startTime: at(0), endTime: at(8) } } };
  // The answer holds nothing of the refused hours, which shows that the refusal stored none of
  // them.
  expect(await ask('PATCH', 'schedule', hours)).toMatchObject({ status: 200, body: hours });
  expect((await ask('GET', 'shifts')).body).toMatchObject([
    { shiftType: 'DAY', dayOfWeek: 'WEDNESDAY', startTimestamp: '2026-03-04T09:00:00+00:00' },
  ]);
});

it('lets somebody take over a shift, but not two people at once without knowing', async () => {
  const { idToken: ben } = await world.signIn('ben.okafor');
  const { idToken: dale } = await world.signIn('dale.morrow');
  const shifts = async (token: string) =>
    (await world.ask('GET', '/stores/1102/shifts', undefined, token)).body;
  const takeLead = (token: string, shiftId: number) =>
    world.ask('POST', '/stores/1102/shift-assignments', { shiftId }, token);
  const current = (token: string) => world.ask('GET', '/my-current-shift', undefined, token);

  const [shift] = await shifts(ben);
  expect(shift.userId).toBeUndefined();
  // Looking at the shifts matters here: it records that this person saw no leader, and the refusal
  // below depends on that.
  await shifts(dale);
  expect(await takeLead(ben, shift.id)).toMatchObject({ status: 204 });
  expect(await takeLead(dale, shift.id)).toMatchObject({
    status: 409,
    body: { message: 'Ben Okafor has just taken the lead of this shift.' },
  });

  // Having now seen who leads, the second person may take over knowingly, and the first one's lead
  // ends.
  expect(await shifts(dale)).toMatchObject([{ assignee: 'Ben Okafor' }]);
  expect(await takeLead(dale, shift.id)).toMatchObject({ status: 204 });
  expect(await current(dale)).toMatchObject({ body: { id: shift.id, store: { id: 1102 } } });
  expect(await current(ben)).toEqual({ status: 204, body: undefined });

  // By now the shift is over, so nobody leads it and its id is refused. The clock stays moved for
  // the next test.
  moment += 8 * HOUR;
  const { idToken: daleLater } = await world.signIn('dale.morrow');
  expect(await current(daleLater)).toMatchObject({ status: 204 });
  expect(await takeLead(daleLater, shift.id)).toMatchObject({ status: 409 });
});

it('ends the lead that a logout is about, and no other', async () => {
  const { idToken } = await world.signIn('ben.okafor');
  const ask = (method: 'GET' | 'POST', path: string, body?: unknown) =>
    world.ask(method, path, body, idToken);
  const [{ id: shiftId }] = (await ask('GET', '/stores/1102/shifts')).body;
  await ask('POST', '/stores/1102/shift-assignments', { shiftId });
  // One logout names another shift and the other names none; neither may end the running lead.
  for (const other of [{ shiftId: shiftId - 1, storeId: 1102 }, { deviceEndpointArn: 'phone' }]) {
    expect(await ask('POST', '/logout', other)).toMatchObject({ status: 204 });
    expect(await ask('GET', '/my-current-shift')).toMatchObject({ body: { id: shiftId } });
  }
  await ask('POST', '/logout', { shiftId, storeId: 1102 });
  expect(await ask('GET', '/my-current-shift')).toMatchObject({ status: 204 });
});
