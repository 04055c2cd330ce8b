/*
 * Drives the scheduling forms through the calendar's navigator against a simulated back end,
 * `world`, whose events can be prepared and inspected and whose requests can be delayed, refused
 * or lost. The tests go from the filled-in form to the requests sent, the events held and the
 * notices shown. They check that a plan is made or moved once though its answer is lost, and that
 * a form closes or stays as its own outcome demands. Order matters: a fault has to be in place
 * before the request it should hit, and be cleared before a retry can succeed.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import type { IModalParams } from '@/components/modals/types';
import { goBack } from '@/navigation/service';
import { askAfterSteps } from '@/network/once/actions';
import { makeSelectHasFailed, makeSelectIsLoading } from '@/state/loading';
import { getDayDate } from '@/utils/dates';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { EVisitLevel } from '../../Visits/constants';
import { calendarVisitEditing, editCalendarVisit, updateDatePicker } from '../actions';
import { ECalendarNavigatorRoutes } from '../constants';
import { CalendarStackNavigator } from '../navigator';
import type { TEditPlanParams } from './navigation';

/** Every Friday, on an island where that begins while it is Thursday nearly everywhere. */
const seriesStart = '2027-01-08T00:00:00+14:00';
/**
 * The 8th of January 2027 is a Friday, which is weekday 5 here. Because of `as const` the list of
 * days is read-only, so the fixtures below spread it into a new array.
 */
const rule = {
  type: 'weekly',
  subType: 'relative',
  interval: 1,
  isCustom: false,
  daysOfWeek: [5],
} as const;
const mod = { id: 'm1', firstName: 'Ann', lastName: 'Lee' };

const details = { visitTypeId: 61, visitTypeName: 'Safety', storeId: 2101, testVisit: false };
/**
 * What the back end holds. Its start, midnight at +14:00, is 10:00 UTC on the 7th, so code that
 * reads it in the device's zone would in most places get a day too early.
 */
const series = {
  id: 1,
  coach: 'helen.ward',
  seriesStart,
  timeZone: 'Pacific/Kiritimati',
  // Since the coach has seen it, another one was put on duty, in another restaurant.
  details: {
    ...details,
    storeId: 2102,
    type: 'Announced' as const,
    mod: { id: 'm2', firstName: 'Bo' },
  },
  rule: { ...rule, daysOfWeek: [...rule.daysOfWeek] },
  removed: [],
  instances: [],
};
/**
 * What the coach's screen was opened with: still restaurant 2101 and manager m1, where the back
 * end has 2102 and m2. The difference shows which side a saved value comes from.
 */
const plan: TEditPlanParams = {
  restaurant: {
    restaurantId: 2101,
    restaurantCorvelNumber: '021001',
    restaurantName: '',
    restaurantAddress: '',
    restaurantConcept: 'QVR',
  },
  visitTypeId: 61,
  visitTypeName: 'Safety',
  scheduleId: 1,
  parentId: 1,
  isSeries: true,
  isEditSeries: true,
  date: seriesStart,
  seriesCreatedAt: seriesStart,
  type: 'Announced',
  mod,
  recurrentPatternType: 'weekly',
  recurrencePattern: { ...rule, daysOfWeek: [...rule.daysOfWeek] },
};

/**
 * Choosing a nature also makes the form differ from how it began, without which its button stays
 * disabled.
 */
async function chooseRemote() {
  await fireEvent.press(await screen.findByText('Visit Nature'));
  await fireEvent.press(await screen.findByText('Remote'));
}

/** The form of a new visit, with its nature chosen; what is planned already can be given. */
async function openNewPlan(planned: Record<number, typeof series> = {}) {
  const { restaurant, visitTypeId, visitTypeName } = plan;
  // With `initial: false` the navigator's first screen lies beneath the form, so there is
  // somewhere to return to when the form closes.
  const app = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: {
      initial: false,
      screen: ECalendarNavigatorRoutes.SCHEDULE_NEW_VISIT,
      params: { restaurant, visitTypeId, visitTypeName },
    },
    prepare: (back) => back.change('calendar', planned),
  });
  await chooseRemote();
  return app;
}

