import type { Page } from '@playwright/test';
import { signIn, test, visible } from '../e2e/app';

/** How many times slower than this machine a restaurant's tablet is. */
const SLOWER = 6;
const ROUNDS = 5;
/** What goes on behind a press is over by then. */
const PAUSE = 2500;

test.use({ viewport: { width: 1024, height: 768 } });

/** From a press until the first frame in which that can be seen, in milliseconds. */
async function shownAfter(page: Page, press: () => Promise<unknown>, shown: string) {
  await page.waitForTimeout(PAUSE);
  await page.evaluate((path) => {
    const isSeen = (node: Node | null) => {
      if (!(node instanceof Element) || !node.checkVisibility()) return false;
      const { left, right, top, bottom } = node.getBoundingClientRect();
      return right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
    };
    const isShown = () => {
      const found = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
      return Array.from({ length: found.snapshotLength }, (_, index) => index).some((index) =>
        isSeen(found.snapshotItem(index)),
      );
    };
    const time = new Promise<number>((resolve) => {
      const start = () => {
        const pressed = performance.now();
        const look = () => {
          // The frame has been drawn when its own tasks are over.
          if (isShown()) setTimeout(() => resolve(performance.now() - pressed));
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      };
      addEventListener('pointerup', start, { capture: true, once: true });
    });
    Object.assign(window, { time });
  }, shown);
  await press();
  return page.evaluate((): Promise<number> => Reflect.get(window, 'time'));
}

type TStep = [title: string, press: () => Promise<unknown>, shown: string];

/** Goes the same way several times. The best reading of each step counts: other work only makes it worse. */
async function report(
  page: Page,
  goToStart: () => Promise<unknown>,
  stepsOf: (round: number) => readonly TStep[],
) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const readings = new Map<string, number[]>();
  for (let round = 0; round < ROUNDS; round += 1) {
    await goToStart();
    for (const [title, press, shown] of stepsOf(round)) {
      const reading = await shownAfter(page, press, shown);
      readings.set(title, [...(readings.get(title) ?? []), reading]);
    }
  }
  for (const [title, values] of readings) {
    const sorted = values.toSorted((one, other) => one - other);
    const [best = 0, median = 0] = [sorted[0], sorted[ROUNDS >> 1]];
    console.log(`  ${title}: ${best.toFixed()} ms (as a rule ${median.toFixed()})`);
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
  const routine = '//*[text()="Line temperature check"]';
  const score = '//*[text()="Drov Scorecard"]';
  await report(page, goToStart, () => [
    ['The routines open', open('CHECKLISTS'), routine],
    ['My Restaurant opens', open('DASHBOARD'), score],
    ['Opportunities open', open('OPPORTUNITIES'), '//*[@role="tab"][text()]'],
    ['Back to the routines', open('CHECKLISTS'), routine],
    ['Back to My Restaurant', open('DASHBOARD'), score],
    ['Back to the feed', open('FEED'), '//*[@role="article"]'],
    [
      'Notifications open',
      open('NotificationCenterIcon'),
      '//*[@data-testid="NotificationHistoryItem"]',
    ],
    [
      'Another tab of the notifications',
      () => page.getByRole('tab', { name: /^OTHER/ }).click(),
      '//*[@role="tab"][@aria-selected="true"][contains(@aria-label, "OTHER")]',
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
  const questions = page.getByRole('radiogroup').filter({ visible: true });
  const answer = (question: number, choice: number) => () =>
    questions.nth(question).getByRole('radio').nth(choice).click();
  const answered = (question: number, choice: number) =>
    `((//*[@role="radiogroup"])[${question + 1}]//*[@role="radio"])[${choice + 1}][@aria-checked="true"]`;
  // What is checked already changes nothing when it is pressed.
  await report(page, goToStart, (round) => [
    [
      'A routine opens',
      () => page.getByText('Yearly equipment inventory').first().click(),
      '//*[@role="radiogroup"]',
    ],
    ['Its first answer', answer(2 * round, 0), answered(2 * round, 0)],
    ['Another answer', answer(2 * round + 1, 0), answered(2 * round + 1, 0)],
  ]);
});

test('an area coach’s screens on a slow tablet', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Rosa Delgado', 'VISITS');
  const ofKind = (id: string) => `//*[@data-testid="${id}"]`;
  const openVisits = () => visible(page, 'VISITS').click();
  const press = (name: string | RegExp) => () =>
    page.getByRole('button', { name }).filter({ visible: true }).first().click();
  const goToStart = async () => {
    await page.goto('/');
    await visible(page, 'VISITS').waitFor();
  };
  await report(page, goToStart, () => [
    ['The visits open', openVisits, ofKind('VisitItem_PressableItem')],
    [
      'The calendar opens',
      press(/^Calendar/),
      `${ofKind('ListViewCalendar_List')}//*[@role="heading"]`,
    ],
    ['What can be planned', press('Schedule New Visit'), '//*[text()="Safety"]'],
    ['The restaurants open', press('Safety'), ofKind('SelectItem_Pressable')],
  ]);

  const goToVisits = async () => {
    await goToStart();
    await openVisits();
    await visible(page, 'VisitItem_PressableItem').waitFor();
  };
  const answers = page.getByTestId('PickListItem_ItemCore').filter({ visible: true });
  const isChosen = '[@aria-checked="true"]';
  await report(page, goToVisits, (round) => [
    [
      'An audit of 600 standards opens',
      () => visible(page, 'VisitItem_PressableItem').click(),
      ofKind('ExpandedItem_Container'),
    ],
    [
      'The answers of a standard',
      () => visible(page, 'ExpandedItem_Container').click(),
      ofKind('PickListItem_ItemCore'),
    ],
    // Of each standard another one, which nobody has chosen yet.
    [
      'One of them is given',
      () => answers.nth(round).click(),
      `(${ofKind('PickListItem_ItemCore')})[${round + 1}]${isChosen}`,
    ],
  ]);
});
