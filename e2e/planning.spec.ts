/*
 * Plans repeated visits in a calendar whose time zone changes its clocks a few days after the
 * pretended today. Before each test the back end's clock is moved there and its calendar emptied,
 * so that every row found later comes from the test itself. Plans are made by beginPlan, then a
 * choice of cadence, then finishPlan. The tests then compare the rows on screen with the dates and
 * offsets in the requests.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './app';

/**
 * Used for the browser and for the search for the clock change. The two must agree, or the visits
 * wouldn't cross the change.
 */
const ZONE = 'Europe/Berlin';
test.use({ timezoneId: ZONE });

/**
 * 24 hours in milliseconds. A local day at a clock change is an hour longer or shorter, so sums
 * with it are exact between UTC dates but not between local midnights.
 */
const DAY = 86_400_000;

/** Some days before the clocks change the next time: a week later they show another hour. */
function beforeClockChange() {
  // Gives hours and minutes in Berlin, which makes a changed offset visible as a changed time.
  const clock = new Intl.DateTimeFormat('en-GB', { timeZone: ZONE, timeStyle: 'short' });
  // Noon UTC of the next day: at 20000.3 days since the epoch, ceil gives 20001 and the half day
  // 20001.5.
  let noon = (Math.ceil(Date.now() / DAY) + 0.5) * DAY;
  // Moves on a day at a time until the change lies between the fourth and the fifth day ahead.
  // With clocks changing on 28 March 2027, noon on the 27th is 13:00 in Berlin and on the 28th
  // 14:00, so the result is 23 March. A visit a week later, on the 30th, has the new offset.
  while (clock.format(noon + 4 * DAY) === clock.format(noon + 5 * DAY)) noon += DAY;
  return noon;
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true });
/** What is planned in the restaurant, in the calendar's list. */
const rows = (page: Page) => button(page, /^Safety.* 021002/);

test.beforeEach(async ({ page, world }) => {
  // Triples the time limit, which also covers the steps of this hook.
  test.slow();
  await world.moveClock(beforeClockChange() - Date.now());
  // Setting each seeded entry to null takes it out of the calendar. The message awaited at the end
  // of the hook confirms that none is left, which the row counts rely on.
  const seeded = Object.keys(await world.held('calendar'));
  await world.change('calendar', Object.fromEntries(seeded.map((id) => [id, null])));
  await page.goto('/');
  await signIn(page, 'Helen Ward', 'VISITS');
  await button(page, /^Calendar/).click();
  await expect(page.getByText(/^There are no scheduled visits/)).toBeVisible();
});

/** From the calendar to the form of a new plan, as far as every plan is alike. */
async function beginPlan(page: Page) {
  // Ends with the Repeat screen open, so a caller must choose a cadence next and then call
  // finishPlan.
  await button(page, 'Schedule New Visit').click();
  await page.getByText('Safety', { exact: true }).click();
  await page.getByTestId('VisitCreation_SearchBar').filter({ visible: true }).fill('021002');
  await page.getByText('021002', { exact: true }).filter({ visible: true }).first().click();
  await button(page, 'Yes, I am certain').click();
  await button(page, /^Visit Nature/).click();
  await page.getByRole('radio', { name: 'Announced', exact: true }).click();
  await button(page, /^Repeat/).click();
}

async function finishPlan(page: Page) {
  // Names match as substrings here, but "Schedule Visit" isn't part of "Schedule New Visit", so
  // this can't hit the calendar's own button. That button then shows that the form has closed.
  await button(page, 'Schedule Visit').click();
  await expect(button(page, /^Schedule New Visit/)).toBeVisible();
}

async function planWeekly(page: Page) {
  await beginPlan(page);
  await page.getByRole('radio', { name: 'Weekly' }).click();
  await finishPlan(page);
}

/** "2027-03-30" and "+02:00" of "2027-03-30T00:00:00+02:00". */
const partsOf = (timestamp: unknown) => String(timestamp).split('T00:00:00');

