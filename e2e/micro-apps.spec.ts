/*
 * Opens small web apps in a frame inside the app and checks what passes between the two: tokens,
 * going back and closing, printing, and notifications that lead to them. Most tests begin with
 * open, which signs in, picks an entry of the menu and hands back a locator for the frame. Buttons
 * of the host are then found through page, those of the micro-app through that locator. What
 * reached the server is read from the world fixture, which also causes faults and sends
 * notifications.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test } from './app';

/**
 * The returned locator is resolved anew at each use, so it still works after the micro-app has
 * been closed and opened again.
 */
async function open(page: Page, name: string) {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'MORE_MENU');
  await page.getByRole('button', { name, exact: true }).click();
  return page.getByTestId('MicroAppPage').frameLocator('iframe');
}

test('a micro-app learns who the user is once they agree', async ({ page, world }) => {
  const app = await open(page, 'Stock orders');
  const log = app.getByRole('listitem');
  const ask = () => app.getByRole('button', { name: 'Sign in' }).click();

  await ask();
  await expect(page.getByText('Authorize Stock orders')).toBeVisible();
  await page.getByRole('button', { name: 'Deny' }).click();
  await expect(log).toHaveText(['RequestMicroAppAuthorizationDenied: User denied']);

  await ask();
  const authorize = page.getByRole('button', { name: 'Authorize', exact: true });
  await expect(authorize).toBeVisible();
  // This request gets lost on its way. The dialog has to stay open, so that the same button can be
  // pressed a second time.
  await world.disturb({ method: 'POST', path: 'v1/mapp/authorize', lose: 'request' });
  await authorize.click();
  await expect(page.getByText('Unable to confirm MApp')).toBeVisible();
  await authorize.click();
  await expect(log.last()).toHaveText('ReceivedRedeemableToken: Mia Hartley, DV');
  // The denial, one entry for what came between, and the token.
  await expect(log).toHaveCount(3);
  await expect(page.getByText('Authorize Stock orders')).toBeHidden();

  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Stock orders', exact: true }).click();
  await ask();
  // The reopened page starts with an empty log, and the token is its only entry: consent given
  // once isn't asked for again.
  await expect(log).toHaveText(['ReceivedRedeemableToken: Mia Hartley, DV']);
  expect(await world.calls('POST', 'v1/mapp/authorize')).toHaveLength(5);
});

test('a page at work is closed when it is done, or wants to be', async ({ page }) => {
  const app = await open(page, 'Shift planner');
  const press = (name: string) => app.getByRole('button', { name, exact: true }).click();
  const close = page.getByRole('button', { name: 'Close, Shift planner' });

  await press('Next week');
  await expect(app.getByText('Week 2')).toBeVisible();
  await press('Next week');
  await expect(app.getByText('Week 3')).toBeVisible();
  // Back belongs to the micro-app while it has somewhere to go: from week 3 to week 2, with the
  // page still open.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(app.getByText('Week 2')).toBeVisible();

  await press('Save');
  // While the page says that it is saving, Close only makes it show its message; after "Finish
  // saving" the same press closes it.
  await close.click();
  await expect(app.getByText('Still saving. Please wait.')).toBeVisible();
  await press('Finish saving');
  await close.click();
  await expect(page.getByText('Hi Mia Hartley!')).toBeVisible();

  await page.getByRole('button', { name: 'Shift planner', exact: true }).click();
  await press('Save');
  // Here the page asks to be closed itself, though its saving has not finished.
  await press('Close without saving');
  await expect(close).toBeHidden();
});

test('a page prints its label on the printer near by', async ({ page }) => {
  const app = await open(page, 'Shift planner');
  await app.getByRole('button', { name: 'Print', exact: true }).click();
  await page.getByRole('button', { name: 'Find Printer' }).click();
  // The devices are there once the app searches for them.
  await page.waitForFunction(() => 'bluetooth' in window);
  // Passed as text, because TypeScript doesn't know these globals. With void the result is
  // undefined, so the printer object needn't be sent back to the test; it stays on window for the
  // next lines.
  await page.evaluate('void (window.printer = bluetooth.addLabelPrinter())');
  await page.getByRole('button', { name: /^Connect/ }).click();
  // The printer holds bytes; as characters they can be searched for a command.
  const received = () => page.evaluate<string>('String.fromCharCode(...printer.received)');
  await expect.poll(received).toContain('BITMAP 0,8,1,8,');
  await expect(page.getByText('Your labels are being printed')).toBeHidden();
});

