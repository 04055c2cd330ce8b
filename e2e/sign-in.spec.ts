import { expect, signIn, test, visible } from './app';

test('a shift manager signs in, stands in the restaurant, and is there again after a reload', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  await expect(page.getByText('Choose app you want to use')).toHaveCount(0);

  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
  expect(await world.calls('GET', 'my-current-shift')).toHaveLength(1);

  await page.reload();
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
});

test('a user without any of the app’s tools is told so', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Nora Quist');
  await expect(page.getByText(/don't have the required vendor tool/)).toBeVisible();
});

test('developers can force the app offline, and back', async ({ page }) => {
  await page.goto('/');
  for (let press = 0; press < 6; press += 1) await visible(page, 'Auth_HiddenMenu').click();
  await expect(page.getByText('Settings', { exact: true })).toBeVisible();
  const tab = page.getByTestId('OfflineToast_OfflinePressable');
  await page.getByText('Internet blocker').click();
  await expect(tab).toBeInViewport();
  await page.getByText('Internet blocker').click();
  await expect(tab).not.toBeInViewport();
});
