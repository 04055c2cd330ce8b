/*
 * Two browser benchmarks of the checklists, in which the app is held against a lighter run of the
 * same kind. Both sign in through the screens, fetch stores straight from the backend, and write
 * them into the app's storage while the page is on an address where the app doesn't run. Going to
 * the start page then makes the app load that state, and the meter watches the frames during the
 * step of interest. The first test compares the sending of a queue with bare requests, the second
 * compares saving with much stored and with little.
 */
import type { Page } from '@playwright/test';
import type { TItemAnswerBody } from '@/features/Routines/answers/types';
import type { TChecklist, TChecklistItem } from '@/features/Routines/questions/types';
import type { WorldClient } from '../backend/testing/client.ts';
import { expect, signIn, test, visible } from '../e2e/app';
import { measure, report, storeSlice } from './meter';

/**
 * Kept as text, since the port of a URL is text too and the two are compared strictly.
 */
const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';
const FIRST_STORE = 900_001;
/** A page of the app's own address on which the app doesn't run. */
const EMPTY_PAGE = '/metadata.json';

type TStore = { storeId: number; shiftId: number; data: TChecklist[]; isLoaded: true };

/**
 * Goes through the screens once, so that later visits in the same test can go straight to the
 * checklists without signing in again.
 */
async function leadShift(page: Page) {
  await page.goto('/');
  await signIn(page, 'Priya Raman');
  await visible(page, `StoreListItemNative_${FIRST_STORE}`).click();
  await visible(page, 'Store_Yes').click();
  await visible(page, 'CHECKLISTS').click();
  await expect(page.getByText('Yearly equipment inventory')).toBeVisible();
}

/** The routines of restaurants with 500 questions and more each. */
async function fetchStores(world: WorldClient, token: string, count: number) {
  // One store after the other, with ids that follow on from the first: a count of 10 asks for
  // 900001 to 900010. A store without a shift would throw here.
  const stores: TStore[] = [];
  for (let storeId = FIRST_STORE; storeId < FIRST_STORE + count; storeId += 1) {
    const { body: shifts } = await world.ask('GET', `/stores/${storeId}/shifts`, undefined, token);
    const shiftId = shifts[0].id;
    const path = `/checklists?storeId=${storeId}&shiftId=${shiftId}`;
    const { body } = await world.ask('GET', path, undefined, token);
    stores.push({ storeId, shiftId, data: body.checklists, isLoaded: true });
  }
  return stores;
}

const isInventory = ({ name }: TChecklist) => name === 'Yearly equipment inventory';
const questionsOf = (routine?: TChecklist) =>
  (routine?.sections ?? []).flatMap((section) => section.items ?? []);

/** The same requests in a bare loop. */
const sendAll = (
  page: Page,
  origin: string,
  token: string,
  records: { id: number; items: TItemAnswerBody[] }[],
) =>
  page.evaluate(
    async (all) => {
      const send = ({ id, items }: (typeof all.records)[number]) =>
        fetch(`${all.origin}/checklists/${id}/items`, {
          method: 'PUT',
          headers: { 'Content-Type': 'application/json', Authorization: all.token },
          body: JSON.stringify(items),
        });
      // All requests start at once, so the time from first to last is not a sum of single ones.
      await Promise.all(all.records.map(send));
    },
    { origin, token, records },
  );

/** An answer as it waits in the queue. */
const yes = ({ id }: TChecklistItem): TItemAnswerBody => ({
  contentType: ['VALUE'],
  id,
  type: 'YESNO',
  value: 'yes',
  notAvailable: false,
  inputSource: 'USER',
  imageBase64: null,
});

