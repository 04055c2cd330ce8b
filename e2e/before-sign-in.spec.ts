import { expect, test } from './app';

test('the sixth press on the bottom logo opens the settings, which can take the app offline', async ({
  page,
}) => {
  await page.goto('/');
  const logo = page.getByTestId('Auth_HiddenMenu');
  for (let press = 1; press <= 5; press++) await logo.click();
  const blocker = page.getByRole('checkbox', { name: 'Internet blocker' });
  await expect(blocker).toBeHidden();
  await logo.click();
  await expect(page.getByText('Settings', { exact: true })).toBeVisible();

  const offlineTab = page.getByTestId('OfflineToast_OfflinePressable');
  await blocker.click();
  await expect(offlineTab).toBeInViewport();
  await blocker.click();
  await expect(offlineTab).not.toBeInViewport();
});

test.describe('on a French device', () => {
  test.use({ locale: 'fr-CA' });

  test('the app speaks French, also when the back end can’t be reached', async ({
    page,
    world,
  }) => {
    const login = page.getByRole('button', { name: 'Se connecter' });
    await page.goto('/');
    await expect(login).toBeVisible();

    await world.disturb({ path: '**', lose: 'request', times: 'always' });
    await page.reload();
    await expect(login).toBeVisible();
  });
});
