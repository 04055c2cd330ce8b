/*
 * Walks through the app by keyboard and checks after each step which element has the focus. The
 * tests cover screens, sheets, a submission and an audit, and mostly ask where the focus goes when
 * the element that held it disappears. One test is about scrolling instead: a list in the tab that
 * isn't open must stay out of sight. Order matters throughout, since each key acts on whatever the
 * previous step left focused.
 */
import { expect, signIn, test } from './app';

test('by keyboard, a screen takes the focus, arrows lead through the answers, and the way back ends where it began', async ({
  page,
}) => {
  const { keyboard } = page;
  const back = page.getByRole('button', { name: 'Back, Routine Detail' });
  const card = page.getByRole('button', { name: /^Dining room and rest rooms/ });
  const answer = (name: string) => page.getByRole('radio', { name }).first();

  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await expect(page.getByRole('heading', { name: 'My Feed' })).toBeFocused();
  await page.getByTestId('CHECKLISTS').press('Enter');
  await card.focus();
  await keyboard.press('Enter');
  await expect(back).toBeFocused();

  await answer('Yes').focus();
  await keyboard.press('ArrowRight');
  await expect(answer('No')).toBeFocused();
  // Arrows only move the focus here; an answer is given by Space. With native radio buttons the
  // arrow would have selected it as well.
  await expect(answer('No')).not.toBeChecked();
  // The group is a single stop for Tab: from "No" the focus goes on to the photo button, not to
  // "N/A". As nothing is checked yet, Shift+Tab comes back in at the last answer.
  await keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Add Photo' }).first()).toBeFocused();
  await keyboard.press('Shift+Tab');
  await expect(answer('N/A')).toBeFocused();
  await keyboard.press('Space');
  await expect(answer('N/A')).toBeChecked();

  await back.press('Enter');
  await expect(card).toBeFocused();
});

test('a sheet begins with its title; when a button in it goes, or the sheet, the focus stays near by', async ({
  page,
}) => {
  const { keyboard } = page;
  const sheet = page.getByRole('dialog');
  const button = (name: string) => sheet.getByRole('button', { name });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('button', { name: /^Line temperature check/ }).press('Enter');
  // A reading of 20 calls for a corrective action, and leaving the field by Tab is what opens the
  // sheet.
  await page.getByRole('textbox', { name: 'Hot holding cabinet' }).fill('20');
  await keyboard.press('Tab');
  await expect(sheet).toBeFocused();
  await expect(sheet.getByRole('heading').first()).toHaveAccessibleName(
    'Corrective action required',
  );
  await keyboard.press('Tab');
  await expect(sheet.getByRole('checkbox').first()).toBeFocused();

  // The wait starts before the key is pressed and is awaited afterwards; started later, it could
  // miss the event.
  const chooser = page.waitForEvent('filechooser');
  await button('Add Photo').press('Enter');
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await button('Delete photo').press('Enter');
  // The pressed button disappears along with the photo, so the focus has to move to its neighbour.
  await expect(button('Add Photo')).toBeFocused();

  await keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  // Not back in the field, but on the unit button that belongs to it.
  await expect(page.getByRole('button', { name: '°F: Hot holding cabinet' })).toBeFocused();
});

test('what is submitted by keyboard leaves the focus in the list, also when its row has gone', async ({
  page,
}) => {
  const { keyboard } = page;
  const submit = page.getByRole('button', { name: 'Submit', exact: true });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await page.getByRole('button', { name: /^Dining room and rest rooms/ }).press('Enter');
  // all() below doesn't wait, so the routine has to be on screen before its questions are
  // collected.
  await expect(submit).toBeVisible();
  for (const question of await page.getByRole('radiogroup').all()) {
    await question.getByRole('radio', { name: 'Yes' }).press('Space');
  }
  // A key waits for nobody.
  await expect(submit).toBeEnabled();
  await submit.press('Enter');
  await expect(page.getByRole('button', { name: 'Got it' })).toBeFocused();
  await keyboard.press('Enter');
  // The focus may land on either of these two at the top of the list; which one is left open.
  const beginning = page
    .getByRole('heading', { name: 'My Routines' })
    .or(page.getByRole('button', { name: /^Notifications/ }));
  await expect(beginning.and(page.locator(':focus'))).toBeVisible();
});

test('the list beside the open one can’t be brought into sight', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  const current = page.getByRole('button', { name: /^Line temperature check/ });
  const history = page.getByText('Filters');
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  await expect(history).toBeInViewport();
  await page.getByRole('tab', { name: 'CURRENT' }).click();
  await expect(current).toBeInViewport({ ratio: 1 });
  // scrollIntoView also moves containers that hide their overflow, which a swipe or the wheel
  // might not reveal.
  await history.evaluate((element) => element.scrollIntoView());
  await expect(current).toBeInViewport({ ratio: 1 });
});

test('by keyboard, an audit goes on in the order in which it is seen, and past what is done', async ({
  page,
}) => {
  const { keyboard } = page;
  const standards = page.getByTestId('ExpandedItem_Container').filter({ visible: true });
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await page.getByTestId('VisitsList_VisitItem').nth(2).click();
  // The page begins at the standard that comes next: the one above it was drawn later.
  await standards.filter({ hasText: 'Ovens and hoods' }).focus();
  // Each standard takes three Tabs: to its photo button, to its comment button, and on to what
  // follows. The names are in the order seen on screen.
  for (const name of ['Ovens and hoods', 'Floors, walls and drains']) {
    for (const button of ['Add Photo', 'Add General Comment']) {
      await keyboard.press('Tab');
      await expect(page.getByRole('button', { name: `${button}: ${name}` })).toBeFocused();
    }
    await keyboard.press('Tab');
  }

  await page.getByRole('button', { name: /Unfinished standards$/ }).click();
  await expect(page.getByRole('button', { name: /^Back, In progress/ })).toBeVisible();
  await standards.filter({ hasText: 'Floors, walls and drains' }).press('Enter');
  // Ticking this finishes the standard, and the focus moves on to the next one by itself.
  await page.getByRole('checkbox', { name: 'Clean and whole' }).press('Space');
  await expect(standards.filter({ hasText: 'Pans and tools' }).last()).toBeFocused();
});
