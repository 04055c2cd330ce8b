import type { Page } from '@playwright/test';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, openTab, signIn, test } from './app';

const ROUTINE = 'Dining room and rest rooms';
const QUESTIONS = [
  'Are tables, chairs and floor clean?',
  'Are the rest rooms clean and stocked?',
  'Is the entrance free of litter?',
];
const SEED = Number(process.env.SEED ?? 7);

/** The same numbers for the same seed, from 0 up to the limit. */
function randomFrom(seed: number) {
  let state = seed;
  return (limit: number) => {
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return Math.floor((state / 2_147_483_648) * limit);
  };
}

const openRoutine = async (page: Page) => {
  await page.getByRole('button', { name: ROUTINE }).filter({ visible: true }).click();
  await expect(page.getByText('Routine Detail')).toBeVisible();
};

const option = (page: Page, question: string, name: string) =>
  page.getByRole('radiogroup', { name: question }).getByRole('radio', { name, exact: true });

/** What the screen says of each question: its answer, or that it has none. */
const readScreen = (page: Page) =>
  Promise.all(
    QUESTIONS.map(async (question) => {
      for (const name of ['Yes', 'No', 'N/A']) {
        if (await option(page, question, name).isChecked()) return name.toLowerCase();
      }
      return null;
    }),
  );

async function readRecord(world: WorldClient, storeId: number) {
  const { byId } = await world.held('routines');
  const routine = Object.values(byId).find(
    (one) => one.storeId === storeId && one.template.name === ROUTINE && !one.submitted,
  );
  const items = routine?.sections.flatMap((section) => section.items) ?? [];
  return QUESTIONS.map((question) => items.find(({ name }) => name === question)?.value ?? null);
}

test(`the record is what the screen showed, after a bad network and reloads (seed ${SEED})`, async ({
  page,
  world,
}) => {
  test.slow();
  const random = randomFrom(SEED);
  // Some answers ask for what is done about them; this leader puts that off.
  const dialogs = page.getByRole('dialog');
  await page.addLocatorHandler(dialogs.first(), async () => {
    // Without a network a notice says why that can't be done now.
    while ((await dialogs.count()) > 0) {
      await page.keyboard.press('Escape');
      await page.waitForTimeout(500);
    }
  });
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await openRoutine(page);

  for (let step = 0; step < 30; step += 1) {
    const kind = random(10);
    if (kind < 6) {
      const question = QUESTIONS[random(QUESTIONS.length)] ?? '';
      await option(page, question, ['Yes', 'No', 'N/A'][random(3)] ?? '').click();
    } else if (kind === 6) {
      await world.disturb({ path: '**', lose: 'request', times: 'always' });
    } else if (kind === 7) {
      await world.disturb({ method: 'PUT', path: 'checklists/**', lose: 'answer', times: 2 });
    } else if (kind === 8) {
      await world.clearFaults();
    } else {
      await page.reload();
      await openTab(page, 'CHECKLISTS');
      await openRoutine(page);
    }
    await page.waitForTimeout(random(400));
  }

  await world.clearFaults();
  const shown = await readScreen(page);
  await expect.poll(() => readRecord(world, 1101), { timeout: 30_000 }).toEqual(shown);
});
