/*
 * Creates visits the way coaches do, from choosing a type to the list of active visits, and
 * compares the request sent with what was picked on the form. Two small helpers press buttons and
 * choose radio options; openVisitTypes and fillForm build on them and have to run in that order.
 * The tests differ in what goes wrong or changes on the way: a refusal, a lost answer, another
 * country, a choice of topics.
 */
import type { Page } from '@playwright/test';
import { expect, openTab, signIn, test, visible } from './app';

/**
 * Several visible buttons can carry the same name; the last in the document is taken. A name given
 * as a string also matches a part of the label, whatever its case.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).last().click();
/**
 * The patterns for row are anchored at the start only, so a label may be followed by further text
 * such as the current value.
 */
const choose = async (page: Page, row: RegExp, name: string) => {
  await press(page, row);
  await page.getByRole('radio', { name, exact: true }).click();
};

async function openVisitTypes(page: Page) {
  await page.goto('/');
  await signIn(page, 'Grace Lindqvist');
  await page.getByTestId('VendorToolSelector_AreaCoachAppButton').click();
  await press(page, 'QVR');
  await openTab(page, 'VISITS');
  await press(page, /^All Visit Types/);
}

async function fillForm(page: Page, type: string) {
  await press(page, type);
  await visible(page, 'VisitCreation_SearchBar').fill('041001');
  // The search has to take effect first: as long as Northgate is listed, the press below could
  // pick the wrong restaurant.
  await expect(page.getByText('Northgate').filter({ visible: true })).toHaveCount(0);
  await visible(page, 'SelectItem_Pressable').click();
  await expect(page.getByText(`${type} warning`)).toBeVisible();
  // The warning depends on the type, and the form goes on only after it is confirmed.
  await press(page, 'Yes, I am certain');

  await choose(page, /^Visit Nature/, 'Announced');
  await choose(page, /^MOD/, 'No manager on shift');
  await choose(page, /^Daypart/, 'Morning');
}

test('a coach creates a visit to one of her restaurants, also after the first try was refused', async ({
  page,
  world,
}) => {
  await openVisitTypes(page);
  await fillForm(page, 'Perfect Food');
  await expect(page.getByRole('switch', { name: /^Copy N\/A/ })).toBeChecked();

  // On another device she has begun the fifth visit, and deletes it then.
  await world.disturb({ method: 'POST', path: 'v1/visits', status: 409 });
  await press(page, 'Create Visit');
  await expect(page.getByText(/^You already have 5 active visits/)).toBeVisible();
  await press(page, 'Ok');
  // The refusal leaves the form filled in, so a second press is enough.
  await expect(page.getByText('No manager on shift')).toBeVisible();

  // Presses within half a second count as one.
  await page.waitForTimeout(500);
  await press(page, 'Create Visit');
  await expect(page.getByText('Opening visit')).toBeVisible();
  await expect(page.getByText('100%')).toBeVisible();
  await expect(page.getByText('My Active Visits')).toBeVisible();
  await expect(
    page.getByText('Market Hall', { exact: true }).filter({ visible: true }),
  ).toHaveCount(2);
  const calls = await world.calls('POST', 'v1/visits');
  // The refused call and the repeated one. The second carries the reason as a code, and copyNA is
  // true because the switch was on from the beginning.
  expect(calls).toHaveLength(2);
  expect(calls[1]).toMatchObject({
    body: {
      type: 'Announced',
      modMissedReason: 'NO_MANAGER_ON_SHIFT',
      daypart: 'Morning',
      visitLevel: 'STORE',
      copyNA: true,
    },
  });
});

test('a visit that was created unheard leads on from its form once the network is back', async ({
  page,
  world,
}) => {
  await openVisitTypes(page);
  await fillForm(page, 'Safety');

  // The server creates the visit, but its answer gets lost. With every GET failing as well, the
  // app can't find out what became of it.
  await world.disturb({ method: 'POST', path: 'v1/visits', lose: 'answer' });
  await world.disturb({ method: 'GET', path: '**', lose: 'request', times: 'always' });
  await press(page, 'Create Visit');
  const unclear = page.getByText('We don’t know yet whether this has arrived');
  await expect(unclear.first()).toBeVisible({ timeout: 30_000 });
  await press(page, 'Got it');
  // The dialog is closed, and one notice remains on the form.
  await expect(unclear.filter({ visible: true })).toHaveCount(1);
  await world.clearFaults();
  await expect(page.getByText('My Active Visits')).toBeVisible({ timeout: 30_000 });
  // The app went on by looking the visit up; sending it again would have made a second one.
  expect(await world.calls('POST', 'v1/visits')).toHaveLength(1);
});

test('a coach creates a visit to a franchisee, and changes her mind about the country', async ({
  page,
  world,
}) => {
  await openVisitTypes(page);
  await press(page, 'Market Review');
  const find = (text: string) =>
    page.getByPlaceholder('Search').filter({ visible: true }).fill(text);
  // The search goes by the country's name, while the row begins with its code.
  await find('canada');
  await press(page, /^CAN/);
  await press(page, /Maple Leaf/);

  await expect(page.getByText('CAN, 4301')).toBeVisible();
  await press(page, /^Country/);
  await find('usa');
  await press(page, /^USA/);
  // Another country has to be confirmed, since it clears the franchisee chosen for the first one.
  await press(page, 'Ok');
  await expect(page.getByText('Franchisee: Please choose')).toBeVisible();
  await press(page, /^Franchisee/);
  await press(page, /Lakeside/);
  // Close followed by Back returns to the form with its choices intact, as the request below
  // shows.
  await press(page, /^Close/);
  await press(page, 'Back');
  await press(page, 'Create Visit');
  await expect(page.getByText('My Active Visits')).toBeVisible();
  await expect(page.getByText('Lakeside Dining').filter({ visible: true })).toBeVisible();
  // An array has to match in length too, so exactly one visit was created, with 4201 in place of
  // the earlier 4301.
  expect(await world.calls('POST', 'v1/visits')).toMatchObject([
    { body: { visitLevel: 'COUNTRY', countryIsoCode: 'USA', aisOrganizationId: '4201' } },
  ]);
});

test('a Smart Visit gets its questions from what the coach wants to look at', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Helen Ward', 'VISITS');
  await press(page, /^Smart Visit: Choose/);
  // The list must be open before a restaurant is pressed.
  await visible(page, 'VisitCreation_SearchBar').waitFor();
  await press(page, /Lakeview Avenue/);
  await press(page, 'Yes, I am certain');
  await choose(page, /^Visit Nature/, 'Announced');
  await choose(page, /^MOD/, 'Other');
  await choose(page, /^Daypart/, 'Midday');
  await press(page, 'Create Visit');

  await expect(page.getByRole('checkbox', { name: /Cold chain/ })).toBeDisabled();
  // Selecting all and unselecting again leaves nothing chosen, so the questions below come from
  // one topic alone.
  await press(page, 'Select All');
  await press(page, 'Unselect all');
  await page.getByRole('checkbox', { name: /Speed of service/ }).click();
  await press(page, 'Generate Questions');
  await expect(page.getByText('My Active Visits')).toBeVisible();
  // That single topic stands for three standards, sent together in one call.
  expect(await world.calls('POST', 'v1/visits/*/standards')).toMatchObject([
    { body: [{ id: 1 }, { id: 2 }, { id: 3 }] },
  ]);
  await visible(page, 'VisitsList_VisitItem').click();
  await expect(page.getByTestId('ExpandedItem_Container').first()).toBeVisible();
});
