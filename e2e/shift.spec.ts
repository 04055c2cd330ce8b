/*
 * Takes one signed-in user from the list of restaurants to a shift: by taking it over, joining a
 * colleague's, or first setting up the restaurant's hours and equipment. Each test begins at the
 * list, where the shared beforeEach leaves it, and opens a restaurant by its number. The checks
 * look at the screen and at the calls that reached the back end, since double presses, failures
 * and reloads must neither repeat nor lose an assignment or a save. The browser's time zone is
 * fixed for the whole file, so that times can be told apart from the device's own.
 */
import type { Page } from '@playwright/test';
import { expect, pressAtOnce, pressUntil, signIn, test, visible } from './app';

/**
 * A tab of the home behind the choice of restaurant. Seeing it is how these tests know that the
 * user has arrived.
 */
const STORE_HOME = 'MORE_MENU';

const openStore = async (page: Page, storeId: number) => {
  await visible(page, `StoreListItemNative_${storeId}`).click();
};
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** What the app shows and sends goes by the restaurants' clocks, wherever the device is. */
test.use({ timezoneId: 'America/New_York' });
/** Early on the day in whose night New York's clocks leave out the hour after 02:00. */
const WITHOUT_HALF_PAST_TWO = '2027-03-14T01:30-05:00';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
});

test('finds a restaurant of another brand and takes over its shift, for good', async ({
  page,
  world,
}) => {
  const search = visible(page, 'SearchBar_TextInput');
  await search.fill('ab');
  await expect(visible(page, 'StoreListItemNative_1102')).toBeVisible();
  await expect(page.getByTestId('StoreListItemNative_1101')).toHaveCount(0);
  // Emptied again because the next restaurant is looked for in the whole list, not among the
  // matches for "ab".
  await search.fill('');

  await openStore(page, 3101);
  await expect(page.getByText(/^Dale Morrow is already leading the current shift/)).toBeVisible();
  // In the words of the restaurant's brand.
  await expect(
    page.getByText("You can manage your hours in your restaurant's profile."),
  ).toBeVisible();
  // The second press of the double click must not assign the shift twice, which the count of calls
  // below checks.
  await visible(page, 'Store_Yes').dblclick();
  await expect(visible(page, STORE_HOME)).toBeVisible();

  expect(await world.calls('POST', 'stores/3101/shift-assignments')).toHaveLength(1);
  // No way leads back to the choice.
  await expect(page.getByTestId('Store_Yes')).toHaveCount(0);
  await page.reload();
  await expect(visible(page, STORE_HOME)).toBeVisible();
});

test("joins a colleague's shift and is there again after a reload", async ({ page, world }) => {
  await openStore(page, 1101);
  await expect(page.getByText(/^Mia Hartley is already leading the current shift/)).toBeVisible();
  await button(page, 'Join').click();
  await expect(visible(page, STORE_HOME)).toBeVisible();
  // Remembered instead of a fixed number: what matters is that the reload adds no request, because
  // the shift is already known on the device.
  const asked = await world.calls('GET', 'my-current-shift');

  await page.reload();
  await expect(visible(page, STORE_HOME)).toBeVisible();
  expect(await world.calls('GET', 'my-current-shift')).toHaveLength(asked.length);
  // Joining leaves the shift with its leader, so nothing may be assigned.
  expect(await world.calls('POST', 'stores/*/shift-assignments')).toHaveLength(0);
});

test('who takes a shift can’t turn to another restaurant before it is theirs', async ({
  page,
  world,
}) => {
  await openStore(page, 1102);
  // Three seconds in which the assignment is under way, enough to try the way back while it is
  // still open.
  await world.disturb({ method: 'POST', path: 'stores/*/shift-assignments', delay: 3000 });
  await visible(page, 'Store_Yes').click();
  await expect(visible(page, 'Store_Yes')).toBeDisabled();
  await page.getByText('Restaurant Selection').filter({ visible: true }).click();
  // The press on the way back had no effect: the question still stands, and the home follows once
  // the answer is there.
  await expect(page.getByText(/^Ben Okafor, are you leading the current/)).toBeVisible();
  await expect(visible(page, STORE_HOME)).toBeVisible();
});

