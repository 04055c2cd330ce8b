/*
 * Runs the app's calendar functions against a back end in the same process whose clock stands
 * still, so that dates can be written out. Plans are created, moved, started and removed, and what
 * comes back mostly goes through the app's own unfolding of series before it is compared, so both
 * sides are tested together. The world is reset and a coach signed in before each test. The shared
 * token serves the calls made directly through the world client, while the network manager holds
 * the same one for the app's functions.
 */
import axios from 'axios';
import * as v from 'valibot';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import {
  createCalendarVisitsApiCall,
  deleteCalendarVisitAPI,
  deleteSeriesCalendarVisitsAPI,
  editCalendarVisitsApiCall,
  exportCalendarEmail,
  getCalendarVisits,
  getRestaurantsEventCount,
} from '@/features/AreaCoach/Calendar/api';
import { getListVisitFromEventsWeekly } from '@/features/AreaCoach/Calendar/days';
import { calendarEvent } from '@/features/AreaCoach/Calendar/types';
import { deleteActiveVisit } from '@/features/AreaCoach/Visits/api';
import { networkManager } from '@/network/networkManager';
import { createBackend } from '../app.ts';
import { pick, randomFrom } from '../random.ts';
import { backendAdapter } from '../testing/axiosAdapter.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { fromLocal, nextDate, toLocalText } from '../time.ts';
import { isDayOf } from './rules.ts';
import { ruleSchema } from './schemas.ts';

/**
 * Date.UTC counts months from zero, so 2 is March: it is 09:30 on Wednesday 4 March 2026
 * throughout.
 */
const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));
const WEDNESDAY = '2026-03-04';
const at = (day: string) => `${day}T00:00:00Z`;

let idToken: string;
/**
 * Both holders of the token change together. A direct call must read idToken after this has
 * finished, or it would speak for the coach before.
 */
const signIn = async (userName: string) => {
  ({ idToken } = await world.signIn(userName));
  networkManager.addAuthHeader(idToken);
};

beforeAll(() => {
  axios.defaults.adapter = backendAdapter(backend);
  networkManager.setApiConfig(getFinalApiConfig('dev'));
});
beforeEach(async () => {
  await world.reset();
  await signIn('helen.ward');
});
afterAll(() => backend.close());

const everywhere = { includeStores: [], excludeStores: [] };

/** What the app makes of the answer: the planned visits of some weeks. */
async function planned(filter: Partial<Record<'includeStores' | 'excludeStores', string[]>> = {}) {
  // The same window limits the question and the unfolding, so a series without an end stops here.
  // A weekly plan from 4 March has nine Wednesdays in it, the last on 29 April.
  const window = { start: '2026-02-01', end: '2026-04-30' };
  const events = await getCalendarVisits({ type: 'VISIT', ...window, ...everywhere, ...filter });
  return getListVisitFromEventsWeekly(events, window).flatMap(({ data }) => data);
}

const plan = {
  type: 'VISIT',
  title: '021001',
  location: { corvelNumber: '021001' },
  metadata: {
    visitTypeId: 61,
    visitTypeName: 'Safety',
    visitLevel: 'STORE' as const,
    storeId: 2101,
    corvelNumber: '021001',
    type: 'Announced',
    testVisit: false,
  },
  seriesStart: at(WEDNESDAY),
  timeZone: 'Europe/London',
};
const weekly = {
  type: 'weekly' as const,
  subType: 'relative' as const,
  interval: 1,
  isCustom: false,
  daysOfWeek: [3],
};

/** Plans a visit each Wednesday, and gives what the calendar shows of it. */
async function planWeekly() {
  const { id } = await createCalendarVisitsApiCall({ ...plan, recurrencePattern: weekly });
  // The app shows each occurrence with its series as parentId. One that was moved or started has
  // an id of its own, which isOwn tells, while an untouched one carries the id of the series.
  const left = async () =>
    (await planned())
      .filter(({ parentId }) => parentId === id)
      .map(({ id: own, createdAt, ...visit }) => ({
        ...visit,
        isOwn: own !== id,
        id: own,
        createdAt,
      }));
  return {
    id,
    left,
    // Cuts month and day out of the moment: "2026-03-04T…" gives "03-04".
    days: async () => (await left()).map(({ createdAt }) => createdAt.slice(5, 10)),
  };
}

/**
 * Asks the back end directly instead of through the app, so that tests can read the status of a
 * refusal as well as the body.
 */
const start = (id: number, eventDate?: string, visitTypeId = 61) =>
  world.ask(
    'POST',
    '/v1/calendar/events/start',
    {
      id,
      eventDate,
      metadata: { visitTypeId, daypart: 'Midday', copyNA: false, modMissedReason: 'OTHER' },
    },
    idToken,
  );

