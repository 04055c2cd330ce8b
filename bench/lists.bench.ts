/*
 * Measures long lists of the app in the browser and prints each median beside that of a bare
 * counterpart, so that the ratio says more than the speed of the machine. Most tests take the bare
 * readings first, then sign in, bring the app to the list in question, and repeat one action while
 * the work is measured. Some also count rows drawn again, blank frames and memory. Helpers fill
 * the world with past routines and calendar series. No figure has a limit; a test fails when
 * something expected doesn't appear.
 */
import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, signIn, test, visible } from '../e2e/app';
import {
  countBlankFrames,
  countRowsDrawn,
  measureWork,
  readSlice,
  watchDraws,
  weigh,
} from './meter';

/**
 * The bare lists are served two ports above the app, on 8083 unless `APP_PORT` says otherwise.
 */
const LISTS = `http://localhost:${Number(process.env.APP_PORT ?? 8081) + 2}`;
/**
 * Kept as text, because it is compared with the port of a URL, which is a string.
 */
const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';
const PRESSES = 8;
const FRAMES = 200;
/** The first ones prepare code and caches. */
const WARM_UP = 4;

/**
 * Sorts a copy and takes the upper middle: index 4 of eight readings. An empty list gives 0.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? 0;

/**
 * Prints the app's median and how many times the bare one it is: 30 ms against 10 ms reads as "3.0
 * × 10.0 ms".
 */
function report(title: string, app: number[], least: number[]) {
  const [value, reference] = [median(app), median(least)];
  const ratio = (value / reference).toFixed(1);
  console.log(`  ${title}: ${value.toFixed(1)} ms, ${ratio} × ${reference.toFixed(1)} ms`);
}

/** Presses one row after another of a list that says whether they are on. */
async function pressRows(page: Page, path: string) {
  // Loading the page anew turns all rows off, which the labels looked for below depend on.
  await page.goto(`${LISTS}/${path}`);
  const readings: number[] = [];
  // Presses rows 0 to 11 once each. The readings of the first four are dropped at the end, so
  // eight remain.
  for (let row = 0; row < WARM_UP + PRESSES; row += 1) {
    const press = () => page.getByLabel(`Row ${row} is off`, { exact: true }).click();
    readings.push(await measureWork(page, 'click', press, `[aria-label="Row ${row} is on"]`));
  }
  return readings.slice(WARM_UP);
}

test('a long list of the kit’s components', async ({ page }) => {
  await watchDraws(page);
  const least = await pressRows(page, 'bare');
  report('A press in 1,000 rows of the kit', await pressRows(page, 'kit'), least);
  // The kit's list was opened last and is still on the page, with row 2 turned on by the presses
  // before. This is why the bare list has to be measured first.
  const button = page.getByLabel('Row 2 is on', { exact: true });
  // The mouse is there before the count begins, so that the hover's own drawing isn't counted with
  // the press.
  await button.hover();
  const rows = await countRowsDrawn(page, '[role=listitem]', () => button.click());
  const blank = await countBlankFrames(page, '[role=listitem]', FRAMES);
  console.log(`  … rows drawn again: ${rows}; blank frames while scrolling: ${blank} of ${FRAMES}`);
});

for (const isDynamic of [false, true]) {
  test(`answers in a ${isDynamic ? 'dynamic' : 'plain'} routine of 500 questions`, async ({
    page,
    world,
  }) => {
    // The feature is switched on before the app is opened, so the app finds it from its first
    // request on.
    if (isDynamic) {
      const feature = { name: 'DynamicRoutines', key: 'Enabled', value: 'TRUE' };
      await world.change('content', { brandFeatures: [{ ...feature, brands: ['DV', 'QVR'] }] });
    }
    await watchDraws(page);
    const least = await pressRows(page, 'bare');
    await page.goto('/');
    await signIn(page, 'Priya Raman');
    await visible(page, 'StoreListItemNative_900001').click();
    await visible(page, 'Store_Yes').click();
    await visible(page, 'CHECKLISTS').click();
    await page.getByText('Yearly equipment inventory').click();

    const questions = page.getByRole('radiogroup').filter({ visible: true });
    await expect(questions.nth(2)).toBeVisible();
    // The rows below the screen are built, too.
    await page.waitForTimeout(3000);
    // Names are kept instead of positions, so a question is found again even if the elements
    // change their order.
    const names = await questions.evaluateAll((all) => all.map((one) => one.ariaLabel ?? ''));
    const rows: number[] = [];
    const readings: number[] = [];
    for (let round = 0; round < WARM_UP + PRESSES; round += 1) {
      // Takes the first three questions in turn: rounds 0, 3, 6 and 9 use the first.
      const name = names[round % 3] ?? '';
      const answers = page.getByRole('radiogroup', { name, exact: true }).getByRole('radio');
      // A mouse that comes or goes changes rows, too.
      await answers.first().hover();
      // The first answer is pressed to count rows, then the last for the time. Each round so
      // leaves the last one checked, and when the question's turn comes again, both presses change
      // something.
      rows.push(await countRowsDrawn(page, '[role=radiogroup]', () => answers.first().click()));
      const shown = `[aria-label="${name}"] [role=radio]:last-child[aria-checked=true]`;
      readings.push(await measureWork(page, 'click', () => answers.last().click(), shown));
    }
    // The readings lose their warm-up here; `least` lost its own in `pressRows`.
    report(
      `An answer in a ${isDynamic ? 'dynamic' : 'plain'} routine`,
      readings.slice(WARM_UP),
      least,
    );
    const blank = await countBlankFrames(page, '[role=radiogroup]', FRAMES);
    console.log(
      `  … rows drawn again: ${Math.max(...rows)}; blank frames while scrolling: ${blank} of ${FRAMES}`,
    );
  });
}