test('can try again after a failure, and after a second thought about logging out', async ({
  page,
  world,
}) => {
  const { 1102: abbeySquare } = await world.held('restaurants');
  // Cuts the time of day out of the timestamp by the lengths of two samples, characters 11 to 16:
  // "2027-03-14T06:00-05:00" gives "06:00". No Date is involved, so the restaurant's own time
  // isn't converted to the browser's zone.
  const [start, end] = [abbeySquare?.shift?.startTimestamp, abbeySquare?.shift?.endTimestamp].map(
    (timestamp) => timestamp?.slice('2027-01-01T'.length, '2027-01-01T00:00'.length),
  );
  await openStore(page, 1102);
  await expect(page.getByText(`Shift (today from ${start} - ${end})?`)).toBeVisible();
  // Meets the first press only. The later one succeeds without the fault being cleared.
  await world.disturb({ method: 'POST', path: 'stores/*/shift-assignments', status: 500 });
  await visible(page, 'Store_Yes').click();
  await expect(page.getByText('Sorry, you can’t log in')).toBeVisible();
  await button(page, 'Got it').click();

  await button(page, 'No (Log out)').click();
  await expect(page.getByText('Do you want to log out?')).toBeVisible();
  // Escape answers the question with no: the user is still signed in and can go on to take the
  // shift.
  await page.keyboard.press('Escape');
  await visible(page, 'Store_Yes').click();
  await expect(visible(page, STORE_HOME)).toBeVisible();
});

test('sets up a new restaurant, whose shift can then be led', async ({ page, world }) => {
  await openStore(page, 1103);
  // On a low screen the way on is found below the text.
  await page.setViewportSize({ width: 400, height: 300 });
  const start = button(page, 'Get Started');
  await expect(start).not.toBeInViewport();
  // The wheel scrolls what lies under the pointer, so the pointer has to be over the text first.
  await page.mouse.move(200, 200);
  // A turn of the wheel takes effect some time later, and one may not be enough, so turning and
  // looking are repeated until the whole button is in view.
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(start).toBeInViewport({ ratio: 1, timeout: 1000 });
  }).toPass();
  await page.setViewportSize({ width: 400, height: 800 });
  await start.click();

  const day = page.getByRole('switch', { name: 'Day Shift' });
  await day.click();
  // The Tab key stays out of the pages beside this one.
  for (let stop = 0; stop < 10; stop += 1) await page.keyboard.press('Tab');
  // Focus that slipped into a neighbouring page would scroll that page into view and push this
  // switch out of it.
  await expect(day).toBeInViewport();
  // On this day New York goes from 02:00 straight to 03:00. Hours led through a Date of the device
  // would turn 02:30 into another time, while the body checked below has to say 02:30.
  await page.clock.setFixedTime(WITHOUT_HALF_PAST_TWO);
  for (const field of ['Start time', 'End time']) {
    await page.getByRole('button', { name: `Day Shift ${field}` }).click();
    const time = page.getByLabel('time', { exact: true });
    // A half-typed time isn't taken for the one before.
    await time.fill('');
    await expect(button(page, 'Confirm')).toBeDisabled();
    await time.fill('02:30');
    await button(page, 'Confirm').click();
  }
  // Back to the present, so that the rest of the test doesn't run on the frozen day.
  await page.clock.setSystemTime(Date.now());
  await page.getByText('Full week (Monday - Sunday)').click();

  // A save that fails leaves everything as it was entered.
  const saveHours = visible(page, 'DayShifts.bottomSaveButton');
  await world.disturb({ method: 'PATCH', path: 'stores/*/schedule', status: 500 });
  await saveHours.click();
  await button(page, 'Got it').click();
  // A press that follows at once counts as a part of the last one.
  const saves = () => world.calls('PATCH', 'stores/1103/schedule');
  // The failed save is the first call, the one wanted here the second. Pressing only while there
  // are fewer than two keeps a repeated round from sending a third.
  await expect(async () => {
    if ((await saves()).length < 2) await saveHours.click({ timeout: 2000 });
    await expect.poll(saves, { timeout: 2000 }).toHaveLength(2);
  }).toPass();
  await expect(saveHours).toBeDisabled();
  const saved = await saves();
  const hours = { DAY: { startTime: '02:30', endTime: '02:30' } };
  // One entry for each of the seven days. Object() turns a missing body into an empty object,
  // which then fails the comparison instead of throwing.
  expect(Object.values(Object(saved.at(-1)?.body))).toEqual(Array(7).fill(hours));

  const back = page.getByText('Shift Assignment');
  await page.getByRole('tab', { name: 'EQUIPMENT' }).click();
  // Leaving in the same moment as the change must already bring up the question about unsaved
  // changes.
  await pressAtOnce(page.getByRole('checkbox', { name: 'Fryer' }), back);
  await button(page, 'Keep editing').click();
  const more = page.getByRole('button', { name: 'Fryer +' });
  // Neither of two quick presses may get lost: ticking the box gives one fryer and these add two,
  // hence the quantity of 3 below.
  await pressAtOnce(more, more);
  // Pressed twice, yet the check at the end allows a single PUT.
  await visible(page, 'EquipmentTab.bottomSaveButton').dblclick();
  await expect(visible(page, 'EquipmentTab.bottomSaveButton')).toBeDisabled();

  await pressUntil(back, page.getByText(/^Ben Okafor, are you leading the current Day Shift/));
  const equipment = await world.calls('PUT', '**/stores/1103/equipment');
  expect(equipment).toHaveLength(1);
  expect(equipment[0]?.body).toContainEqual(
    expect.objectContaining({ name: 'Fryer', quantity: 3 }),
  );
});

