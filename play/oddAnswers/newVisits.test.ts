/*
 * Plays the way from the visit types to a created visit, with odd answers at several stages of it.
 * The lists of steps build on each other: `toForm` continues `toRestaurants`, and the creating
 * case adds the choices in the form. Rosa's two cases go by country instead; they have no brief
 * and run only when ODD_CASES is set.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, pressFirst, type TStep } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const helen = { user: 'helen.ward', tab: 'Visits' };
/** A coach of countries, who can begin another visit. */
const rosa = {
  user: 'rosa.delgado',
  tab: 'Visits',
  // Runs after the world is reset and before the app starts, so the app never loads the visit in
  // its former status.
  prepare: async (world: WorldClient) => {
    await world.change('visits', { 7001: { status: 'FAILED' } });
  },
};

const typesOf = (name: string) => [press('All Visit Types'), pressFirst('button', name)];
/**
 * Makes a step that opens the row before it looks for the option; findByRole keeps looking until
 * the radio button is there.
 */
const choose =
  (row: string, option: string): TStep =>
  async (phone) => {
    await phone.press(row);
    await fireEvent.press(await screen.findByRole('radio', { name: option }));
    await phone.pass(1000);
  };

/**
 * Compared with the count of the good day, so a visit created twice by trying again shows up just
 * as a lost one does.
 */
const countVisits = async (world: WorldClient) =>
  Object.values(await world.held('visits')).filter(
    ({ visitTypeName }) => visitTypeName === 'Safety',
  ).length;

/**
 * Two steps, which the first case takes apart: index 0 leads there, index 1 is the act and is also
 * what is tried again.
 */
const toRestaurants = typesOf('Safety');
const toForm = [...toRestaurants, press('Lakeview Avenue')];

playScreens([
  {
    name: 'restaurants to visit',
    ...helen,
    before: toRestaurants.slice(0, 1),
    act: toRestaurants[1],
    again: toRestaurants.slice(1),
    brief: ['GET /v1/stores/search/assigned: items.*.storeName null'],
  },
  {
    name: 'form of a new visit',
    ...helen,
    before: toForm,
    act: press('Yes, I am certain'),
    brief: ['POST /v1/users/search/franchisee: items.*.lastName null'],
  },
  {
    name: 'creating a visit',
    ...helen,
    before: [
      ...toForm,
      press('Yes, I am certain'),
      choose('Visit Nature', 'Announced'),
      choose('MOD', 'Other'),
      choose('Daypart', 'Midday'),
    ],
    act: press('Create Visit'),
    // Who has got no visit is back in the form.
    again: [press('Create Visit')],
    record: countVisits,
    // There could as well be no visits.
    believed: /^GET .*: (nothing|\[\])$/,
    brief: ['POST /v1/visits: a page', 'POST /v1/visits: half an answer'],
  },
  {
    name: 'countries to visit',
    ...rosa,
    before: [press('All Visit Types')],
    act: pressFirst('button', 'Market Review'),
    again: [pressFirst('button', 'Market Review')],
  },
  {
    name: 'franchisees to visit',
    ...rosa,
    before: typesOf('Market Review'),
    act: press('Canada'),
    again: [press('Canada')],
  },
]);
