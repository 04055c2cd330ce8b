/*
 * Walks through a coach's visits, from answering standards to uploading the report, under lost
 * requests, refusals and a second device. The helpers open a visit, answer it and finish it; the
 * tests put faults into the back end's world between those steps and lift them with clearFaults.
 * What shows on the page is compared with what the back end has accepted, so an entry that was
 * only kept on the device isn't taken for one that was sent. Answers have to be complete before a
 * visit can be finished, and finishing comes before the upload.
 */
import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, openTab, pressAtOnce, pressUntil, signIn, test, visible } from './app';

/**
 * Unlike an exact match, a string here may be any part of the name, in any case. More than one
 * visible match makes a press fail, so names have to be specific enough.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true });
const standard = (page: Page, name: string) =>
  page.getByTestId('ExpandedItem_Container').filter({ visible: true, hasText: name });
/**
 * Exact, so that a short name such as "Hot" doesn't also match a longer one that contains it.
 */
const answer = (page: Page, name: string) =>
  page.getByRole('checkbox', { name, exact: true }).filter({ visible: true });

/** The coach's visits as they are listed: the newest first. */
const AUDIT = 2;
/**
 * Places count from 0, so this is the second visit in the list and the audit the third.
 */
const PRODUCT = 1;

async function openVisit(page: Page, place: number) {
  await page.getByTestId('VisitsList_VisitItem').nth(place).click();
  await expect(page.getByTestId('ExpandedItem_Container').first()).toBeVisible();
}

/**
 * Loses the requests at the back end and leaves the browser's own network alone, so the page
 * itself can still be reloaded meanwhile. It lasts until clearFaults.
 */
const goOffline = (world: WorldClient) =>
  world.disturb({ path: '**', lose: 'request', times: 'always' });

/** What the back end has taken of what was entered. */
const arrived = async (world: WorldClient) =>
  (await world.calls('POST', 'v1/visits/*/standards/**'))
    .filter(({ status }) => status && status < 300)
    .map(({ body }) => body);

test('answers given in a cellar are there after a restart, and arrive once', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await openVisit(page, AUDIT);
  await goOffline(world);

  await standard(page, 'Pans and tools are washed').click();
  await answer(page, 'Dried with a cloth').click();
  await standard(page, 'Floors, walls and drains').click();
  await answer(page, 'Clean and whole').click();
  await button(page, /^Add General Comment: Floors/).click();
  await visible(page, 'StandardCommentForm_CommentInput').fill('Mopped an hour ago');
  await visible(page, 'StandardCommentForm_SubmitButton').click();
  await expect(visible(page, 'StandardCommentForm_CommentInput')).toBeHidden();
  const progress = button(page, /^Progress: \d+%/);
  // Kept from before the reload, to compare with the progress that is worked out again from what
  // was stored.
  const shown = await progress.getAttribute('aria-label');

  await page.reload();
  await openTab(page, 'VISITS');
  await expect(page.getByTestId('OfflineToast_OfflinePressable')).toBeInViewport();
  // A trial does all the checks of a click without pressing, so it fails if the notice about the
  // network covers this button.
  await button(page, /^Notifications/).click({ trial: true });
  await openVisit(page, AUDIT);
  await expect(progress).toHaveAttribute('aria-label', shown ?? '');
  await standard(page, 'Pans and tools are washed').click();
  await expect(answer(page, 'Dried with a cloth')).toBeChecked();
  // Nothing has got through so far, so whatever arrives below comes from what the device kept over
  // the reload.
  expect(await arrived(world)).toEqual([]);

  await world.clearFaults();
  // Both answers come in a single request and the comment in a second one. The long timeout leaves
  // room for the app to try again by itself.
  await expect
    .poll(() => arrived(world), { timeout: 40_000 })
    .toEqual([
      { standards: [expect.anything(), expect.anything()] },
      { text: 'Mopped an hour ago' },
    ]);
});

