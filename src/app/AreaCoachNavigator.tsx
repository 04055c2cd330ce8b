import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { moreMenuOptions, useTabScreenOptions } from './tabs';

const Tabs = createBottomTabNavigator();

/** The home of an area coach. */
export const AreaCoachNavigator = () => (
  <Tabs.Navigator backBehavior="history" screenOptions={useTabScreenOptions()}>
    <Tabs.Screen name="AreaCoachMoreMenu" component={BottomMenu} options={moreMenuOptions} />
  </Tabs.Navigator>
);
