/*
 * Takes a restaurant with dynamic routines through answering, snoozing, submitting and on-demand
 * forms, also with the back end out of reach or failing. Most tests enter through openMarketHall,
 * open a routine by its card and answer with answerAll, then compare the screen with the requests
 * in world.calls. Screens that are covered can stay in the page, so the helpers look for visible
 * elements. The lookups are evaluated at each use, which the helpers rely on while questions come
 * and go.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test, visible } from './app';

/**
 * Used in the pattern that cuts the app off from its back end, so it has to be the port the app
 * really calls.
 */
const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const ROUTINE = 'Dining room and rest rooms';

const text = (page: Page, words: string | RegExp) =>
  page.getByText(words).filter({ visible: true }).first();
/**
 * exact matters for names given as strings; a regular expression is matched as written. There is
 * no first() here, so a press fails when two visible buttons fit.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
/**
 * A card's name goes on after the routine's title, so only its beginning is compared. The title
 * becomes part of a pattern, and characters such as brackets or question marks in it would need
 * escaping.
 */
const card = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}`) }).filter({ visible: true });

/** A restaurant of a brand whose routines are dynamic. */
async function openMarketHall(page: Page) {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await visible(page, 'SearchBar_TextInput').fill('Market Hall');
  await visible(page, 'StoreListItemNative_4101').click();
  await visible(page, 'Store_Yes').click();
  await button(page, 'I Acknowledge').click();
  await openTab(page, 'CHECKLISTS');
  await expect(text(page, 'Customized For You')).toBeVisible();
}

/** One after the other: an answer can bring up the next question. */
const answerAll = async (page: Page) => {
  // Matches "Yes" options not yet chosen, so a question group drops out of the lookup below once
  // it is answered.
  const yes = { name: 'Yes', exact: true, checked: false };
  const open = page.getByRole('radiogroup').filter({ has: page.getByRole('radio', yes) });
  do {
    // The name is read before the press because open.first() means the next question as soon as
    // this one is answered. The loop body runs before its condition is checked, so at least one
    // open question must exist when answerAll is called.
    const name = (await open.first().getAttribute('aria-label')) ?? '';
    const answer = page.getByRole('radiogroup', { name, exact: true }).getByRole('radio', yes);
    await answer.click();
    // Passes both when the option is now checked and when the whole question has left the list, as
    // it does where unanswered questions are shown. Waiting here keeps the count below from seeing
    // the old state.
    await expect(answer).toHaveCount(0);
  } while ((await open.count()) > 0);
};

/** Through the routine's menu, which goes before it acts. */
async function showUnanswered(page: Page) {
  await button(page, 'More').click();
  const entry = text(page, 'Show unanswered questions');
  await entry.click();
  await expect(entry).toHaveCount(0);
}

test('puts a question off, submits the rest, and has the question back', async ({
  page,
  world,
}) => {
  await openMarketHall(page);
  await expect(text(page, '1/4')).toBeVisible();

  await card(page, ROUTINE).click();
  await button(page, 'More: Are tables, chairs and floor clean?').click();
  await visible(page, 'ContentBottomSheet_ListItem').click();
  await page.getByRole('radio', { name: 'Until next shift' }).click();
  await button(page, 'Snooze').click();
  await expect(text(page, 'Snoozed until next shift')).toBeVisible();
  // Snoozing one question doesn't finish the routine: the button appears after the others are
  // answered.
  await expect(button(page, 'Submit')).toHaveCount(0);
  await answerAll(page);
  await button(page, 'Submit').click();

  await expect(text(page, 'Your routine was submitted')).toBeVisible();
  await button(page, 'Skip Shift Note').click();
  await expect(text(page, '2/4')).toBeVisible();
  await expect(card(page, ROUTINE)).toContainText('Submitted at');
  await expect(card(page, ROUTINE)).toBeDisabled();
  const submissions = await world.calls('PATCH', 'v2/checklists/*');
  // Matching the whole array also proves that a single submission went out.
  expect(submissions).toMatchObject([{ status: 204, body: { status: 'COMPLETED' } }]);

  await expect(text(page, '1 Tasks')).toBeVisible();
  await text(page, 'Snoozed Tasks').click();
  await button(page, /^Restore/).click();
  await expect(text(page, 'There are no snoozed tasks.')).toBeVisible();
});

test('asks once for snoozed tasks that don’t come', async ({ page, world }) => {
  const path = 'v1/checklists/snoozed-items';
  // A full first page of 20 with a total of 60 tells the list that two more pages are to come, so
  // scrolling makes it ask again.
  const snoozes = Array.from({ length: 20 }, (_, id) => ({
    id,
    expiredAt: '2040-01-01T10:00:00Z',
    status: 'SNOOZED',
    snoozedItem: { id, name: `Question ${id}` },
  }));
  await world.disturb({
    path,
    times: 'always',
    status: 200,
    body: { items: snoozes, totalElements: 60 },
  });
  await openMarketHall(page);
  await text(page, 'Snoozed Tasks').click();
  // Places the mouse over the list, since the wheel scrolls whatever lies under the pointer.
  await text(page, 'Question 0').hover();
  // The first page is loaded by now. Its prepared reply is taken away before the failure is set on
  // the same path, so that the next page is the one that fails.
  await world.clearFaults();
  await world.disturb({ path, times: 'always', status: 500 });
  const notice = text(page, /^Oops! Something wrong/);
  // How far one turn of the wheel gets depends on the layout, so it is repeated until the notice
  // appears.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(notice).toBeVisible({ timeout: 500 });
  }).toPass();
  await button(page, 'Got it').click();
  await expect(notice).toHaveCount(0);
  const statuses = (await world.calls('GET', path)).map(({ status }) => status);
  // The fault stays in place and the wheel may turn several times, so a list that asks again on
  // every scroll would leave more than one 500 here.
  expect(statuses.filter((status) => status === 500)).toEqual([500]);
});

test('keeps what is answered and submitted offline, and sends it once, with the right time', async ({
  page,
  world,
}) => {
  // The tablet's clock is a day ahead: by that the shift would be long over.
  await page.clock.install({ time: Date.now() + DAY });
  await openMarketHall(page);
  // Fires the timers due within two minutes, which gives the app the chance to end the shift by
  // the wrong clock. The count after it shows that it didn't.
  await page.clock.runFor(2 * MINUTE);
  await expect(text(page, '1/4')).toBeVisible();
  // Any host on the back end's port. Other ports are left alone, so the page itself can be
  // reloaded while the back end is out of reach.
  const backEnd = `**://*:${BACKEND_PORT}/**`;
  await page.route(backEnd, (route) => route.abort());
  await expect(page.getByLabel('You’re offline')).toBeEnabled();

  await card(page, ROUTINE).click();
  await showUnanswered(page);
  await answerAll(page);
  await expect(text(page, /^You've completed all the questions/)).toBeVisible();
  await button(page, 'Submit').click();
  await expect(text(page, /^Your routine was saved but you’re currently offline/)).toBeVisible();
  await button(page, 'Skip Shift Note').click();
  await expect(text(page, '2/4')).toBeVisible();

  // The block is still in place after the reload, so "Submitted at" has to come from what the
  // device kept.
  await page.reload();
  await openTab(page, 'CHECKLISTS');
  await expect(card(page, ROUTINE)).toContainText('Submitted at');
  // Has to be given the same pattern as route above, or the block would stay.
  await page.unroute(backEnd);
  await expect
    .poll(() => world.calls('PATCH', 'v2/checklists/*'), { timeout: 30_000 })
    .toMatchObject([{ status: 204, body: { status: 'COMPLETED', items: [{}, {}, {}] } }]);
  // After the sending, the routine is fetched afresh, so the back end's own view has to agree with
  // what was shown offline.
  await page.getByTestId('RefreshButton').filter({ visible: true }).click();
  await expect(card(page, ROUTINE)).toContainText('Submitted at');
  await expect(text(page, '2/4')).toBeVisible();
  // Read again after the refresh, to catch a second submission that the refresh might have set
  // off.
  const [submission, ...others] = await world.calls('PATCH', 'v2/checklists/*');
  expect(others).toEqual([]);
  const { submitTimestamp } = Object(submission?.body);
  // Date.now() here is the test runner's clock, not the page's. A time stamp taken straight from
  // the tablet would be about 1,442 minutes ahead, far beyond the five allowed.
  expect(Math.abs(Date.parse(submitTimestamp) - Date.now())).toBeLessThan(5 * MINUTE);
});

