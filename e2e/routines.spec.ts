import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, signIn, test, visible } from './app';

const STORE = 1102;
const DINING_ROOM = 'Dining room and rest rooms';

const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

const openRoutine = async (page: Page, name: string) => {
  await page.getByRole('button', { name }).filter({ visible: true }).click();
  await expect(page.getByText('Routine Detail')).toBeVisible();
};

/** The back end's record of a routine that is still open. */
async function findRoutine(world: WorldClient, name: string) {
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
  await expect(page.getByText(DINING_ROOM)).toBeVisible();
});

const answer = async (page: Page, question: string, value = 'Yes') => {
  await page
    .getByRole('radiogroup', { name: question })
    .getByRole('radio', { name: value })
    .click();
};
const answerDiningRoom = async (page: Page) => {
  await answer(page, 'Are tables, chairs and floor clean?');
  await answer(page, 'Are the rest rooms clean and stocked?');
  await answer(page, 'Is the entrance free of litter?');
};

test('the last routine of the shift is filled in and submitted', async ({
  page,
  world,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 51.3811, longitude: -2.36 });
  const { id } = await findRoutine(world, DINING_ROOM);
  const { byId } = await world.held('routines');
  const others = Object.values(byId).filter((routine) => routine.due && routine.id !== id);
  await world.change('routines', {
    byId: Object.fromEntries(others.map((routine) => [routine.id, { submitted: Date.now() }])),
  });
  await visible(page, 'RefreshButton').click();
  await expect(page.getByText('End of shift handover')).toHaveCount(0);

  await openRoutine(page, DINING_ROOM);
  await expect(page.getByText('0/3').first()).toBeVisible();
  await expect(button(page, 'Submit')).toBeDisabled();
  await answerDiningRoom(page);
  await expect(page.getByText('3/3').first()).toBeVisible();
  await button(page, 'Submit').click();
  await expect(page.getByText('Your routine was submitted')).toBeVisible();
  await button(page, 'Got it').click();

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
  const { id } = await findRoutine(world, DINING_ROOM);
  await openRoutine(page, DINING_ROOM);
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
  await expect(page.getByText(DINING_ROOM)).toHaveCount(1);
  await page.reload();
  await expect(waiting).toBeVisible();

  await world.clearFaults();
  await expect(waiting).toBeHidden();
  const sent = await world.calls('PATCH', 'v2/checklists/*');
  expect(sent.filter(({ status }) => status === 204)).toMatchObject([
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

test('a temperature out of range asks for a corrective action', async ({ page, world }) => {
  await openRoutine(page, 'Line temperature check');
  const field = page.getByRole('textbox', { name: 'Hot holding cabinet' });
  await field.fill('50');
  await field.blur();
  await expect(page.getByText('The actual value is out of range.')).toBeVisible();
  await page.getByText('Reheat the food to 75 °C').click();
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByText('Add comment (Required)').click();
  await page.getByPlaceholder('Enter text here').fill('Lid was open');
  await button(page, 'Save').click();
  await expect(page.getByText('The actual value is out of range.')).toBeHidden();

  const answers = await world.calls('PUT', 'checklists/*/items/*');
  expect(answers.at(-1)).toMatchObject({ body: { value: '50.0000' } });
  await expect
    .poll(() => world.calls('PUT', 'checklists/*/items/*/corrective-actions/*'))
    .toMatchObject([
      {
        body: {
          outOfRange: true,
          comment: 'Lid was open',
          actions: [{ selected: true }, { selected: false }],
        },
      },
    ]);

  await button(page, 'Corrective Actions').click();
  await expect(page.getByText('Close', { exact: true })).toBeVisible();
  await expect(button(page, 'Save')).toHaveCount(0);
});

test('a question is answered as not applicable straight from its field', async ({
  page,
  world,
}) => {
  await openRoutine(page, 'Delivery check');
  const field = page.getByRole('textbox', { name: 'Supplier' });
  await field.fill('abc');
  await field.blur();
  await expect.poll(() => world.calls('PUT', 'checklists/*/items/*')).toHaveLength(1);
  await field.focus();
  const notApplicable = page.getByRole('button', { name: 'N/A' }).first();
  await notApplicable.click();
  await expect
    .poll(async () => (await world.calls('PUT', 'checklists/*/items/*')).at(-1))
    .toMatchObject({ body: { value: null, notAvailable: true } });

  await button(page, 'Back, Routine Detail').click();
  await openRoutine(page, 'Delivery check');
  await expect(field).toHaveValue('');
  await expect(notApplicable).toHaveAttribute('aria-selected', 'true');
});

test('a question gets the photo that it needs, and a comment; then the next section is at hand', async ({
  page,
  world,
}) => {
  await openRoutine(page, 'Line temperature check');
  await answer(page, 'Does every tray show until when it can be sold?');
  await expect(page.getByText('Photo required *')).toBeVisible();
  await button(page, 'Add Photo').last().click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Take a photo (up to 5)').click();
  await (await chooser).setFiles('assets/drovbot/icon.png');
  await expect.poll(() => world.calls('POST', 'checklists/*/items/*/attachments')).toHaveLength(1);
  await button(page, 'Back, Add Photo').click();
  await expect(page.getByText('Photo required *')).toHaveCount(0);

  await button(page, 'Add comment').last().click();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill(' ok ');
  await button(page, 'Save').click();
  await expect
    .poll(async () => (await world.calls('PUT', 'checklists/*/items/*')).at(-1))
    .toMatchObject({ body: { comment: 'ok' } });

  await button(page, 'Next: Drinks').click();
  await expect(page.getByRole('textbox', { name: 'Drinks fridge' })).toBeVisible();
});
