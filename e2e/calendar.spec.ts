import type { Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

const SEARCH = 'v1/calendar/events/search';

/** "02 Feb 2027, 021001, 021002": a day of the month view with what is planned there. */
const plannedDays = (page: Page, month = '\\w+') =>
  page.getByRole('button', { name: new RegExp(`^\\d\\d ${month} \\d{4}, \\d{6}`) });

/** The day that is at the top of the list. */
const dayAtTop = (page: Page) =>
  page.evaluate(() => {
    const list = document.querySelector('[data-testid="ListViewCalendar_List"]');
    const top = list?.getBoundingClientRect().top ?? 0;
    const days = [...(list?.querySelectorAll('[role="heading"]') ?? [])];
    const first = days.find((day) => day.getBoundingClientRect().bottom > top + 1);
    return first?.firstElementChild?.textContent;
  });

test('an area coach finds what is planned, also by restaurant and month, and after a failure', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Helen Ward', 'VISITS');
  await world.disturb({ path: SEARCH, status: 500 });
  await page.getByRole('button', { name: /^Calendar/ }).click();
  await expect(page.getByText('This couldn’t be loaded')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: /^Join: / })).toBeVisible();
  const today = await dayAtTop(page);

  // Only one of her restaurants.
  await visible(page, 'StoreFilter_Open').click();
  const clear = page.getByRole('button', { name: 'Clear' });
  await clear.click({ trial: true });
  // So fast that a busy device draws nothing in between. Each press counts all the same.
  await clear.evaluate(async (button: HTMLElement) => {
    const rows = document.querySelectorAll<HTMLElement>('[data-testid="StoreFilter_Row"]');
    for (const pressed of [button, ...rows, rows[0]]) {
      pressed?.click();
      await Promise.resolve();
    }
    const key = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true });
    document.activeElement?.dispatchEvent(key);
  });
  await expect(visible(page, 'StoreFilter_Open')).toHaveText('021002');
  await expect(page.getByText('021001', { exact: true }).filter({ visible: true })).toHaveCount(0);
  await expect
    .poll(async () => (await world.calls('POST', SEARCH)).at(-1)?.body)
    .toMatchObject({ includeStores: ['021002'] });

  // A day of the month after the next one lies outside of what the list holds.
  await page.getByRole('button', { name: 'Show monthly' }).click();
  await expect(plannedDays(page).first()).toBeVisible();
  const month = page.getByRole('heading', { name: /^\w+, \d{4}$/ });
  for (let pages = 0; pages < 2; pages += 1) {
    const before = await month.innerText();
    const { x, y } = (await visible(page, 'MonthlyCalendar_List').boundingBox()) ?? { x: 0, y: 0 };
    await page.mouse.move(x + 100, y + 100);
    await page.mouse.wheel(0, 500);
    await expect(month).not.toHaveText(before);
  }
  const day = plannedDays(page, (await month.innerText()).slice(0, 3)).last();
  const [date = ''] = (await day.getAttribute('aria-label'))?.split(',') ?? [];
  await day.click();
  const shown = new Date(date).toLocaleDateString('en-US', {
    month: 'long',
    day: '2-digit',
    year: 'numeric',
  });
  await expect.poll(() => dayAtTop(page)).toBe(shown);

  // The list that is left tells of its last scroll while the next one is still on its way.
  await world.disturb({ path: SEARCH, delay: 500 });
  await page.getByRole('button', { name: 'Today', exact: true }).click();
  await expect.poll(() => dayAtTop(page)).toBe(today);
});

test('the list opens at today, however little is planned from then on', async ({ page, world }) => {
  const seeded = Object.keys(await world.held('calendar')).map((id) => [id, null]);
  const now = Date.now();
  const details = { visitTypeId: 61, visitTypeName: 'Safety', storeId: 2101, testVisit: false };
  const planned = Array.from({ length: 12 }, (_, daysAgo) => {
    const seriesStart = new Date(now - daysAgo * 24 * 60 * 60 * 1000).toISOString();
    const plan = { id: daysAgo + 1, coach: 'helen.ward', seriesStart, timeZone: 'UTC' };
    return [plan.id, { ...plan, details: { ...details, type: '' }, removed: [], instances: [] }];
  });
  await world.change('calendar', Object.fromEntries([...seeded, ...planned]));
  await page.goto('/');
  await signIn(page, 'Helen Ward', 'VISITS');
  await page.getByRole('button', { name: /^Calendar/ }).click();
  await expect(page.getByRole('button', { name: /^Start: / })).toBeVisible();
  const today = await page.evaluate(() =>
    new Date().toLocaleDateString('en-US', { month: 'long', day: '2-digit', year: 'numeric' }),
  );
  await expect.poll(() => dayAtTop(page)).toBe(today);
  // The week above the list is the one that it shows.
  const day = page.locator('[aria-current="date"]');
  await expect(day).toHaveAttribute(
    'aria-label',
    new RegExp(today.replace(/^.* (\d\d),.*/, ', $1 ')),
  );
});
