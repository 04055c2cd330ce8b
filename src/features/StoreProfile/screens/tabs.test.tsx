/*
 * Drives the hours, assets and equipment tabs against a simulated back end whose records can be
 * changed and whose answers can be delayed, lost or replaced. Most cases follow one path: open a
 * tab, edit something, let a colleague's change or a disturbance come in between, save, then
 * compare what the back end holds with what the screen says. Tables of cases put the tabs through
 * the same steps. Waiting for the loading state between steps is part of the tests, since many of
 * them depend on which answer comes first.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { makeSelectIsLoading } from '@/state/loading';
import type { Restaurant } from '../../../../backend/restaurants/held.ts';
import type { WorldClient } from '../../../../backend/testing/client.ts';
import {
  assetsFetch,
  assetsUpdate,
  equipmentFetch,
  equipmentUpdate,
  scheduleFetch,
  scheduleUpdate,
  timezoneUpdate,
} from '../actions';
import { AssetsTab } from './AssetsTab';
import { EquipmentTab } from './EquipmentTab';
import { HoursTab } from './HoursTab';

/**
 * getByText throws when the text is missing or appears more than once, so each press also checks
 * that its target is there and unique.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * True while any of the three saves is running. Changes of the time zone are not among them and
 * are awaited on their own further down.
 */
const isSaving = makeSelectIsLoading(scheduleUpdate, assetsUpdate, equipmentUpdate);

// Each row names a record, the tab that needs it, the path to disturb, a body of the wrong shape
// and a text that appears only once the form is there. The hours tab comes twice, because either
// of its two records may be the one that is missing.
it.each([
  ['hours', HoursTab, 'stores/*/schedule', { MONDAY: { DAY: { startTime: null } } }, 'Day Shift'],
  ['time zone', HoursTab, 'stores/*/timezone', {}, 'Day Shift'],
  ['assets', AssetsTab, 'stores/*/assets', {}, 'Carry Out'],
  ['equipment', EquipmentTab, '**/stores/*/equipment', [null], 'Fryer'],
])(
  'shows no form without the %s, but that they are missing, and tries again',
  async (_, tab, path, odd, text) => {
    const app = await openScreen(tab, {
      params: { storeId: 1101 },
      // The disturbances are used up in order: the first request fails with 500, the first retry
      // gets status 200 with the odd body, and the second retry gets the real answer. An answer of
      // the wrong shape must therefore look like a failure, not like an empty form.
      prepare: async (world) => {
        await world.disturb({ path, status: 500 });
        await world.disturb({ path, status: 200, body: odd });
      },
    });
    await app.shows('This couldn’t be loaded');
    await press('Try again');
    await app.shows('This couldn’t be loaded');
    await press('Try again');
    await app.shows(text);
  },
);

/**
 * Reads what the back end holds, not the app's state, so an expectation on it proves that a change
 * has arrived there.
 */
async function readRestaurant(world: WorldClient, storeId: number) {
  const { [storeId]: restaurant } = await world.held('restaurants');
  if (!restaurant) throw new Error(`No restaurant ${storeId}`);
  return restaurant;
}

