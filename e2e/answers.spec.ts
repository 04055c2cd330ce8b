/*
 * Fills in checklists as a signed-in person would, and checks both what the page shows and which
 * calls the back end has received. Each test opens one routine through open, acts on the page, and
 * reads the calls through the world client, which belongs to the test and not to the page. That is
 * why calls can still be read while the browser is offline. Calls are polled wherever the page
 * gives no sign that they have gone out.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test } from './app';

/**
 * A string has to be the whole name, in the same case; a regular expression ignores exact, and
 * serves where the name goes on after the part that is known.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

async function open(page: Page, routine: string) {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByText(routine).click();
}

async function measureOutOfRange(page: Page) {
  const field = page.getByRole('textbox', { name: 'Hot holding cabinet' });
  await field.fill('50');
  // Filling leaves the field focused, so the blur is what ends the entry.
  await field.blur();
  await page.getByText('Reheat the food to 75 °C').click();
}

async function explainWithPhoto(page: Page) {
  await page.getByText('Add comment (Required)').click();
  await page.getByLabel('Enter text here').fill('Lid was open');
  // Waiting has to begin before the press and must not be awaited yet: afterwards the event could
  // be missed, and awaited here it would block the press that causes it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('dialog').getByRole('button', { name: 'Add Photo' }).click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await expect(page.getByLabel('Delete')).toBeAttached();
}

test('a temperature out of range is saved with what is done about it', async ({ page, world }) => {
  await open(page, 'Line temperature check');
  await measureOutOfRange(page);
  const reason = page.getByText('The actual value is out of range.');
  // Choosing an action alone isn't enough to save: the comment is still required.
  await expect(button(page, 'Save')).toBeDisabled();
  await explainWithPhoto(page);
  // Closed by mistake, and then with the whole app, it is as it was when it opens again.
  await page.keyboard.press('Escape');
  await expect(reason).toBeHidden();
  await page.reload();
  // No second sign-in: the session outlasts the reload.
  await openTab(page, 'CHECKLISTS');
  await page.getByText('Line temperature check').click();
  await button(page, 'Corrective Actions: Hot holding cabinet').click();
  await expect(button(page, 'Save')).toBeInViewport({ ratio: 1 });
  await button(page, 'Save').click();
  await expect(reason).toBeHidden();

  const actions = [{ selected: true }, { selected: false }];
  // An array has to match in length too, so these are the only two PUT calls: first the value,
  // which goes out as "50.0000" for the 50 that was typed, then what was done about it. Closing
  // and reloading have added none.
  await expect
    .poll(() => world.calls('PUT', 'checklists/**'))
    .toMatchObject([
      { body: { value: '50.0000', notAvailable: false } },
      {
        path: expect.stringContaining('/corrective-actions/'),
        body: { comment: 'Lid was open', outOfRange: true, actions },
      },
    ]);
  // Once saved, the name goes on after a comma, so the exact name used above would no longer
  // match.
  await button(page, /^Corrective Actions: Hot holding cabinet, /).click();
  await expect(page.getByText('Close', { exact: true })).toBeVisible();
  await expect(button(page, 'Save')).toHaveCount(0);
});

test('what is done about it can be said without a network, and goes out later', async ({
  page,
  world,
  context,
}) => {
  const sent = () => world.calls('PUT', 'checklists/*/items/*/corrective-actions/*');
  await open(page, 'Line temperature check');
  await measureOutOfRange(page);
  // Only now, after the value has been entered: what is tested is the explanation alone.
  await context.setOffline(true);
  await expect(page.getByTestId('OfflineToast_OfflinePressable')).toBeInViewport();
  await explainWithPhoto(page);
  await button(page, 'Save').click();
  await expect(page.getByText('Saved on this device, not sent yet')).toBeVisible();
  // Read once and not polled, as a poll would accept an empty list at its first look. The notice
  // above shows that saving is over.
  expect(await sent()).toEqual([]);

  await context.setOffline(false);
  // The notice goes when the explanation has been sent, so the calls can be read once right after
  // it.
  await expect(page.getByText('Saved on this device, not sent yet')).toHaveCount(0);
  // Asks only that at least 100 characters of picture came along, not which ones.
  const base64image = expect.stringMatching(/^.{100}/);
  expect(await sent()).toMatchObject([{ body: { comment: 'Lid was open', base64image } }]);
});

test('“N/A” takes the place of what is being typed, and of what was sent before', async ({
  page,
  world,
}) => {
  const answers = () => world.calls('PUT', 'checklists/*/items/*');
  const last = async () => (await answers()).at(-1)?.body;
  const none = { value: null, notAvailable: true };

  await open(page, 'Delivery check');
  const field = page.getByRole('textbox', { name: 'Supplier' });
  const notApplicable = page.getByRole('button', { name: 'N/A' }).first();
  await field.fill('abc');
  // Pressed while the field still has the focus and its text hasn't been confirmed by a blur. Only
  // the last call counts here, whether or not the text went out before it.
  await notApplicable.click();
  await expect.poll(last).toMatchObject(none);

  const { length } = await answers();
  await field.fill('abc');
  await field.blur();
  await expect.poll(last).toMatchObject({ value: 'abc', notAvailable: false });
  // The whole text goes out in one call, and not one for each change.
  expect(await answers()).toHaveLength(length + 1);
  await field.focus();
  await notApplicable.click();
  await expect.poll(last).toMatchObject(none);

  // Leaving and opening the routine again shows that the answer was kept, and not just drawn.
  await button(page, 'Back, Routine Detail').click();
  await button(page, /^Delivery check/).click();
  await expect(field).toHaveValue('');
  await expect(notApplicable).toHaveAttribute('aria-pressed', 'true');
});

test('a question gets the photo that it needs, and a comment; then the next section is at hand', async ({
  page,
  world,
}) => {
  await open(page, 'Line temperature check');
  const question = 'Does every tray show until when it can be sold?';
  await page
    .getByRole('radiogroup', { name: question })
    .getByRole('radio', { name: 'Yes' })
    .click();
  await expect(page.getByText('Photo required *')).toBeVisible();
  await button(page, `Add Photo: ${question}`).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Take a photo (up to 5)').click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await expect(page.getByLabel('Delete')).toBeVisible();
  await expect.poll(() => world.calls('POST', 'checklists/*/items/*/attachments')).toHaveLength(1);
  await button(page, 'Back, Add Photo').click();
  await expect(page.getByText('Photo required *')).toHaveCount(0);

  const comment = page.getByRole('textbox', { name: 'Add a comment' });
  await button(page, `Add comment: ${question}`).click();
  await comment.fill(' o');
  await comment.press('Escape');
  await expect(comment).toHaveCount(0);
  await button(page, `Add comment: ${question}`).click();
  // What was typed survives Escape, down to its leading space. Only on saving are the spaces
  // around it cut off: " ok " is sent as "ok".
  await expect(comment).toHaveValue(' o');
  await comment.fill(' ok ');
  await button(page, 'Save').click();
  await expect
    .poll(async () => (await world.calls('PUT', 'checklists/*/items/*')).at(-1))
    .toMatchObject({ body: { comment: 'ok' } });

  await button(page, 'Next: Drinks').click();
  await expect(page.getByRole('textbox', { name: 'Drinks fridge' })).toBeVisible();
});

test('an answer that the back end refuses looks so, and can be given again', async ({
  page,
  world,
}) => {
  const REFUSED = 'Not saved: please enter this again';
  await open(page, 'Dining room and rest rooms');
  // Set before the first answer, so that one is refused. The second has to get through, with no
  // faults cleared in between.
  await world.disturb({ method: 'PUT', path: 'checklists/*/items/*', status: 400 });
  const yes = page.getByRole('radio', { name: 'Yes' }).first();
  await yes.click();
  await page.getByText('Got it').click();
  await expect(page.getByText(REFUSED)).toBeVisible();
  // Presses the same choice again: after a refusal it must count as a new answer, although it is
  // the one given before.
  await yes.click();
  await expect(page.getByText(REFUSED)).toBeHidden();
  await expect(page.getByLabel('Completed')).toBeVisible();
});