test('answers in a visit of 600 standards', async ({ page }) => {
  await watchDraws(page);
  const least = await pressRows(page, 'bare');
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  await page.getByTestId('VisitsList_VisitItem').first().click();
  await visible(page, 'ExpandedItem_Container').click();
  const answers = page.getByTestId('PickListItem_ItemCore').filter({ visible: true });
  await expect(answers.nth(1)).toBeVisible();
  await page.waitForTimeout(3000);
  const rows: number[] = [];
  const readings: number[] = [];
  for (let round = 0; round < WARM_UP + PRESSES; round += 1) {
    await answers.first().hover();
    const standards = '[data-testid=ExpandedItem_Container]';
    rows.push(await countRowsDrawn(page, standards, () => answers.first().click()));
    // Read after the first answer has been pressed, so that the selector names the answer that is
    // second at this moment.
    const name = await answers.nth(1).getAttribute('aria-label');
    const shown = `[aria-label="${name}"][aria-checked=true]`;
    readings.push(await measureWork(page, 'click', () => answers.nth(1).click(), shown));
    await page.waitForTimeout(600);
    // The next round waits for this answer to become checked, so one that still is gets pressed
    // once more to take it back.
    if (await answers.nth(1).isChecked()) await answers.nth(1).click();
  }
  report('An answer in a visit', readings.slice(WARM_UP), least);
  console.log(`  … standards drawn again: ${Math.max(...rows)}`);
});

test('a stored visit of 600 standards opens without a network', async ({ page, context }) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  const visit = page.getByTestId('VisitsList_VisitItem').first();
  await visit.click();
  await visible(page, 'ExpandedItem_Container').waitFor();
  await page.waitForTimeout(3000);
  // From here on each request to the back end fails, so what the app shows after a reload has to
  // come from its own storage. The app's files come from another port and still load.
  await page.route(
    ({ port }) => port === BACKEND_PORT,
    (route) => route.abort(),
  );
  const stored = await readSlice(page, 'audit');
  // The bare page has another port and so another origin, with a database of its own. The record
  // therefore has to be copied over as text.
  const bare = await context.newPage();
  await bare.goto(`${LISTS}/visit`);
  // This function runs in the browser and can't see the test's variables, so the text is handed
  // over as an argument.
  await bare.evaluate(async (text) => {
    const opening = indexedDB.open('app-state');
    // Runs when the database is new. The store has to be made here, as IndexedDB allows that
    // during an upgrade alone.
    opening.onupgradeneeded = () => opening.result.createObjectStore('entries');
    await new Promise((resolve) => {
      opening.onsuccess = resolve;
    });
    const change = opening.result.transaction('entries', 'readwrite');
    // "visit" is the key under which the bare page looks for its record.
    change.objectStore('entries').put(text, 'visit');
    // The record is sure to be kept once the transaction is complete, not when `put` returns.
    // Closing and reloading wait for that.
    await new Promise((resolve) => {
      change.oncomplete = resolve;
    });
    opening.result.close();
  }, stored);

  /** The last standard that shows as a whole. */
  const shown = '[aria-label="Add Photo: Delivery bay: handles and switches are clean"]';
  const readings: number[] = [];
  const least: number[] = [];
  // There is no warm-up to drop: both pages are reloaded in each round, so each reading is the
  // first opening after a start.
  for (let round = 0; round < PRESSES; round += 1) {
    // Browsers slow down pages in the background, so the page to be measured is brought to the
    // front first.
    await page.bringToFront();
    await page.reload();
    await visible(page, 'VISITS').click();
    await visit.waitFor();
    await page.waitForTimeout(3000);
    readings.push(await measureWork(page, 'click', () => visit.click(), shown));
    await bare.bringToFront();
    await bare.reload();
    // The app has read it at its start.
    await bare.getByLabel('Read').click();
    const button = bare.getByLabel('Open');
    await button.waitFor();
    // Waits for the same standard as the app does, so both readings end at the same point of the
    // screen.
    least.push(await measureWork(bare, 'click', () => button.click(), shown));
  }
  report('Opening a stored visit', readings, least);
});

