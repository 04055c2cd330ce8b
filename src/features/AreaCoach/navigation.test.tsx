/*
 * Tries the navigation helpers on real nested stacks that carry the app's route names but empty
 * screens. Each test gets a newly rendered tree, reached through `navigationRef`, and checks which
 * screen is shown or still open after a helper has run.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EAreaCoachVisitsHomeRoutes,
  ERootNavigatorRoutes,
} from '@/navigation/routes';
import {
  goBack,
  isOpen,
  isShown,
  navigate,
  navigateWithinAppNavigator,
  navigationRef,
} from '@/navigation/service';
import { goOnWithNewVisit, openVisitsHome } from './navigation';

const { AreaCoachVisitsHome, AreaCoachCalendarVisit } = EAreaCoachVisitsHomeRoutes;
const Stack = createStackNavigator();

/**
 * Makes a component, so it is called once per test and not while rendering: a new component type
 * in each render would mount its stack afresh and lose its state.
 */
const stackOf = (screens: Record<string, () => ReactNode>) => () => (
  <Stack.Navigator screenOptions={{ animation: 'none' }}>
    {Object.entries(screens).map(([name, component]) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
);
const Leaf = () => null;

// Built from the inside out, and nested just as the params of the helpers name the screens; with a
// level missing they wouldn't arrive.
beforeEach(async () => {
  const Visits = stackOf({ [AreaCoachVisitsHome]: Leaf, [AreaCoachCalendarVisit]: Leaf });
  const Home = stackOf({ [EAreaCoachHomeRoutes.AreaCoachHome]: Visits });
  const Creation = stackOf({ FranchiseeSelection: Leaf, CountryVisitCreation: Leaf });
  const App = stackOf({
    [EAppNavigatorRoutes.AREA_COACH_HOME]: Home,
    [EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION]: Creation,
  });
  const Root = stackOf({ [ERootNavigatorRoutes.APP_NAVIGATOR]: App });
  await render(
    <NavigationContainer ref={navigationRef}>
      <Root />
    </NavigationContainer>,
  );
});

it('leads back to the visits each time, not only once', async () => {
  // The second round is the point: params that were followed once aren't followed again if they
  // are the same object.
  for (const _ of ['once', 'again']) {
    await act(async () => navigate(AreaCoachCalendarVisit));
    expect(isShown(AreaCoachCalendarVisit)).toBe(true);
    await act(async () => openVisitsHome());
    expect(isShown(AreaCoachVisitsHome)).toBe(true);
    // The visit has to be gone, not merely covered by another visits' home on top of it.
    expect(isOpen(AreaCoachCalendarVisit)).toBe(false);
  }
});

it('leads home from a new visit, and not through what was chosen before', async () => {
  const creation = EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION;
  await act(async () => navigateWithinAppNavigator(creation, { screen: 'FranchiseeSelection' }));
  await act(async () => goOnWithNewVisit('CountryVisitCreation', {}));
  expect(isShown('CountryVisitCreation')).toBe(true);
  // The creation stack now holds one screen only, so going back leaves it for the home beneath and
  // doesn't return to `FranchiseeSelection`.
  await act(async () => goBack());
  expect(isShown(AreaCoachVisitsHome)).toBe(true);
});
