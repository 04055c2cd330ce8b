import { expect, signIn, test, visible } from './app';

test('a shift manager signs in, stands in the restaurant, and is there again after a reload', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await expect(visible(page, 'MORE_MENU')).toBeVisible();

  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
  expect(await world.calls('GET', 'my-current-shift')).toHaveLength(1);

  await page.reload();
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
});
