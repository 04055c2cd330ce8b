import { expect, signIn, test } from './app.ts';

test('a coach chooses a region, compares her restaurants, and finds what she chose after a restart', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Owen Pryce');
  await expect(page.getByText('No data to show')).toBeVisible();
  await page.getByTestId('ARLDashboardFilterBar_regionFilter').click();
  await page.getByText('Welsh borders, Marches', { exact: true }).click();

  const areaFilter = page.getByTestId('ARLDashboardFilterBar_areaFilter');
  await expect(areaFilter).toHaveText('Welsh borders, Marches 1');
  await expect(page.getByText('Click on the column of the graph to see details.')).toBeVisible();
  await page.getByRole('radio', { name: 'Month' }).click();
  const scope = { countryIsoCode: 'GBR', franchiseeId: '4101', regionId: '62', areaId: '621' };
  for (const path of ['stores/scorecard', 'stores/leaderboard', 'team/leaderboard']) {
    await expect
      .poll(async () => (await world.calls('GET', `v1/users/dashboard/${path}`)).at(-1))
      .toMatchObject({ query: { ...scope, period: 'YEAR' } });
  }

  await page.reload();
  await expect(areaFilter).toHaveText('Welsh borders, Marches 1');
  await expect(page.getByRole('radio', { name: 'Week' })).toBeChecked();
});

test('a ranking fills a tall screen, where it can’t be moved', async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 1366 });
  await page.goto('/');
  await signIn(page, 'Rosa Delgado');
  await page.getByRole('button', { name: /^My Team Leaderboard/ }).click();
  await expect(page.getByTestId('Ranking').getByRole('button', { name: /^11, / })).toBeVisible();
});

test('of 400 restaurants the one that missed most in a month is two presses away, with what it missed', async ({
  page,
}) => {
  await page.goto('/');
  await signIn(page, 'Owen Pryce');
  await page.getByRole('button', { name: 'Choose a region' }).click();
  await page.getByText('Severn valley', { exact: true }).click();
  await page.setViewportSize({ width: 360, height: 600 });
  await page.getByRole('button', { name: 'Date Range: Last 7 days' }).click();
  await page.getByText('Last 30 days', { exact: true }).click();
  const done = page.getByRole('button', { name: 'Done' });
  await expect(done).toBeInViewport({ ratio: 1 });
  await done.click();
  await expect(page.getByRole('button', { name: 'Date Range: Last 30 days' })).toBeVisible();

  const missed = page.getByRole('button', { name: / Missed$/ });
  await expect(missed).not.toHaveCount(0);
  const rows = await missed.allInnerTexts();
  const counts = rows.map((row) => Number(/(\d+) Missed$/.exec(row)?.[1]));
  expect(counts).toEqual(counts.toSorted((one, other) => other - one));
  const [worst = ''] = rows[0]?.split('\n') ?? [];
  await page.getByText(worst, { exact: true }).click();
  await expect(page.getByRole('button', { name: `Back, ${worst}` })).toBeVisible();
  // Why: which routines and shifts these were, and each of them.
  await expect(page.getByText(`${counts[0]} routines`)).toBeVisible();
  await expect(page.getByText('MISSED', { exact: true }).first()).toBeVisible();
});

test('a missed routine, read from the figures, leads back to all the rest', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado');
  const press = (name: RegExp) =>
    page.getByRole('button', { name }).filter({ visible: true }).first().click();
  await press(/^Missed: .*Routines/);
  await press(/MISSED/);
  await press(/^Back, .* @ /);
  await press(/^Back, All My Routines/);
  await page.getByRole('tab', { name: 'Visits' }).click();
});
