/*
 * Follows a person from the menu to their profile and badges, and from there to the log-out
 * question or to a colleague's post. Each step back has to return to the screen before it, since
 * the first test uses the menu again at the end.
 */
import { expect, pressUntil, signIn, test, visible } from './app';

test('shows what somebody has earned, down to the day, and asks before it logs out', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'MORE_MENU');
  await page.getByRole('button', { name: /^Hi Mia Hartley!/ }).click();
  await expect(page.getByTestId('UserTotalPoints_Container')).toContainText(/Points\s*\d+/);

  await page.getByRole('button', { name: 'Badges', exact: true }).click();
  await page.getByRole('tab', { name: 'Other' }).click();
  const badge = page.getByRole('button', { name: /Right on time: Bronze/ });
  await expect(badge).toContainText('3 / 5 Shifts');
  // The progress is also drawn, and the drawing must agree with the text: 3 of 5 shifts give three
  // pictures.
  await expect(badge.getByTestId('BadgeProgress_MarblesProgress').locator('svg')).toHaveCount(3);
  await badge.click();
  await expect(page.getByText('History of achievement')).toBeVisible();
  await page.getByRole('button', { name: 'Back, Badge Details' }).click();
  await page.getByRole('button', { name: 'Back, Badges' }).click();

  const question = page.getByText('Do you want to log out?');
  // Needed twice, because the question is first cancelled and then confirmed.
  const askToLogOut = () => pressUntil(visible(page, 'logout'), question);
  await askToLogOut();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toBeHidden();
  // Cancelling must send nothing: a logout request here would end the session behind the user's
  // back.
  expect(await world.calls('POST', 'logout')).toEqual([]);
  await askToLogOut();
  // Searching inside the dialog keeps a control of the same name in the menu behind it from being
  // matched.
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(page.getByTestId('Auth_LoginButton')).toBeVisible();
});

test('an award leads to the post in which colleagues gave it', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'MORE_MENU');
  await page.getByRole('button', { name: /^Hi Mia Hartley!/ }).click();
  await page.getByRole('button', { name: 'Badges', exact: true }).click();
  await page
    .getByRole('button', { name: /Given by Chloé O’Sullivan/ })
    .first()
    .click();
  await expect(page.getByRole('button', { name: 'Back, Chloé O’Sullivan' })).toBeVisible();
});
