/*
 * Drives the whole calendar screen against a simulated back end, and checks what is on the screen,
 * which notice appears and which requests were sent. openCalendar replaces Helen's stored plans
 * before the screen opens. A test can then change that store without the app's knowing through
 * world.change, or make requests fail, wait or lose their answers through world.disturb. Actions
 * are pressed on the screen or dispatched directly, and they name a plan by its place in the list
 * given to openCalendar, counted from 1.
 */
import { awaitMidnight } from '@play/awaitMidnight';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { closeModal } from '@/components/modals/actions';
import { ModalHost } from '@/components/modals/ModalHost';
import { registerCommonModals } from '@/components/modals/register';
import { date, deviceTimeZone } from '@/i18n/dates';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { makeSelectIsLoading } from '@/state/loading';
import { setClock } from '@/utils/clock';
import { getDayDate } from '@/utils/dates';
import { createVisitFromEvent } from '../../VisitCreation/actions';
import { EVisitLevel } from '../../Visits/constants';
import { calendarVisitsFetch, deleteCalendarVisit, deleteSeriesCalendarVisit } from '../actions';
import { Calendar } from './Calendar';

// The rest of the module stays real. With this one function replaced, a press on Start can be
// checked by its arguments while the calendar stays open.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));
type TSwiped = { children: ReactNode; renderRightActions: () => ReactNode };
/** Every row is swiped open. */
function mockOpenRow({ children, renderRightActions }: TSwiped) {
  return (
    <>
      {children}
      {renderRightActions()}
    </>
  );
}
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => mockOpenRow);
afterEach(() => {
  setClock();
  // The plain setInterval has no mockRestore, so the optional call does nothing after a test that
  // left it alone.
  jest.mocked(globalThis.setInterval).mockRestore?.();
});
/**
 * The arguments of the last navigation, route first, or undefined when there was none.
 */
const opened = () => jest.mocked(navigateWithinAppNavigator).mock.lastCall;

registerCommonModals();
/**
 * Calendar draws no modals itself. Without the host beside it, the question that is asked before a
 * removal could not be found on the screen.
 */
const CalendarWithModals = () => (
  <>
    <Calendar />
    <ModalHost />
  </>
);

/**
 * Read once, when the module loads. The it.each tables are built then, too, so their dates and
 * those of the seeded plans count from the same day.
 */
const TODAY = getDayDate();
const SEARCH = 'v1/calendar/events/search';
/**
 * Goes over the ends of months: two days after 2024-02-28 is 2024-03-01.
 */
const dayAfter = (days: number) => date(TODAY).add(days, 'day').format('YYYY-MM-DD');

type TPrepare = NonNullable<NonNullable<Parameters<typeof openScreen>[1]>['prepare']>;
/**
 * Plans name a restaurant by its storeId, the screen by its number: 2101 is shown as 021001, and
 * 2102 as 021002.
 */
type TPlan = { storeId: number; days: number; isWeekly?: boolean };

/** Helen's calendar with these visits only, so many days from now. */
const openCalendar = (plans: readonly TPlan[], prepare?: TPrepare) =>
  openScreen(CalendarWithModals, {
    user: 'helen.ward',
    prepare: async (world) => {
      // A null takes a plan out of the store, so each seeded one is paired with null.
      const seeded = Object.keys(await world.held('calendar')).map((id) => [id, null]);
      const planned = plans.map(({ storeId, days, isWeekly }, index) => {
        const seriesStart = date(dayAfter(days)).format();
        const rule = { type: 'weekly', subType: 'relative', interval: 1, isCustom: false };
        // A weekly series ends eight days after it starts and so has exactly two visits: with days
        // 0 they are on day 0 and day 7, while day 14 is past the end. Tests that expect two rows
        // rely on this.
        const plan = {
          id: index + 1,
          coach: 'helen.ward',
          seriesStart,
          timeZone: deviceTimeZone(),
          details: {
            visitTypeId: 61,
            visitTypeName: 'Safety',
            storeId,
            type: '',
            testVisit: false,
          },
          ...(isWeekly && {
            rule: { ...rule, daysOfWeek: [date(dayAfter(days)).day()] },
            seriesEnd: date(dayAfter(days + 8)).format(),
          }),
          removed: [],
          instances: [],
        };
        return [plan.id, plan];
      });
      // Later entries win in Object.fromEntries. If a seeded plan has the id 1 as well, the new
      // plan 1 replaces its null, so the planned ones must come last.
      await world.change('calendar', Object.fromEntries([...seeded, ...planned]));
      await prepare?.(world);
    },
  });