test('a key in the search of 4,000 restaurants', async ({ page }) => {
  await page.goto(`${LISTS}/ready`);
  const least: number[] = [];
  for (let round = 0; round < WARM_UP + PRESSES; round += 1) {
    // The rows start at 0 and switch at each press, so round 0 waits for row 1006, round 1 for row
    // 6, and so on.
    const shown = `[aria-label="Row ${round % 2 ? 6 : 1006}"]`;
    const press = () => page.getByLabel('Other rows').click();
    least.push(await measureWork(page, 'click', press, shown));
  }

  await page.goto('/');
  await signIn(page, 'Priya Raman');
  const search = visible(page, 'SearchBar_TextInput');
  await search.click();
  const readings: number[] = [];
  for (let round = 0; round < WARM_UP + PRESSES; round += 1) {
    // This restaurant is in sight before anything is typed. Waiting for it makes sure that the
    // Backspace of the round before has taken effect.
    await expect(visible(page, 'StoreListItemNative_900001')).toBeVisible();
    // The seventh of the restaurants with this letter: the last one in sight.
    const shown = '[data-testid=StoreListItemNative_900091]';
    // Measured from the input event, as it is a key and not a click that starts the work.
    readings.push(await measureWork(page, 'input', () => search.press('x'), shown));
    await search.press('Backspace');
  }
  // Both lists still hold their warm-up here, since the bare one wasn't read by `pressRows`.
  report('A key in the search', readings.slice(WARM_UP), least.slice(WARM_UP));
  const blank = await countBlankFrames(page, '[data-testid^=StoreListItemNative]', FRAMES);
  console.log(`  … blank frames while scrolling: ${blank} of ${FRAMES}`);
});

/** Gives the restaurant of the person who has signed in a past of so many routines. */
async function addPast(world: WorldClient, count: number) {
  const { byId } = await world.held('routines');
  // Some submitted routine serves as the pattern, so the copies have the fields that the back end
  // expects.
  const done = Object.values(byId).find(({ submitted }) => submitted);
  if (!done?.submitted) throw new Error('No routine is submitted that could stand for the others');
  const { key, name, category } = done.template;
  // Goes in batches of 2,000, five of them for 10,000. Another count is rounded up to whole
  // batches: 2,500 would add 4,000.
  for (let first = 0; first < count; first += 2000) {
    const past = Array.from({ length: 2000 }, (_, index) => {
      // The batches continue each other: the second begins at 5,002,000, so no copy replaces one
      // from an earlier batch.
      const id = 5_000_000 + first + index;
      // One hour further back for each copy: the first lies 1 hour before the pattern, the first
      // of the second batch 2,001 hours.
      const moment = (done.submitted ?? 0) - (first + index + 1) * 3_600_000;
      const template = { key, name, category };
      const shift = { ...done.shift, id };
      // Every other one is late.
      const due = moment - (index % 2);
      // With index 1, `due` is one millisecond before `submitted`, which is enough to be late;
      // with index 0 both are equal. The sections are emptied to keep 10,000 records small.
      return [id, { ...done, id, template, shift, due, submitted: moment, sections: [] }];
    });
    await world.change('routines', { byId: Object.fromEntries(past) });
  }
}

