import { createStackNavigator } from '@react-navigation/stack';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { ScreensContainer } from './ScreensContainer';
import { navigate, reset, useBeginning } from './service';

const Stack = createStackNavigator();
const show = (name: string) => reset({ index: 0, routes: [{ name }] });

function Home() {
  useCallOnce(() => navigate('Notice'));
  return <Text>Home</Text>;
}

function App() {
  const beginning = useBeginning();
  if (!beginning) return <Text>Nothing yet</Text>;
  return (
    <ScreensContainer initialState={beginning}>
      <Stack.Navigator>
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