it('never takes a failed request for an empty calendar, and says when there is nothing', async () => {
  // The screen searches as soon as it opens, so the failure has to be in place before that. It
  // spoils one request only: the retry below is answered.
  const { shows, world } = await openCalendar([], (back) =>
    back.disturb({ path: SEARCH, status: 500 }),
  );
  await shows('This couldn’t be loaded');
  expect(screen.queryByText(/There are no scheduled visits/)).toBeNull();
  await fireEvent.press(screen.getByText('Try again'));
  // The window reaches one month to either side: in May the text runs from Apr 1st to a day in
  // Jun. The screen puts a line break between the two phrases, which Testing Library collapses to
  // the space in the pattern.
  const [from, to] = [-1, 1].map((months) => date(TODAY).add(months, 'month').format('MMM'));
  await shows(new RegExp(`There are no scheduled visits from ${from} 1st \\d+ to ${to}`));

  // The monthly view sends a search of its own to the same path, so it needs a failure of its own.
  await world.disturb({ path: SEARCH, status: 500 });
  await fireEvent.press(screen.getByText('Show monthly'));
  await shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  await waitFor(() => expect(screen.queryByText('Try again')).toBeNull());
});

it('starts what is planned for today, and removes one visit or a whole series', async () => {
  const { shows, dispatch, notice, world } = await openCalendar([
    { storeId: 2101, days: 0, isWeekly: true },
    { storeId: 2102, days: 2 },
  ]);
  await shows('021002');
  await fireEvent.press(screen.getByRole('button', { name: 'Start: Safety, 021001' }));
  expect(opened()).toMatchObject([
    'AREA_COACH_VISIT_CREATION',
    {
      screen: 'AreaCoachVisitCreationPage',
      params: { visitTypeId: 61, restaurant: { restaurantId: 2101 }, dataFromCalendar: { id: 1 } },
    },
  ]);

  // The weekly series shows 021001 on two days, hence the inner loop over all rows of a place.
  for (const place of ['021001', '021002']) {
    for (const row of screen.getAllByText(place)) await fireEvent(row, 'touchStart');
  }
  const hidden = { includeHiddenElements: true };
  // The buttons come in the order of the days: day 0 of the series, then day 2 at 021002. The
  // series' second visit, on day 7, comes after these and is not used.
  const [removeToday, removeLater] = screen.getAllByTestId('SwipeToAction_DeleteBtn', hidden);
  if (!removeToday || !removeLater) throw new Error('There is nothing to remove.');
  await dispatch(connectionChange(false));
  await fireEvent.press(removeLater);
  expect(notice().subtitle).toBe("You can't delete visit in offline mode.");
  await dispatch(closeModal());
  await dispatch(connectionChange(true));

  await fireEvent.press(removeToday);
  expect(screen.getByText('Remove All Visits in Series')).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Remove Visit'));
  await shows('No events for today');
  expect(screen.getByText('021002')).toBeOnTheScreen();
  // A single request in all also proves that the press made while offline sent none.
  expect(await world.calls('DELETE', 'v1/calendar/events/*')).toHaveLength(1);
});

/**
 * The form of a visit started from plan 2, so the calendarId and the storeId must fit the second
 * plan of a test, or be overridden.
 */
const started = {
  visitTypeId: 61,
  visitTypeName: 'Safety',
  visitLevel: EVisitLevel.STORE_LEVEL,
  storeId: 2102,
  corvelNumber: '021002',
  type: 'Announced',
  daypart: 'Midday',
  testVisit: false,
  copyNA: false,
  mod: { id: '1', firstName: 'Ann' },
  calendarId: 2,
};