test('an answer with a photo gives way to another only after a word', async ({ page, world }) => {
  // The photos that the back end holds for this visit, to be compared as a whole before and after.
  const evidence = async () => (await world.held('visits'))[7001]?.photos;
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await openVisit(page, AUDIT);
  const before = await evidence();
  await standard(page, 'Pans and tools are washed').click();
  await answer(page, 'Not washed').click();

  await button(page, 'Add Photo: Not washed').click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Gallery', { exact: true }).click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  // The photo has to be with the back end before the answer is changed, or its removal there would
  // prove nothing.
  await expect.poll(evidence).not.toEqual(before);
  await button(page, /^Back, Add Photo/).click();

  const question = page.getByText('Are you sure you want to select another option?');
  await answer(page, 'Yes').click();
  await question.waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await expect(question).toBeHidden();
  await expect(answer(page, 'Not washed')).toBeChecked();

  // The first "Yes" was pressed only a moment ago, and a press that follows closely can count as
  // part of it, so this one is repeated until the question shows.
  await pressUntil(answer(page, 'Yes'), question);
  await button(page, 'Confirm').click();
  await expect(answer(page, 'Not washed')).not.toBeChecked();
  await expect(answer(page, 'Yes')).toBeChecked();
  await expect(page.getByTestId('PickListItemContent_Images')).toHaveCount(0);
  // The back end is back to the photos it had before, without the page having asked for any to be
  // deleted.
  await expect.poll(evidence).toEqual(before);
  // They go with their answer.
  expect(await world.calls('DELETE', 'v1/visits/**')).toEqual([]);
});

/** The visit that needs only two more answers, its guide once read. */
async function openProduct(page: Page) {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await openVisit(page, PRODUCT);
  await expect(page.getByText('Order one large Classic Crust')).toBeVisible();
  // Closes the guide; the hint that then says where to find it is pressed as well. The guide opens
  // by itself only once on a device, so this can't be used for a second opening there.
  await page.keyboard.press('Escape');
  await page.getByText('You can find the Guide in here').click();
}

async function answerProduct(page: Page) {
  await standard(page, 'Taste').click();
  await answer(page, 'As it should be').click();
  await standard(page, 'Temperature when served').click();
  await answer(page, 'Hot').click();
  // This answer isn't complete without a number, so the visit isn't all done until the temperature
  // is in. It is kept by going back, without a button to save it.
  await expect(page.getByText('Temperature is required').first()).toBeVisible();
  await button(page, 'Add Temperature: Hot').click();
  await page.getByRole('textbox', { name: 'Temperature' }).fill('71');
  await button(page, /^Back, Add Temperature/).click();
}

async function finish(page: Page) {
  const complete = visible(page, 'CompleteVisitButton_AuditCompleteButton');
  // The same button twice, with nothing drawn in between, like an impatient double press. It must
  // lead to one dialog: with two of them the next line would find two buttons and fail.
  await pressAtOnce(complete, complete);
  await page.getByRole('dialog').getByRole('button', { name: 'Finish Visit' }).click();
}