it('changes of a series only what the coach did, wherever it was planned, and whoever else has changed it', async () => {
  const { world } = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: { initial: false, screen: ECalendarNavigatorRoutes.SCHEDULE_EDIT_VISIT, params: plan },
    prepare: (back) => back.change('calendar', { 1: series }),
  });
  // The kinds of visits become known only now.
  expect(await screen.findByText('Ann Lee')).toBeOnTheScreen();
  // The nature is all that the coach changes here.
  await chooseRemote();
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));

  const changes = () => world.calls('PATCH', 'v1/calendar/events/1');
  await waitFor(async () => expect(await changes()).toHaveLength(1));
  const [change] = await changes();
  // The manager, store and title are those the back end holds by now, not the older ones on the
  // screen. Sending the form's whole content would have undone the other change.
  expect(change?.body).toMatchObject({
    title: '021002',
    metadata: { type: 'Remote', mod: { id: 'm2' }, storeId: 2102 },
    recurrencePattern: rule,
  });
  // The day wasn't moved, so no start may be sent; a start worked out on this device could shift
  // the series.
  expect(change?.body).not.toHaveProperty('seriesStart');
});

it('keeps a plan and its rule where a phone makes the screens anew, and closes its form once it is saved', async () => {
  const { remakeScreens, world } = await openNewPlan();
  await fireEvent.press(screen.getByText('Repeat'));
  await fireEvent.press(await screen.findByText('Custom'));
  await fireEvent.press(await screen.findByText('Frequency'));
  await fireEvent.press(screen.getByRole('radio', { name: 'Weekly' }));
  // The screens are made anew while the custom one is open, before its rule has been stored, so
  // the weekly choice has to come from the kept state.
  await remakeScreens();
  // The weekday of the first visit, until others are picked.
  expect(await screen.findByText(/^1 Week on \w+$/)).toBeOnTheScreen();
  // The first step back leaves the custom screen, which stores its rule on the way out; the second
  // leaves the list of choices and shows the form again.
  await act(async () => goBack());
  await act(async () => goBack());
  expect(await screen.findByText(/^Every 1 Week on /)).toBeOnTheScreen();

  const planned = () => world.calls('POST', 'v1/calendar/events');
  await fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' }));
  // Made anew with the request already sent: the new form has to recognise the plan as its own and
  // close once it is saved.
  await remakeScreens(() =>
    waitFor(async () =>
      expect(await planned()).toMatchObject([{ body: { metadata: { type: 'Remote' } } }]),
    ),
  );
  await waitFor(() => expect(screen.queryByText('Schedule Visit')).toBeNull());
});

/**
 * What another device may have left of the visit: `single` has no rule and is in the restaurant
 * the coach sees, `later` starts four months on, and `begun` has the id of a visit in its details.
 */
const single = { ...series, rule: undefined, details: { ...series.details, storeId: 2101 } };
const later = { ...single, seriesStart: '2027-05-08T00:00:00+14:00' };
const begun = { ...single, details: { ...single.details, id: 7021 } };
it.each([
  ['removed', null],
  ['moved by months', later],
  ['started', begun],
])('closes the form of a visit that another device has %s, and says so', async (_, now) => {
  const { notice, world } = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: { initial: false, screen: ECalendarNavigatorRoutes.SCHEDULE_EDIT_VISIT, params: plan },
    prepare: (back) => back.change('calendar', { 1: now }),
  });
  await chooseRemote();
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(notice().subtitle).toMatch(/^This visit isn’t planned any more/));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull());
  // No request to change anything may go out, so the form has to learn what became of the visit
  // before it sends its edit.
  expect(await world.calls('PATCH')).toEqual([]);
});

/** Whoever still sees the form presses again, once the button takes another press. */
async function pressUntilGone() {
  // The expectation fails while the form is still there, which makes `waitFor` try again. Once the
  // button is gone nothing is pressed, and the check alone decides.
  const pressAgain = async () => {
    const button = screen.queryByRole('button', { name: 'Schedule Visit' });
    if (button) await fireEvent.press(button);
    expect(screen.queryByText('Schedule Visit')).toBeNull();
  };
  // The pause between tries is longer than the button's debounce wait, or the next press would be
  // swallowed.
  await waitFor(pressAgain, { interval: 2 * DEFAULT_DEBOUNCE_WAIT });
}

it.each([
  ['the answer gets lost', []],
  ['the connection is gone with it', [{ path: 'v1/calendar/events/search', status: 503 }]],
])('plans a visit once, also when %s', async (_, more) => {
  const { world } = await openNewPlan();
  // The calendar may hold other events already, so the new one is found by comparing ids from
  // before and after.
  const planned = async () => Object.keys(await world.held('calendar'));
  const before = await planned();
  // The request gets through and the event is made, but the form doesn't hear of it.
  await world.disturb({ method: 'POST', path: 'v1/calendar/events', lose: 'answer' });
  for (const fault of more) await world.disturb(fault);
  await pressUntilGone();
  // Counts the events held, not the requests: sending again is fine as long as a single plan comes
  // of it.
  expect((await planned()).filter((id) => !before.includes(id))).toHaveLength(1);
});