test('an answer being corrected stays, though the first one is saved meanwhile', async ({
  page,
  world,
}) => {
  await openMarketHall(page);
  await card(page, 'End of shift handover').click();
  await showUnanswered(page);
  const answer = { method: 'PUT', path: 'checklists/*/items/*' } as const;
  // Holds the first save back for two seconds, so that the correction begins while it is under
  // way.
  await world.disturb({ ...answer, delay: 2000 });
  const field = page
    .getByRole('textbox', { name: 'Portions thrown away' })
    .filter({ visible: true });
  await field.fill('1');
  await field.press('Enter');
  await field.fill('2');
  await expect.poll(() => world.calls(answer.method, answer.path)).toHaveLength(1);
  // Leaves room for whatever the first save does to the field before the typing goes on.
  await page.waitForTimeout(500);
  // Goes behind the present text and adds to it, where fill would replace it. A kept "2" becomes
  // 25; had the saved 1 come back into the field, the result would be 15.
  await field.press('End');
  await field.press('5');
  await field.press('Enter');

  // Only unanswered questions are shown, so the field goes once its answer counts as given.
  await expect(field).toHaveCount(0);
  const saved = await world.calls(answer.method, answer.path);
  expect(saved.map(({ body }) => body)).toMatchObject([{ value: 1 }, { value: 25 }]);
});

