/*
 * Puts the menu and the profile into one stack. The menu is listed first, so the stack begins
 * there, and the profile opens over it by its route name.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { Profile } from '@/features/Profile/navigator';
import { plainStackScreenOptions } from '@/navigation/options';
import { coveredScreens } from '@/navigation/screenLayout';
import { EBottomBarMenuRoutes } from './constants';
import { BottomMenuBar } from './screens/BottomMenuBar';

/**
 * Made once, outside the component: made anew at each render, it would be another navigator every
 * time and lose its place.
 */
const Stack = createStackNavigator();

/** The last tab of every role's home. */
export const BottomMenu = () => (
  <Stack.Navigator {...coveredScreens} screenOptions={plainStackScreenOptions}>
    <Stack.Screen name={EBottomBarMenuRoutes.BOTTOM_BAR} component={BottomMenuBar} />
    <Stack.Screen name={EBottomBarMenuRoutes.PROFILE} component={Profile} />
  </Stack.Navigator>
);
