/*
 * Plays through a checklist whose temperatures come from devices: a simulated Bluetooth
 * thermometer, and sensors whose readings the test world supplies. Each test opens the same
 * checklist, lets a device or a sync fill in answers, and then checks the PUT requests that
 * reached the back end. The thermometer is controlled by scripts run inside the page, whereas
 * sensor readings are changed through world before the page loads.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './app';

/** Says something to the simulated devices of the page, as a developer does in its console. */
const run = (page: Page, script: string) => page.evaluate(`void ${script}`);

/**
 * Leaves the page on the opened checklist. Whatever a test changes in the world for the first load
 * has to be changed before this is called.
 */
async function open(page: Page) {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByText('Line temperature check').click();
}

test('a thermometer is connected, and fills the field that asks for it', async ({
  page,
  world,
}) => {
  await open(page);
  await page.getByText('Connect', { exact: true }).click();
  // The devices are there once the app searches for them.
  await page.waitForFunction(() => 'bluetooth' in window);
  // The handle is kept on window because a later script, run separately, calls measure on it. The
  // parentheses are needed: run puts void in front, and void without them would make the
  // assignment a syntax error.
  await run(page, "(window.handle = bluetooth.addHandle({ unit: 'F' }))");
  await expect(page.getByText('MF-Handle 1204')).toBeVisible();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Connect' }).click();
  await sheet.getByText('Done', { exact: true }).click();
  await expect(sheet).toHaveCount(0);
  await expect(page.getByText('MF-Handle 1204')).toBeVisible();

  const field = page.getByLabel('Hot holding cabinet', { exact: true });
  // The field takes no typing here, so the value checked below has to come from the thermometer.
  await expect(field).not.toBeEditable();
  await page.getByLabel('Capture temperature').first().click();
  await expect(page.getByText('Please place Thermometer')).toBeVisible();
  // The handle measures in Fahrenheit and the answer is sent in Celsius: (158 - 32) × 5 / 9 = 70,
  // sent as "70.00" with two decimals.
  await run(page, "handle.measure('158')");
  await expect
    .poll(() => world.calls('PUT', 'checklists/**'))
    .toMatchObject([{ body: { value: '70.00', inputSource: 'MFT' } }]);
});

/** In the afternoon somebody has answered already, and then nothing is chosen by itself. */
const chooseCabinet = (page: Page) =>
  page.getByRole('checkbox', { name: 'Hot holding cabinet 1' }).check();

test('what the sensors have measured lately becomes the answers', async ({ page, world }) => {
  await open(page);
  await page.getByRole('button', { name: 'Sync' }).click();
  await chooseCabinet(page);
  await expect(page.getByRole('checkbox', { name: 'Drinks fridge 1' })).toBeDisabled();
  await page.getByRole('button', { name: 'Apply' }).click();

  // The field shows one decimal, 66.3, while the request below carries four, 66.3000, so the two
  // are compared as separate texts.
  await expect(page.getByLabel('Hot holding cabinet', { exact: true })).toHaveValue('66.3');
  await expect(page.getByLabel('Completed').first()).toBeVisible();
  await expect
    .poll(() => world.calls('PUT', 'checklists/**'))
    .toMatchObject([{ status: 204, body: { value: '66.3000', inputSource: 'IOT' } }]);
});

test('what sensors measured out of range asks for corrective actions, one question after the other', async ({
  page,
  world,
}) => {
  // A reading five minutes old, given as an age rather than a time of day so that it is recent
  // whenever the test runs.
  const lately = (value: string) => ({ value, minutesAgo: 5 });
  await world.change('restaurants', {
    1101: {
      readings: { 'sensor-1101-6': lately('40'), 'sensor-1101-5': lately('12') },
    },
  });
  await open(page);
  await page.getByRole('button', { name: 'Sync' }).click();
  await chooseCabinet(page);
  await page.getByRole('button', { name: 'Apply' }).click();

  const save = page.getByRole('button', { name: 'Save' });
  // The headings show which question is being asked about: the drinks fridge has to wait until the
  // cabinet's actions are saved.
  await expect(page.getByRole('heading', { name: 'Hot holding cabinet' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'Throw the food away' }).click();
  await page.getByText('Add comment (Required)').click();
  await page.getByPlaceholder('Enter text here').fill('It was open');
  await save.click();
  await expect(page.getByRole('heading', { name: 'Drinks fridge' })).toBeVisible();
  await page.getByRole('checkbox').first().click();
  await save.click();
  // With the second question saved the button goes away, which shows that no third question
  // follows.
  await expect(save).toBeHidden();
  // Two requests in this order and no more. The first must carry the typed comment; for the second
  // it is enough that the back end accepted it.
  await expect
    .poll(() => world.calls('PUT', '**/corrective-actions/*'))
    .toMatchObject([{ body: { comment: 'It was open' } }, { status: 204 }]);
});