// In each row, edit and elsewhere touch different parts of the same record, and saved expects both
// to survive. A save that sent the old record with one edit in it would undo the colleague's part.
it.each([
  {
    name: 'hours',
    method: 'PATCH' as const,
    tab: HoursTab,
    edit: () =>
      atOnce(
        ...['Day Shift', 'Overnight Shift'].map(
          (shift) => async () => fireEvent(screen.getByLabelText(shift), 'valueChange', false),
        ),
      ),
    // The colleague changes the same Monday on which the user switches off two other shifts, so
    // the merge has to go deeper than whole days.
    elsewhere: () => ({ schedule: { MONDAY: { EVENING: { checklistDueTime: '23:00' } } } }),
    read: ({ schedule: { MONDAY } = {} }: Restaurant) => [
      MONDAY?.DAY,
      MONDAY?.OVERNIGHT,
      MONDAY?.EVENING?.checklistDueTime,
    ],
    saved: [undefined, undefined, '23:00'],
  },
  {
    name: 'assets',
    method: 'PUT' as const,
    tab: AssetsTab,
    edit: () => press('Carry Out'),
    elsewhere: () => ({ assets: { hasExteriorToMaintain: false } }),
    read: ({ assets }: Restaurant) => [assets?.carryOut, assets?.hasExteriorToMaintain],
    saved: [false, false],
  },
  {
    name: 'equipment',
    method: 'PUT' as const,
    tab: EquipmentTab,
    edit: () => press('Ice machine'),
    elsewhere: ({ equipment }: Restaurant) => ({
      equipment: equipment.map((one) => (one.item === 'OVEN' ? { ...one, quantity: 3 } : one)),
    }),
    // The filter keeps the order of the restaurant's equipment, so the expected values are the
    // colleague's 3 ovens first and then the 1 ice machine added here.
    read: ({ equipment }: Restaurant) =>
      equipment
        .filter(({ item }) => ['OVEN', 'ICE_MACHINE'].includes(item))
        .map(({ quantity }) => quantity),
    saved: [3, 1],
  },
])(
  'saves what was changed in the $name here, on a screen made anew, over what was changed elsewhere meanwhile',
  async ({ method, tab, edit, elsewhere, read, saved }) => {
    const { world, shows, remakeScreens, getState } = await openScreen(tab, {
      user: 'ben.okafor',
      params: { storeId: 1102 },
    });
    await shows('Save');
    const getRestaurant = () => readRestaurant(world, 1102);
    // Comes after the form has loaded, so the screen still shows the older record when the edit is
    // made.
    await world.change('restaurants', { 1102: elsewhere(await getRestaurant()) });
    await edit();
    // The components are built anew between edit and save, so the edit survives only if it is kept
    // outside their local state.
    await remakeScreens();
    // It arrives, though nobody hears of that.
    await world.disturb({ method, path: '**stores/*/*', lose: 'answer' });
    await press('Save');
    // The back end is checked first, then the end of the save in the app. After that the button
    // must be disabled: despite the lost answer, the app has to find out that nothing is left to
    // save.
    await waitFor(async () => expect(read(await getRestaurant())).toEqual(saved));
    await waitFor(() => expect(isSaving(getState())).toBe(false));
    expect(screen.getByTestId(/bottomSaveButton/)).toBeDisabled();
  },
);

/**
 * Here both sides change the same value. The first of values is what must hold after the first
 * save, which is turned down with a notice; the second is what the user's repeated save puts in
 * its place.
 */
const contested = [
  {
    name: 'hours',
    tab: HoursTab,
    refresh: scheduleFetch,
    edit: async () => fireEvent(screen.getByLabelText('Day Shift'), 'valueChange', false),
    elsewhere: () => ({ schedule: { MONDAY: { DAY: { startTime: '05:30' } } } }),
    told: /Monday, Day Shift: 05:30 - /,
    // Switching off the day shift removes it, so the colleague's 05:30 gives way to undefined
    // after the second save.
    read: ({ schedule: { MONDAY } = {} }: Restaurant) => MONDAY?.DAY?.startTime,
    values: ['05:30', undefined],
  },
  {
    name: 'equipment',
    tab: EquipmentTab,
    refresh: equipmentFetch,
    edit: () => press('Ice machine'),
    elsewhere: ({ equipment }: Restaurant) => ({
      equipment: equipment.map((one) =>
        one.item === 'ICE_MACHINE' ? { ...one, quantity: 2 } : one,
      ),
    }),
    told: /Ice machine: 2$/,
    read: ({ equipment }: Restaurant) =>
      equipment.find(({ item }) => item === 'ICE_MACHINE')?.quantity,
    values: [2, 1],
  },
  {
    name: 'assets',
    tab: AssetsTab,
    refresh: assetsFetch,
    edit: () => press('Back of house'),
    // Only the dough platform is contested. The colleague's carryOut differs from the loaded
    // record as well, but the user didn't touch it, so the pattern below leaves no room for it in
    // the notice.
    elsewhere: () => ({ assets: { doughPlatformType: 'FROZEN' as const, carryOut: false } }),
    told: /:\nDough Platform: Frozen$/,
    read: ({ assets }: Restaurant) => assets?.doughPlatformType,
    values: ['FROZEN', 'FRESH_BACK_OF_HOUSE'],
  },
];

