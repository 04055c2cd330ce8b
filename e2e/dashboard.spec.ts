/*
 * Drives the app's dashboard in a browser and checks both what it shows and which requests it
 * sent, read back through world.calls. The hook before each test signs in and ends on the
 * dashboard tab, so a test body starts there and may already find requests in the log. Tests about
 * failures place a fault with world.disturb and then make the app ask again, so the fault has to
 * be in place before the step that triggers the request.
 */
import { expect, openTab, signIn, test, visible } from './app';

test.beforeEach(async ({ page, world }) => {
  await world.change('content', { flags: { TeamTraining: false } });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openTab(page, 'DASHBOARD');
});

test('the scores of weeks and months, and what an older one was made of', async ({
  page,
  world,
}) => {
  await page.getByTestId('DashboardCard').filter({ hasText: 'Drov Scorecard' }).click();
  await expect(page.getByText('Weekly Overall Score')).toBeVisible();
  await page.getByRole('radio', { name: 'Month' }).click();
  await expect(page.getByText('Monthly Overall Score').last()).toBeVisible();
  // What is known shows before it is asked for.
  await expect
    .poll(() => world.calls('GET', 'stores/1101/scorecard'))
    .toMatchObject([{ query: { period: 'MONTH' } }, { query: { period: 'YEAR' } }]);

  // Each point of the chart is a button, and nth counts from zero, so this presses the third one.
  // The metrics request is expected once, as the result of that press.
  const scores = visible(page, 'LineChart_LineChart').getByRole('button');
  await scores.nth(2).click();
  await expect.poll(() => world.calls('GET', 'stores/1101/scorecard/*/metrics')).toHaveLength(1);
  const table = visible(page, 'ScoreTable_ScoreTable2024');
  await expect(table.getByText('Overall', { exact: true })).toBeVisible();
});

test('the leaderboard comes page by page, with the own restaurant standing out', async ({
  page,
  world,
}) => {
  await page.getByTestId('DashboardCard').filter({ hasText: 'DrovBot Leaderboard' }).click();
  await expect(page.getByText("Last week's results")).toBeVisible();
  // Matches accessible names made of digits, a text and another number, such as "7, Harbour
  // Street, 9", so other pictures on the page don't count as rows.
  const rows = page.getByRole('img', { name: /^\d+, .+, \d/ });
  // last() is looked up anew on each attempt, so every round scrolls to the end of what has loaded
  // so far. The short timeout of 100 ms hands a failed count back to the scrolling quickly instead
  // of waiting where nothing more would load.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await expect(rows).toHaveCount(45, { timeout: 100 });
  }).toPass();
  // With 45 rows and steps of 20 the pages are rows 0 to 19, 20 to 39 and 40 to 44. Matching
  // against an array also checks its length, so a fourth or repeated request fails the test.
  const offsets = ['0', '20', '40'].map((offset) => ({ query: { offset } }));
  expect(await world.calls('GET', 'leaderboard')).toMatchObject(offsets);
  await expect(rows.and(page.locator('[aria-current=true]'))).toHaveText(/Harbour Street/);
});

test('late routines of the last seven days, and yesterday’s again after another tab', async ({
  page,
  world,
}) => {
  const period = visible(page, 'FilterButton_Pressable');
  await expect(period).toHaveText(/Yesterday/);
  await period.click();
  await page.getByRole('radio', { name: 'Last 7 days' }).click();
  await page.getByTestId('BottomSheetContent_SubmitButton').click();
  await expect(period).toHaveText(/Last 7 days/);
  // Two digits at least: a count below 10 would not pass as a week's worth.
  await expect(page.getByText(/^Routines \(\d\d+\)$/)).toBeVisible();

  await page.getByRole('button', { name: /^Late: / }).click();
  await expect(page.getByText('All My Routines')).toBeVisible();
  // The first search is for what the last shift's leader wrote.
  await expect.poll(() => world.calls('POST', 'checklists/history')).toHaveLength(2);
  const [, search] = await world.calls('POST', 'checklists/history');
  // Object turns a missing body into an empty object, so the expectations below fail with a
  // readable message instead of the destructuring throwing.
  const { dateFrom, dateTo, status } = Object(search?.body);
  expect(status).toEqual(['OVERDUE']);
  // Both end days belong to the period, so seven days lie six days apart, as from the 4th to the
  // 10th.
  expect(Date.parse(dateTo) - Date.parse(dateFrom)).toBe(6 * 24 * 60 * 60 * 1000);

  await page.getByRole('button', { name: /^Back/ }).click();
  // Coming back from the list keeps the chosen period, while a change of tab, below, resets it to
  // yesterday.
  await expect(period).toHaveText(/Last 7 days/);
  await page.getByRole('tab', { name: 'Team' }).click();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await expect(period).toHaveText(/Yesterday/);
});

test('figures that can’t be had are not mistaken for none', async ({ page, world }) => {
  await world.disturb({ path: 'v1/checklists/status/metrics', status: 500, times: 'always' });
  const period = visible(page, 'FilterButton_Pressable');
  await period.click();
  await page.getByRole('radio', { name: 'Last 30 days' }).click();
  await page.getByTestId('BottomSheetContent_SubmitButton').click();
  await expect(period).toHaveText(/Last 30 days/);
  await expect(page.getByText('Data not available')).toBeVisible();
  // A failed request must not look like a count, not even like zero, so the heading with its
  // number has to be missing altogether.
  await expect(page.getByText(/^Routines \(/)).toHaveCount(0);
  await world.clearFaults();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText(/^Routines \(\d+\)$/)).toBeVisible();
});

test('who comes back to the tab sees the last figures at once, and then today’s', async ({
  page,
  world,
}) => {
  const score = page.getByText('Monthly Overall Score');
  await expect(score).toBeVisible();
  // The dashboard has asked before this test body starts, so the log is compared with an earlier
  // count rather than with a fixed number.
  const asked = async () => (await world.calls('GET', 'stores/*/dashboard')).length;
  const before = await asked();
  await openTab(page, 'CHECKLISTS');
  await expect(score).not.toBeInViewport();
  // Set after leaving the tab, so that the fault meets the request made on return. The score seen
  // then can't come from that request, and exactly one more call means the failure isn't followed
  // by a quick repeat.
  await world.disturb({ path: 'stores/*/dashboard', status: 500 });
  await openTab(page, 'DASHBOARD');
  await expect(score).toBeVisible();
  await expect.poll(asked).toBe(before + 1);
  await expect(page.getByText('This may be out of date')).toBeVisible();
});
