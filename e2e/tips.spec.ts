/*
 * Follows a tip from both places it opens from: the list of tips, where it is read, rated and
 * finished, and the feed, where closing it leads back to the card. The first test also counts what
 * reached the backend, so that hasty presses can't save a rating twice.
 */
import { expect, pressAtOnce, signIn, test } from './app';

test('a tip is read step by step, rated and saved', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('button', { name: 'Tips: Routines' }).click();
  await expect(page.getByRole('button', { name: 'Back, Routines' })).toBeVisible();

  const rows = page.getByRole('button', { name: /Rating: |Not rated yet/ });
  // Found by its text, because finishing moves the row from first place to last.
  const tip = rows.filter({ hasText: 'Submit a routine in under a minute' });
  await expect(rows.first()).toContainText('Submit a routine');
  await expect(tip).toContainText('4');
  await tip.click();
  const finish = page.getByRole('button', { name: 'Finish' });
  await page.getByRole('button', { name: 'Step 2 of 2' }).click();
  await expect(finish).toBeDisabled();
  await page.getByRole('radio', { name: '4 of 5' }).click();
  // Rating 4 is already chosen when 5 and Finish are pressed together, so the saved value shows
  // whether the latest choice counts.
  await pressAtOnce(page.getByRole('radio', { name: '5 of 5' }), finish);

  await expect(tip).toContainText(/4\.25.*Completed/s);
  await expect(rows.last()).toContainText('Submit a routine');
  expect(await world.calls('POST', 'v1/wiki/content/tipStatus')).toHaveLength(1);
  // The empty rest proves that just one rating was sent.
  const [rating, ...others] = await world.calls('POST', 'v1/wiki/content/tipRating');
  expect([rating?.body, others]).toEqual([expect.objectContaining({ value: 5 }), []]);
});

test('a post’s tip opens over the feed, and leads back there', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'FEED');
  const card = page
    .getByRole('button', { name: /^(Routines|Opportunities|My Feed|Push Notif\w+|My Restaurant) / })
    .first();
  // Scrolls 500 pixels a round until the card shows, since its depth in the feed isn't fixed here.
  await expect(async () => {
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 500);
    await expect(card).toBeVisible({ timeout: 200 });
  }).toPass();
  await card.click();
  await expect(page.getByRole('button', { name: /^Step 1 of/ })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(card).toBeVisible();
});
