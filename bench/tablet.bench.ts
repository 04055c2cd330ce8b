/*
 * Measures how much work a press costs on a slowed-down processor, until what it leads to shows.
 * Each test signs in, then hands report a way back to the start and a list of steps, and report
 * walks through them once a round and prints the median of each. The steps of a round build on
 * each other: each one presses something that the step before it, or the way to the start, has
 * brought up. Whatever goToStart does is left out of the figures.
 */
import type { Page } from '@playwright/test';
import { signIn, test, visible } from '../e2e/app';
import { measureWork } from './meter';

/** How many times slower than this machine a restaurant's tablet is. */
const SLOWER = 6;
/**
 * Odd, so that the middle one of the sorted values is a median. The test of 500 questions also
 * needs two fresh questions for each round, so its list has to grow with this number.
 */
const ROUNDS = 5;
/** What goes on behind a press is over by then. */
const PAUSE = 2000;

test.use({ viewport: { width: 1024, height: 768 } });

/**
 * The press is a function, so that nothing is pressed until measuring has begun. The last part is
 * a selector for what has to show. Values are gathered by title, so two steps of one report must
 * not share one.
 */
type TStep = [title: string, press: () => Promise<unknown>, shown: string];

/** Goes the same way several times, and says what the tablet works from each press until it shows. */
async function report(
  page: Page,
  goToStart: () => Promise<unknown>,
  stepsOf: (round: number) => readonly TStep[],
) {
  const session = await page.context().newCDPSession(page);
  // Set after the sign-in, which therefore runs at full speed in a test's first report. The way to
  // the start is slowed down as well, but isn't measured.
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const readings = new Map<string, number[]>();
  for (let round = 0; round < ROUNDS; round += 1) {
    await goToStart();
    // Asked for anew in each round, so that a step can press something else each time.
    for (const [title, press, shown] of stepsOf(round)) {
      await page.waitForTimeout(PAUSE);
      const work = await measureWork(page, 'click', press, shown);
      readings.set(title, [...(readings.get(title) ?? []), work]);
    }
  }
  for (const [title, values] of readings) {
    // With five rounds, 5 >> 1 is 2, the third of the sorted values: 80, 90, 100, 120 and 400 give
    // 100, so one slow round doesn't move the result.
    const sorted = values.toSorted((one, other) => one - other);
    console.log(
      `  ${title}: ${sorted[ROUNDS >> 1]?.toFixed()} ms (${sorted.map((v) => v.toFixed()).join(' ')})`,
    );
  }
}

test('a shift manager’s screens on a slow tablet', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  const open = (id: string) => () => visible(page, id).click();
  const goToStart = async () => {
    await page.goto('/');
    await visible(page, 'DASHBOARD').waitFor();
    await page.waitForTimeout(PAUSE);
  };
  const routine = '[data-testid="RoutineGroup_RoutineGroupHeader"]';
  // A card counts only once nothing inside it is marked as busy, so a placeholder that is still
  // loading doesn't end the measurement.
  const card = '[data-testid="DashboardCard"]:not(:has([aria-busy="true"]))';
  await report(page, goToStart, () => [
    ['The routines open', open('CHECKLISTS'), routine],
    ['My Restaurant opens', open('DASHBOARD'), card],
    ['Opportunities open', open('OPPORTUNITIES'), '[role="checkbox"]'],
    ['Back to the routines', open('CHECKLISTS'), routine],
    ['Back to My Restaurant', open('DASHBOARD'), card],
    ['Back to the feed', open('FEED'), '[role="article"]'],
    [
      'Notifications open',
      open('NotificationCenterIcon'),
      '[data-testid="NotificationHistoryItem"]',
    ],
    [
      'Another tab of theirs',
      () => page.getByRole('tab', { name: /^OTHER/ }).click(),
      '[role="tab"][aria-selected="true"][aria-label^="OTHER"]',
    ],
  ]);
});

test('a routine of 500 questions on a slow tablet', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Priya Raman');
  await visible(page, 'StoreListItemNative_900001').click();
  await visible(page, 'Store_Yes').click();
  await visible(page, 'CHECKLISTS').waitFor();
  const goToStart = async () => {
    await page.goto('/');
    await visible(page, 'CHECKLISTS').click();
    await visible(page, 'RoutineGroup_RoutineGroupHeader').waitFor();
  };
  // Two for each round: round 0 takes 1 and 2, round 4 takes 14 and 17. Past the end of the list
  // the question would fall back to 0.
  const yesNo = [1, 2, 3, 6, 7, 9, 11, 13, 14, 17];
  const nameOf = (question: number) => `Kitchen line: item ${question} is present and works`;
  const answer = (title: string, question = 0): TStep => [
    title,
    () =>
      page
        .getByRole('radiogroup', { name: nameOf(question), exact: true })
        .getByRole('radio')
        .first()
        .click(),
    `[aria-label="${nameOf(question)}"] [role="radio"]:first-child[aria-checked="true"]`,
  ];
  // What is checked already changes nothing when it is pressed.
  await report(page, goToStart, (round) => [
    [
      'A routine opens',
      () => page.getByText('Yearly equipment inventory').first().click(),
      '[role="radiogroup"]',
    ],
    answer('Its first answer', yesNo[2 * round]),
    answer('Another answer', yesNo[2 * round + 1]),
  ]);
});

test('an area coach’s screens on a slow tablet', async ({ page }) => {
  test.slow();
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  const open = (id: string) => () => visible(page, id).click();
  const press = (name: string | RegExp) => () =>
    page.getByRole('button', { name }).filter({ visible: true }).first().click();
  const openCalendar = press(/^Calendar/);
  const visit = 'VisitsList_VisitItem';
  const answer = 'PickListItem_ItemCore';
  const goToStart = async () => {
    await page.goto('/');
    await visible(page, 'VISITS').waitFor();
  };
  const goToVisits = async () => {
    await goToStart();
    await open('VISITS')();
    await visible(page, visit).waitFor();
  };
  // Goes through the visits and the calendar on the way, so that only the press after them is
  // measured.
  const goToPlans = async () => {
    await goToVisits();
    await openCalendar();
    await press('Schedule New Visit')();
  };

  await report(page, goToStart, () => [
    ['The visits open', open('VISITS'), `[data-testid="${visit}"]`],
    ['The calendar opens', openCalendar, '[data-testid="ListViewCalendar_List"] [role="heading"]'],
  ]);
  await report(page, goToPlans, () => [
    ['The restaurants open', press('Safety'), '[data-testid="SelectItem_Pressable"]'],
  ]);
  // Only a description of where to look: it is resolved at each click, so it can stand here before
  // any answer is on the page.
  const answers = page.getByTestId(answer).filter({ visible: true });
  await report(page, goToVisits, (round) => [
    ['An audit of 600 standards opens', open(visit), '[data-testid="ExpandedItem_Container"]'],
    ['The answers of a standard', open('ExpandedItem_Container'), `[data-testid="${answer}"]`],
    // Each time another one, which isn't chosen yet. A line stands between two answers.
    [
      'One of them is given',
      () => answers.nth(round).click(),
      `[role="group"] > :nth-child(${2 * round + 1}) [data-testid="${answer}"][aria-checked="true"]`,
    ],
  ]);
});
