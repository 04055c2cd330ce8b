import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { ScreensContainer } from './ScreensContainer';
import {
  areScreensTakenAway,
  closeScreen,
  goBack,
  hasLeft,
  isOpen,
  isScreenOpen,
  isShown,
  navigate,
  navigationRef,
  noteUserPlace,
  reset,
  resetStackOf,
  useBeginning,
} from './service';

const Stack = createStackNavigator();
const show = (name: string) => reset({ index: 0, routes: [{ name }] });

function Home() {
  useCallOnce(() => navigate('Notice'));
  return <Text>Home</Text>;
}

const Routines = () => (
  <Stack.Navigator>
    <Stack.Screen name="List">{() => <Text>All routines</Text>}</Stack.Screen>
    <Stack.Screen name="Routine">{() => <Text>Is the oven hot?</Text>}</Stack.Screen>
    <Stack.Screen name="Snooze">{() => <Text>Until when?</Text>}</Stack.Screen>
  </Stack.Navigator>
);

function App() {
  const beginning = useBeginning();
  if (!beginning) return <Text>Nothing yet</Text>;
  return (
    <ScreensContainer
      initialState={beginning}
      onStateChange={(state) => state && noteUserPlace(state)}
    >
      <Stack.Navigator>
        <Stack.Screen name="Routines" component={Routines} />
        <Stack.Screen name="Login">{() => <Text>Welcome</Text>}</Stack.Screen>
        <Stack.Screen name="Home" component={Home} />
        <Stack.Screen name="Notice">{() => <Text>Read this</Text>}</Stack.Screen>
      </Stack.Navigator>
    </ScreensContainer>
  );
}

it('begins with what is asked for first, and forgets nothing that is asked for meanwhile', async () => {
  await render(<App />);
  navigate('Notice');
  expect(screen.getByText('Nothing yet')).toBeOnTheScreen();
  await act(async () => show('Home'));
  expect(screen.getByText('Read this')).toBeOnTheScreen();
  await act(async () => show('Login'));
  expect(screen.getByText('Welcome')).toBeOnTheScreen();
});

it('closes a form that is alone in its stack together with that', async () => {
  const state = { index: 0, routes: [{ name: 'Snooze' }] };
  reset({ index: 1, routes: [{ name: 'Login' }, { name: 'Routines', state }] });
  await render(<App />);
  expect(screen.getByText('Until when?')).toBeOnTheScreen();
  await act(async () => closeScreen('Snooze'));
  expect(await screen.findByText('Welcome')).toBeOnTheScreen();
  expect(isOpen('Routines')).toBe(false);
});

describe('while the system has taken the screens away', () => {
  const open = async () => {
    reset({ index: 0, routes: [{ name: 'Routines' }] });
    const { unmount } = await render(<App />);
    await act(async () => navigate('Routine', { id: 7 }));
    const { key = '' } = navigationRef.getCurrentRoute() ?? {};
    await act(async () => navigate('Snooze'));
    await unmount();
    expect(areScreensTakenAway()).toBe(true);
    return key;
  };

  it('the user still is where they were', async () => {
    const routine = await open();
    expect([isShown('Snooze'), isOpen('Routine'), isScreenOpen(routine)]).toEqual([
      true,
      true,
      true,
    ]);
    expect([hasLeft('Routine', 7), hasLeft('Routine', 8)]).toEqual([false, true]);
  });

  it.each([
    ['the way back', () => expect(goBack()).toBe(true), 'Is the oven hot?'],
    ['the end of a form', () => closeScreen('Snooze'), 'Is the oven hot?'],
    ['a way on', () => navigate('List'), 'All routines'],
    [
      'a stack that begins anew',
      (key: string) => expect(resetStackOf(key, 'List')).toBe(true),
      'All routines',
    ],
    ['the end of the session', () => show('Login'), 'Welcome'],
  ])('%s waits for them', async (_, lead, shown) => {
    lead(await open());
    await render(<App />);
    expect(await screen.findByText(shown)).toBeOnTheScreen();
    expect(screen.queryByText('Until when?')).toBeNull();
  });
});