test('a visit of every week is removed once and for good, planned anew, changed and started', async ({
  page,
  world,
}) => {
  await planWeekly(page);
  const [created] = await world.calls('POST', 'v1/calendar/events');
  // Object turns a missing body into an empty object, so a plan that wasn't sent fails at the
  // comparison below instead of with a type error.
  const body = Object(created?.body);
  const [today, offset] = partsOf(body.seriesStart);
  expect(body).toMatchObject({
    timeZone: ZONE,
    recurrencePattern: {
      type: 'weekly',
      subType: 'relative',
      isCustom: false,
      interval: 1,
      daysOfWeek: [new Date(today ?? '').getUTCDay()],
    },
  });

  // Today's goes, and then next week's, to which other clocks apply.
  const removeFirst = async () => {
    await rows(page).first().click();
    await expect(button(page, 'Back, Scheduled Visit')).toBeVisible();
    await button(page, 'Remove').click();
  };
  // The list holds this month and the next, and draws its last rows a little later.
  const [year = 0, month = 0] = (today ?? '').split('-').map(Number);
  // `month` counts from 1 and Date.UTC from 0, so month + 1 is the first day of the month after
  // next. From 23 March 2027 to 1 May are 39 days, 39 / 7 is 5.57, rounded up to 6 visits: 23 and
  // 30 March, 6, 13, 20 and 27 April.
  const count = Math.ceil((Date.UTC(year, month + 1) - Date.parse(today ?? '')) / (7 * DAY));
  await expect(rows(page)).toHaveCount(count);
  // Two single removals, each of which must take away one row and leave the rest of the series.
  for (const left of [count - 1, count - 2]) {
    await removeFirst();
    await button(page, 'Remove Visit').click();
    await expect(page.getByText('No events for today')).toBeVisible();
    await expect(rows(page)).toHaveCount(left);
  }
  const removed = (await world.calls('DELETE', 'v1/calendar/events/*')).map(({ query }) =>
    partsOf(Object(query).eventDate),
  );
  expect(removed[0]).toEqual([today, offset]);
  // Both are bare dates, read as UTC midnights, so the distance is exactly seven days although the
  // clocks change in between. The offset, checked next, must differ: +01:00 and then +02:00 in
  // spring.
  expect(Date.parse(removed[1]?.[0] ?? '') - Date.parse(today ?? '')).toBe(7 * DAY);
  expect(removed[1]?.[1]).not.toBe(offset);
  // The same start as before, but the other answer ends the whole series, including the rows that
  // were left.
  await removeFirst();
  await button(page, 'Remove All Visits in Series').click();
  await expect(page.getByText(/^There are no scheduled visits/)).toBeVisible();

  await planWeekly(page);
  await rows(page).first().click();
  // Anchored at both ends, because a plain "Edit" would also match buttons such as "Edit All
  // Visits in Series".
  await button(page, /^Edit$/).click();
  await button(page, 'Edit All Visits in Series').click();
  await button(page, /^Visit Nature/).click();
  await page.getByRole('radio', { name: 'Remote' }).click();
  await button(page, 'Save').click();
  // Looks at the latest PATCH, since the change may still be on its way when Save has been
  // pressed.
  await expect
    .poll(async () => (await world.calls('PATCH', 'v1/calendar/events/*')).at(-1)?.body)
    .toMatchObject({ metadata: { type: 'Remote', modMissedReason: null } });

  // Today's is started: it is a visit from then on, and those of the other weeks are not.
  await button(page, 'Start: Safety, 021002').click();
  await button(page, /^MOD/).click();
  await page.getByRole('radio', { name: 'Other', exact: true }).click();
  await button(page, /^Daypart/).click();
  await page.getByRole('radio', { name: 'Midday' }).click();
  await button(page, 'Create Visit').click();
  await expect(button(page, /^Calendar/)).toBeVisible({ timeout: 20_000 });
  const [started] = await world.calls('POST', 'v1/calendar/events/start');
  // The start names the occurrence by its date. The second series also begins today, so the first
  // one's seriesStart is the right value.
  expect(started?.body).toMatchObject({
    eventDate: body.seriesStart,
    metadata: { modMissedReason: 'OTHER', daypart: 'Midday' },
  });
  await button(page, /^Calendar/).click();
  // One visit can be joined and no other can be started, so starting today's hasn't touched the
  // later weeks.
  await expect(button(page, 'Join: Safety, 021002')).toHaveCount(1);
  await expect(button(page, /^Start: /)).toHaveCount(0);
});

test('every second Wednesday from next month on is planned, and one of the visits moved', async ({
  page,
  world,
}) => {
  // Skips days that can't be chosen and takes the first one left.
  const chooseDay = (name: RegExp) =>
    page.getByRole('button', { name, disabled: false }).first().click();
  await beginPlan(page);
  await page.getByRole('radio', { name: 'Custom' }).click();
  await button(page, /^Start date/).click();
  const month = page.getByText(/^[A-Z][a-z]+ \d{4}$/);
  const now = await month.innerText();
  await page.getByRole('button', { name: 'Next month' }).click();
  // Waits for the calendar to turn the page. Otherwise the next click could take a Wednesday of
  // the current month.
  await expect(month).not.toHaveText(now);
  await chooseDay(/^Wednesday, /);
  await button(page, /^Frequency/).click();
  await page.getByRole('radio', { name: 'Weekly' }).click();
  await button(page, /^Every/).click();
  await page.getByRole('combobox').filter({ visible: true }).selectOption('2');
  await page.getByRole('checkbox', { name: 'Wednesday' }).click();
  await expect(button(page, 'Every 2 Weeks on Wed')).toBeVisible();
  await button(page, 'Back, Custom Cadence').click();
  await button(page, 'Back, Repeat').click();
  await finishPlan(page);
  await expect.poll(() => world.calls('POST', 'v1/calendar/events')).toHaveLength(1);
  const [created] = await world.calls('POST', 'v1/calendar/events');
  const { seriesStart, recurrencePattern } = Object(created?.body);
  // Wednesday is 3, counted from Sunday as 0. The interval of 2 is the value chosen in the list.
  expect(recurrencePattern).toMatchObject({ interval: 2, daysOfWeek: [3], isCustom: true });

  // The second visit of the series, so the moved date can be told from the start of the series.
  await rows(page).nth(1).click();
  await button(page, /^Edit$/).click();
  await button(page, 'Edit Visit').click();
  await button(page, /^Date/).click();
  await chooseDay(/^Thursday, /);
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: /Thursday$/ })).toBeVisible();
  const [moved] = await world.calls('PATCH', 'v1/calendar/events/*');
  const first = Date.parse(seriesStart);
  // The request names the visit by the day it was planned for, two weeks after the first. Next
  // month has no clock change, so 14 days is exact.
  expect(Date.parse(Object(moved?.query).eventDate) - first).toBe(14 * DAY);
  // The first one of that month: the visit has gone to another week.
  const day = new Date(Object(moved?.body).seriesStart);
  // In April 2027 the series starts on Wednesday the 7th and its second visit is on the 21st.
  // Moved to Thursday the 1st, it lies six days before the start, well under the limit.
  expect(day.getTime() - first).toBeLessThan(14 * DAY);
  // Each visit left on its Wednesday has a heading, so there is one fewer than there are rows.
  await expect(page.getByRole('heading', { name: /Wednesday$/ })).toHaveCount(
    (await rows(page).count()) - 1,
  );
});
