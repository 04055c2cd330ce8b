/*
 * Sets up the profile's stack with two screens: the general information and the scorecard. Which
 * component stands behind the first depends on the tool the user has selected, while its route
 * name stays the same. As long as the profile has the focus, the tab bar is hidden.
 */
import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { titled } from '@/components/headers/options';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { ETipsCategoryType } from '@/features/Tips/constants';
import { translate } from '@/i18n/translate';
import { screenLayout } from '@/navigation/screenLayout';
import { defaultStackScreenOptionsWithBottomBorder } from '@/navigation/stackHeaderOptions';
import { useSetTabBarVisible } from '@/navigation/tabBarVisibility';
import { EProfileNavigatorRoutes } from './constants';
import { GeneralInfo } from './screens/GeneralInfo';
import { Score } from './screens/Score';
import { TeamMemberAppGeneralInfo } from './screens/TeamMemberAppGeneralInfo';

const Stack = createStackNavigator();

export function Profile() {
  // Handed on as `initialParams` below, as the nested screen doesn't get the params of its parent
  // route by itself; `GeneralInfo` reads `canShowStore` from them.
  const { params } = useRoute<RouteProp<{ profile?: object }>>();
  const isTeamMember =
    useSelector(selectSelectedVendorTool) === EVendorToolApplication.TeamMemberApp;
  const setIsTabBarVisible = useSetTabBarVisible();
  // Runs on focus and cleans up on blur or unmount, so the tab bar returns on either way out.
  // Without `useCallback`, the effect would run again on each render, showing and hiding the bar.
  useFocusEffect(
    useCallback(() => {
      setIsTabBarVisible(false);
      return () => setIsTabBarVisible(true);
    }, [setIsTabBarVisible]),
  );

  return (
    <Stack.Navigator
      screenLayout={screenLayout}
      screenOptions={defaultStackScreenOptionsWithBottomBorder}
    >
      <Stack.Screen
        name={EProfileNavigatorRoutes.GENERAL_INFO}
        component={isTeamMember ? TeamMemberAppGeneralInfo : GeneralInfo}
        initialParams={params}
        options={{
          // A function, so the title is translated when the header is drawn.
          header: () => (
            <GeneralHeader
              title={translate('mobile.profile.headerTitle')}
              rightElement={<NotificationCenterHeader categoryType={ETipsCategoryType.Profile} />}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EProfileNavigatorRoutes.SCORE_CARD}
        component={Score}
        options={titled('mobile.profile.score.headerTitle')}
      />
    </Stack.Navigator>
  );
}