/**
 * These days run from 1 January 2026 to 4 January 2029, a little past the window below. The series
 * end before that, so the surplus days never count.
 */
const DAYS = Array.from({ length: 1100 }, (_, index) => nextDate('2026-01-01', index));

it('agrees with the app on the days of every series', () => {
  const zones = ['Europe/London', 'America/Chicago', 'Asia/Kolkata', 'Australia/Sydney'];
  // Gives one to three whole numbers, with both bounds possible. They can repeat, which is why the
  // callers put them through a Set.
  const some = (random: () => number, from: number, to: number) =>
    Array.from(
      { length: 1 + Math.floor(random() * 3) },
      () => from + Math.floor(random() * (to - from + 1)),
    );
  for (let seed = 0; seed < 150; seed += 1) {
    // Each seed gives the same rule on every run, so a failure can be repeated.
    const random = randomFrom(seed);
    const type = pick(['daily', 'weekly', 'monthly', 'yearly'] as const, random) ?? 'daily';
    // A daily rule is always absolute and a weekly one relative. For the other two, undefined lets
    // the choice below fall to chance.
    const subType = {
      daily: 'absolute',
      weekly: 'relative',
      monthly: undefined,
      yearly: undefined,
    }[type];
    const rule = ruleSchema.parse({
      type,
      subType: subType ?? pick(['absolute', 'relative'], random),
      interval: 1 + Math.floor(random() * 4),
      isCustom: true,
      daysOfWeek: [...new Set(some(random, 0, 6))],
      daysOfMonth: [...new Set(some(random, 1, 31))],
      monthsOfYear: [...new Set(some(random, 1, 12))],
      repeatedIndex: pick(['first', 'second', 'third', 'fourth', 'fifth', 'last'], random),
    });
    const timeZone = pick(zones, random) ?? '';
    const midnight = (day: string) => toLocalText(fromLocal(day, '00:00', timeZone), timeZone);
    // A series starts between 1 January 2025 and 15 May 2026, so some begin before the window and
    // must keep their rhythm into it. All end on 1 October 2028, before the window does, so the
    // end is tested too.
    const [first, last] = [nextDate('2025-01-01', Math.floor(random() * 500)), '2028-10-01'];
    const series = { seriesStart: midnight(first), seriesEnd: midnight(last), timeZone };
    const location = { corvelNumber: '1' };
    const event = v.parse(calendarEvent, { id: 1, location, recurrencePattern: rule, ...series });

    const shown = getListVisitFromEventsWeekly([event], { start: '2026-01-01', end: '2028-12-31' })
      .flatMap(({ data }) => data.map(({ createdAt }) => createdAt))
      .sort();
    const expected = DAYS.filter((day) => first <= day && day <= last && isDayOf(first, day, rule));
    // The rule stands first on both sides only to be printed with a failure. As the lists are
    // compared whole, a day shown twice fails as well as one that is missing.
    expect([rule, ...shown.map((moment) => moment.slice(0, 10))]).toEqual([rule, ...expected]);
    // Each visit must stay at local midnight, even after the clocks change in its zone. Listing
    // the offenders shows which moments are wrong.
    expect(shown.filter((moment) => !moment.includes('T00:00:00'))).toEqual([]);
  }
});

it('holds half a year of plans for each coach, and keeps to the filter', async () => {
  const all = await planned();
  const numbers = [...new Set(all.map(({ location }) => location.corvelNumber))].sort();
  expect(numbers).toEqual(['021001', '021002']);
  // A plan that has not been started has no status, hence the undefined.
  expect(new Set(all.map(({ status }) => status))).toEqual(
    new Set([undefined, 'IN_PROGRESS', 'COMPLETED']),
  );
  const only = await planned({ includeStores: ['021002'] });
  expect(only.length).toBeGreaterThan(0);
  // The coach has plans for two restaurants only, so leaving one out must equal asking for the
  // other.
  expect(await planned({ excludeStores: ['021001'] })).toEqual(only);
  const counts = await getRestaurantsEventCount(['021002', '999999']);
  // A number without plans is left out of the answer; it doesn't come back with a count of zero.
  expect(counts).toEqual([{ corvelNumber: '021002', eventCount: expect.any(Number) }]);
});