it.each([
  ['leaves the form by itself', undefined],
  ['changes with what was entered since', 'Announced'],
])('a plan that arrived unheard %s', async (_, changed) => {
  const { restaurant, visitTypeId, visitTypeName } = plan;
  const { dispatch, shows, world } = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: {
      initial: false,
      screen: ECalendarNavigatorRoutes.SCHEDULE_NEW_VISIT,
      params: { restaurant, visitTypeId, visitTypeName },
    },
  });
  const chooseNature = async (nature: string) => {
    await fireEvent.press(await screen.findByText('Visit Nature'));
    await fireEvent.press(await screen.findByText(nature));
  };
  await chooseNature('Remote');
  const search = 'v1/calendar/events/search';
  await world.disturb({ method: 'POST', path: 'v1/calendar/events', lose: 'answer' });
  // While the search stays down, nobody can find out whether the event was made, and the form has
  // to say so.
  await world.disturb({ path: search, status: 503, times: 'always' });
  await fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' }));
  await shows('We don’t know yet whether this has arrived');
  await dispatch(closeModal());

  // The change is made while the outcome is still unknown, so the form no longer matches what was
  // sent.
  if (changed) await chooseNature(changed);
  await world.clearFaults();
  // Asks again now that the search answers. An unchanged form closes on the good news; a changed
  // one stays, reports the visit as scheduled and waits for another press.
  await dispatch(askAfterSteps());
  if (changed) {
    await shows(/^This visit has been scheduled/);
    await pressUntilGone();
  }
  await waitFor(() => expect(screen.queryByText('Schedule Visit')).toBeNull());
  // One event may be left, with the nature chosen last: Announced in the second case, Remote in
  // the first. Two events would mean that the later press had planned the visit again.
  const planned = Object.values(await world.held('calendar')).filter(
    (one) => Number(one?.id) > 8900,
  );
  expect(planned).toMatchObject([{ details: { type: changed ?? 'Remote' } }]);
});

it('says which visit hasn’t been scheduled after all', async () => {
  const { dispatch, notice, world } = await openNewPlan();
  const search = 'v1/calendar/events/search';
  // Here the request itself is lost, so no event is made, though the form can't tell this from a
  // lost answer until the search works again.
  await world.disturb({ method: 'POST', path: 'v1/calendar/events', lose: 'request' });
  await world.disturb({ path: search, status: 503, times: 'always' });
  await fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' }));
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/));
  await dispatch(closeModal());
  await world.clearFaults();
  await dispatch(askAfterSteps());
  await waitFor(() => expect(notice().title).toBe('Unable to schedule visit'));
  // Names the type, the restaurant and the day, so the coach can tell which plan is meant.
  expect(notice().subtitle).toBe(`Safety, 021001, ${getDayDate()}`);
  await dispatch(closeModal());
  // The form is still there with its content and can be sent again.
  await pressUntilGone();
});

it.each([
  ['the answer gets lost', false],
  ['the connection is gone with it', true],
])('moves a visit of a series once, also when %s', async (_, isBlind) => {
  // The second visit of the series, a week after its start. With `isEditSeries` false just this
  // one is to be moved.
  const eventDate = '2027-01-15T00:00:00+14:00';
  const { world, dispatch, getState, notice } = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: {
      initial: false,
      screen: ECalendarNavigatorRoutes.SCHEDULE_EDIT_VISIT,
      params: { ...plan, isEditSeries: false, date: eventDate },
    },
    prepare: (back) => back.change('calendar', { 1: series }),
  });
  expect(await screen.findByText('Ann Lee')).toBeOnTheScreen();
  // Sets the form to the 19th first, so that a save with an outdated day can be told from one with
  // the 20th, picked below.
  await dispatch(updateDatePicker('2027-01-19'));
  const change = { method: 'PATCH', path: 'v1/calendar/events/1' } as const;
  // In the second case the delay leaves time to take the search down after the request has gone
  // out and before its answer is lost.
  await world.disturb({ ...change, lose: 'answer', delay: isBlind ? 500 : 0 });
  await fireEvent.press(screen.getByText('Date'));
  const { onSelectedDate } = selectModalParams<IModalParams['SELECT_DATE']>(getState());
  // The day is picked and Save pressed in one go, before the form is drawn with the new day. A
  // save made from the last drawing would send the 19th.
  await atOnce(() => {
    onSelectedDate?.('2027-01-20');
    return fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  });
  await dispatch(closeModal());
  if (isBlind) {
    await waitFor(async () => expect(await world.calls('PATCH')).toHaveLength(1));
    await world.disturb({ path: 'v1/calendar/events/search', status: 503, times: 'always' });
    await waitFor(() => expect(notice().title).toBe('Unable to edit schedule visits'));
    await dispatch(closeModal());
    await world.clearFaults();
    // The move has arrived already, so this press has to find that out and close the form without
    // a second request.
    await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  }
  await waitFor(() => expect(screen.queryByText('Save')).toBeNull());
  expect(notice()).toEqual({});
  expect(await world.calls('PATCH', 'v1/calendar/events/1')).toMatchObject([
    { body: { seriesStart: expect.stringMatching(/^2027-01-20/) } },
  ]);
  const { 1: held } = await world.held('calendar');
  // The moved visit is held as an exception to the series under its original date, the 15th.
  expect(held?.instances).toMatchObject([{ of: eventDate }]);
});

