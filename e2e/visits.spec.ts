/*
 * Takes an area coach through her visits: the limit on active ones, removal by a swipe, the
 * filters, and a start with no network. The steps of the first test build on each other, as the
 * visit removed early on must still be gone after the reload. The second test sends raw touches to
 * check that a swipeable row leaves vertical scrolling to the list.
 */
import { expect, openTab, signIn, test, visible } from './app';

test('an area coach swipes a visit away to begin another, finds more by filters, and sees her own without a network', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  const row = page.getByRole('button').filter({ hasText: 'Abbey Square' });
  await expect(row).toBeVisible();
  // A click needs exactly one match, so hidden buttons of the same name are left out.
  const press = (name: string | RegExp) =>
    page.getByRole('button', { name }).filter({ visible: true }).click();
  // Called twice: first the limit of 5 active visits stops it, then, with one removed, it gets as
  // far as the choice of restaurant.
  const begin = async () => {
    await press(/^All Visit Types/);
    await press('Safety');
  };
  await begin();
  await expect(page.getByText(/^You already have 5 active visits/)).toBeVisible();
  await press('Ok');
  await press('Back, All Visit Types');
  const { x, y, width } = (await row.boundingBox()) ?? { x: 0, y: 0, width: 0 };
  await page.mouse.move(x + width / 2, y + 60);
  await page.mouse.down();
  // Several moves on the way make this a drag; a single jump would give the gesture little to
  // follow.
  await page.mouse.move(x + 20, y + 60, { steps: 8 });
  await page.mouse.up();
  await page.getByTestId('SwipeToAction_DeleteBtn').first().click();
  await page.getByRole('button', { name: 'Remove Visit' }).click();
  await expect.poll(() => world.calls('DELETE', 'v1/visits/active-visits/*')).toHaveLength(1);
  await expect(row).toHaveCount(0);
  await begin();
  await expect(visible(page, 'SelectItem_Pressable')).toBeVisible();
  await press('Back, Restaurants');
  await press('Back, All Visit Types');

  await page.getByRole('button', { name: 'All Visits' }).click();
  // Opens a filter and presses the choices in turn. With two, the later one replaces the earlier:
  // after OXA and Self OXA the bar shows Self OXA alone.
  const choose = async (filter: string, ...choices: string[]) => {
    await visible(page, `FilterBar_${filter}`).click();
    for (const name of choices) await page.getByRole('button', { name, exact: true }).click();
  };
  await choose('LevelFilter', 'Restaurant Level');
  await choose('VisitTypeFilter', 'OXA', 'Self OXA');
  await expect(visible(page, 'FilterBar_VisitTypeFilter')).toHaveText('Self OXA');
  await choose('StatusFilter', 'Finished');
  await choose('TestFilter', 'Test visits');
  const wanted = {
    visitLevel: 'STORE',
    visitType: 'Self OXA',
    status: 'FINISHED',
    visitEntityType: 'TEST',
  };
  // Each choice may ask the backend anew, so only the latest request has to carry all four
  // filters.
  await expect
    .poll(async () => (await world.calls('GET', 'v2/visits')).at(-1))
    .toMatchObject({ query: wanted });

  // The types of the other level are others.
  await choose('LevelFilter', 'Country Level');
  await expect(visible(page, 'FilterBar_VisitTypeFilter')).toHaveText('All Visits');
  await choose('VisitTypeFilter', 'Market Review');

  // A start without a network shows what she has open.
  await world.disturb({ path: '**', lose: 'request', times: 'always' });
  await page.reload();
  await openTab(page, 'VISITS');
  await expect(page.getByText('Priory Lane', { exact: true })).toBeVisible();
  await expect(row).toHaveCount(0);
});

test.describe('with a finger', () => {
  test.use({ hasTouch: true, isMobile: true, viewport: { width: 400, height: 600 } });

  test('a row that can be swiped to the side scrolls up and down', async ({ page }) => {
    await page.goto('/');
    await signIn(page, 'Rosa Delgado', 'VISITS');
    const row = page.getByRole('button').filter({ hasText: 'Abbey Square' });
    // A row without a box gives NaN, which is less than nothing, so polling goes on.
    const topOf = async () => (await row.boundingBox())?.y ?? Number.NaN;
    await expect(row).toBeVisible();
    const before = await topOf();

    // Playwright's mouse sends no touches, so they go through Chromium's own protocol.
    const browser = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
      browser.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
      });
    const [x, y] = [300, before + 40];
    await touch('touchStart', x, y);
    // Twenty small moves, 200 pixels up in all; the list need follow by only 50, as part may go
    // into recognising the gesture.
    for (let way = 10; way <= 200; way += 10) await touch('touchMove', x, y - way);
    await touch('touchEnd');
    await expect.poll(topOf).toBeLessThan(before - 50);

    const remove = page.getByTestId('SwipeToAction_DeleteBtn').first();
    // Measured again, since the scrolling has moved the row.
    const top = (await topOf()) + 40;
    await touch('touchStart', x, top);
    for (let way = 10; way <= 200; way += 10) await touch('touchMove', x - way, top);
    await touch('touchEnd');
    await remove.click();
    await expect(page.getByRole('button', { name: 'Remove Visit' })).toBeVisible();
  });
});