// The outcome must not depend on whether the app has already fetched the colleague's change: a
// refresh alone doesn't mean that the user has read of it.
describe.each([false, true])('with a refresh before the save: %s', (isRefreshed) => {
  it.each(contested)(
    'undoes what a colleague has changed of the same $name only once its user has read of it',
    async ({ tab, refresh, edit, elsewhere, told, read, values }) => {
      const params = { storeId: 1102 };
      const { world, shows, notice, dispatch, getState, remakeScreens } = await openScreen(tab, {
        user: 'ben.okafor',
        params,
      });
      const getValue = async () => read(await readRestaurant(world, 1102));
      const isLoaded = () =>
        waitFor(() => expect(makeSelectIsLoading(refresh)(getState())).toBe(false));
      await shows('Save');
      // Without this wait, a fetch still under way could bring in the colleague's change and blur
      // the difference between the two runs.
      await isLoaded();
      await edit();
      await world.change('restaurants', { 1102: elsewhere(await readRestaurant(world, 1102)) });
      if (isRefreshed) {
        await dispatch(refresh.request(undefined, params));
        await isLoaded();
      }
      // The delay keeps the save running long enough for the screens to be rebuilt in the middle
      // of it. The new screen has to pick up the outcome of a save it didn't start.
      await world.disturb({ path: '**stores/*/*', delay: 300 });
      await press('Save');
      await waitFor(() => expect(isSaving(getState())).toBe(true));
      await remakeScreens(() => waitFor(() => expect(isSaving(getState())).toBe(false)));
      expect(notice().subtitle).toMatch(told);
      expect(getState().modal.params).toHaveProperty('isWhole', true);
      // The colleague's value still holds at this point. Closing the notice and pressing Save
      // again, without another edit, is what lets the user's own value through.
      expect(await getValue()).toBe(values[0]);
      await dispatch(closeModal());
      await press('Save');
      await waitFor(async () => expect(await getValue()).toBe(values[1]));
    },
  );
});

it.each([
  [1102, 'Dough Platform', 'FRESH_COMMISSARY'],
  [3101, 'Drive Thru', null],
])(
  'asks for the assets of restaurant %i by its own brand, not the user’s: %s',
  async (storeId, question, dough) => {
    // The user gets a different brand from that of the restaurant, so a form chosen by the user's
    // brand would lack the question and the test would fail.
    const userPrimaryBrand = storeId === 1102 ? 'QVR' : 'DV';
    const { world, shows } = await openScreen(AssetsTab, {
      user: 'ben.okafor',
      params: { storeId },
      prepare: ({ change }) =>
        change('people', { 'ben.okafor': { profile: { userPrimaryBrand } } }),
    });
    await shows(question);
    await press('Carry Out');
    await press('Save');
    const assets = { carryOut: false, doughPlatformType: dough };
    await waitFor(async () =>
      expect((await world.held('restaurants'))[storeId]).toMatchObject({ assets }),
    );
  },
);