test('sends 1,000 waiting answers without holding up the screen', async ({ page, world }) => {
  await leadShift(page);
  const { idToken: token } = await world.signIn('priya.raman');
  const { body: user } = await world.ask('GET', '/v1/users/profile', undefined, token);
  const stores = await fetchStores(world, token, 10);
  // Ten stores with up to 100 yes-or-no questions each make the 1,000 answers, in one request per
  // store.
  const records = stores.map(({ storeId, data }) => {
    const routine = data.find(isInventory);
    const items = questionsOf(routine).filter(({ type }) => type.name === 'YESNO');
    return { storeId, id: routine?.id ?? 0, items: items.slice(0, 100).map(yes) };
  });
  // Becomes a nested object: by user, then by store, then by checklist.
  const pending = records.map(({ storeId, id, items }) => [
    storeId,
    { [id]: { id, status: 'IN_PROGRESS', items } },
  ]);
  // Counts from the start of the test, not of a round, which is why the rounds wait for 10, 20 and
  // 30 calls.
  const sent = async () => (await world.calls('PUT', 'checklists/*/items')).length;

  const readings = [];
  for (const round of [1, 2, 3]) {
    await page.goto(EMPTY_PAGE);
    await storeSlice(page, 'checklists', {
      current: stores.slice(0, 1),
      pending: { [user.id]: Object.fromEntries(pending) },
    });
    // Has to be in place before the app starts, or it would send the queue before the meter runs.
    await page.route(
      ({ port }) => port === BACKEND_PORT,
      (route) => route.abort(),
    );
    await page.goto('/');
    await visible(page, 'CHECKLISTS').click();
    await expect(page.getByText('Yearly equipment inventory')).toBeVisible();
    await page.waitForTimeout(1000);
    const back = async () => {
      await page.unrouteAll();
      await expect.poll(sent, { timeout: 20_000 }).toBe(round * records.length);
      // Lets the last responses end, as the meter reads their times right after this.
      await page.waitForTimeout(500);
    };
    readings.push(await measure(page, back));
  }

  await page.goto(EMPTY_PAGE);
  const origin = `http://${new URL(page.url()).hostname}:${BACKEND_PORT}`;
  const bare = [];
  for (const _round of readings)
    bare.push(await measure(page, () => sendAll(page, origin, token, records)));
  report('1,000 waiting answers sent', readings, bare, 'requests');
  report('… the longest frame meanwhile', readings, bare, 'longestFrame');
});

test('saves answers without holding up the screen, however much is stored', async ({
  page,
  world,
}) => {
  await leadShift(page);
  const { idToken: token } = await world.signIn('priya.raman');
  const stores = await fetchStores(world, token, 36);
  const size = Math.round(JSON.stringify(stores).length / 1e6);

  const { byId } = await world.held('routines');
  const inventories = Object.values(byId).filter(({ storeId }) => storeId === FIRST_STORE);
  // Taken before anything is pressed, so that both runs can begin from the same unanswered
  // questions.
  const unanswered = Object.fromEntries(inventories.map(({ id, sections }) => [id, { sections }]));

  const answerAll = async (held: TStore[]) => {
    await page.goto(EMPTY_PAGE);
    // What is checked already changes nothing when it is pressed.
    await world.change('routines', { byId: unanswered });
    await storeSlice(page, 'checklists', { current: held, pending: {} });
    await page.goto('/');
    await visible(page, 'CHECKLISTS').click();
    await page.getByText('Yearly equipment inventory').click();
    const yesButtons = page.getByRole('radio', { name: 'Yes' }).filter({ visible: true });
    // The first answer writes the whole state anew, in the pieces that later ones change.
    await yesButtons.first().click();
    await page.waitForTimeout(2000);
    const readings = [];
    // Starts at 1 because button 0 was pressed for the first write.
    for (const index of [1, 2, 3, 4, 5, 6, 7, 8]) {
      const answer = async () => {
        await yesButtons.nth(index).click();
        // Part of what is measured, so that the saving after the press falls within it.
        await page.waitForTimeout(400);
      };
      await expect(yesButtons.nth(index)).not.toBeChecked();
      readings.push(await measure(page, answer));
      await expect(yesButtons.nth(index)).toBeChecked();
    }
    return readings;
  };
  const little = await answerAll(stores.slice(0, 1));
  const much = await answerAll(stores);
  // The small store is the reference: 40 ms against 20 ms would read as 2.0 ×.
  report(`An answer with ${size} MB stored, the longest frame`, much, little, 'longestFrame');
});
