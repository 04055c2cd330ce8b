/*
 * Checks what pressing a visit type does: start a visit, open the choice between siblings, or give
 * the reason for a refusal. A small component made for the tests joins the navigation boxes, the
 * list of types and a planned visit, all over the same store. The first test walks through the
 * states in order, from unknown types to a free place, so its steps depend on one another.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { closeModal } from '@/components/modals/actions';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import {
  deleteActiveVisitSuccess,
  fetchActiveVisits,
  fetchVisitTypes,
  fetchVisitTypesSuccess,
} from './actions';
import { VisitNavigationBoxesCombine } from './components/VisitNavigationBoxes';
import { VisitTypes } from './components/VisitTypes';
import { navigateToVisitCreation, useStartVisit } from './hooks';
import { VisitChild } from './screens/VisitChild';
import { selectAllVisitTypes } from './selectors';

// Everything but the navigation call stays real, so the routes and params checked below are those
// that the app itself builds.
jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  navigateWithinAppNavigator: jest.fn(),
}));
const opened = () => jest.mocked(navigateWithinAppNavigator).mock.lastCall;

/**
 * Stands in for the screens that start visits. The text "Planned" calls onItemPress by name alone,
 * with a type that isn't among those fetched.
 */
function NewVisit() {
  // Undefined until the types are asked for; the fallback makes VisitTypes show its empty text in
  // the meantime.
  const types = useSelected(selectAllVisitTypes, 'creation') ?? [];
  const { onItemPress } = useStartVisit({ onStartVisit: navigateToVisitCreation });
  return (
    <>
      <VisitNavigationBoxesCombine />
      <VisitTypes visitTypes={types} onItemPress={onItemPress} />
      <Text onPress={() => onItemPress('Old Audit', null)}>Planned</Text>
    </>
  );
}

it('starts a visit, or says why it can’t be started now', async () => {
  const { shows, dispatch, notice } = await openScreen(NewVisit, { user: 'rosa.delgado' });
  await shows('No visit types available.');
  // Nobody has asked for the types yet, so nothing may be said about what is still to come.
  expect(screen.queryByText('Coming Soon')).toBeNull();
  await fireEvent.press(screen.getByText('Planned'));
  expect(notice().subtitle).toBe('Unable to fetch visit types.');
  // An empty list is an answer, unlike undefined before: only now may "Coming Soon" appear.
  await dispatch(fetchVisitTypesSuccess({ creation: [] }));
  await shows('Coming Soon');
  await dispatch(fetchVisitTypes());
  await dispatch(fetchActiveVisits());
  // Closes the last modal and forgets the last navigation, so that each check sees the effect of
  // its own press.
  const press = async (name: string) => {
    await dispatch(closeModal());
    jest.mocked(navigateWithinAppNavigator).mockClear();
    await fireEvent.press(screen.getByRole('button', { name }));
  };
  await shows('Safety');
  expect(screen.queryByText('Coming Soon')).toBeNull();

  // With five open visits, and without a network.
  await press('Safety');
  expect(notice().subtitle).toMatch('You already have 5 active visits.');
  await dispatch(connectionChange(false));
  // Five visits are still open here, yet the notice is about the network: being offline is
  // reported ahead of the limit.
  await press('Equipment Profile');
  expect(notice().subtitle).toMatch("you can't create new visit in offline mode");
  expect(opened()).toBeUndefined();
  // Opening the choice between siblings starts nothing yet, so neither the limit nor the missing
  // network stops it.
  await press('OXA');
  expect(opened()).toMatchObject([
    'AREA_COACH_CHILD_VISITS',
    { visitTypeName: 'OXA', children: [{ name: 'OXA 3rd-P' }, { name: 'Self OXA' }] },
  ]);
  await dispatch(closeModal());
  // Pressed by its text, since the helper looks for buttons. The types are known by now, so the
  // notice says that the name doesn't exist, and no longer that the types couldn't be fetched.
  await fireEvent.press(screen.getByText('Planned'));
  expect(notice().subtitle).toBe('Visit Type Old Audit is not existing, please try again.');

  await dispatch(connectionChange(true));
  // Takes the count from five to four, which makes room for a new visit.
  await dispatch(deleteActiveVisitSuccess(7001));
  await press('Market Review');
  // A visit to a market needs a country first, so this type leads to the country list instead of
  // the creation form.
  expect(opened()).toMatchObject([
    'AREA_COACH_VISIT_CREATION',
    { screen: 'CountryListSelection', params: { visitTypeId: 71, isPreCreation: true } },
  ]);
});

it('lets one of the types that belong together be started', async () => {
  // The fields that VisitTypes needs for drawing; they are kept apart from those that decide where
  // the press leads.
  const look = { visitLevel: 'STORE', iconUrl: '', miniIconUrl: '', backgroundColor: '#000' };
  const type = { id: 11, name: 'OXA 3rd-P', isThirdParty: true, includeCountries: ['GBR'] };
  const params = { visitId: 901, visitTypeName: 'OXA', children: [{ ...look, ...type }] };
  await openScreen(VisitChild, { user: 'helen.ward', params });
  // getByText compares the whole text, so the label is an element of its own beside the name "OXA
  // 3rd-P".
  expect(screen.getByText('3rd-P')).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('button', { name: 'OXA 3rd-P' }));
  expect(opened()).toEqual([
    'AREA_COACH_VISIT_CREATION',
    {
      screen: 'AreaCoachVisitCreation',
      params: { visitTypeId: 11, visitTypeName: 'OXA 3rd-P', includeCountries: ['GBR'] },
    },
  ]);
});
