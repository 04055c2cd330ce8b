/*
 * Plays what two users do with restaurants: one takes a shift, the other looks at and saves the
 * profile of store 1101, from its hours to its equipment. The entries are data for playScreens,
 * which gets the steps as functions. Entries that save something add a `record`, built by
 * recordOf, that reads the saved part straight from the back end and so doesn't rely on what the
 * screen shows.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import type { Held } from '../../backend/features.ts';
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { makeDynamic, press, type TStep } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/**
 * Gives a `record` for one part of one restaurant. With recordOf(1101, ({ zone }) => zone) the
 * back end's restaurants are fetched, 1101 is picked out and its zone returned.
 */
const recordOf =
  (id: number, read: (restaurant: Held['restaurants'][number]) => unknown) =>
  async (world: WorldClient) => {
    // The computed key picks the restaurant by its id. An unknown id gives undefined, which the
    // next line hands on without calling `read`.
    const { [id]: restaurant } = await world.held('restaurants');
    return restaurant && read(restaurant);
  };

const ben = { user: 'ben.okafor' };
const mia = { user: 'mia.hartley' };
/**
 * Jumps to the profile by the navigation service and not by taps, so it needs `act` for React to
 * finish drawing before the next step looks for anything.
 */
const openProfile = () =>
  act(() => navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_PROFILE, { storeId: 1101 }));

/**
 * No real wheel turns in a test, so its native event is handed over ready made. Index 3 is the
 * fourth entry, as the index counts from zero.
 */
const turnWheel = () =>
  fireEvent(screen.getByTestId('StoreTimezone_Wheel'), 'change', {
    nativeEvent: { newValue: 3, newIndex: 3 },
  });

/** Its tabs load together. */
const openTab =
  (name: string): TStep =>
  async (phone) => {
    // Opening the profile is part of this step and not of `before`, where answers are good. The
    // calls of a tab go out with the profile, so a tap on its name alone would come too late to
    // make them odd.
    await openProfile();
    // The tab can be pressed once the profile has had a second to settle.
    await phone.pass(1000);
    await phone.press(name);
  };

// A `brief` string names a call, with # where an id stands, and then what is odd about its answer.
// The `believed` patterns are written for the same strings: /iot-devices: (\[]|\*)/ fits 'GET
// /v1/stores/#/iot-devices: []' but not the same call with 'a page'. Where saving takes several
// taps, `again` repeats them from the first, as for the time zone.
playScreens([
  {
    name: 'shift',
    ...ben,
    act: press('Abbey Square'),
    brief: ['GET /v1/wiki/content/brandFeature/custom: no answer', 'GET /stores/#/shifts: {}'],
  },
  { name: 'restaurant without a profile', ...ben, act: press('Station Approach') },
  { name: 'restaurant without a shift', ...ben, act: press('Priory Lane') },
  {
    name: 'taking a shift',
    ...ben,
    before: [press('Abbey Square')],
    asks: /assignments|current-shift/,
    act: press('Yes'),
    record: recordOf(1102, ({ shift }) => shift?.userId),
    brief: [
      'POST /stores/#/shift-assignments: a page',
      'POST /stores/#/shift-assignments: half an answer',
    ],
  },
  { name: 'hours', ...mia, act: openProfile, brief: ['GET /stores/#/timezone: nothing'] },
  {
    name: 'saving the hours',
    ...mia,
    before: [
      openProfile,
      () => fireEvent(screen.getByLabelText('Day Shift'), 'valueChange', false),
    ],
    act: press('Save'),
    record: recordOf(1101, ({ schedule }) => schedule),
    brief: ['GET /stores/#/schedule: status 404, once', 'PATCH /stores/#/schedule: a page'],
  },
  {
    name: 'saving the time zone',
    ...mia,
    before: [openProfile, press(/Europe.London/), turnWheel],
    act: press('Done'),
    again: [press(/Europe.London/), turnWheel, press('Done')],
    record: recordOf(1101, ({ zone }) => zone),
    brief: ['GET /stores/#/timezone: status 404, once', 'PUT /stores/#/timezone: a page'],
  },
  { name: 'assets', ...mia, asks: /assets/, act: openTab('ASSETS') },
  {
    name: 'saving the assets',
    ...mia,
    before: [openProfile, press('ASSETS'), press('Carry Out')],
    act: press('Save'),
    record: recordOf(1101, ({ assets }) => assets),
    brief: ['GET /stores/#/assets: status 404, once', 'PUT /v2/stores/#/assets: half an answer'],
  },
  {
    name: 'equipment',
    ...mia,
    asks: /equipment/,
    act: openTab('EQUIPMENT'),
    brief: ['GET /v2/stores/#/equipment: *.quantity null'],
  },
  {
    name: 'sensors of a unit',
    ...mia,
    before: [openProfile, press('ASSETS'), press('EQUIPMENT'), press('Sensors: Walk-in chiller')],
    act: press(/^Sensor +1$/),
    // A closed sheet stays drawn here, and what it holds doesn't ask again.
    believed: /iot-devices: (\[]|\*)/,
    brief: ['GET /v1/stores/#/iot-devices: a page'],
  },
  {
    name: 'saving the equipment',
    ...mia,
    before: [openProfile, press('EQUIPMENT'), press('Ice machine')],
    act: press('Save'),
    record: recordOf(1101, ({ equipment }) => equipment),
    // What the answer says of a unit shows until the next look at them.
    believed: /^PUT .*null/,
    brief: ['GET /v2/stores/#/equipment: []', 'PUT /v2/stores/#/equipment: []'],
  },
  {
    name: 'cadences',
    ...mia,
    prepare: makeDynamic,
    asks: /schedules/,
    act: openTab('Config Routine'),
    brief: ['GET /v1/checklists/schedules: *.name null'],
  },
]);