test('a visit that is all done without a network stays so, and goes out when it is finished', async ({
  page,
  world,
}) => {
  await openProduct(page);

  await goOffline(world);
  await answerProduct(page);
  const complete = button(page, /^Progress: 100%/);
  await expect(complete).toBeVisible();

  await page.reload();
  await openTab(page, 'VISITS');
  await openVisit(page, PRODUCT);
  await expect(complete).toBeVisible();
  await expect(page.getByText('Order one large Classic Crust')).toBeHidden();
  await complete.click();
  await expect(page.getByText('Way to go!')).toBeVisible();

  await world.clearFaults();
  // The two answers share a request, and the temperature follows in one of its own.
  await expect
    .poll(() => arrived(world), { timeout: 40_000 })
    .toEqual([{ standards: [expect.anything(), expect.anything()] }, { temperatureByCelsius: 71 }]);

  await button(page, /^Back, In progress/).click();
  await expect(page.getByText('Way to go!')).toBeHidden();
  await finish(page);
  await button(page, 'Upload Visit Report').click();
  await expect
    .poll(() => world.calls('PUT', 'v1/visits/*/complete'))
    .toMatchObject([{ status: 204, body: { finishedAt: expect.anything() } }]);
  await expect(page.getByText('Visit Summary')).toBeVisible();
  // The second press of two has asked nothing more.
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('what is refused stays out of a report only after a word, and a report that can’t go out goes later', async ({
  page,
  world,
}) => {
  await openProduct(page);
  // Temperatures go the same way as comments, so this refuses the 71 while the answers themselves
  // are accepted.
  await world.disturb({ path: 'v1/visits/*/standards/*/comments', status: 400, times: 'always' });
  await world.disturb({
    method: 'PUT',
    path: 'v1/visits/*/complete',
    status: 500,
    times: 'always',
  });
  await answerProduct(page);
  await finish(page);

  const leaveOut = button(page, 'Upload without them');
  await pressUntil(button(page, 'Synchronize visit data'), leaveOut);
  await expect(page.getByText('can’t be saved: “Temperature when served”.')).toBeVisible();
  // The report must not go out before the person has agreed to leave something out.
  expect(await world.calls('PUT', 'v1/visits/*/complete')).toEqual([]);
  await leaveOut.click();
  await expect(page.getByText('Report has not been uploaded. Try again please.')).toBeVisible();
  // Whoever reads that can try again at once.
  await expect(async () => {
    const message = await page.getByTestId('Snackbar').boundingBox({ timeout: 500 });
    const next = await visible(page, 'CompleteVisitButton_AuditCompleteButton').boundingBox();
    // The message has to end above where the button begins: at 600 and 48 high it ends at 648, so
    // the button must start lower than that. A button without a box counts as 0, which fails and
    // is tried again while things still move.
    expect((message?.y ?? 0) + (message?.height ?? 0)).toBeLessThan(next?.y ?? 0);
  }).toPass({ timeout: 4000 });

  await world.clearFaults();
  await finish(page);
  await button(page, 'Upload Visit Report').click();
  await expect(page.getByText('Visit Summary')).toBeVisible();
  // Leaving it out of the report didn't throw it away: once the fault is gone, the refused
  // temperature arrives after all.
  expect(await arrived(world)).toContainEqual({ temperatureByCelsius: 71 });
});

test('of two devices on one visit, the second sees what the first has changed, and that a report is in', async ({
  page,
  browser,
  baseURL,
  world,
}) => {
  // Two starts, two sign-ins and two reports.
  test.slow();
  await openProduct(page);
  await answerProduct(page);
  // A context of its own has its own storage, like a second device, so it signs in and sees the
  // guide afresh. The shared baseURL is what puts it in the same world.
  const other = await (await browser.newContext({ baseURL })).newPage();
  await openProduct(other);
  await finish(page);
  // Waited for so that the first device's own entries are in before they are counted below.
  await expect(button(page, 'Upload Visit Report')).toBeEnabled();

  const before = (await arrived(world)).length;
  await standard(other, 'Colour').click();
  await answer(other, 'A little pale or dark').click();
  // The change has to reach the back end before the first device uploads, or there would be
  // nothing new for it to notice.
  await expect.poll(async () => (await arrived(world)).length).toBe(before + 1);
  await button(page, 'Upload Visit Report').click();
  await expect(page.getByText('This visit isn’t as you last saw it here')).toBeVisible();
  await button(page, 'Ok').click();
  await expect(page.getByText('L1. Colour')).toBeVisible();
  // The first press only brought the news of the change. It takes a second one, with the change in
  // view, to send the report.
  expect(await world.calls('PUT', 'v1/visits/*/complete')).toEqual([]);
  await button(page, 'Upload Visit Report').click();
  await expect(page.getByText('Visit Summary')).toBeVisible();

  await finish(other);
  await expect(other.getByText('Its report is in already, and stands.')).toBeVisible();
  await button(other, 'Got it').click();
  await expect(other.getByText('Visit Summary')).toBeVisible();
  await button(other, /^Back/).click();
  await expect(button(other, 'Back, All Visits')).toBeVisible();
  // The second device finished as well, but was told of the report that is in and sent none of its
  // own.
  expect(await world.calls('PUT', 'v1/visits/*/complete')).toHaveLength(1);
});
