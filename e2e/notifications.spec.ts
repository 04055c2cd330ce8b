/*
 * Each test plays one person in a real browser while `world`, the client of the test back end,
 * sends push messages and reports which requests arrived. The usual path is start, then
 * world.notify, then a tap on the notice, then a check of the screen that opens. Tests of a closed
 * app put close between start and notify. What a tap marks as read is checked through the PATCH
 * calls the back end received, not through the page alone.
 */
import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, openTab, signIn, test, visible } from './app';

/**
 * 31 days in milliseconds, used to move the back end's clock and the browser's by the same amount.
 */
const MONTH = 31 * 24 * 60 * 60_000;

/** A post that everybody sees. */
const aboutPost = {
  to: 'mia.hartley',
  title: '{{mentioner}} mentioned you in a post',
  body: { mentioner: 'Ana Diaz', feedId: '22201' },
};
/**
 * An open post is recognised by its back button, which carries the name Owen Pryce. The same
 * locator therefore proves that the post is open and, when clicked, leaves it.
 */
const post = (page: Page) => page.getByRole('button', { name: 'Back, Owen Pryce' });
const notice = (page: Page) => page.getByTestId('PushNotice');

/** Signs in, and waits until push messages come to this browser. */
async function start(page: Page, world: WorldClient, person: string) {
  await page.goto('/');
  await signIn(page, person);
  // Being signed in isn't enough: the back end must hold exactly one device before a test sends
  // anything, or the message could go out before there is a browser to receive it.
  await expect
    .poll(async () => Object.keys((await world.held('notifications')).devices))
    .toHaveLength(1);
}

/** What comes from now on waits until the app is opened again. */
async function close(page: Page, world: WorldClient) {
  // Going to a blank page unloads the app but keeps the browser context, so stored data is still
  // there when a test opens the app again.
  await page.goto('about:blank');
  // The array must match in length too, so this asks for a single device that counts as not open.
  // Without the wait a message might still be handled as if the app were in front.
  await expect
    .poll(async () => Object.values((await world.held('notifications')).devices))
    .toMatchObject([{ isOpen: false }]);
}

test('leads from the notification center to what was missed, and marks all as read', async ({
  page,
  world,
}) => {
  await start(page, world, 'Mia Hartley');
  const openCenter = () => visible(page, 'NotificationCenterIcon').click();
  // With `exact`, "OTHER" doesn't match "OTHER (1)". A name given without a number thus checks
  // that the count is gone.
  const expectTabs = async (...names: string[]) => {
    for (const name of names) {
      await expect(page.getByRole('tab', { name, exact: true })).toBeVisible();
    }
  };
  await openCenter();
  // The first number is the sum of the other two: 1 + 1 = 2.
  await expectTabs('ALL (2)', 'MY FEED (1)', 'OTHER (1)');

  await page.getByText('Routine missed').first().click();
  await expect(page.getByText('MISSED').filter({ visible: true }).first()).toBeVisible();
  await openCenter();
  // Opening the missed routine used up the one under OTHER, so ALL falls from 2 to 1 and MY FEED
  // keeps its 1.
  await expectTabs('ALL (1)', 'MY FEED (1)', 'OTHER');

  await visible(page, 'MarkAllAsRead').click();
  await expect(page.getByText('Marked all as read.')).toBeVisible();
  await expectTabs('ALL', 'MY FEED', 'OTHER');
  // The single PATCH comes from the routine opened above. Marking all goes out as one PUT for the
  // whole store, not as a PATCH for each message.
  expect(await world.calls('PATCH', '/v1/notification-histories/*')).toHaveLength(1);
  expect(await world.calls('PUT', '/v1/notifications/histories')).toMatchObject([
    { body: { type: 'ALL', storeId: 1101, status: 'SEEN' } },
  ]);

  // Whoever goes through them comes back to them.
  await page
    .getByText(/mentioned you in a post/)
    .first()
    .click();
  // The lookahead accepts a back button such as "Back, Owen Pryce" but not one that begins "Back,
  // Notifications", so this click leaves the post and not the center.
  await page.getByRole('button', { name: /^Back, (?!Notifications)/ }).click();
  await expectTabs('MY FEED');
});

