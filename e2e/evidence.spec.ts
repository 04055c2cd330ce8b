/*
 * Follows Rosa Delgado through restaurant visits: evidence gathered without a connection, a failed
 * attempt, and a finished visit with its rating and action plan. The tests work on screen and then
 * compare either the requests sent or what the back end holds for the visit. In the first test the
 * order of the steps matters: the audit is loaded before requests start to get lost, and the old
 * photo's name is noted before they get through again.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test } from './app';

/** Of the walk-in cooler. */
const CHOSEN_ANSWER = 70019;

/**
 * Takes the first visible match. A string name matches any part of a button's name, whatever its
 * case, so names that are contained in others are given as anchored patterns, such as /^Add
 * Action$/ beside "Add Action: Orders leave the counter".
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

/** Rosa Delgado's half-finished audit. */
async function openAudit(page: Page) {
  await page.getByRole('button').filter({ hasText: 'Harbour Street' }).last().click();
  await expect(button(page, /^Progress: 52%/)).toBeVisible();
}

test('a photo and a temperature from a cellar without a signal outlast a restart, and go out later', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await openAudit(page);
  // From here on every request is lost until clearFaults, so both the new temperature and the new
  // photo can exist on the device alone.
  await world.disturb({ path: '**', lose: 'request', times: 'always' });

  // Used before and after the reload, so both times the same field is reached by the same way.
  const openCooler = async () => {
    await page.getByRole('tab').first().click();
    await page.getByText('The walk-in cooler').click();
    await button(page, /^Add Temperature: Above 5 °C for four hours/).click();
  };
  const field = page.getByRole('textbox', { name: 'Temperature' });
  // Looked up at each use: after the deletion it stands for the new photo, since that takes the
  // first place.
  const photo = button(page, 'Open photo 1').locator('img');
  await openCooler();
  // Below the lowest value allowed, 5.00. Trying to go back with it brings up a message that has
  // to be confirmed, and the field is then still there to be corrected.
  await field.fill('-2');
  await expect(page.getByText('Temperature should be from 5.00 to 30.00°C')).toBeVisible();
  await button(page, /^Back/).click();
  await button(page, 'Ok').click();
  // A decimal comma is accepted. After the reload the field shows 7.5, and the back end receives
  // the number 7.5.
  await field.fill('7,5');

  await button(page, 'Delete photo 1').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  // The waiting starts before the presses and is awaited after them; started later, it could miss
  // the event.
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Take a photo').click();
  await page.getByText('Gallery').click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await expect(photo).toBeVisible();
  await expect(page.getByText('not sent yet')).toBeVisible();

  await page.reload();
  await openTab(page, 'VISITS');
  await openAudit(page);
  await openCooler();
  await expect(field).toHaveValue('7.5');
  await expect(photo).toBeVisible();
  // Asks the back end's data for this visit, not the app, so it shows what has really arrived.
  const held = async () => (await world.held('visits'))[7001];
  // Requests are still being lost, so this is the photo from before the deletion, to be compared
  // with later.
  const [old] = (await held())?.photos[CHOSEN_ANSWER] ?? [];
  await world.clearFaults();
  // Comment and photo may arrive at different times, so all three values are polled together: the
  // temperature, the number of photos, and whether the photo is still the old one. The expected 1
  // and false mean that the new photo has replaced the old, not joined it. The empty defaults let
  // a poll simply fail while something is absent.
  await expect
    .poll(async () => {
      const { comments = {}, photos = {} } = (await held()) ?? {};
      const names = photos[CHOSEN_ANSWER]?.map(({ fileName }) => fileName) ?? [];
      return [comments[CHOSEN_ANSWER]?.comment, names.length, names[0] === old?.fileName];
    })
    .toEqual([{ temperatureByCelsius: 7.5 }, 1, false]);
  await expect(page.getByText('not sent yet')).toHaveCount(0);
});

