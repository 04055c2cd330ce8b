/*
 * Covers the way in: a sign-in that lasts over a reload, a user without a suitable tool, and the
 * messages by which the login page, shown in an iframe, hands its result to the app. The number of
 * token requests tells a real sign-in from a session that is merely resumed.
 */
import { expect, signIn, test, visible } from './app';

test('a shift manager signs in, stands in the restaurant, and is there again after a reload', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  await expect(page.getByText('Choose app you want to use')).toHaveCount(0);

  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
  expect(await world.calls('GET', 'my-current-shift')).toHaveLength(1);

  await page.reload();
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  // Still the one from before the reload, so the session was resumed without a new sign-in.
  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
});

test('a user without any of the app’s tools is told so', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Nora Quist');
  await expect(page.getByText(/don't have the required vendor tool/)).toBeVisible();
});

test('only the login page itself can hand a link to the app', async ({ page, world }) => {
  await page.goto('/');
  await page.getByTestId('Auth_LoginButton').click();
  // Waits until the login frame is open, so that the messages below come while the app expects
  // one.
  await expect(page.frameLocator('iframe').getByText('Mia Hartley')).toBeVisible();

  // The app answers a link that it doesn't know with "Sorry, you can’t log in".
  await page.evaluate(async () => {
    const link = 'drovbot://unknown';
    window.postMessage(link, '*');
    const stranger = document.createElement('iframe');
    // A srcdoc frame shares the origin of the page around it, so the origin alone doesn't tell
    // this sender from the app itself.
    stranger.srcdoc = `<script>parent.postMessage('${link}', '*')</script>`;
    const isLoaded = new Promise((resolve) => stranger.addEventListener('load', resolve));
    document.body.append(stranger);
    await isLoaded;
    stranger.remove();
  });
  // Something that must not appear needs time to do so: toBeHidden would pass at once, before the
  // messages were handled.
  await page.waitForTimeout(1000);
  await expect(page.getByText('Sorry, you can’t log in')).toBeHidden();

  await page
    .frameLocator('iframe')
    .getByRole('button', { name: /^Mia Hartley/ })
    .click();
  // The foreign messages haven't ended the login either: the real one still gets through, with a
  // single token request.
  await expect(visible(page, 'MORE_MENU')).toBeVisible();
  expect(await world.calls('POST', 'oauth2/token')).toHaveLength(1);
});
