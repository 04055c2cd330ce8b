/*
 * Ben fills in a restaurant's routines under three conditions: with a good network, with none, and
 * with a slow one. Before each test he signs in, picks the store and opens the list, and the tests
 * build on that screen. They read or change routines directly in the back end through `world`,
 * answer the questions on the page, and then check what was sent.
 */
import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, openTab, signIn, test, visible } from './app';

/**
 * Used to pick the restaurant on screen and to find its routines in the back end, so both always
 * mean the same one.
 */
const STORE = 1102;
const DINING_ROOM = 'Dining room and rest rooms';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

const openRoutine = async (page: Page, name: string) => {
  // The name needn't be exact here, so a button that shows more than the routine's name is found
  // too.
  await page.getByRole('button', { name }).filter({ visible: true }).click();
  await expect(page.getByText('Routine Detail')).toBeVisible();
};

/** The back end's record of a routine that is still open. */
async function findRoutine(world: WorldClient, name: string) {
  // The same template can exist in other stores or be submitted already, so all three conditions
  // are needed. If nothing fits, it throws with the routine's name, which is clearer than a
  // failure on an undefined id later.
  const { byId } = await world.held('routines');
  const routine = Object.values(byId).find(
    ({ storeId, template, submitted }) => storeId === STORE && template.name === name && !submitted,
  );
  if (!routine) throw new Error(`${name} isn't open`);
  return routine;
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await visible(page, `StoreListItemNative_${STORE}`).click();
  await visible(page, 'Store_Yes').click();
  await openTab(page, 'CHECKLISTS');
  // The list must be loaded before a test starts, since all of them go on from this routine.
  await expect(page.getByText(DINING_ROOM)).toBeVisible();
});

const answerDiningRoom = async (page: Page) => {
  // Each question has its own Yes, so the radio is looked up inside the group named after the
  // question.
  for (const question of [
    'Are tables, chairs and floor clean?',
    'Are the rest rooms clean and stocked?',
    'Is the entrance free of litter?',
  ]) {
    await page
      .getByRole('radiogroup', { name: question })
      .getByRole('radio', { name: 'Yes' })
      .click();
  }
};

test('the last routine of the shift is filled in and submitted', async ({
  page,
  world,
  context,
}) => {
  // Permission and position must be set before submitting, because the request is expected to
  // carry these coordinates.
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 51.3811, longitude: -2.36 });
  const { id } = await findRoutine(world, DINING_ROOM);
  const { byId } = await world.held('routines');
  // Every other routine that is due gets marked as submitted, which makes this one the last of the
  // shift.
  const others = Object.values(byId).filter((routine) => routine.due && routine.id !== id);
  await world.change('routines', {
    byId: Object.fromEntries(others.map((routine) => [routine.id, { submitted: Date.now() }])),
  });
  // The page doesn't know of the change made behind it, so the list is refreshed and the handover
  // has to disappear.
  await visible(page, 'RefreshButton').click();
  await expect(page.getByText('End of shift handover')).toHaveCount(0);

  await openRoutine(page, DINING_ROOM);
  await expect(page.getByText('0/3').first()).toBeVisible();
  // Submit stays disabled at 0/3 and can be pressed once the count is 3/3.
  await expect(button(page, 'Submit')).toBeDisabled();
  await answerDiningRoom(page);
  await expect(page.getByText('3/3').first()).toBeVisible();
  await button(page, 'Submit').click();
  await expect(page.getByText('Your routine was submitted')).toBeVisible();
  await button(page, 'Got it').click();

  // This praise belongs to the last routine, and is the reason why the others were cleared away
  // first.
  await expect(page.getByText('Way to go!')).toBeVisible();
  await expect(page.getByText(DINING_ROOM)).toHaveCount(0);
  expect(await world.calls('PATCH', 'v2/checklists/*')).toMatchObject([
    {
      path: `/v2/checklists/${id}`,
      body: { status: 'COMPLETED', location: { latitude: 51.3811, longitude: -2.36 } },
    },
  ]);
});

test('a routine submitted offline waits in sight, also after a reload, and is sent once', async ({
  page,
  world,
}) => {
  // Read while the back end's state is still untouched, to identify the request later.
  const { id } = await findRoutine(world, DINING_ROOM);
  await openRoutine(page, DINING_ROOM);
  // From here every request is lost, and goes on being lost until clearFaults, not just once.
  await world.disturb({ path: '**', lose: 'request', times: 'always' });
  await expect(page.getByTestId('OfflineToast_OfflinePressable')).toBeInViewport();
  await answerDiningRoom(page);
  await button(page, 'Submit').click();
  await expect(
    page.getByText(/^Your routine was saved but you’re currently offline/),
  ).toBeVisible();
  await button(page, 'Got it').click();

  const waiting = page.getByText('Pending Sync (connect to internet)');
  await expect(waiting).toBeVisible();
  // The waiting submission and the open routine must not be listed side by side as two.
  await expect(page.getByText(DINING_ROOM)).toHaveCount(1);
  // The submission has to outlive the page, so it can't be held in memory alone.
  await page.reload();
  await openTab(page, 'CHECKLISTS');
  await expect(waiting).toBeVisible();

  await world.clearFaults();
  await expect(waiting).toBeHidden();
  // With a network, it is only on its way yet.
  const findSent = async () =>
    (await world.calls('PATCH', 'v2/checklists/*')).filter(({ status }) => status === 204);
  // Attempts lost on the way are filtered out by their status. One entry must be left, with all
  // three answers given offline.
  await expect.poll(findSent).toMatchObject([
    {
      path: `/v2/checklists/${id}`,
      body: {
        status: 'COMPLETED',
        submitTimestamp: expect.any(String),
        items: [{ value: 'yes' }, { value: 'yes' }, { value: 'yes' }],
      },
    },
  ]);
});

test('a submission that takes long doesn’t disturb whoever fills in the next routine', async ({
  page,
  world,
}) => {
  await openRoutine(page, DINING_ROOM);
  await answerDiningRoom(page);
  // Five seconds are enough to leave the first routine and start typing in the next while the
  // submission is still open.
  await world.disturb({ method: 'PATCH', path: 'v2/checklists/*', delay: 5000 });
  await button(page, 'Submit').click();
  await button(page, /^Back/).click();
  await openRoutine(page, 'End of shift handover');
  await page.getByRole('tab', { name: 'STOCK' }).click();
  const field = page.getByRole('textbox', { name: 'Portions thrown away' });
  // The 7 is typed before the message about the first routine appears and the 0 after it. Should
  // the message take the focus or reset the field, the value sent would not be 70.
  await field.pressSequentially('7');
  await expect(page.getByText('Your routine was submitted')).toBeVisible();
  await field.pressSequentially('0');
  await field.press('Enter');
  // Values are saved by separate requests, so the check looks for one with the complete number
  // among them.
  await expect
    .poll(() => world.calls('PUT', 'checklists/*/items/*'))
    .toContainEqual(expect.objectContaining({ body: expect.objectContaining({ value: 70 }) }));
  await button(page, /^Back/).click();
  // Back in the list, the first routine must be gone although nobody was on its screen when the
  // answer came.
  await expect(page.getByText(DINING_ROOM)).toHaveCount(0);
});