// Goes through the outcomes of choosing a time zone one after the other in a single screen, so
// each step also checks that the one before left nothing behind.
it('shows the time zone that holds when another one was only looked at, refused, or chosen by a colleague', async () => {
  const { world, shows, notice, dispatch, getState } = await openScreen(HoursTab, {
    user: 'ben.okafor',
    params: { storeId: 1102 },
  });
  await shows(/Europe\/London/);
  let wheel = 3;
  // Reads wheel when it is called, so setting the variable later changes what the same function
  // picks.
  const turnWheel = async () => {
    const nativeEvent = { newValue: wheel, newIndex: wheel };
    await fireEvent(screen.getByTestId('StoreTimezone_Wheel'), 'change', { nativeEvent });
  };
  await fireEvent.press(screen.getByTestId('StoreTimezone'));
  await turnWheel();
  // Closes the picker without confirming, after the wheel was turned. The old zone must still be
  // shown.
  await fireEvent(screen.getByTestId('Modal').parent ?? screen.container, 'requestClose');
  await shows(/Europe\/London/);

  // Two rounds show that a refusal doesn't block the next attempt. The count of PUT calls is
  // exact, so in the first round it also proves that merely looking at the wheel sent nothing.
  for (const attempt of [1, 2]) {
    await world.disturb({ method: 'PUT', path: 'stores/*/timezone', status: 422 });
    await fireEvent.press(screen.getByTestId('StoreTimezone'));
    await atOnce(turnWheel, () => press('Done'));
    await waitFor(async () => expect(await world.calls('PUT')).toHaveLength(attempt));
    await waitFor(() => expect(notice().subtitle).toBe('Unable to update the Drov timezone'));
    await shows(/Europe\/London/);
    await dispatch(closeModal());
  }

  // It was changed, and only the answer got lost.
  await world.disturb({ method: 'PUT', path: 'stores/*/timezone', lose: 'answer' });
  await fireEvent.press(screen.getByTestId('StoreTimezone'));
  await atOnce(turnWheel, () => press('Done'));
  const isOver = () =>
    waitFor(() => expect(makeSelectIsLoading(timezoneUpdate)(getState())).toBe(false));
  // Checked both before and after the update ends: the new zone must appear, and must not fall
  // back to the old one when the lost answer is noticed.
  await waitFor(() => expect(screen.queryByText(/Europe\/London/)).toBeNull());
  await isOver();
  expect(screen.queryByText(/Europe\/London/)).toBeNull();

  // A colleague has chosen another one, of which nobody has heard here.
  await world.change('restaurants', { 1102: { zone: 'Europe/Paris' } });
  wheel = 5;
  // Waits for the previous update first, so that the second choice starts only after the first has
  // been settled.
  const choose = async () => {
    await isOver();
    await fireEvent.press(screen.getByTestId('StoreTimezone'));
    await atOnce(turnWheel, () => press('Done'));
  };
  // The first choice only brings the notice about the colleague's zone; the same choice made
  // again, now that the user has been told, replaces it.
  await choose();
  await waitFor(() => expect(notice().subtitle).toMatch(/:\nEurope\/Paris$/));
  await choose();
  await waitFor(async () =>
    expect((await readRestaurant(world, 1102)).zone).not.toBe('Europe/Paris'),
  );
});

it('keeps what was saved when an answer from before the save comes late', async () => {
  const params = { storeId: 1102 };
  const app = await openScreen(AssetsTab, { user: 'ben.okafor', params });
  await app.shows('Carry Out');
  // The order matters: the delayed fetch starts before the save but is answered after it, still
  // with the old carryOut. The wait for assetsFetch at the end makes sure that this late answer
  // has come in before the checkbox is checked.
  await app.world.disturb({ method: 'GET', path: 'stores/*/assets', delay: 500 });
  await app.dispatch(assetsFetch.request(undefined, params));
  await press('Carry Out');
  await press('Save');
  await waitFor(() => expect(makeSelectIsLoading(assetsUpdate)(app.getState())).toBe(false));
  await waitFor(() => expect(makeSelectIsLoading(assetsFetch)(app.getState())).toBe(false));
  expect(screen.getByRole('checkbox', { name: 'Carry Out' })).not.toBeChecked();
});

// Monday's day shift starts at 08:00 with its checklist due at 11:00, three hours in. Once the
// start moves to 10:00, the due time is gone from the record and the screen names two hours after
// the start instead.
it('drops a due time that new hours leave behind, and says what holds instead', async () => {
  const DAY = { startTime: '08:00', endTime: '16:00', checklistDueTime: '11:00' };
  const MONDAY = { DAY, EVENING: null, OVERNIGHT: null };
  const { world, shows } = await openScreen(HoursTab, {
    user: 'ben.okafor',
    params: { storeId: 1102 },
    prepare: ({ change }) => change('restaurants', { 1102: { schedule: { MONDAY } } }),
  });
  await shows('11:00');
  await fireEvent.press(screen.getByLabelText('Day Shift Start time: 08:00'));
  // Months count from 0 in Date, so this is the first of January at 10:00 local time; the saved
  // startTime shows that only the time of day is used.
  const nativeEvent = { timestamp: new Date(2001, 0, 1, 10).getTime(), utcOffset: 0 };
  await atOnce(
    async () => fireEvent(screen.getByTestId('TimeInput_Picker'), 'change', { nativeEvent }),
    () => press('Confirm'),
  );
  await shows('2 hours after shift start');
  await press('Save');
  await waitFor(async () =>
    expect((await readRestaurant(world, 1102)).schedule?.MONDAY?.DAY).toEqual({
      startTime: '10:00',
      endTime: '16:00',
    }),
  );
});