it.each([
  ['removed', deleteCalendarVisit({ id: 2, date: date(TODAY).format() }), []],
  ['started', createVisitFromEvent(started), ['Join: Safety, 021002']],
])('shows a visit as %s that was so while the calendar was loading', async (_, act, buttons) => {
  const { shows, dispatch, getState, world } = await openCalendar([
    { storeId: 2101, days: 0 },
    { storeId: 2102, days: 0 },
  ]);
  await shows('021002');
  const isLoading = () => makeSelectIsLoading(calendarVisitsFetch)(getState());
  // The first search has to be over, or its end could be taken for that of the delayed one below.
  await waitFor(() => expect(isLoading()).toBe(false));
  const { calendarSearch: params } = getState().calendar;
  if (!params) throw new Error('Nothing was searched for.');

  await world.disturb({ path: SEARCH, delay: 500 });
  await dispatch(calendarVisitsFetch.request({ params, timePeriod: 'today', isMonthly: false }));
  // The second request must have gone out before the visit is removed or started. The delay then
  // keeps it under way, so its answer arrives after the change.
  await waitFor(async () => expect(await world.calls('POST', SEARCH)).toHaveLength(2));
  await dispatch(act);
  await waitFor(() => expect(isLoading()).toBe(false));
  expect(screen.getByText('021001')).toBeOnTheScreen();
  // The label may be given under either property name, so both are read.
  const names = screen
    .queryAllByRole('button', { name: /021002$/ })
    .map(({ props }) => props.accessibilityLabel ?? props['aria-label']);
  expect(names).toEqual(buttons);
});

it('starts no visit to another restaurant than its form shows', async () => {
  const { shows, dispatch, notice, world } = await openCalendar([{ storeId: 2102, days: 0 }]);
  await shows('021002');
  // The store now has 2101 for plan 1, while the form dispatched next still says 2102.
  await world.change('calendar', { 1: { details: { storeId: 2101 } } });
  await dispatch(createVisitFromEvent({ ...started, calendarId: 1 }));
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit isn’t planned any more/));
  await shows('021001');
  // The start is refused before its request is sent, not by the back end's answer.
  expect(await world.calls('POST', 'v1/calendar/events/start')).toEqual([]);
});

it('shows what is planned by now when a change was refused', async () => {
  const { shows, dispatch, notice, world } = await openCalendar([
    { storeId: 2101, days: 0 },
    { storeId: 2102, days: 2 },
  ]);
  await shows('021002');
  await world.change('calendar', { 2: null });
  await world.disturb({ method: 'DELETE', path: 'v1/calendar/events/1', status: 409 });
  await dispatch(deleteCalendarVisit({ id: 1, date: date(TODAY).format() }));
  await waitFor(() => expect(notice().title).toBe('Unable to remove schedule visit'));
  // The refused removal concerned plan 1, so plan 2 can only vanish because the calendar was
  // searched again.
  await waitFor(() => expect(screen.queryByText('021002')).toBeNull());
  expect(screen.getByText('021001')).toBeOnTheScreen();
});

// The last column is how many of the two rows of 021001 remain: one when a single day is removed,
// none when the series is.
it.each([
  ['a visit', deleteCalendarVisit({ id: 1, date: date(TODAY).format() }), 1],
  ['a series', deleteSeriesCalendarVisit({ id: 1 }), 0],
])('%s whose removal got no answer is gone, not “unable to remove”', async (_, remove, left) => {
  const { shows, dispatch, notice, world } = await openCalendar([
    { storeId: 2101, days: 0, isWeekly: true },
    { storeId: 2102, days: 0 },
  ]);
  await shows('021002');
  const ofSeries = () => screen.queryAllByText('021001');
  expect(ofSeries()).toHaveLength(2);
  await world.disturb({ method: 'DELETE', path: '**', lose: 'answer' });
  await dispatch(remove);
  await waitFor(() => expect(ofSeries()).toHaveLength(left));
  // An empty notice means that the lost answer was not reported as a failure.
  expect(notice()).toEqual({});
});

