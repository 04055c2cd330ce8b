import type { Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

const STORE_HOME = 'MORE_MENU';

const openStore = async (page: Page, storeId: number) => {
  await visible(page, `StoreListItemNative_${storeId}`).click();
};
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
});

test('finds a restaurant of another brand and takes over its shift, for good', async ({
  page,
  world,
}) => {
  const search = visible(page, 'SearchBar_TextInput');
  await search.fill('ab');
  await expect(visible(page, 'StoreListItemNative_1102')).toBeVisible();
  await expect(page.getByTestId('StoreListItemNative_1101')).toHaveCount(0);
  await search.fill('');

  await openStore(page, 3101);
  await expect(page.getByText(/^Dale Morrow is already leading the current shift/)).toBeVisible();
  // In the words of the restaurant's brand.
  await expect(
    page.getByText("You can manage your hours in your restaurant's profile."),
  ).toBeVisible();
  await visible(page, 'Store_Yes').dblclick();
  await expect(visible(page, STORE_HOME)).toBeVisible();

  expect(await world.calls('POST', 'stores/3101/shift-assignments')).toHaveLength(1);
  await page.goBack();
  await expect(visible(page, STORE_HOME)).toBeVisible();
  await page.reload();
  await expect(visible(page, STORE_HOME)).toBeVisible();
});

test("joins a colleague's shift and is there again after a reload", async ({ page, world }) => {
  await openStore(page, 1101);
  await expect(page.getByText(/^Mia Hartley is already leading the current shift/)).toBeVisible();
  await button(page, 'Join').click();
  await expect(visible(page, STORE_HOME)).toBeVisible();
  const asked = await world.calls('GET', 'my-current-shift');

  await page.reload();
  await expect(visible(page, STORE_HOME)).toBeVisible();
  expect(await world.calls('GET', 'my-current-shift')).toHaveLength(asked.length);
  expect(await world.calls('POST', 'stores/*/shift-assignments')).toHaveLength(0);
});

test('can try again after a failure, and after a second thought about logging out', async ({
  page,
  world,
}) => {
  await openStore(page, 1102);
  await expect(page.getByText(/^Are you leading the current .* Shift \(today from/)).toBeVisible();
  await world.disturb({ method: 'POST', path: 'stores/*/shift-assignments', status: 500 });
  await visible(page, 'Store_Yes').click();
  await expect(page.getByText('Sorry, you can’t log in')).toBeVisible();
  await button(page, 'Got it').click();

  await button(page, 'No (Log out)').click();
  await expect(page.getByText('Do you want to log out?')).toBeVisible();
  await page.keyboard.press('Escape');
  await visible(page, 'Store_Yes').click();
  await expect(visible(page, STORE_HOME)).toBeVisible();
});

test('sets up a new restaurant, whose shift can then be led', async ({ page, world }) => {
  await openStore(page, 1103);
  await button(page, 'Get Started').click();

  const day = page.getByRole('switch', { name: 'Day Shift' });
  await day.click();
  // The Tab key stays out of the pages beside this one.
  for (let stop = 0; stop < 10; stop += 1) await page.keyboard.press('Tab');
  await expect(day).toBeInViewport();
  for (const [field, time] of [
    ['Start time', '00:00'],
    ['End time', '00:00'],
  ] as const) {
    await page.getByRole('button', { name: `Day Shift ${field}` }).click();
    await page.getByLabel('time', { exact: true }).fill(time);
    await button(page, 'Confirm').click();
  }
  await page.getByText('Full week (Monday - Sunday)').click();
  await visible(page, 'DayShifts.bottomSaveButton').click();
  await expect(visible(page, 'DayShifts.bottomSaveButton')).toBeDisabled();
  const [saved] = await world.calls('PATCH', 'stores/1103/schedule');
  expect(Object.keys(Object(saved?.body))).toHaveLength(7);

  await page.getByRole('tab', { name: 'EQUIPMENT' }).click();
  await page.getByRole('checkbox', { name: 'Fryer' }).click();
  await page.getByRole('button', { name: 'Fryer +' }).click();
  await visible(page, 'EquipmentTab.bottomSaveButton').click();
  await expect(visible(page, 'EquipmentTab.bottomSaveButton')).toBeDisabled();

  await page.getByText('Shift Assignment').click();
  await expect(page.getByText(/^Are you leading the current Day Shift/)).toBeVisible();
});

test('goes back to the list from a restaurant without a shift', async ({ page }) => {
  await openStore(page, 1104);
  await expect(page.getByText('Sorry, you can’t log in')).toBeVisible();
  await button(page, 'Got it').click();
  await expect(visible(page, 'StoreListItemNative_1104')).toBeVisible();
  await expect(page.getByText('Sorry, you can’t log in')).toHaveCount(0);
});

test('shows the nearest restaurant first on the map', async ({ page, context }) => {
  await expect(visible(page, 'StoreListItemNative_1102')).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 51.3811, longitude: -2.36 });
  await button(page, 'Continue').click();

  await page.getByTestId('MapMarker_1102').click();
  await expect(page.getByTestId('MapMarker_1102')).toHaveAttribute('aria-pressed', 'true');
  const cards = page.getByTestId(/^RestaurantCard_/);
  await expect(cards.first()).toContainText('1 km');
  await cards.first().click();
  await expect(visible(page, 'Store_Yes')).toBeVisible();
});

test('opens a screen for the first time although the network has gone', async ({
  page,
  context,
}) => {
  await openStore(page, 1103);
  await expect(button(page, 'Get Started')).toBeVisible();
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('/StoreProfile-')),
  );
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await button(page, 'Get Started').click();
  await expect(page.getByRole('tab', { name: 'EQUIPMENT' })).toBeVisible();
});
