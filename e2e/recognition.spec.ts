/*
 * Fills in a recognition post in the order the form demands, viewers before recipients, and
 * publishes it. The note is rewritten twice on the way, by a ready-made sentence and by the AI
 * helper, and its final text is compared with what reaches the back end.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test } from './app';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });

test('colleagues are thanked, and once', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await openTab(page, 'FEED');
  await button(page, 'Create Tools').click();
  await button(page, 'Recognition').click();
  // Recipients can't be chosen until the viewers are set, so the steps below can't change places.
  await expect(button(page, /^Recipients: Please select/)).toBeDisabled();
  await expect(button(page, 'Publish')).toBeDisabled();

  await button(page, /^Post as/).click();
  await radio(page, 'Mia Hartley').click();
  await button(page, 'Done').click();
  await button(page, /^Viewers/).click();
  await radio(page, 'Hierarchy Level').click();
  await button(page, 'Brand').click();
  await box(page, 'DV').click();
  await button(page, 'Done').click();

  await button(page, /^Recipients/).click();
  await page.getByPlaceholder('Search by individual name').fill('ann');
  await box(page, 'Ann Lee').click();
  await button(page, 'Done').click();
  await expect(button(page, 'Recipients: Ann Lee')).toBeVisible();

  await expect(radio(page, 'Team spirit')).toBeChecked();
  const note = page.getByRole('textbox', { name: 'Note to Recipients' });
  await note.fill('For Friday!');
  // The suggestion replaces what was typed, and Undo has to bring back the user's own words.
  await button(page, /^You make a busy shift/).click();
  await expect(note).toHaveValue(/^You make a busy shift/);
  await button(page, 'Undo').click();
  await expect(note).toHaveValue('For Friday!');
  await button(page, 'Improve With AI').click();
  // The improved text keeps the recipient's name, the chosen badge and the note. After that the
  // button is disabled, so the result isn't improved again as it stands.
  await expect(note).toHaveValue(/^Ann, this one is for you: “Team spirit”. For Friday!/);
  await expect(button(page, 'Improve With AI')).toBeDisabled();

  // Read from the field before publishing, so that the request can be compared with exactly what
  // the user saw.
  const content = await note.inputValue();
  // Holds the answer back for half a second, so the second click of the double click falls while
  // the first request is still open.
  await world.disturb({ method: 'POST', path: 'v1/activity-feeds/feeds', delay: 500 });
  await button(page, 'Publish').dblclick();
  await expect(page.getByText('Your post has been published successfully!')).toBeVisible();
  await expect(page.getByText(/^Ann, this one is for you/).filter({ visible: true })).toBeVisible();
  // One element means one request: the double click must not publish the post twice.
  expect(await world.calls('POST', 'v1/activity-feeds/feeds')).toMatchObject([
    {
      body: {
        type: 'Recognition',
        content,
        badgeId: 1,
        groups: [{ level: 'BRAND', levelId: 'DV' }],
        taggedUsers: [{ firstName: 'Ann', lastName: 'Lee' }],
      },
    },
  ]);
});
