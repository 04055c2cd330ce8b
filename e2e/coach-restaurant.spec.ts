import { expect, signIn, test } from './app';

test('from the ranking to the opportunities that one restaurant missed last week', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado');
  await page.getByRole('button', { name: /^My Restaurants Leaderboard/ }).click();
  await page.getByPlaceholder('Search').fill('harbour');
  const found = page.getByRole('button', { name: /^\d+, Harbour Street/ });
  const places = page.getByRole('button', { name: /^\d+, / }).filter({ visible: true });
  await expect(places).toHaveCount(1);
  const searches = async () =>
    (await world.calls('GET', 'v1/users/dashboard/stores/leaderboard')).filter(
      ({ query }) => Object(query).query,
    );
  await expect.poll(searches).toMatchObject([{ query: { query: 'harbour', offset: '0' } }]);
  await found.filter({ visible: true }).click();
  await expect(page.getByRole('button', { name: 'Back, Harbour Street' })).toBeVisible();

  const opportunities = page.getByRole('tab', { name: 'Opportunities' });
  await page
    .getByRole('button', { name: /^Partial: / })
    .filter({ visible: true })
    .waitFor();
  await page
    .getByRole('button', { name: /^Missed: / })
    .filter({ visible: true })
    .last()
    .click();
  await expect(opportunities).toHaveAttribute('aria-selected', 'true');
  const history = async () =>
    Object((await world.calls('GET', 'v2/stores/1101/opportunities/histories')).at(-1)?.query);
  await expect.poll(history).toMatchObject({ statuses: 'MISSED' });
  const { startDate, endDate } = await history();
  expect([startDate, endDate].map((day) => new Date(day).getUTCDay())).toEqual([1, 0]);
  const list = page.getByTestId('OpportunityHistory').filter({ visible: true });
  await expect(list).toContainText('Missed');
  await expect(list).not.toContainText(/Partial|Completed/);

  await page.getByRole('button', { name: 'Back, Harbour Street' }).click();
  await expect(found.filter({ visible: true })).toBeVisible();
});
