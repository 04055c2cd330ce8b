/*
 * Covers the weekly opportunities from three sides: a restaurant chooses two, an observer records
 * verdicts on them, and past weeks are looked up. Every test enters through openOpportunities and
 * finds its controls with the small locator helpers below. What the page shows is then compared
 * with the requests that reached the back end, whose list grows through a test, so later checks
 * include earlier calls.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test } from './app';

/**
 * `exact` applies to strings and is ignored for patterns. As hidden copies are filtered out first,
 * a count of 0 means that nothing visible matches, though the text may still be in the page.
 */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).first();
/**
 * Has no `first`, unlike text above: a click fails if two visible buttons match, so callers with
 * several matches pick one themselves.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const box = (page: Page, name: RegExp) => page.getByRole('checkbox', { name });
/**
 * Without `exact`, "As it should be" would also match "Not as it should be", since names are
 * compared as substrings regardless of case.
 */
const verdict = (page: Page, name: string) =>
  page.getByRole('radio', { name, exact: true }).filter({ visible: true });

async function openOpportunities(page: Page, person: string) {
  await page.goto('/');
  await signIn(page, person);
  await openTab(page, 'OPPORTUNITIES');
}

test('a restaurant chooses two opportunities to work on', async ({ page, world }) => {
  await openOpportunities(page, 'Mia Hartley');
  await expect(text(page, 'Select Top 2 Opportunities to focus')).toBeVisible();
  await expect(button(page, 'Confirm')).toBeDisabled();
  // The two choices are made in different ways: this one by its checkbox in the list, the next by
  // opening the opportunity and pressing Select there.
  await box(page, /^Serve it hot/).click();
  await button(page, /Pack what was ordered/).click();
  await expect(text(page, /^Guests who called or wrote/)).toHaveCount(0);
  await button(page, 'Select').click();
  await expect(box(page, /^Pack what/)).toBeChecked();
  // A third choice on top of two is answered with a message, and the request below has to hold two
  // ids.
  await box(page, /^Wash hands/).click();
  await expect(text(page, "You can't select more than 2 Opportunities to focus")).toBeVisible();
  await button(page, 'Ok').click();
  await button(page, 'Confirm').click();

  await expect(text(page, 'Your Opportunities to focus this week')).toBeVisible();
  await expect(button(page, 'Confirm')).toHaveCount(0);
  // Arrays are compared in order and by length: one request, with these two ids in this sequence.
  expect(await world.calls('PATCH', '**/selection')).toMatchObject([
    { body: { opportunityIds: [110102, 110101] } },
  ]);
  // After a reload the page has to get the choice from outside its own memory.
  await page.reload();
  await openTab(page, 'OPPORTUNITIES');
  await expect(text(page, 'Your Opportunities to focus this week')).toBeVisible();
  await expect(button(page, /NOT STARTED/i)).toHaveCount(2);
});

test('what another device has chosen shows as soon as somebody looks', async ({ page, world }) => {
  await openOpportunities(page, 'Mia Hartley');
  await expect(button(page, 'Confirm')).toBeVisible();
  // A second sign-in, made directly at the back end, gives a token of its own. The PATCH sent with
  // it plays the other device, and the open page takes no part in it.
  const { idToken } = await world.signIn('mia.hartley');
  const path = '/v2/stores/1101/opportunities/selection';
  await world.ask('PATCH', path, { opportunityIds: [110101, 110102] }, idToken);
  // Leaving the tab and coming back is all the user does: there is no reload, so the return itself
  // must bring the new state.
  await openTab(page, 'CHECKLISTS');
  await openTab(page, 'OPPORTUNITIES');
  await expect(text(page, 'Your Opportunities to focus this week')).toBeVisible();
});

