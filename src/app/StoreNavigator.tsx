import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { memo } from 'react';
import { useDispatch } from 'react-redux';
import { checkAgreementStatus } from '@/auth/legal/actions';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { BottomMenu } from '@/features/MoreMenu/navigator';
import { screenLayout } from '@/navigation/lazyScreen';
import { EStoreNavigatorRoutes } from '@/navigation/routes';
import { moreMenuOptions, useTabScreenOptions } from './tabs';

const Tabs = createBottomTabNavigator();

/** The home of a shift manager: the restaurant's tabs. */
export const StoreNavigator = memo(function StoreNavigator() {
  const dispatch = useDispatch();
  const options = useTabScreenOptions();
  useCallOnce(() => dispatch(checkAgreementStatus()));

  return (
    <Tabs.Navigator
      backBehavior="history"
      screenLayout={screenLayout}
      screenOptions={{ ...options, tabBarHideOnKeyboard: true }}
    >
      <Tabs.Screen
        name={EStoreNavigatorRoutes.STORE_MORE_MENU}
        component={BottomMenu}
        options={moreMenuOptions}
      />
    </Tabs.Navigator>
  );
});