it('takes single visits out of a series, moves and starts them', async () => {
  const { id, days, left } = await planWeekly();
  expect((await days()).slice(0, 4)).toEqual(['03-04', '03-11', '03-18', '03-25']);

  await deleteCalendarVisitAPI({ id, date: at('2026-03-11') });
  // The change to Mondays is sent along with a single date, and must not reach the rest of the
  // series: 25 March, a Wednesday, is still expected. With the 11th deleted and the 18th moved to
  // the 20th, the days begin 4, 20, 25.
  const moved = { ...plan, recurrencePattern: { ...weekly, daysOfWeek: [1] } };
  await editCalendarVisitsApiCall({
    ...moved,
    id,
    eventDate: at('2026-03-18'),
    seriesStart: at('2026-03-20'),
  });
  expect((await days()).slice(0, 3)).toEqual(['03-04', '03-20', '03-25']);

  const { body } = await start(id, at(WEDNESDAY));
  // Starting the same day again gives the visit that is already there, not a second one.
  expect((await start(id, at(WEDNESDAY))).body.metadata.id).toBe(body.metadata.id);
  const [today, later] = await left();
  expect(today).toMatchObject({ id: body.id, visitId: body.metadata.id, status: 'IN_PROGRESS' });
  expect(later).toMatchObject({ isOwn: true, visitId: undefined });

  // The visit is removed where it is open, the moved one in the calendar, then all the others.
  await deleteActiveVisit(body.metadata.id);
  // The moved visit is addressed by its own id and new day, not by the series. With the 4th gone
  // too, the 25th comes first.
  await deleteCalendarVisitAPI({ id: later?.id ?? 0, date: later?.createdAt ?? '' });
  expect((await days())[0]).toBe('03-25');
  await exportCalendarEmail(id, ['helen.ward@velmora.example']);
  await deleteSeriesCalendarVisitsAPI({ id });
  expect(await days()).toEqual([]);
});

it('keeps what is over when its series is removed, and drops what has only begun', async () => {
  const { id, days } = await planWeekly();
  const over = (await start(id, at(WEDNESDAY))).body.metadata.id;
  await start(id, at('2026-03-11'));
  // Only the first of the two started visits is completed. When the series goes, that one stays as
  // a single event that doesn't repeat, and the other is dropped.
  await world.change('visits', { [over]: { status: 'COMPLETED' } });
  await deleteSeriesCalendarVisitsAPI({ id });
  expect(await days()).toEqual([]);
  expect((await planned()).filter(({ visitId }) => visitId === over)).toMatchObject([
    { status: 'COMPLETED', recurrentPatternType: 'doesNotRepeat' },
  ]);
  // Visits get consecutive ids, so the second one started is one above the first.
  expect(Object.keys(await world.held('visits'))).not.toContain(String(over + 1));
});

it('refuses what can’t be', async () => {
  const { id } = await planWeekly();
  const status = async (...call: Parameters<typeof world.ask>) => (await world.ask(...call)).status;
  const create = (change: object) =>
    status('POST', '/v1/calendar/events', { ...plan, ...change }, idToken);
  // This yearly rule has a day of the month but names no month.
  const yearly = { ...weekly, type: 'yearly', subType: 'absolute', daysOfMonth: [1] };
  expect(await create({ recurrencePattern: yearly })).toBe(400);
  expect(await create({ timeZone: 'Europe/Nowhere' })).toBe(400);
  expect(await create({ seriesEnd: plan.seriesStart })).toBe(400);
  // The name doesn't belong to the visit type with id 61. The request is well formed but
  // contradicts itself, hence 422 and not 400.
  expect(await create({ metadata: { ...plan.metadata, visitTypeName: 'Safely' } })).toBe(422);
  const foreign = { storeId: 1101, corvelNumber: '011101' };
  expect(await create({ metadata: { ...plan.metadata, ...foreign } })).toBe(403);

  // A series needs the day that is meant, so none gives 400. The 5th is a Thursday without a
  // visit, and type 62 is not the one planned.
  expect((await start(id)).status).toBe(400);
  expect((await start(id, at('2026-03-05'))).status).toBe(404);
  expect((await start(id, at(WEDNESDAY), 62)).status).toBe(422);
  // Two visits are open already.
  for (const day of ['2026-03-04', '2026-03-11', '2026-03-18']) await start(id, at(day));
  expect((await start(id, at('2026-03-25'))).status).toBe(409);

  const path = `/v1/calendar/events/${id}`;
  // Deleting a single visit needs its date; only the path for the series does without. Another
  // coach may not remove the plan, and an unknown id is told apart from that by 404.
  expect(await status('DELETE', path, undefined, idToken)).toBe(400);
  await signIn('rosa.delgado');
  expect(await status('DELETE', `${path}/series`, undefined, idToken)).toBe(403);
  expect(await status('DELETE', '/v1/calendar/events/1/series', undefined, idToken)).toBe(404);
});

it('takes a plan for any of a coach’s hundreds of restaurants', async () => {
  await signIn('owen.pryce');
  const metadata = { ...plan.metadata, storeId: 700_004, corvelNumber: '0700004' };
  // The token is copied into this list, so it has to be built after the sign-in above.
  const call = ['POST', '/v1/calendar/events', { ...plan, metadata }, idToken] as const;
  expect((await world.ask(...call)).status).toBe(200);
});