// Each way becomes a test of its own. In three of them the page leaves for another one or shows it
// without having asked; in the second a request is still under way when it leaves.
for (const way of [
  'Leave for it',
  'Ask, then leave for it',
  'Leave for one with a name like this one’s',
  'Show it in a frame',
]) {
  test(`a page that is no micro-app gets no token: ${way}`, async ({ page, world }) => {
    const app = await open(page, 'Prize draw');
    const hasAsked = way.startsWith('Ask');
    // Its token comes when it has left.
    await world.disturb({ method: 'POST', path: 'v1/mapp/authorize', delay: 1000 });
    // The wait has to be set up before the click. In the other cases this is false, and awaiting
    // it below returns at once.
    const token = hasAsked && page.waitForResponse(/mapp\/authorize/);
    await app.getByRole('button', { name: way, exact: true }).click();
    // After leaving, the other page stands in the same frame, so the first locator finds it; if it
    // is shown in a frame, it lies one level deeper.
    const thief = way.includes('frame') ? app.frameLocator('iframe') : app;
    await expect(thief.getByText('Asked')).toBeVisible();
    await token;
    // Time enough for an answer that shouldn't come.
    await page.waitForTimeout(500);
    await expect(thief.getByText(/Stolen/)).toHaveCount(0);
    const asked = await world.calls('POST', 'v1/mapp/authorize');
    // The one request comes from the page that asked before it left. What the other page asks for
    // doesn't reach the server.
    expect(asked).toHaveLength(hasAsked ? 1 : 0);
    // It said that it was at work, which keeps nobody there.
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(page.getByText('Hi Mia Hartley!')).toBeVisible();
  });
}

test('a notification leads to a place in its micro-app, and an urgent one comes up by itself', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  // A notification goes to registered devices, so the test waits until this one is on the list.
  await expect
    .poll(async () => Object.keys((await world.held('notifications')).devices))
    .toHaveLength(1);
  const notify = (link: string, pronounced = false) =>
    world.notify({
      to: 'mia.hartley',
      title: 'Your order is due',
      message: 'Milk runs out tomorrow.',
      body: {
        notificationTarget: { mappId: 'stock-orders', link },
        notificationProps: { pronounced },
      },
    });
  const notice = page.getByTestId('PushNotice');

  await notify('?item=milk');
  await notice.click();
  // The link of the notification is appended to the micro-app's own address.
  await expect(page.getByTestId('MicroAppPage').locator('iframe')).toHaveAttribute(
    'src',
    /\/micro-apps\/orders\?item=milk$/,
  );
  await page.getByRole('button', { name: 'Close' }).click();

  await notify('?item=milk', true);
  const dialog = page.getByRole('dialog', { name: 'Your order is due' });
  // The apps of all restaurants don't ask at the same moment.
  await expect(dialog).toContainText('Milk runs out tomorrow.', { timeout: 30_000 });
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('You can find the Stock orders microapp here')).toBeVisible();
  await page.getByRole('button', { name: 'Got it!' }).click();
  await expect(page.getByText('You can find the Stock orders microapp here')).toBeHidden();
});

test('a notification takes nobody from what a micro-app is at', async ({ page, world }) => {
  await open(page, 'Stock orders');
  await expect
    .poll(async () => Object.keys((await world.held('notifications')).devices))
    .toHaveLength(1);
  const notice = page.getByTestId('PushNotice');
  // Waits until the notice is gone, so that the next call can't tap the previous one.
  const tap = async (body: Parameters<typeof world.notify>[0]['body']) => {
    await world.notify({ to: 'mia.hartley', title: 'News', body });
    await notice.click();
    await expect(notice).toHaveCount(0);
  };

  // The one that is open already stays below.
  await tap({ notificationTarget: { mappId: 'shift-planner' } });
  // Two micro-apps are open now, one above the other; the last is the one in front.
  const planner = page.getByTestId('MicroAppPage').last().frameLocator('iframe');
  await planner.getByRole('button', { name: 'Next week' }).click();
  // From here on the planner counts as being at work, which is what holds the notifications back
  // below.
  await planner.getByRole('button', { name: 'Save', exact: true }).click();

  // One leads to another micro-app, the other to a post in the feed. Either must ask first, and
  // "Keep editing" must leave the planner at week 2 rather than load it anew.
  for (const body of [{ notificationTarget: { mappId: 'stock-orders' } }, { feedId: '22201' }]) {
    await tap(body);
    const stay = page.getByRole('button', { name: 'Keep editing' });
    await stay.click();
    await expect(stay).toHaveCount(0);
    await expect(planner.getByText('Week 2')).toBeVisible();
  }
  // The same notification, this time with consent to leave, goes through to the post.
  await tap({ feedId: '22201' });
  await page.getByRole('button', { name: 'Leave without saving' }).click();
  await expect(page.getByRole('button', { name: 'Back, Owen Pryce' })).toBeVisible();
});

