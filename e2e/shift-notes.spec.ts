/*
 * Follows shift notes from the text field to the back end in two kinds of restaurant: one where a
 * note is submitted and removed within a routine, and one with dynamic routines, where it becomes
 * a card for others to read. The tests also cover what happens to text that isn't saved yet, when
 * its author leaves the screen or the network fails. The small locator helpers leave out hidden
 * elements, so that a screen kept in the background can't be pressed or read by mistake.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test, visible } from './app';

const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';
const PREVIOUS = 'You Have Notes From Previous Shift';

/**
 * Exact applies to strings only; a regular expression matches as it is written. Where several
 * visible elements carry the words, the first is taken instead of failing.
 */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).first();
/**
 * Unlike the helper above it doesn't settle for the first match: two visible buttons of one name
 * make a press fail.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const noteField = (page: Page) =>
  page.getByRole('textbox', { name: 'Leave a note' }).filter({ visible: true });

test('a note stands in the shift’s routine until it is removed', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await button(page, 'Shift Notes').click();
  await expect(page.getByRole('tab', { name: 'HISTORY' }).last()).toBeVisible();
  await noteField(page).fill('Fryer 2 slow');
  await button(page, 'Submit').click();
  await expect(text(page, 'Submitted Shift Notes')).toBeVisible();
  await expect(text(page, 'Mia Hartley')).toBeVisible();
  await expect(noteField(page)).toHaveValue('');

  await button(page, 'Remove: Fryer 2 slow').click();
  await expect(text(page, 'You are going to remove a note')).toBeVisible();
  await button(page, 'Confirm').click();
  await expect(text(page, 'Submitted Shift Notes')).toHaveCount(0);
  await expect(text(page, 'Fryer 2 slow')).toHaveCount(0);
  // The calls come in the order they were made. An empty rest shows that neither typing nor the
  // question before the removal wrote anything.
  const [written, removed, ...others] = await world.calls('PUT', 'checklists/*/items/*');
  expect(others).toEqual([]);
  expect(written).toMatchObject({ body: { value: 'Fryer 2 slow', contentType: ['VALUE'] } });
  // Removing is a second PUT to the same item with null as its value, not a DELETE.
  expect(removed).toMatchObject({ path: written?.path, body: { value: null } });

  // From here on there is text that was never submitted. Both ways off the screen, a pressed
  // notice and the back button, have to ask before they drop it.
  await noteField(page).fill('Half a thou');
  await world.notify({
    to: 1101,
    title: 'Routine due soon',
    notificationName: 'checklistReminder',
  });
  await page.getByTestId('PushNotice').click();
  const question = page.getByRole('dialog');
  await question.getByRole('button', { name: 'Back' }).click();
  await expect(question).toHaveCount(0);
  await expect(noteField(page)).toHaveValue('Half a thou');
  // A pattern, because the button's name may go on after "Back" with the screen it leads to, as in
  // "Back, Shift Notes".
  await button(page, /^Back/).click();
  await expect(text(page, 'Your note will not be saved')).toBeVisible();
  await button(page, 'Continue').click();
  await expect(text(page, 'My Routines')).toBeVisible();
});

/** A restaurant with dynamic routines, in which the shift before has left notes. */
async function openMarketHall(page: Page) {
  // Ends with the shift taken and its notice acknowledged. Anything the back end should know on
  // arrival has to be changed before this is called.
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await page.getByTestId('SearchBar_TextInput').fill('Market Hall');
  await page.getByTestId('StoreListItemNative_4101').click();
  await page.getByTestId('Store_Yes').filter({ visible: true }).click();
  await button(page, 'I Acknowledge').click();
}

test('a new leader hears of the last shift’s notes, and leaves one for the next', async ({
  page,
  world,
}) => {
  // Set before the shift is taken, as the app tells of earlier notes on arrival.
  await world.change('notes', { leftBefore: [4101] });
  await openMarketHall(page);
  await expect(text(page, PREVIOUS)).toBeVisible();
  await button(page, 'Cancel').click();
  await expect(text(page, PREVIOUS)).toHaveCount(0);
  await openTab(page, 'CHECKLISTS');
  await text(page, 'Shift Notes').click();
  await button(page, 'Create Shift Note').click();
  await noteField(page).fill('The engineer comes on Thursday');
  await button(page, 'Finish').click();

  // The card's name is joined from several texts, and \s* accepts it with or without spaces
  // between them. The 1 is the number of notes.
  const card = button(page, /^Lead\s*Ben Okafor\s*Note\s*1/);
  await card.click();
  await expect(text(page, 'Shift Notes Detail')).toBeVisible();
  await expect(text(page, 'The engineer comes on Thursday')).toBeVisible();
  await expect(text(page, 'by Ben Okafor')).toBeVisible();

  await button(page, 'Show in Activity Feed').click();
  await expect(text(page, 'My Feed')).toBeVisible();
  await expect(visible(page, 'FEED')).toBeVisible();
});

test('a note that couldn’t be sent waits for its author, also after a restart', async ({
  page,
  world,
}) => {
  await openMarketHall(page);
  await openTab(page, 'CHECKLISTS');
  await text(page, 'Shift Notes').click();
  await button(page, 'Create Shift Note').click();
  await noteField(page).fill('Boxes are running out');
  // Kept in a constant because unroute below has to be given the same pattern to lift the block.
  const backEnd = `**://*:${BACKEND_PORT}/**`;
  // Blocked only now, after the form has been opened, so that the sending alone fails.
  await page.route(backEnd, (route) => route.abort());
  await button(page, 'Finish').click();
  await expect(text(page, 'We don’t know yet whether this has arrived')).toBeVisible();

  // The block outlasts the reload, so the text found below can't have come from the back end.
  await page.reload();
  await openTab(page, 'CHECKLISTS');
  await button(page, 'Open').click();
  // Both screens have a button named "Open". Without this wait the second press could hit the
  // first screen's button again.
  await button(page, 'Back, Shift Notes').waitFor();
  await button(page, 'Open').click();
  await expect(noteField(page)).toHaveValue('Boxes are running out');
  // Once there is a network again, it goes by itself, and its form with it.
  await page.unroute(backEnd);
  // No press sends the note now. The app tries again in its own time, so this waits longer than
  // usual.
  await expect(noteField(page)).toHaveCount(0, { timeout: 30_000 });
  await expect(button(page, /^Lead\s*Ben Okafor\s*Note\s*1/)).toBeVisible();
  await expect(button(page, 'Open')).toHaveCount(0);
  // Aborted requests never reached the back end and aren't in its list. One call therefore means
  // that the note arrived, and that trying again didn't double it.
  expect(await world.calls('POST', 'v1/checklists/shift-notes')).toHaveLength(1);
});