test('a visit to a closed restaurant ends as a failed attempt, with one question before it', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await openAudit(page);
  await button(page, 'More').click();
  await page.getByText('Failed Visit Attempt').click();
  await button(page, 'Confirm').click();
  const submit = button(page, 'Submit Failed Visit Attempt');
  // A reason is mandatory: the button is locked until one is filled in.
  await expect(submit).toBeDisabled();
  await page.getByPlaceholder('Provide reason (mandatory)').fill('Closed for repairs');
  await submit.click();
  await expect(page.getByText('Failed Visit Attempt has been submitted.')).toBeVisible();
  expect(await world.calls('PUT', 'v1/visits/7001/fail')).toMatchObject([
    { body: { visitFailedPhotoName: '', visitFailedReasonComment: 'Closed for repairs' } },
  ]);
  await expect(page.getByText('Closed for repairs').filter({ visible: true })).toBeVisible();
  await button(page, /^Back/).click();
  await expect(page.getByText('All Visits').filter({ visible: true }).first()).toBeVisible();
});

test('a finished Smart Visit is rated over its summary, goes out with that, and leads to a plan', async ({
  page,
  world,
}) => {
  // Triples the time limit, since the test goes through the whole visit and waits up to a minute
  // for the upload alone.
  test.slow();
  // This focus area is what the stars are asked for: the rating comes back below under the
  // category SPEED, beside the comment under OVERALL.
  await world.change('visits', { 7004: { focusAreas: ['SPEED'] } });
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await page.getByRole('button').filter({ hasText: 'Priory Lane' }).click();
  // Each pair is a standard to open and the answer to tick in it. The second is the bad one, from
  // which the action plan gets its entry.
  for (const [standard, answer] of [
    ['Guests are greeted', 'Yes'],
    ['Orders leave the counter', 'An order was forgotten'],
    ['The shift has a leader', 'Seen'],
  ] as const) {
    await page.getByText(standard).filter({ visible: true }).click();
    await page.getByRole('checkbox', { name: answer, exact: true }).click();
  }
  await button(page, 'Finish Visit').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Finish Visit' }).click();

  await expect(page.getByText('1/2')).toBeVisible();
  await page.getByRole('radio', { name: '4 of 5 stars: Good' }).click();
  await expect(page.getByText('2/2')).toBeVisible();
  await page.getByPlaceholder('Tell us what you think (optional)').fill('ok');
  await button(page, /^Rate$/).click();
  await expect(page.getByText('Thanks for your feedback!')).toBeVisible();

  const words = page.getByPlaceholder('Feedback (mandatory)');
  await words.fill('Well done');
  await expect(button(page, 'Upload Visit Report')).toBeEnabled();
  // The report could go out with the shorter text already. Writing on makes sure that the latest
  // words are sent, not those that unlocked the button.
  await words.fill('Well done, all of you');
  await button(page, 'Upload Visit Report').click();
  await expect
    .poll(() => world.calls('PUT', 'v1/visits/7004/complete'), { timeout: 60_000 })
    .toMatchObject([
      {
        body: {
          recognitionComment: 'Well done, all of you',
          feedback: [
            { rating: 4, category: 'SPEED' },
            { comment: 'ok', category: 'OVERALL' },
          ],
        },
      },
    ]);

  // One of the answers was no good: somebody is to mend that.
  await button(page, 'Create Action Plan').click();
  await button(page, /^Add Action: Orders leave the counter/).click();
  await page.getByLabel('Action', { exact: true }).fill('Read each order back to the guest');
  await page.getByLabel('Responsible Person').fill('Ben');
  await button(page, /^Add Action$/).click();
  await expect(page.getByText('Action has been added')).toBeVisible();
  await expect(page.getByText('Read each order back to the guest')).toBeVisible();
  await button(page, 'Done').click();
  await expect(page.getByText('Well Done!')).toBeVisible();
  await button(page, 'Go to Homepage').click();
  await expect(button(page, /^Calendar/)).toBeVisible();
});
