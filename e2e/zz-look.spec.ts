import { expect, signIn, test, visible } from './app';

const shot = (page: import('@playwright/test').Page, name: string) =>
  page.screenshot({ path: `/tmp/look/${name}.png` });

test('shift choice fails', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await expect(visible(page, 'StoreListItemNative_1102')).toBeVisible();
  await shot(page, 'list');
  await world.disturb({ path: 'stores/*/shifts', status: 500 });
  await visible(page, 'StoreListItemNative_1102').click();
  await page.waitForTimeout(2500);
  await shot(page, 'shift-500');
  await page.getByRole('button', { name: 'Got it' }).click();
  await page.waitForTimeout(1000);
  await shot(page, 'shift-500-after');
  await page.getByText('Try again').click();
  await page.waitForTimeout(1500);
  await shot(page, 'shift-again');
});

test('profile all fail', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await visible(page, 'StoreListItemNative_1104').click();
  await world.disturb({
    method: 'GET',
    path: '**/stores/*/{schedule}',
    status: 500,
    times: 'always',
  });
  await page.waitForTimeout(1500);
  await shot(page, 'no-shift');
  await world.disturb({ method: 'GET', path: '**', status: 500, times: 'always' });
  await page.getByText('Update Hours').click();
  await page.waitForTimeout(2500);
  await shot(page, 'profile-500');
  for (let i = 0; i < 6; i++) {
    const b = page.getByRole('button', { name: 'Got it' });
    if (await b.count()) {
      await b.first().click();
      await page.waitForTimeout(800);
      console.log('modal', i);
    }
  }
  await shot(page, 'profile-500-after');
  await world.clearFaults();
  await page.getByText('Try again').filter({ visible: true }).first().click();
  await page.waitForTimeout(1500);
  await shot(page, 'profile-again');
});