it.each([
  ['a series', { isEditSeries: true }],
  ['a visit of it', { isEditSeries: false }],
])('closes the form of %s that was changed, also when the answer gets lost', async (_, which) => {
  const { notice, world } = await openScreen(CalendarStackNavigator, {
    user: 'helen.ward',
    params: {
      initial: false,
      screen: ECalendarNavigatorRoutes.SCHEDULE_EDIT_VISIT,
      params: { ...plan, ...which },
    },
    prepare: (back) => back.change('calendar', { 1: series }),
  });
  await chooseRemote();
  // The path is left open, so the fault hits the edit of the series as well as that of one visit.
  await world.disturb({ method: 'PATCH', path: '**', lose: 'answer' });
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByText('Save')).toBeNull());
  // The lost answer is cleared up without troubling the coach with a notice.
  expect(notice()).toEqual({});
});

it('leaves a form open when another one is saved that was left before, when it is refused, or when it can’t be saved any more', async () => {
  const { dispatch, getState, notice, world } = await openNewPlan({ 1: series });
  const corvelNumber = plan.restaurant.restaurantCorvelNumber;
  const params = {
    id: 1,
    type: 'VISIT',
    title: corvelNumber,
    location: { corvelNumber },
    metadata: {
      ...details,
      visitLevel: EVisitLevel.STORE_LEVEL,
      corvelNumber,
      type: 'Announced',
      modMissedReason: null,
    },
  };
  // This edit bears the key of another form. Its success must not close the open one, though both
  // listen for the same kind of result.
  await dispatch(editCalendarVisit({ params }, { updateCalendar: false, form: 'left before' }));
  await waitFor(() => expect(makeSelectIsLoading(calendarVisitEditing)(getState())).toBe(false));
  expect(makeSelectHasFailed(calendarVisitEditing)(getState())).toBe(false);
  expect(screen.getByText('Schedule Visit')).toBeOnTheScreen();

  // A refusal is a definite answer: its message is shown, and the form stays open for another try.
  const refusal = { message: 'This restaurant is closed.' };
  await world.disturb({ method: 'POST', path: 'v1/calendar/events', status: 422, body: refusal });
  await fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' }));
  const told = { title: 'Unable to schedule visit', subtitle: refusal.message };
  await waitFor(() => expect(notice()).toMatchObject(told));
  await dispatch(closeModal());

  // The nature goes with the mark, and nothing can be planned without one.
  const setTest = (isTest: boolean) =>
    fireEvent(screen.getByLabelText('Mark as Test'), 'valueChange', isTest);
  await setTest(true);
  // The mark is taken off and the button pressed before the next drawing, when the button still
  // looks enabled but the nature is gone already.
  await atOnce(
    () => setTest(false),
    () => fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' })),
  );
  // The one request is the refused one from before; the last press sent nothing.
  expect(await world.calls('POST', 'v1/calendar/events')).toHaveLength(1);
});

it('asks no longer whether to give up a plan once that is saved', async () => {
  const { notice, world } = await openNewPlan();
  // The delay keeps the request under way while the question is opened.
  await world.disturb({ method: 'POST', path: 'v1/calendar/events', delay: 500 });
  await fireEvent.press(screen.getByRole('button', { name: 'Schedule Visit' }));
  await fireEvent.press(screen.getByRole('button', { name: 'Back, Schedule New Visit' }));
  // The question for a plan that was sent, not the one for giving up a draft.
  expect(notice().subtitle).toBe('mobile.common.unclear.leave');
  // Nobody answers the question: it goes by itself once the plan is saved, and the form with it.
  await waitFor(() => expect(notice().name).toBeUndefined());
  expect(screen.queryByText('Schedule Visit')).toBeNull();
});