test('goes back to the list from a restaurant without a shift', async ({ page, world }) => {
  await openStore(page, 1104);
  await expect(page.getByText('Sorry, you can’t log in')).toBeVisible();
  await button(page, 'Got it').click();
  await expect(visible(page, 'StoreListItemNative_1104')).toBeVisible();
  await expect(page.getByText('Sorry, you can’t log in')).toHaveCount(0);

  // Who may not change the hours is told who may.
  await world.change('people', { 'ben.okafor': { restaurants: { 1104: 'Shift Supervisor' } } });
  await page.reload();
  await openStore(page, 1104);
  await expect(page.getByText('Talk to your RGM about updating your Drov hours.')).toBeVisible();
  await expect(button(page, 'Update Hours')).toHaveCount(0);
});

test('shows the nearest restaurant first on the map', async ({ page, context }) => {
  await expect(visible(page, 'StoreListItemNative_1102')).toBeVisible();
  // Permission and position have to be there before "Continue" is pressed, as the app then asks
  // the browser for them.
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 51.3811, longitude: -2.36 });
  await button(page, 'Continue').click();

  await page.getByTestId('MapMarker_1102').click();
  await expect(page.getByTestId('MapMarker_1102')).toHaveAttribute('aria-pressed', 'true');
  const cards = page.getByTestId(/^RestaurantCard_/);
  await expect(cards.first()).toContainText('1 km');
  await cards.first().click();
  await expect(visible(page, 'Store_Yes')).toBeVisible();
});

test('opens a screen for the first time although the network has gone', async ({
  page,
  context,
}) => {
  await openStore(page, 1103);
  await expect(button(page, 'Get Started')).toBeVisible();
  // The screen's script is loaded ahead while "Get Started" is still waiting to be pressed. Going
  // offline before it appears among the loaded resources would leave nothing to open.
  await page.waitForFunction(() =>
    performance
      .getEntriesByType('resource')
      .some(({ name }) => name.includes('/SetupStoreProfile-')),
  );
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await button(page, 'Get Started').click();
  await expect(page.getByRole('tab', { name: 'EQUIPMENT' })).toBeVisible();

  // No form for hours that nobody knows, until they are there.
  const day = page.getByRole('switch', { name: 'Day Shift' });
  await expect(page.getByText('You’re offline').filter({ visible: true }).first()).toBeVisible();
  // Looked at after the offline message, because a count of 0 would also hold before the screen
  // had drawn anything.
  await expect(day).toHaveCount(0);
  await context.setOffline(false);
  // Nothing is pressed here: being online again is enough for the hours to be fetched.
  await expect(day).toBeVisible();
});
