/*
 * Runs the header options in a real stack navigator. One test opens a screen over another and
 * checks that the caption comes from the right source and leads back; the other checks the height
 * of the stack's own header below a large top inset.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import {
  createAreaCoachStackScreenOption,
  createStackScreenOptions,
  headerLeftBack,
  headerLeftCross,
} from './options';

/**
 * Both parameters of Top are captions that some of the option builders read from the route.
 */
type TRoutes = { Below: undefined; Top: { headerLeftTitle?: string; headerTitle?: string } };
type TBuilder = ReturnType<typeof headerLeftBack>;

const Stack = createStackNavigator<TRoutes>();
const Nothing = () => null;

/**
 * Starts on Below and only then goes to Top, so that there is a screen to go back to. Animation is
 * off, and the container's ref is returned to ask for the current route.
 */
async function openTop(options: TBuilder, params = {}, below: StackNavigationOptions = {}) {
  const navigation = createNavigationContainerRef<TRoutes>();
  await render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        <Stack.Screen name="Below" component={Nothing} options={below} />
        <Stack.Screen name="Top" component={Nothing} options={options} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigation.navigate('Top', params));
  return navigation;
}

// Each row has the caption expected, the options of Top, its parameters and the options of Below.
// In turn the caption comes from the title given, the title of the screen below, `routeFrom`
// rather than the screen's own title, the route's `headerLeftTitle`, and its `headerTitle` when
// the title is empty.
it.each<[string, TBuilder, object, StackNavigationOptions]>([
  ['Restaurants', headerLeftBack('Restaurants'), {}, {}],
  ['Stores', headerLeftBack(), {}, { title: 'Stores' }],
  ['Menu', createStackScreenOptions({ title: 'Tips', routeFrom: 'Menu' }), {}, {}],
  ['Help', headerLeftCross(), { headerLeftTitle: 'Help' }, {}],
  ['Visit 7', createAreaCoachStackScreenOption({ title: '' }), { headerTitle: 'Visit 7' }, {}],
])('leads back under the caption "%s"', async (caption, options, params, below) => {
  const navigation = await openTop(options, params, below);
  await fireEvent.press(screen.getByText(caption));
  expect(navigation.getCurrentRoute()?.name).toBe('Below');
});

it('leaves a title its room under the status bar of a phone with an island', async () => {
  jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 59, right: 0, bottom: 34, left: 0 });
  await render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={defaultStackScreenOptions}>
        <Stack.Screen name="Below" component={Nothing} options={{ title: 'My Routines' }} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByRole('heading', { name: 'My Routines' })).toBeOnTheScreen();
  // Counts the elements that are 107 high, the inset of 59 and the 48 of the header itself.
  const heights = screen.container.queryAll(
    ({ props }) => StyleSheet.flatten(props.style)?.height === 59 + 48,
  ).length;
  // Exactly one: 0 would mean that the inset wasn't added, and more that the height is set twice.
  expect(heights).toBe(1);
});