test('a team member’s push message opens the post, over their own feed', async ({
  page,
  world,
}) => {
  await start(page, world, 'Tom Reyes');
  await page.getByRole('button', { name: 'FRC', exact: true }).click();
  await expect(page.getByTestId('FeedList')).toBeVisible();
  // `to` stands after the spread, so it replaces Mia as the recipient.
  await world.notify({ ...aboutPost, to: 'tom.reyes' });
  await notice(page).click();
  await expect(post(page)).toBeVisible();
  // Going back has to end on the feed, which shows that the post was laid over it.
  await post(page).click();
  await expect(page.getByTestId('FeedList')).toBeVisible();
  await world.notify({ to: 'tom.reyes', title: 'Join us', body: { customGroupId: '10004' } });
  await notice(page).click();
  await expect(page.getByRole('tab', { name: 'Groups', selected: true })).toBeVisible();
});

test('a tapped push message opens what it is about, and nothing when it leads nowhere', async ({
  page,
  world,
}) => {
  await start(page, world, 'Mia Hartley');
  // Waits until the notice has gone before it returns. Otherwise the next call could tap the
  // earlier notice instead of its own.
  const tapNext = async (arrival: Parameters<typeof world.notify>[0]) => {
    await world.notify(arrival);
    await notice(page).click();
    await expect(notice(page)).toHaveCount(0);
  };
  // A locator is looked up anew at each use, so it can be defined here, long before the routines
  // are on screen.
  const routines = page.getByText('Line temperature check').filter({ visible: true }).first();

  await world.disturb({ path: 'v2/activity-feeds/feeds/*', status: 403 });
  await tapNext(aboutPost);
  await page.getByRole('button', { name: 'Got it' }).click();
  await expect(page.getByText('My Feed')).toBeVisible();
  // It was only refused once. However many posts are opened, there is one feed below them.
  await page.getByRole('button', { name: 'Create Tools' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  // Tapped while the Create Tools dialog is open: the post has to show and the dialog has to be
  // gone.
  await tapNext(aboutPost);
  await expect(post(page)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The new `body` replaces the whole old one, so the mentioner goes too. This other post has to
  // take the place of Owen Pryce's, with one FeedList in the page and not one for each post
  // opened.
  await tapNext({ ...aboutPost, body: { feedId: '22210' } });
  await expect(post(page)).toBeHidden();
  await expect(page.getByTestId('FeedList')).toHaveCount(1);
  // Addressed to the number 1101, the storeId seen in the first test, and not to a person.
  await tapNext({ to: 1101, title: 'Routine due soon', notificationName: 'checklistReminder' });
  await expect(routines).toBeVisible();
  await tapNext({
    to: 'mia.hartley',
    title: 'Join us',
    body: { customGroupId: '10004', customGroupName: 'Drive-thru Bristol' },
  });
  await expect(page.getByText('Drive-thru Bristol').filter({ visible: true })).toBeInViewport();
  // Five taps so far, so five PATCH calls, each answered with 204. The tap whose post was refused
  // with 403 counts as well. Polling is needed because the calls may end after the screen has
  // changed.
  await expect
    .poll(async () => (await world.calls('PATCH', '/v1/*/*')).map(({ status }) => status))
    .toEqual(Array(5).fill(204));

  // Taken before the odd messages, so that any navigation they cause shows as a changed address.
  const address = page.url();
  // None of these names a place the app can open: ids with slashes in them, an unknown
  // notification name, and a target on another site. The group from the last tap has to stay in
  // view after each.
  const odd: Record<string, string>[] = [
    { feedId: '../../logout' },
    { feedId: '12', notificationId: 'a/b' },
    { notificationName: 'SOMETHING_NEW' },
    { notificationTarget: 'https://elsewhere.example' },
  ];
  for (const push of odd) {
    await tapNext({ to: 'mia.hartley', title: 'Odd', push });
    await expect(page.getByText('Drive-thru Bristol').filter({ visible: true })).toBeVisible();
  }
  expect(page.url()).toBe(address);
  // The store is 1102 while Mia's is 1101, so the app says so instead of opening a routine.
  await tapNext({
    to: 'mia.hartley',
    title: 'Elsewhere',
    checklistName: 'Oil',
    push: { storeId: '1102' },
  });
  await expect(page.getByText(/about another restaurant/)).toBeVisible();
});

test('a tapped message takes nobody from what isn’t saved yet without a word', async ({
  page,
  world,
}) => {
  await start(page, world, 'Mia Hartley');
  await openTab(page, 'DASHBOARD');
  await page.getByRole('button', { name: 'Drov Profile', exact: true }).click();
  await page.getByRole('tab', { name: 'ASSETS' }).click();
  const carryOut = page.getByRole('checkbox', { name: 'Carry Out' });
  // This click clears the box: it is expected unchecked further down, and that unsaved change is
  // what the app has to ask about.
  await carryOut.click();

  // The notice disappears with the tap, even while the question is still unanswered. That is why a
  // second message is sent for the second tap.
  const tap = async () => {
    await world.notify(aboutPost);
    await notice(page).click();
    await expect(notice(page)).toHaveCount(0);
  };
  await tap();
  const stay = page.getByRole('button', { name: 'Keep editing' });
  await stay.click();
  await expect(stay).toHaveCount(0);
  // Staying must keep the edit as it was, not just close the question.
  await expect(carryOut).not.toBeChecked();
  await tap();
  await page.getByRole('button', { name: 'Leave without saving' }).click();
  await expect(post(page)).toBeVisible();
});

test('a message that came to the closed app opens what it is about once the user is there', async ({
  page,
  world,
}) => {
  await start(page, world, 'Mia Hartley');
  await close(page, world);
  await world.notify(aboutPost);
  await page.goto('/');
  await notice(page).click();
  await expect(post(page)).toBeVisible();
});

test('nobody opens what was for the one before', async ({ page, world }) => {
  await start(page, world, 'Mia Hartley');
  await close(page, world);
  await world.notify(aboutPost);
  // Both clocks go a month ahead, the back end's here and the browser's below, so that Mia's
  // session has run out when the app opens and the login button shows.
  await world.moveClock(MONTH);
  // By a clock of its own the app would let her in first, and her logout takes the notice away.
  await page.clock.install({ time: Date.now() + MONTH });
  await page.goto('/');
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
  // Tapped before anybody is signed in, so the app has to remember whom the message was for until
  // Rosa comes.
  await notice(page).click();
  await signIn(page, 'Rosa Delgado');
  await expect(page.getByText('This notification was for somebody else')).toBeVisible();
  await expect(post(page)).toBeHidden();
  // Rosa's tap must not mark Mia's message as read either.
  expect(await world.calls('PATCH', '/v1/**')).toEqual([]);
});

test('an area coach is led to a post also in the brand whose managers have to read a notice first', async ({
  page,
  world,
}) => {
  await start(page, world, 'Grace Lindqvist');
  await page.getByTestId('VendorToolSelector_AreaCoachAppButton').click();
  await page.getByRole('button', { name: 'FRC' }).click();
  await expect(page.getByTestId('FeedList')).toBeVisible();
  // Sent once the feed of the chosen brand is on screen, so the tap starts from inside that brand.
  await world.notify({ ...aboutPost, to: 'grace.lindqvist' });
  await notice(page).click();
  await expect(post(page)).toBeVisible();
});
