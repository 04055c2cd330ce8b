import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { screenLayout } from '@/navigation/screenLayout';
import { moreMenuOptions, useTabScreenOptions } from './tabs';

const Tabs = createBottomTabNavigator();

/** The home of an area coach. */
export const AreaCoachNavigator = () => (
  <Tabs.Navigator
    screenLayout={screenLayout}
    backBehavior="history"
    screenOptions={useTabScreenOptions()}
  >
    <Tabs.Screen name="AreaCoachMoreMenu" component={BottomMenu} options={moreMenuOptions} />
  </Tabs.Navigator>
);
