import { expect, openTab, pressAtOnce, signIn, test } from './app';

const flags = { TeamTraining: true, GuestCommentWidget: true, dev_QvrSalesForecast: true };

test.beforeEach(async ({ page, world }) => {
  await world.change('content', { flags });
  await page.goto('/');
});

test('guest comments of the last days, from one platform and with four stars', async ({
  page,
  world,
}) => {
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openTab(page, 'DASHBOARD');
  await page.getByText('See all Guest Comments').click();
  const filters = page.getByRole('button', { name: 'Rating', exact: true });
  await filters.click();
  await pressAtOnce(
    page.getByRole('checkbox', { name: 'Guest survey' }),
    page.getByRole('radio', { name: 'Last 7 days' }),
    page.getByRole('checkbox', { name: '4 of 5 stars' }),
    page.getByRole('button', { name: 'Apply' }),
  );

  const lists = async () =>
    (await world.calls('GET', 'v2/stores/*/feedback'))
      .map(({ query }) => Object(query))
      .filter(({ pageSize }) => pageSize === '10');
  await expect.poll(lists).toHaveLength(2);
  const [, narrowed] = await lists();
  expect(narrowed).toMatchObject({ offset: '0', providers: 'Guest survey', rates: '4' });
  expect(narrowed).toHaveProperty('from');
  await expect(page.locator('[aria-pressed=true]')).toHaveText(['Platform', 'Date', 'Rating']);

  const comments = page.getByRole('button', { name: /View Full Responses/ });
  await comments.filter({ visible: true }).first().click();
  await expect(page.getByText('Comment details')).toBeVisible();
  await expect(page.getByText('Satisfied', { exact: true })).toBeVisible();

  // The next look at the list is at all of it.
  await page.getByRole('button', { name: 'Back, Comment details' }).click();
  await page.getByRole('button', { name: 'Back, Guest comments' }).click();
  await page.getByText('See all Guest Comments').click();
  await expect(filters).toBeVisible();
  await expect(page.locator('[aria-pressed=true]')).toHaveCount(0);
  await expect.poll(async () => (await lists()).at(-1)).not.toHaveProperty('rates');
});

test('other days for the comments, picked on a calendar', async ({ page, world }) => {
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openTab(page, 'DASHBOARD');
  await page.getByText('See all Guest Comments').click();
  await page.getByRole('button', { name: 'Date', exact: true }).click();
  await page.getByRole('radio', { name: 'Custom' }).click();
  const range = page.getByRole('button', { name: /^\d{4}.+ - \d{4}/ });
  const today = (await range.innerText()).split(' - ')[1];
  await range.click();
  const days = page.getByRole('button', { name: /day, \d+ / });
  const day = days.and(page.locator('[aria-pressed=true]')).last();
  const ok = page.getByRole('button', { name: 'Ok' });
  // The other end is still to be chosen.
  await pressAtOnce(day, ok);
  await day.click();
  await ok.click();
  await expect(range).toHaveText(`${today} - ${today}`);
  await page.getByRole('button', { name: 'Apply' }).click();
  const last = async () => (await world.calls('GET', 'v2/stores/*/feedback')).at(-1)?.query;
  const server = today?.replaceAll('/', '-');
  await expect.poll(last).toMatchObject({ from: `${server}T00:00:00`, to: `${server}T23:59:59` });
});

test('who of the team is still learning what', async ({ page, world }) => {
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openTab(page, 'DASHBOARD');
  const team = page.getByRole('tab', { name: 'Team' });
  await team.click();
  await expect(page.getByText('8 members')).toBeVisible();
  await page.getByRole('button', { name: /Gareth Banerjee/ }).click();
  await expect(page.getByText('Team Member Profile')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'In Progress', exact: true })).toBeVisible();
  await expect(page.getByText('Looks like there is no data here')).toBeVisible();
  await page.getByRole('button', { name: /^Back/ }).click();
  await page.getByRole('button', { name: /Hana Abbott/ }).click();
  await page.getByRole('tab', { name: 'Completed (3)' }).click();
  await expect(page.getByText(/^\d\d [A-Z][a-z]+ \d{4}$/)).toHaveCount(3);

  await page.getByRole('button', { name: /^Back/ }).click();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await team.click();
  await expect.poll(() => world.calls('GET', 'v1/stores/*/trainings')).toHaveLength(2);
});

test('today’s sales, and those of last year by channel', async ({ page, world }) => {
  await signIn(page, 'Dale Morrow', 'CHECKLISTS');
  await openTab(page, 'DASHBOARD');
  await page.getByText("View Today's Forecast").click();
  await expect(page.getByText('Sales Tracker')).toBeVisible();
  await expect(page.getByText('Total sales for today')).toBeVisible();
  await page.getByRole('tab', { name: 'History' }).filter({ visible: true }).click();
  await page.getByRole('radio', { name: 'Last Year' }).click();
  await expect(page.getByText(/^Total Sales for Week \d+$/)).toBeVisible();
  const periods = (await world.calls('GET', 'v1/sales/channels')).map(
    ({ query }) => Object(query).period,
  );
  expect(periods.sort()).toEqual(['last_6_weeks', 'last_week', 'last_year', 'today']);

  await page
    .getByTestId('SalesByChannelHistory')
    .getByRole('button', { name: /^Sat: / })
    .click();
  // It is the one Saturday, and no average.
  const sales = page.getByRole('dialog', { name: /^Saturday, .+ \d{4}$/ });
  await expect(sales.getByText('Delivery')).toBeVisible();
  await sales.getByRole('button', { name: 'Close' }).click();
  await expect(sales).toHaveCount(0);
});
