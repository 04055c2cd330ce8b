import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useDispatch } from 'react-redux';
import { checkAgreementStatus } from '@/auth/legal/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { EStoreNavigatorRoutes } from '@/navigation/routes';
import { screenLayout } from '@/navigation/screenLayout';
import { moreMenuOptions, useTabScreenOptions } from './tabs';

const Tabs = createBottomTabNavigator();

/** The home of a restaurant's team members. */
export function TeamMemberAppNavigator() {
  const dispatch = useDispatch();
  useCallOnce(() => dispatch(checkAgreementStatus()));

  return (
    <Tabs.Navigator
      screenLayout={screenLayout}
      backBehavior="history"
      screenOptions={useTabScreenOptions()}
    >
      <Tabs.Screen
        name={EStoreNavigatorRoutes.STORE_MORE_MENU}
        component={BottomMenu}
        options={moreMenuOptions}
      />
    </Tabs.Navigator>
  );
}
