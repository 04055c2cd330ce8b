/*
 * Decides which badge screens can be opened, and for whom. Route parameters name the user and the
 * tab to start with; the store, read once on opening, tells whether recognitions belong here. If
 * they do, and no other user is named, a screen with two tabs comes first, and otherwise the plain
 * list. The details screen lies behind both.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { useStore } from 'react-redux';
import { selectIsActivityFeedVisible } from '@/auth/profile/selectors';
import { titled } from '@/components/headers/options';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { selectUserRecognitions } from '@/features/ActivityFeed/selectors';
import { defaultTabBarOptions } from '@/navigation/options';
import { coveredScreens, topTabs } from '@/navigation/screenLayout';
import { defaultStackScreenOptionsWithBottomBorder } from '@/navigation/stackHeaderOptions';
import { EBadgesRoutes, EUserBadgeTypeRoute } from './constants';
import { UserBadgeDetails } from './screens/UserBadgeDetails';
import { UserBadges } from './screens/UserBadges';
import { UserRecognitionBadges } from './screens/UserRecognitionBadges';
import type { TBadgesMeta, TBadgesParams } from './types';

const Tabs = createMaterialTopTabNavigator();

/**
 * The recognitions and one's own other badges as tabs. The second tab gets no userId, which stands
 * for the current user, so this screen must not be offered for anybody else.
 */
function UserRecognitionAndOtherBadges() {
  const { initialRouteName } =
    useRoute<RouteProp<TBadgesParams, 'USER_RECOGNITION_AND_OTHER_BADGES'>>().params;
  // Without an initialRouteName the first tab, the recognitions, opens. Because of lazy, the other
  // one isn't rendered until it is visited.
  return (
    <Tabs.Navigator
      {...topTabs}
      initialRouteName={initialRouteName}
      screenOptions={{ ...defaultTabBarOptions, lazy: true }}
    >
      <Tabs.Screen
        name={EUserBadgeTypeRoute.RECOGNITION}
        component={UserRecognitionBadges}
        options={withTabLabel('mobile.profile.badges.recognition.label')}
      />
      <Tabs.Screen
        name={EUserBadgeTypeRoute.OTHER}
        component={UserBadges}
        options={withTabLabel('mobile.profile.badges.other.label')}
      />
    </Tabs.Navigator>
  );
}

const Stack = createStackNavigator<TBadgesParams>();

type TState = Parameters<typeof selectUserRecognitions>[0] &
  Parameters<typeof selectIsActivityFeedVisible>[0];

type TParams = { badges?: TBadgesMeta & { initialRouteName?: EUserBadgeTypeRoute } };

/**
 * Somebody's badges. One's own have a tab beside them with what colleagues gave, through the feed, which not
 * all have; whose those are is nobody else's business.
 */
export function BadgesNavigator() {
  // The route may be opened without parameters; that means one's own badges and no choice of tab.
  const { userId, initialRouteName } = useRoute<RouteProp<TParams>>().params ?? {};
  // getState reads without subscribing, so later changes in the store don't render the navigator
  // again.
  const { getState } = useStore<TState>();
  // As it was when the screen was opened: it doesn't change under the user's hands. Unknown isn't none.
  const [isRecognized] = useState(
    () =>
      selectIsActivityFeedVisible(getState()) &&
      selectUserRecognitions(getState())?.items.length !== 0,
  );
  // The stack starts with the first screen declared, so the order matters: the tabs, if present,
  // open before the plain list. For userId 7 they are left out and the list opens with that id.
  // With recognitions not loaded yet the length is undefined, which isn't 0, so the tabs are
  // there; an empty list takes them away.
  return (
    <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptionsWithBottomBorder}>
      {isRecognized && userId === undefined && (
        <Stack.Screen
          name={EBadgesRoutes.UserRecognitionAndOtherBadges}
          component={UserRecognitionAndOtherBadges}
          initialParams={{ initialRouteName }}
          options={titled('mobile.badges.badges')}
        />
      )}
      <Stack.Screen
        name={EBadgesRoutes.UserBadges}
        component={UserBadges}
        initialParams={{ userId }}
        options={titled('mobile.badges.badges')}
      />
      <Stack.Screen
        name={EBadgesRoutes.BadgeDetails}
        component={UserBadgeDetails}
        options={titled('mobile.badges.badgeDetails')}
      />
    </Stack.Navigator>
  );
}