it('removes no visit that has begun on another device, as long as it looks planned here', async () => {
  const { shows, dispatch, notice, world } = await openCalendar([
    { storeId: 2101, days: 0, isWeekly: true },
  ]);
  await shows('Start');
  const eventDate = date(TODAY).format();
  // Signing in again and asking the back end directly plays the other device: the visit begins,
  // but the app's store hears nothing of it.
  const { idToken } = await world.signIn('helen.ward');
  const metadata = { visitTypeId: 61, daypart: 'Morning', copyNA: false, modMissedReason: 'OTHER' };
  const start = { id: 1, eventDate, metadata };
  const { status } = await world.ask('POST', '/v1/calendar/events/start', start, idToken);
  expect(status).toBe(200);

  await dispatch(deleteSeriesCalendarVisit({ id: 1 }));
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit has begun/));
  await shows('Join');
  expect(await world.calls('DELETE')).toEqual([]);
  // Now that this is seen, it may go.
  await dispatch(closeModal());
  await dispatch(deleteCalendarVisit({ id: 1, date: eventDate }));
  await waitFor(async () => expect(await world.calls('DELETE')).toHaveLength(1));
});

// The plan is shown for day 1. Day 9 is at most in the following month, so a search one month
// around still finds it; day 100 is past that window, which ends no more than 62 days ahead.
it.each([
  ['day', { seriesStart: date(dayAfter(9)).format() }],
  ['season', { seriesStart: date(dayAfter(100)).format() }],
  ['restaurant', { details: { storeId: 2101 } }],
])('removes no visit that another device has moved to another %s', async (_, change) => {
  const { shows, dispatch, notice, world } = await openCalendar([{ storeId: 2102, days: 1 }]);
  await shows('021002');
  await world.change('calendar', { 1: change });
  await dispatch(deleteCalendarVisit({ id: 1, date: date(dayAfter(1)).format(), place: '021002' }));
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit isn’t planned any more/));
  expect(await world.held('calendar')).toHaveProperty('1');
});

it.each([
  ['series', deleteSeriesCalendarVisit({ id: 1, place: '021002' })],
  [
    'day of a series',
    deleteCalendarVisit({ id: 1, date: date(dayAfter(0)).format(), place: '021002' }),
  ],
])('removes no %s that another device has given to another restaurant', async (_, remove) => {
  const { dispatch, notice, world } = await openCalendar([
    { storeId: 2102, days: 0, isWeekly: true },
  ]);
  await waitFor(() => expect(screen.getAllByText('021002')).toHaveLength(2));
  await world.change('calendar', { 1: { details: { storeId: 2101 } } });
  await dispatch(remove);
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit isn’t planned any more/));
  // Both rows get the new number, so the refusal is followed by a fresh search.
  await waitFor(() => expect(screen.getAllByText('021001')).toHaveLength(2));
  expect(await world.calls('DELETE')).toEqual([]);
});

it('offers to start what is planned for the day that has begun since the app did', async () => {
  const passMidnight = awaitMidnight();
  const { shows } = await openCalendar([
    { storeId: 2101, days: 0 },
    { storeId: 2102, days: 1 },
  ]);
  await shows('021002');
  const starts = () => screen.getAllByRole('button', { name: /^Start: / });
  expect(starts()).toEqual([screen.getByRole('button', { name: 'Start: Safety, 021001' })]);
  await passMidnight();
  await screen.findByRole('button', { name: 'Start: Safety, 021002' });
  // Still one button: the visit of the day that has passed is no longer offered.
  expect(starts()).toHaveLength(1);
  await fireEvent.press(screen.getByRole('button', { name: 'Today' }));
  // TODAY keeps the date from before midnight, so the day that is current now is the one after it.
  expect(
    screen.getByLabelText(new RegExp(`${date(TODAY).add(1, 'day').format('dddd')}, .*Safety`)),
  ).toHaveProp('aria-current', 'date');
});