test('a coach comes back from a notification’s micro-app to the menu', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'MORE_MENU');
  await page.getByRole('button', { name: /^Hi Rosa Delgado!/ }).click();
  await expect
    .poll(async () => Object.keys((await world.held('notifications')).devices))
    .toHaveLength(1);
  await world.notify({
    to: 'rosa.delgado',
    title: 'Your order is due',
    body: { notificationTarget: { mappId: 'stock-orders' } },
  });
  await page.getByTestId('PushNotice').click();
  await expect(page.getByTestId('MicroAppPage')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('button', { name: 'Stock orders', exact: true })).toBeVisible();
});

test('the employee portal knows a team member without asking them', async ({ page, world }) => {
  const flags = { TeamMemberAppEmployeePortal: true, TeamMemberAppVendorTool: true };
  // The flags have to be set before the app loads.
  await world.change('content', { flags });
  await page.goto('/');
  await signIn(page, 'Tom Reyes');
  await page.getByRole('button', { name: 'DV', exact: true }).click();
  await openTab(page, 'EMPLOYEE_PORTAL');
  const portal = page.getByTestId('EmployeePortal').frameLocator('iframe');
  await portal.getByRole('button', { name: 'Sign in' }).click();
  // The list is compared as a whole: the token is the first and only entry, and nobody had to
  // press "Authorize".
  await expect(portal.getByRole('listitem')).toHaveText(['ReceivedRedeemableToken: Tom Reyes, DV']);
});

test('the restaurant’s tablet lets in who enters its code and agrees', async ({ page, world }) => {
  // A gate for the pictures: requests for icons wait until the test resolves it, and later ones
  // pass straight through.
  const picture = Promise.withResolvers<void>();
  await page.route('**/icons/*.svg', async (route) => {
    await picture.promise;
    await route.continue();
  });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'MORE_MENU');
  const tile = page.getByRole('button', { name: 'Tarnwick', exact: true });
  await tile.hover();
  // Its picture comes during the press.
  await page.mouse.down();
  picture.resolve();
  // The button may be released only once the picture is there; otherwise the tile wouldn't have
  // changed during the press.
  await expect(tile.locator('svg')).toBeVisible();
  await page.mouse.up();
  await page.getByRole('button', { name: 'Input Code' }).click();
  const code = page.getByLabel(/^Input the 6-digit code/);
  await code.fill('12a34');
  // Beside its letter this holds six digits, and it is answered like a full code. 12345 is one
  // short, which takes the message away again.
  await code.fill('12a3456');
  const isWrong = page.getByText('This code is wrong. Please input again');
  await expect(isWrong).toBeVisible();
  await code.fill('12345');
  await expect(isWrong).toBeHidden();
  // A code that the server doesn't know gets the same message as the one before.
  await world.disturb({ path: 'v1/mapp/qr', status: 404 });
  await code.fill('123457');
  await expect(isWrong).toBeVisible();

  // The same code is entered twice, so refusing must not use it up.
  const enter = async (answer: string) => {
    await code.fill('482913');
    await expect(page.getByText(/You will be redirected to Tarnwick/)).toBeVisible();
    await page.getByRole('button', { name: answer }).click();
  };
  await enter('Cancel');
  await expect(page.getByText('You refused to login with QR code')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  // The refusal has to hold at the server too, not just on the screen.
  expect((await world.held('microApps')).tablet.userName).toBe('');
  await enter('Log In');
  await expect(page.getByText("You're now logged in on Tarnwick")).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('Hi Mia Hartley!')).toBeVisible();
  expect((await world.held('microApps')).tablet.userName).toBe('mia.hartley');
  expect(await world.calls('POST', 'v1/mapp/qr')).toHaveLength(6);
});