test('a history of 10,000 routines', async ({ page, world }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  // The heading stands there before the list has been asked for.
  await expect(page.getByText('Line temperature check').first()).toBeVisible();
  // Added before the history is opened, so that its first request finds the whole past.
  await addPast(world, 10_000);
  await page.getByRole('tab', { name: 'HISTORY' }).click();
  const card = page.getByRole('button').filter({ hasText: 'ON TIME' });
  await expect(card.first()).toBeVisible();
  await card.first().evaluate((element) => element.setAttribute('data-row', ''));

  const atFirst = await weigh(page);
  const blank = await countBlankFrames(page, '[data-row]', FRAMES * 5);
  // On to the end, page by page.
  const atEnd = async () => {
    // Each try of the poll scrolls on as well as counting, so polling is what moves the list
    // towards its end.
    await page.mouse.wheel(0, 1e6);
    return (await world.calls('POST', 'checklists/history')).length;
  };
  await page.mouse.move(200, 500);
  await expect.poll(atEnd, { timeout: 240_000, intervals: [10] }).toBeGreaterThan(500);
  const atLast = await weigh(page);
  await page.getByRole('button', { name: 'Status' }).click();
  await page.getByRole('checkbox', { name: 'Late' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  // With no card on time left, the filter has taken effect, and the frames counted next belong to
  // the late ones.
  await expect(card).toHaveCount(0);
  const late = page.getByRole('button').filter({ hasText: 'LATE' }).first();
  await late.evaluate((element) => element.setAttribute('data-row', ''));
  const blankOfLate = await countBlankFrames(page, '[data-row]', FRAMES);

  const [value, least] = [atLast.megabytes, atFirst.megabytes];
  const ratio = (value / least).toFixed(1);
  console.log(
    `  10,000 past routines, all seen: ${value.toFixed()} MB, ${ratio} × ${least.toFixed()} MB with the first page`,
  );
  console.log(
    `  … elements on the page: ${atLast.elements} after ${atFirst.elements}; blank frames while scrolling: ${blank} of ${FRAMES * 5}, of the late ones ${blankOfLate} of ${FRAMES}`,
  );
});

/** Plans so many series more for Helen Ward, each like one of hers, and begun on another day. */
async function addSeries(world: WorldClient, count: number) {
  const plans = Object.values(await world.held('calendar'));
  // Plans with a rule are the ones that repeat; single visits are left out.
  const series = plans.filter(({ coach, rule }) => coach === 'helen.ward' && rule);
  const more = Array.from({ length: count }, (_, index) => {
    // Goes round the series found: with three of them, index 4 copies the second. With none, the
    // index is NaN and finds nothing, which ends in the error below.
    const like = series[index % series.length];
    if (!like) throw new Error('She has no series that could be copied');
    // Index 0 keeps the start of its pattern, index 10 begins ten days earlier.
    const first = new Date(Date.parse(like.seriesStart) - index * 86_400_000).toISOString();
    const id = 50_000 + index;
    // The copy starts with empty lists, so it doesn't take over what was removed from or stored
    // for its pattern.
    return [id, { ...like, id, seriesStart: first, removed: [], instances: [] }];
  });
  await world.change('calendar', Object.fromEntries(more));
}

test('a calendar with 1,000 series', async ({ page, world }) => {
  const calendar = page.getByRole('button', { name: /^Calendar/ });
  const month = page.getByRole('heading', { name: /^\w+, \d{4}$/ });
  /** From the turn of the wheel until the next month stands there, and until it shows its visits. */
  const turnMonths = async () => {
    await page.goto('/');
    await visible(page, 'VISITS').click();
    await calendar.click();
    await page.getByRole('button', { name: 'Show monthly' }).click();
    // The wheel acts on what lies under the mouse, so the mouse has to be inside the list before
    // the first turn.
    const list = await visible(page, 'MonthlyCalendar_List').boundingBox();
    await page.mouse.move((list?.x ?? 0) + 100, (list?.y ?? 0) + 100);
    const turned: number[] = [];
    const filled: number[] = [];
    // Sixteen turns, which alternate between the two measures and leave eight readings for each.
    for (let turn = 0; turn < 2 * PRESSES; turn += 1) {
      await page.waitForTimeout(1000);
      const [name = '', year] = (await month.innerText()).split(', ');
      // The middle of the month is a day that each month has. From the 31st, adding a month could
      // skip a short one.
      const shown = new Date(`${name} 15 ${year}`);
      // The month after the next one is drawn with the turn. Visits follow the day in its name.
      const isFilled = turn % 2 > 0;
      // If March is in view, an even turn waits for a day of May, two months on. April is in view
      // after it, so the odd turn waits for May again, this time with visits. Past December, the
      // date moves on to the next year.
      shown.setMonth(shown.getMonth() + (isFilled ? 1 : 2));
      const label = shown.toLocaleDateString('en-US', { month: 'short' });
      const day = `[aria-label*="${label} ${shown.getFullYear()}${isFilled ? ', ' : ''}"]`;
      const work = await measureWork(page, 'wheel', () => page.mouse.wheel(0, 400), day);
      (isFilled ? filled : turned).push(work);
    }
    return { turned, filled };
  };
  await page.goto('/');
  await signIn(page, 'Helen Ward', 'VISITS');
  await calendar.waitFor();
  // The order matters: the first run sees her own few series and serves as the measure. The second
  // opens the app anew, after the thousand have been added.
  const least = await turnMonths();
  await addSeries(world, 1000);
  const { turned, filled } = await turnMonths();
  report('Turning a month with 1,000 series', turned, least.turned);
  report('… until it shows its visits', filled, least.filled);

  await page.getByRole('button', { name: 'Show weekly' }).click();
  const day = page.locator('[data-testid=ListViewCalendar_List] [role=heading]');
  await day.first().waitFor();
  const blank = await countBlankFrames(
    page,
    '[data-testid=ListViewCalendar_List] [role=heading]',
    FRAMES,
  );
  console.log(`  … blank frames while scrolling through the days: ${blank} of ${FRAMES}`);
});
