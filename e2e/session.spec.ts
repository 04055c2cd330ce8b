/*
 * Plays whole sessions in a browser, from sign-in through a choice of role, a logout or the end of
 * a shift to the next start. The tests act on the page as a user would, while `world` stands for
 * the back end: it holds the data, takes faults, has a clock of its own and lists the calls that
 * reached it. Data and faults therefore have to be set before the step that is to meet them. A
 * reload stands for a restart of the app and shows what outlives one.
 */
import { expect, openTab, signIn, test, visible } from './app';

/**
 * The first test builds its offline pattern from this port. With a wrong one the pattern would
 * match no request and the page would stay online.
 */
const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';

test('an area coach chooses role and brand once, and is at home again later, also without a network', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Grace Lindqvist');
  await expect(page.getByText('Choose app you want to use')).toBeVisible();
  await page.getByTestId('VendorToolSelector_AreaCoachAppButton').click();
  await expect(page.getByText('Choose brand you want to use')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Go back' })).toBeVisible();
  await page.getByRole('button', { name: 'QVR' }).click();

  const home = page.getByTestId('ARLDashboardFilterBar_countryFilter');
  await expect(home).toBeVisible();
  const features = await world.calls('GET', 'v1/wiki/content/brandFeature/custom');
  // The recorded calls are searched as one text, so the brand is found wherever in a call it
  // stands.
  expect(JSON.stringify(features)).toContain('QVR');
  const later = await world.calls('GET', 'i18n/locales');
  // Just the last call counts, because the locales may also have been asked for before there was a
  // brand. Without any call the check fails too, as undefined matches no object.
  expect(later.at(-1)?.headers).toMatchObject({ 'x-brand-id': 'QVR' });

  // A look at the other role, without a shift there, takes neither of them away.
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Manager App').click();
  await page.getByText('Choose another app').click();
  await page.getByTestId('VendorToolSelector_AreaCoachAppButton').click();
  await expect(home).toBeVisible();

  await page.reload();
  await expect(home).toBeVisible();

  // Requests to the back end alone are cut off. The page's own files come from elsewhere, so the
  // reload below still works.
  await page.route(`**://*:${BACKEND_PORT}/**`, (route) => route.abort());
  await page.reload();
  // Her figures need the network, her tabs don't.
  await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
  await expect(page.getByTestId('OfflineToast_OfflinePressable')).toBeInViewport();
});

test('whose shift can’t be read isn’t asked to choose one: there is another try, and another role', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Grace Lindqvist');
  // The fault comes after the sign-in, which it would otherwise disturb, and holds for both visits
  // to the role until it is cleared.
  await world.disturb({ path: 'my-current-shift', status: 503, times: 'always' });
  await page.getByTestId('VendorToolSelector_ShiftManagerAppButton').click();
  await expect(page.getByText('Your current shift couldn’t be loaded')).toBeVisible();
  await page.getByText('Choose another app').click();
  await page.getByTestId('VendorToolSelector_ShiftManagerAppButton').click();

  const retry = page.getByText('Try again').filter({ visible: true });
  await expect(retry).toBeVisible();
  // Has to come before the press, or the new try would meet the same 503.
  await world.clearFaults();
  await retry.click();
  await expect(page.getByText("Choose your restaurant for today's shift")).toBeVisible();
  // Nor is who only wanted to have a look.
  await page.getByText('Choose another app').click();
  await expect(page.getByTestId('VendorToolSelector_AreaCoachAppButton')).toBeVisible();
});

test('the login page’s refusal is told, and nobody is signed in', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Victor Hale');
  await expect(page.getByText('Sorry, you can’t log in')).toBeVisible();
  await expect(page.getByText('User is blocked', { exact: true })).toBeVisible();
  await page.getByText('Got it').click();
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
  // Asked last on purpose: the list is read once, without waiting, and before the refusal was
  // shown it could be empty just because nothing had been sent yet.
  expect(await world.calls('POST', 'oauth2/token')).toEqual([]);
});

test('a shift manager logs out from the profile, and the next start asks for a sign-in', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openTab(page, 'MORE_MENU');
  await page.getByText('Hi Mia Hartley!').click();
  await visible(page, 'logout').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
  // An array given to toMatchObject has to fit in length as well, so this also says that one
  // logout was sent, not two.
  expect(await world.calls('POST', 'logout')).toMatchObject([{ body: { storeId: 1101 } }]);

  await page.reload();
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
});

test('a device that is full keeps its user, lets them go, and lets the next one in', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await expect(page.getByText('Dining room and rest rooms')).toBeVisible();
  // An init script runs at the next page load, not in the page that is open. The first sign-in is
  // therefore stored as usual, and writes fail from the reload on, in the later reload too.
  await context.addInitScript(() => {
    // Nothing but put is replaced: what was stored before can still be read and deleted, which the
    // start and the logout below depend on.
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  });
  await page.reload();
  await openTab(page, 'MORE_MENU');
  await page.getByText('Hi Mia Hartley!').click();
  await visible(page, 'logout').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
  // Shows that the logout reached the storage. A user forgotten in memory alone would be back
  // here, and there would be no login page for the next one.
  await page.reload();
  await signIn(page, 'Ben Okafor');
  await expect(page.getByText('Hi Ben!')).toBeVisible();
});

test('the notice on the use of the app is acknowledged once on a device', async ({
  page,
  world,
}) => {
  // Set before the sign-in, so that the app sees the restaurant with this brand from its first
  // answer on.
  await world.change('restaurants', { 1101: { site: { brand: 'FRC' } } });
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await expect(page.getByText('Access available on in-restaurant devices')).toBeVisible();
  // Escape doesn't stand for an acknowledgement: the button for it is still needed afterwards.
  await page.keyboard.press('Escape');
  await visible(page, 'Agreement_Yes').click();
  const home = visible(page, 'CHECKLISTS');
  await expect(home).toBeVisible();
  await page.reload();
  await expect(home).toBeVisible();
  // Checked after the home is there, since toBeHidden is content at once with a page that has
  // drawn nothing yet.
  await expect(visible(page, 'Agreement_Yes')).toBeHidden();
});

test('ten minutes after the shift’s end the shift manager is led to the next one', async ({
  page,
  world,
}) => {
  const MINUTE = 60_000;
  // Must come before the page is opened, so that the app's dates and timers run on the clock that
  // is moved below.
  await page.clock.install();
  // The shift ends one minute from now. Moving on by 12 minutes lands about 11 minutes after its
  // end, just beyond the ten.
  const endTimestamp = new Date(Date.now() + MINUTE).toISOString();
  await world.change('restaurants', { 1101: { shift: { endTimestamp } } });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await expect(visible(page, 'CHECKLISTS')).toBeVisible();

  // The list of restaurants has to be asked for anew.
  await world.disturb({ path: 'v1/users/profile', status: 500 });
  // The back end's clock goes first: when the page's timers fire, their requests meet a back end
  // for which the shift is over as well.
  await world.moveClock(12 * MINUTE);
  await page.clock.fastForward(12 * MINUTE);
  await expect(page.getByText('Mia Hartley is still logged in')).toBeVisible();
  await page.getByText('Got it').click();
  // The 500 set above made the first request for the list fail, hence this second try.
  await page.getByText('Try again').click();
  await expect(visible(page, 'StoreListItemNative_1101')).toBeVisible();
  await expect(page.getByText("Choose your restaurant for today's shift")).toBeVisible();
  // Polled, because nothing on the screen tells when the logout has been sent.
  await expect
    .poll(() => world.calls('POST', 'logout'))
    .toMatchObject([{ body: { storeId: 1101 } }]);
});