test('an observation is recorded once, and corrected', async ({ page, world }) => {
  await openOpportunities(page, 'Dale Morrow');
  await button(page, /Get orders out of the oven/).click();
  await expect(text(page, /^Evaluate Team Member \(1\/4 - /)).toBeVisible();
  const comment = page.getByRole('textbox', { name: 'Enter explanation (optional)' });
  await comment.fill('ok');
  // The double click is the point: two quick presses must end in one POST, which the one-element
  // array below checks.
  await verdict(page, 'As it should be').dblclick();
  const note = button(page, 'Notes to Opportunity: ok');
  await expect(note).toBeVisible();
  const posted = await world.calls('POST', '**/tasks/*');
  expect(posted).toMatchObject([{ body: { status: 'QUALIFIED', comment: 'ok', imageBase64: '' } }]);

  // From here on a verdict exists, so a change has to go out as a PATCH to the observation and not
  // as another POST.
  await verdict(page, 'Not as it should be').click();
  await expect(verdict(page, 'Not as it should be')).toBeChecked();
  // Asks the back end again at each call, which lets the same function be polled for 1, then 2,
  // then 3 changes.
  const changes = () => world.calls('PATCH', '**/observations/*');
  await expect.poll(changes).toHaveLength(1);
  expect(await changes()).toMatchObject([{ body: { status: 'NOT_QUALIFIED', comment: 'ok' } }]);

  // A photo goes to what is recorded already, and is taken away again.
  const chooser = page.waitForEvent('filechooser');
  // The wait for the file chooser is started before this click. Started afterwards, it could miss
  // the event and hang.
  await button(page, 'Take a photo (optional)').click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await expect.poll(changes).toHaveLength(2);
  await button(page, 'Delete photo').click();
  await expect.poll(changes).toHaveLength(3);
  // All three corrections in order: the verdict without a photo, the photo, and its removal. The
  // pattern asks for at least 100 characters in a row, enough to tell image data from an empty
  // field. Removal keeps the content type PHOTO and empties the image.
  expect(await changes()).toMatchObject([
    { body: { imageBase64: '' } },
    { body: { contentTypes: ['PHOTO'], imageBase64: expect.stringMatching(/.{100}/) } },
    { body: { contentTypes: ['PHOTO'], imageBase64: '' } },
  ]);
  await expect(button(page, 'Delete photo')).toHaveCount(0);

  await note.click();
  await expect(text(page, 'by Dale Morrow')).toBeVisible();
});

test('what couldn’t be recorded doesn’t look recorded, and isn’t lost', async ({ page, world }) => {
  await openOpportunities(page, 'Dale Morrow');
  await button(page, /Get orders out of the oven/).click();
  const comment = page.getByRole('textbox', { name: 'Enter explanation (optional)' });
  await comment.fill('Too slow');
  // Fails one POST. The second attempt below succeeds without the fault being cleared.
  await world.disturb({ method: 'POST', path: '**/tasks/*', status: 500 });
  await verdict(page, 'Not as it should be').click();
  await expect(text(page, 'Not saved yet')).toBeVisible();
  await button(page, 'Got it').click();
  // The radio must fall back to unchecked, or the user would take the verdict for saved, while the
  // typed comment has to stay for the next try.
  await expect(verdict(page, 'Not as it should be')).not.toBeChecked();
  await expect(comment).toHaveValue('Too slow');
  await verdict(page, 'Not as it should be').click();
  await expect(button(page, 'Notes to Opportunity: Too slow')).toBeVisible();
});

test('past opportunities by week, and only those that were missed', async ({ page, world }) => {
  await openOpportunities(page, 'Mia Hartley');
  await page.getByRole('tab', { name: 'HISTORY' }).filter({ visible: true }).click();
  // Accepts "Last week" or a range such as "Mar 01 - Mar 07", because the label depends on the day
  // the test runs.
  await expect(text(page, /^(Last week|\w+ \d\d - \w+ \d\d)$/)).toBeVisible();
  await button(page, 'Status').click();
  await page.getByRole('checkbox', { name: 'Missed' }).click();
  await button(page, 'Done').click();
  // The list was already fetched without this filter, so the check looks for one matching request
  // among all of them and not at the first.
  await expect
    .poll(() => world.calls('GET', '**/histories'))
    .toContainEqual(
      expect.objectContaining({ query: expect.objectContaining({ statuses: 'MISSED' }) }),
    );
  await expect(text(page, 'Completed')).toHaveCount(0);
  await button(page, /Missed/)
    .first()
    .click();
  await expect(text(page, 'History Opportunity Detail')).toBeVisible();
  await expect(text(page, 'Missed')).toBeVisible();
  // A past week can be read but not judged: its detail offers no verdict to choose.
  await expect(verdict(page, 'As it should be')).toHaveCount(0);
});
