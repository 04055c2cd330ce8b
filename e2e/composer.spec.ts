import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { expect, openTab, pressUntil, signIn, test } from './app';

const FEEDS = 'v1/activity-feeds/feeds';

const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).first();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const update = (page: Page) => field(page, 'Write your update here');

async function openComposer(page: Page, person: string) {
  await page.goto('/');
  await signIn(page, person);
  await openTab(page, 'FEED');
  await button(page, 'Create Tools').click();
  await button(page, 'Post').click();
  await expect(button(page, 'Publish')).toBeDisabled();
}

async function writeToBrand(page: Page, person: string) {
  await button(page, /^Post as/).click();
  await text(page, person).click();
  await button(page, 'Done').click();
  await button(page, /^Viewers/).click();
  await text(page, 'Hierarchy Level').click();
  await text(page, 'Brand').click();
  await page.getByRole('checkbox', { name: 'DV' }).click();
  await button(page, 'Done').click();
  await expect(button(page, 'Viewers: DV')).toBeVisible();
}

const MENU = { name: 'Menu.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };

async function choose(page: Page, file: string | (typeof MENU)[], press: () => Promise<void>) {
  const chooser = page.waitForEvent('filechooser');
  await press();
  await (await chooser).setFiles(file);
}

test('a post names a colleague, and has photos and a document', async ({ page, world }) => {
  await openComposer(page, 'Mia Hartley');
  await writeToBrand(page, 'Mia Hartley');
  await update(page).pressSequentially('Hello @ana');
  await button(page, 'Ana Diaz').click();
  await expect(update(page)).toHaveValue('Hello Ana Diaz ');

  const mimeType = 'image/png';
  const icon = { name: 'Ours.png', mimeType, buffer: readFileSync('assets/qvr/icon.png') };
  const broken = { name: 'Fridge.png', mimeType, buffer: Buffer.from('cut off') };
  for (const files of ['assets/drovbot/icon.png', [broken, icon]]) {
    await choose(page, files, async () => {
      await button(page, 'Add photos').click();
      await button(page, 'Gallery').click();
    });
  }
  await expect(text(page, 'Can’t be read as a photo: Fridge.png')).toBeVisible();
  await button(page, 'Got it').click();
  await button(page, 'Open photo 2').click();
  await field(page, 'Add photo label 1').fill('Ours');
  await button(page, 'Delete photo 2').click();
  await button(page, /^Close/).click();
  await choose(page, [MENU], () => button(page, 'Add documents').click());
  await expect(button(page, MENU.name)).toBeVisible();

  // The first answer gets lost.
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  await button(page, 'Publish').click();
  await expect(text(page, 'Your post has been published successfully!')).toBeVisible();
  await expect(text(page, 'Just now')).toBeInViewport();
  await expect(text(page, /^Hello Ana Diaz/)).toBeVisible();
  await expect(button(page, MENU.name)).toBeVisible();
  const [post, ...others] = await world.calls('POST', FEEDS);
  expect(others).toEqual([]);
  expect(post?.body).toMatchObject({
    content: 'Hello Ana Diaz ',
    mentions: [{ name: 'Ana Diaz', coords: [6, 14] }],
    groups: [{ level: 'BRAND', levelId: 'DV' }],
    medias: [{}],
    attachments: [{}],
  });
});

test('what comes below a long text is in sight, also above a keyboard', async ({ page }) => {
  await openComposer(page, 'Rosa Delgado');
  await page.setViewportSize({ width: 360, height: 400 });
  await update(page).fill('Fridge 3 is back, and everybody is happy. '.repeat(9));
  await update(page).press('Control+End');
  await update(page).pressSequentially('@ana');
  await expect(button(page, 'Ana Diaz')).toBeInViewport({ ratio: 1 });
  await button(page, 'Ana Diaz').click();
  await choose(page, 'assets/qvr/icon.png', async () => {
    await button(page, 'Add photos').click();
    await button(page, 'Gallery').click();
  });
  await expect(button(page, 'Delete photo 1')).toBeInViewport({ ratio: 1 });
  await button(page, 'Add a poll').click();
  await expect(field(page, 'Write your question...')).toBeInViewport({ ratio: 1 });
});

test('who reads another post meanwhile goes on reading when their own has arrived', async ({
  page,
  world,
}) => {
  await openComposer(page, 'Mia Hartley');
  await writeToBrand(page, 'Mia Hartley');
  await update(page).fill('Who has my keys?');
  await world.disturb({ method: 'POST', path: FEEDS, delay: 3000 });
  await button(page, 'Publish').click();
  await world.notify({ to: 'mia.hartley', title: 'Mentioned', body: { feedId: '22201' } });
  await page.getByTestId('PushNotice').click();
  const back = button(page, 'Back, Owen Pryce');
  await expect(back).toBeVisible();
  await expect(text(page, 'Your post has been published successfully!')).toBeVisible();
  await back.click();
  await expect(text(page, 'Who has my keys?')).toBeVisible();
  await expect(text(page, 'My Feed')).toBeVisible();
});

test('a link to elsewhere holds a post back, and what is written isn’t lost by accident', async ({
  page,
  world,
}) => {
  await openComposer(page, 'Mia Hartley');
  await writeToBrand(page, 'Mia Hartley');
  await update(page).fill('see https://other.test/x');
  await expect(text(page, /^Oops! The link is unauthorized/)).toBeVisible();
  await expect(button(page, 'Publish')).toBeDisabled();
  // What says so lies over nothing.
  await button(page, 'Add photos').click();
  await button(page, 'Camera').click({ trial: true });
  await page.keyboard.press('Escape');
  await update(page).fill('see you');
  await expect(text(page, /^Oops! The link is unauthorized/)).toHaveCount(0);
  await expect(button(page, 'Publish')).toBeEnabled();

  await button(page, /^Close, /).click();
  const question = text(page, 'Do you want to discard the post?');
  await expect(question).toBeVisible();
  await button(page, 'No').click();
  await expect(question).toHaveCount(0);
  await expect(update(page)).toHaveValue('see you');
  const discard = button(page, 'Discard');
  await pressUntil(button(page, /^Close/), discard);
  await discard.click();
  await expect(text(page, 'My Feed')).toBeVisible();
  await button(page, 'Create Tools').click();
  await button(page, 'Post').click();
  await expect(button(page, 'Post as: Please choose')).toBeVisible();
  await expect(update(page)).toHaveValue('');
  expect(await world.calls('POST', FEEDS)).toEqual([]);
});

test('a poll needs two answers and a text', async ({ page, world }) => {
  await openComposer(page, 'Rosa Delgado');
  await writeToBrand(page, 'Rosa Delgado');
  await button(page, 'Add a poll').click();
  await button(page, 'Expand').click();
  await expect(button(page, 'Add documents')).toBeDisabled();
  await field(page, 'Option 1').fill('Soup');
  await field(page, 'Option 2').fill('Salad');
  await expect(button(page, 'Publish')).toBeDisabled();
  await update(page).fill('What’s for lunch?');
  await button(page, 'Publish').click();
  await expect(text(page, 'Just now')).toBeVisible();
  await expect(text(page, '0 votes')).toBeVisible();
  const [post] = await world.calls('POST', FEEDS);
  expect(post?.body).toMatchObject({
    poll: { survey: { questions: [{ text: '', answers: [{ text: 'Soup' }, { text: 'Salad' }] }] } },
  });
});

test('a post outlives the app that it is written in, and is there once', async ({
  page,
  world,
}) => {
  await openComposer(page, 'Mia Hartley');
  await writeToBrand(page, 'Mia Hartley');
  await choose(page, 'assets/qvr/icon.png', async () => {
    await button(page, 'Add photos').click();
    await button(page, 'Gallery').click();
  });
  await button(page, 'Open photo 1').waitFor();
  await update(page).fill('Fridge 3 is back');
  await world.disturb({ method: 'POST', path: FEEDS, lose: 'answer' });
  await world.disturb({ path: 'v2/activity-feeds/feeds', lose: 'request', times: 'always' });
  await button(page, 'Publish').click();
  const unclear = text(page, 'We don’t know yet whether this has arrived');
  await expect(unclear).toBeVisible();

  await page.reload();
  await openTab(page, 'FEED');
  await button(page, 'Create Tools').click();
  await button(page, 'Post').click();
  await expect(unclear).toBeVisible();
  await expect(update(page)).toHaveValue('Fridge 3 is back');
  await expect(button(page, 'Open photo 1')).toBeVisible();

  await world.clearFaults();
  await button(page, 'Publish').click();
  await expect(text(page, 'Your post has been published successfully!')).toBeVisible();
  const { posts } = await world.held('feed');
  const arrived = Object.values(posts).filter(({ content }) => content === 'Fridge 3 is back');
  expect(arrived).toMatchObject([{ photos: [{}] }]);
});
