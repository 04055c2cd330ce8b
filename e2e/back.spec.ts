import { expect, openTab, signIn, test } from './app';

test('the browser’s way back closes what is open, then the screens, and asks before something is lost', async ({
  page,
}) => {
  const button = (name: string | RegExp) =>
    page.getByRole('button', { name }).filter({ visible: true });
  const back = () => page.evaluate(() => window.history.back());
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'DASHBOARD');
  await button('Drov Profile').click();
  await page.getByRole('tab', { name: 'EQUIPMENT' }).click();
  await button('Fryer +').click();
  await expect(page.getByTestId('EquipmentTab.bottomSaveButton')).toBeEnabled();

  const stay = button('Keep editing');
  await back();
  await expect(stay).toBeVisible();
  await back();
  await expect(stay).toBeHidden();
  await back();
  await button('Leave without saving').click();
  await expect(button('Drov Profile')).toBeVisible();

  await openTab(page, 'FEED');
  await button('Create Tools').click();
  await expect(button('Recognition')).toBeVisible();
  await back();
  await expect(button('Recognition')).toBeHidden();
  await expect(button('Create Tools')).toBeVisible();
  await page.reload();
  await expect(button('Create Tools')).toBeVisible();
});
