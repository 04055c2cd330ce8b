import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { createStackNavigator } from '@react-navigation/stack';
import { memo } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { headerNoneOptions } from '@/components/headers/options';
import { TabBarLabel } from '@/components/tabs/TabBarLabel';
import { PastRoutineHeader } from '@/features/RoutineHistory/components/PastRoutineHeader';
import { translate } from '@/i18n/translate';
import { lazyScreen, screenLayout } from '@/navigation/lazyScreen';
import { defaultStackScreenOptions, defaultTabBarOptions } from '@/navigation/options';
import { CONTENT_WEB_VIEW_ROUTE_NAME } from '@/navigation/routes';
import { EChecklistRoutes } from './constants';
import { ChecklistDetails } from './screens/ChecklistDetails';
import { CurrentTab } from './screens/CurrentTab';
import type { TRoutinesParams, TRoutinesTabsParams } from './types';

const ChecklistPhotos = lazyScreen(
  async () => (await import('@/features/RoutineInputs/screens/ChecklistPhotos')).ChecklistPhotos,
);
const ContentWebView = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/ContentWebView')).ContentWebView,
);

const HistoryTab = lazyScreen(
  async () => (await import('@/features/RoutineHistory/screens/HistoryTab')).HistoryTab,
);

const ChecklistHistoryDetailsRoute = lazyScreen(
  async () =>
    (await import('@/features/RoutineHistory/screens/ChecklistHistoryDetailsRoute'))
      .ChecklistHistoryDetailsRoute,
);

const Tabs = createMaterialTopTabNavigator<TRoutinesTabsParams>();

const TabNavigator = () => (
  <Tabs.Navigator screenLayout={screenLayout} screenOptions={defaultTabBarOptions}>
    <Tabs.Screen
      name={EChecklistRoutes.CHECKLISTS_CURRENT}
      component={CurrentTab}
      options={{
        tabBarLabel: ({ focused }) => (
          <TabBarLabel label={translate('mobile.checklists.currentTab.title')} focused={focused} />
        ),
      }}
    />
    <Tabs.Screen
      name={EChecklistRoutes.CHECKLISTS_HISTORY}
      component={HistoryTab}
      options={{
        // Nothing is searched for before somebody looks.
        lazy: true,
        tabBarLabel: ({ focused }) => (
          <TabBarLabel label={translate('mobile.checklists.historyTab.title')} focused={focused} />
        ),
      }}
    />
  </Tabs.Navigator>
);

/** A header that names the screen, with the way back. */
const titled = (key: string) => ({ header: () => <GeneralHeader title={translate(key)} /> });

const Stack = createStackNavigator<TRoutinesParams>();

/** The shift's routines: the lists, and the screens in which they are filled in. */
export const Checklists = memo(function Checklists() {
  return (
    <BottomSheetProvider>
      <Stack.Navigator screenLayout={screenLayout} screenOptions={defaultStackScreenOptions}>
        <Stack.Screen
          name={EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR}
          component={TabNavigator}
          options={{ title: translate('mobile.checklists.headerTitle') }}
        />
        <Stack.Screen
          name={EChecklistRoutes.CHECKLIST_DETAILS}
          component={ChecklistDetails}
          options={titled('mobile.checklists.currentTab.checklistDetailTitle')}
        />
        <Stack.Screen
          name={EChecklistRoutes.CHECKLIST_HISTORY_DETAILS}
          component={ChecklistHistoryDetailsRoute}
          options={({ route: { params } }) => ({ header: () => <PastRoutineHeader {...params} /> })}
        />
        <Stack.Screen
          name={EChecklistRoutes.ADD_PHOTOS}
          component={ChecklistPhotos}
          options={titled('mobile.coach.audit.photos.header.photo.title')}
        />
        <Stack.Screen
          name={CONTENT_WEB_VIEW_ROUTE_NAME}
          component={ContentWebView}
          options={headerNoneOptions}
        />
      </Stack.Navigator>
    </BottomSheetProvider>
  );
});
