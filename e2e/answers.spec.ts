import type { Page } from '@playwright/test';
import { expect, signIn, test } from './app';

const PHOTO = 'assets/drovbot/icon.png';

async function open(page: Page, routine: string) {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await page.getByText(routine).click();
}
const save = (page: Page) => page.getByRole('button', { name: 'Save' });

test('a temperature out of range is saved with what is done about it', async ({ page, world }) => {
  await open(page, 'Line temperature check');
  const field = page.getByLabel('Hot holding cabinet', { exact: true });
  await field.fill('12');
  await field.blur();

  await expect(page.getByText('The actual value is out of range.')).toBeVisible();
  await page.getByText('Throw the food away').click();
  await expect(save(page)).toBeDisabled();
  await page.getByText('Add comment (Required)').click();
  await page.getByLabel('Enter text here').fill('Thrown away');
  await save(page).click();

  const actions = page.getByLabel('Corrective Actions');
  await expect
    .poll(() => world.calls('PUT', 'checklists/**'))
    .toMatchObject([
      { body: { value: '12.0000', notAvailable: false } },
      { body: { comment: 'Thrown away', outOfRange: true } },
    ]);
  await actions.click();
  await expect(page.getByText('Close', { exact: true })).toBeVisible();
  await expect(save(page)).toHaveCount(0);
});

test('“N/A” pressed from a field, a photo and a comment arrive as they were meant', async ({
  page,
  world,
}) => {
  await open(page, 'Delivery check');
  await page.getByLabel('Supplier', { exact: true }).fill('abc');
  await page.getByRole('button', { name: 'N/A' }).first().click();
  await expect
    .poll(async () => (await world.calls('PUT', 'checklists/*/items/*')).at(-1)?.body)
    .toMatchObject({ value: null, notAvailable: true });

  await page.getByLabel('Add Photo').first().click();
  const picker = page.waitForEvent('filechooser');
  await page.getByText('Take a photo (up to 5)').click();
  await (await picker).setFiles(PHOTO);
  await expect(page.getByLabel('Delete')).toBeVisible();
  expect(await world.calls('POST', 'checklists/*/items/*/attachments')).toHaveLength(1);
  await page.getByRole('button', { name: /back/i }).filter({ visible: true }).click();

  await page.getByLabel('Add comment').first().click();
  await page.getByLabel('Add a comment').fill(' ok ');
  await save(page).click();
  await expect
    .poll(async () => (await world.calls('PUT', 'checklists/*/items/*')).at(-1)?.body)
    .toMatchObject({ comment: 'ok' });
});

test('an answer that the back end refuses looks so, and can be given again', async ({
  page,
  world,
}) => {
  await open(page, 'Dining room and rest rooms');
  await world.disturb({ method: 'PUT', path: 'checklists/*/items/*', status: 400 });
  const yes = page.getByRole('radio', { name: 'Yes' }).first();
  await yes.click();
  await page.getByText('Got it').click();
  await expect(page.getByText('Not saved yet')).toBeVisible();
  await yes.click();
  await expect(page.getByText('Not saved yet')).toBeHidden();
  await expect(page.getByLabel('Completed')).toBeVisible();
});
