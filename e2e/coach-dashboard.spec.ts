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
  await expect(areaFilter).toHaveText('Welsh borders, marches 1');
  await expect(page.getByText('Click on the column of the graph to see details.')).toBeVisible();
  await page.getByRole('radio', { name: 'Month' }).click();
  const scope = { countryIsoCode: 'GBR', franchiseeId: '4101', regionId: '62', areaId: '621' };
  for (const path of ['stores/scorecard', 'stores/leaderboard', 'team/leaderboard']) {
    await expect
      .poll(async () => (await world.calls('GET', `v1/users/dashboard/${path}`)).at(-1))
      .toMatchObject({ query: { ...scope, period: 'YEAR' } });
  }

  await page.reload();
  await expect(areaFilter).toHaveText('Welsh borders, marches 1');
  await expect(page.getByRole('radio', { name: 'Week' })).toBeChecked();
});

test('of 400 restaurants the one that missed most in a month is two presses away, with what it missed', async ({
  page,
}) => {
  await page.goto('/');
  await signIn(page, 'Owen Pryce');
  await page.getByRole('button', { name: 'Choose a region' }).click();
  await page.getByText('Severn valley', { exact: true }).click();
  const period = page.getByRole('button', { name: /^Date Range: Last 7 days/ });
  await period.click();
  await page.getByText('Last 30 days', { exact: true }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(period).toBeHidden();

  const [worst, next] = await page.getByRole('button', { name: / Missed$/ }).all();
  const countOf = async (row = worst) =>
    Number(/(\d+) Missed/.exec((await row?.innerText()) ?? '')?.[1]);
  expect(await countOf()).toBeGreaterThanOrEqual(await countOf(next));
  await worst?.click();
  await expect(page.getByRole('tab', { name: 'Routines' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  const statuses = page.getByText(/^(Missed|Late|On time)$/i).filter({ visible: true });
  await expect(statuses.first()).toBeVisible();
});