test('fills in a form on demand', async ({ page, world }) => {
  await openMarketHall(page);
  await text(page, 'On Demand').click();
  await expect(card(page, 'Delivery check')).toContainText('Last Submitted 5 hours ago');
  await card(page, 'How do the routines work for you').click();
  await answerAll(page);
  await page.getByRole('textbox', { name: 'What would you change?' }).fill('Nothing');
  // Leaving the field ends the input, so the text is taken as an answer before the form is
  // submitted.
  await page.keyboard.press('Tab');
  await button(page, 'Submit').click();
  await expect(text(page, 'Your routine was submitted')).toBeVisible();
  await button(page, 'Got it').click();
  const submitted = card(page, 'How do the routines work for you');
  await expect(submitted).toContainText('Last Submitted a few seconds ago');
  await expect(card(page, 'Delivery check')).toBeVisible();
  // The next guest may have something to say, too.
  await submitted.click();
  await expect(page.getByRole('textbox', { name: 'What would you change?' })).toHaveValue('');
  await button(page, /^Back/).click();
  await expect(submitted).toBeVisible();

  // The shift's own routines open as before.
  await button(page, /^Back/).click();
  await card(page, ROUTINE).click();
  await expect(text(page, 'Is the entrance free of litter?')).toBeVisible();
  // Opening the form a second time and going back must not submit anything.
  expect(await world.calls('PATCH', 'v2/checklists/*')).toHaveLength(1);
});

test('finds its way through 500 questions', async ({ page, world }) => {
  // Switches dynamic routines on for the brands listed. It comes before the page is loaded, so the
  // app starts with it.
  await world.change('content', {
    brandFeatures: [
      { name: 'DynamicRoutines', key: 'Enabled', brands: ['DV', 'QVR'], value: 'TRUE' },
    ],
  });
  await page.goto('/');
  await signIn(page, 'Priya Raman');
  await visible(page, 'StoreListItemNative_900001').click();
  await visible(page, 'Store_Yes').click();
  await openTab(page, 'CHECKLISTS');
  await card(page, 'Yearly equipment inventory').click();

  // The button carries the name of the section in view. Pressing it opens the choice of sections,
  // and after the jump it reads "Office".
  await button(page, 'Kitchen line').click();
  await button(page, /^Office/).click();
  await expect(text(page, /^Office: item 1 /)).toBeInViewport();
  await expect(button(page, 'Office')).toBeVisible();
  await text(page, /^Office: item 1 /).hover();
  // A negative distance scrolls up, into questions that the jump passed over, and the section
  // before comes into view.
  await page.mouse.wheel(0, -300);
  // What the list measures around its new place takes nobody away from where they went.
  await page.waitForTimeout(1000);
  await expect(button(page, 'Rest rooms')).toBeVisible();
  await expect(text(page, /^Office: item 1 /)).toBeInViewport();

  // Nor does it lose its place while another screen covers it.
  await showUnanswered(page);
  await expect(text(page, /^Kitchen line: item 1 /)).toBeInViewport();
  await button(page, /^Back/).click();
  await expect(text(page, /^Office: item 1 /)).toBeInViewport();
  // Of the 500 questions just a part may be in the page at a time; otherwise long routines would
  // become slow to draw.
  expect(await page.getByRole('radiogroup').count()).toBeLessThan(50);
});

test('a notification leads from a half-filled form to the shift’s routines, and loses nothing', async ({
  page,
  world,
}) => {
  await openMarketHall(page);
  await text(page, 'On Demand').click();
  await card(page, 'How do the routines work for you').click();
  await page.getByRole('textbox', { name: 'What would you change?' }).fill('Nothing');
  // Addressed to 4101, the restaurant chosen in openMarketHall.
  await world.notify({
    to: 4101,
    title: 'Routine due soon',
    notificationName: 'checklistReminder',
  });
  // As on phones, where a press leaves the keyboard in its field.
  await page.getByTestId('PushNotice').dispatchEvent('click');
  await card(page, ROUTINE).click();
  await expect(page.getByRole('radio', { name: 'Yes', exact: true }).first()).toBeVisible();
  // The text was neither confirmed with Enter nor left with Tab, and the dispatched click doesn't
  // move the focus. The app itself has to save it when the notification takes the form away.
  await expect
    .poll(() => world.calls('PUT', 'checklists/**'))
    .toMatchObject([{ status: 204, body: { value: 'Nothing' } }]);
});
