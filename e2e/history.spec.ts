/*
 * Checks the history of routines: its filters, its read-only details and what it shows after a new
 * submission or a failed search. Each test opens the HISTORY tab after signing in, then compares
 * the screen with the searches that the world fixture has recorded. The tests that open an old
 * routine share one check for editable fields, and end by making sure that no PUT was sent.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './app';

/**
 * Passes when no visible text field is writable and no visible radio is enabled. It looks only at
 * what is shown now, so callers repeat it after each change of tab or section.
 */
async function expectNothingToChange(page: Page) {
  const fields = page.getByRole('textbox').filter({ visible: true });
  const answers = page.getByRole('radio').filter({ visible: true });
  // Without this wait, both counts of zero would also hold on a page that is still empty.
  await expect(fields.or(answers).first()).toBeVisible();
  // Counted at once: while a list settles, rows come and go.
  await expect(fields.and(page.locator(':read-write'))).toHaveCount(0);
  await expect(answers.and(page.getByRole('radio', { disabled: false }))).toHaveCount(0);
}

test('late routines of the past are found and can only be read', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  const status = page.getByRole('button', { name: 'Status' });
  const late = page.getByRole('checkbox', { name: 'Late' });
  await status.click();
  // Focus alone ticks nothing, so Escape leaves the sheet with the filter unchanged and the second
  // visit starts afresh.
  await late.focus();
  await page.keyboard.press('Escape');
  await expect(late).toHaveCount(0);
  await expect(status).toBeFocused();
  await status.click();
  await late.click();
  await page.getByRole('button', { name: 'Done' }).click();

  // The unfiltered list shows routines that were on time. Once they are gone, the cards below
  // belong to the new search.
  await expect(page.getByText('ON TIME')).toHaveCount(0);
  const cards = page.getByRole('button').filter({ hasText: 'LATE' });
  await expect(cards.first()).toBeVisible();
  // Opening the tab has already sent a search, so the last one is the filter's. The label "Late"
  // travels as OVERDUE, and the offset starts again at 0.
  const search = (await world.calls('POST', 'checklists/history')).at(-1);
  expect(search).toMatchObject({ body: { status: ['OVERDUE'] }, query: { offset: '0' } });

  await cards.filter({ hasText: 'Line temperature check' }).first().click();
  await expect(page.getByText('History Routine Detail')).toBeVisible();
  await expectNothingToChange(page);
  // The tabs CURRENT and HISTORY form a tablist too; the last one belongs to the routine.
  for (const tab of await page.getByRole('tablist').last().getByRole('tab').all()) {
    await tab.click();
    await expectNothingToChange(page);
  }
  expect(await world.calls('PUT', '**')).toEqual([]);
});

test('what was submitted since the last look is the first in sight', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  const history = page.getByRole('tab', { name: 'HISTORY' });
  await history.click();
  // The history is loaded once before the submission, so that the test covers a list that has to
  // be brought up to date.
  await expect(page.getByText('Start of shift food safety').first()).toBeInViewport();
  await page.getByRole('tab', { name: 'CURRENT' }).click();

  await page.getByText('Dining room and rest rooms').first().click();
  const answers = page.getByRole('radio', { name: 'Yes' }).filter({ visible: true });
  // all() takes what is there without waiting, so the count has to settle first.
  await expect(answers).toHaveCount(3);
  for (const answer of await answers.all()) await answer.click();
  await page.getByRole('button', { name: 'Submit', exact: true }).click();
  await page.getByText('Got it').click();
  await history.click();
  const newest = page.getByRole('button').filter({ hasText: /Dining room.*Mia Hartley/ });
  await expect(newest.first()).toBeInViewport({ ratio: 1 });
});

test('a dynamic routine of the past is found by its type, and can only be read', async ({
  page,
  world,
}) => {
  // The feature is switched on before the app loads.
  await world.change('content', {
    brandFeatures: [{ name: 'DynamicRoutines', key: 'Enabled', brands: ['DV'], value: 'TRUE' }],
  });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  await page.getByRole('button', { name: 'Routine Type' }).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Line temperature check' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  // One search comes from opening the tab, the second from the filter; the destructuring below
  // skips the first.
  await expect.poll(() => world.calls('POST', 'checklists/history')).toHaveLength(2);
  const [, search] = await world.calls('POST', 'checklists/history');
  // The single choice in the sheet is searched for under two template names, one ending in
  // line_check.name, the other in line_check_late.name.
  const types = ['line_check', 'line_check_late'];
  expect(search).toMatchObject({
    body: { name: types.map((type) => `checklists.content.template.${type}.name`) },
  });

  await page
    .getByRole('button', { name: /Submitted at/i })
    .first()
    .click();
  await expect(page.getByText('Line temperature check').last()).toBeVisible();
  await expectNothingToChange(page);
  await page.getByRole('button', { name: 'Hot line', exact: true }).click();
  const drinks = page.getByRole('button', { name: 'Drinks', exact: true });
  await drinks.click();
  // The sheet has closed; what is left is the picker, with the chosen section.
  await expect(drinks).toHaveCount(1);
  await expect(drinks).toBeVisible();
  await expectNothingToChange(page);
  expect(await world.calls('PUT', '**')).toEqual([]);
});

test('a search that fails is not mistaken for what was found before', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  await expect(page.getByText('ON TIME').first()).toBeVisible();

  // Set only after the first list has arrived, so that the fault meets the filtered search. The
  // same search succeeds on "Try again".
  await world.disturb({ method: 'POST', path: 'checklists/history', status: 500 });
  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('checkbox', { name: 'Missed' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your routines couldn’t be loaded')).toBeVisible();
  // Old results under the new filter would look like its answer.
  await expect(page.getByText('ON TIME')).toHaveCount(0);

  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('MISSED').first()).toBeVisible();
  await expect(page.getByText('ON TIME')).toHaveCount(0);
});
