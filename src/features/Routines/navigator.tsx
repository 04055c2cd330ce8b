/*
 * Builds the stack of routine screens, whose first screen is a pair of tabs: the current lists and
 * the history. A feature decision picks the tabs and the details screen of one kind of routines,
 * while the other screens are registered for both kinds. Most screens are loaded through dynamic
 * imports, and the tabs for either kind come from one factory. Headers are set here too, some of
 * them from the params of the route. The stack also works with the app's bottom tab bar, which it
 * makes visible again on losing focus.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useFocusEffect } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, memo, useCallback } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { headerNoneOptions, titled } from '@/components/headers/options';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { PastRoutineHeader } from '@/features/RoutineHistory/components/PastRoutineHeader';
import { ETipsCategoryType } from '@/features/Tips/constants';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { defaultTabBarOptions } from '@/navigation/options';
import { CONTENT_WEB_VIEW_ROUTE_NAME, EAreaCoachHeaderVariant } from '@/navigation/routes';
import { coveredScreens, topTabs } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { useSetTabBarVisible, useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { EChecklistRoutes } from './constants';
import { RightNavigationDetail } from './dynamic/components/RightNavigationDetail';
import { DynamicTab } from './dynamic/screens/DynamicTab';
import { ChecklistDetails } from './screens/ChecklistDetails';
import { CurrentTab } from './screens/CurrentTab';
import type { TRoutinesParams, TRoutinesTabsParams } from './types';

/**
 * The import stands inside a function, so the module isn't loaded together with this navigator.
 * The wrapper is made once, outside of any component: one made while drawing would be a new
 * component type each time, and React would mount the screen anew.
 */
const ChecklistPhotos = lazyScreen(
  async () => (await import('@/features/RoutineInputs/screens/ChecklistPhotos')).ChecklistPhotos,
);
const ContentWebView = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/ContentWebView')).ContentWebView,
);

/**
 * Registered only for the dynamic kind. Its counterpart `ChecklistDetails` takes the same route
 * name and is imported directly.
 */
const ChecklistDetailsV2 = lazyScreen(
  async () => (await import('./dynamic/screens/ChecklistDetailsV2')).ChecklistDetailsV2,
);
/**
 * This screen and the other forms, as well as the snooze screens, stay registered for both kinds
 * of routines, although the dynamic details are not.
 */
const InProgress = lazyScreen(
  async () => (await import('./dynamic/screens/InProgress')).InProgress,
);
const OtherForms = lazyScreen(
  async () => (await import('./dynamic/screens/OtherForms')).OtherForms,
);
const CreateSnooze = lazyScreen(
  async () => (await import('./snoozes/screens/CreateSnooze')).CreateSnooze,
);
const SnoozeList = lazyScreen(
  async () => (await import('./snoozes/screens/SnoozeList')).SnoozeList,
);

/**
 * A navigator within this one. It is registered without a header here, so that this stack doesn't
 * draw one above it.
 */
const ShiftNotesNavigator = lazyScreen(
  async () => (await import('@/features/ShiftNotes/navigator')).ShiftNotesNavigator,
);
/**
 * The form is also a screen of this stack itself, so it can be opened without going through the
 * notes navigator. It then needs the header that is set for it below.
 */
const NoteForm = lazyScreen(
  async () => (await import('@/features/ShiftNotes/screens/NoteForm')).NoteForm,
);

/**
 * Put off twice over: the import delays the code, and the tab's `lazy` option delays mounting
 * until the tab is first opened.
 */
const HistoryTab = lazyScreen(
  async () => (await import('@/features/RoutineHistory/screens/HistoryTab')).HistoryTab,
);

/**
 * The params of this route are spread into `PastRoutineHeader` as props, so whoever opens the
 * screen also supplies what its header shows.
 */
const ChecklistHistoryDetailsRoute = lazyScreen(
  async () =>
    (await import('@/features/RoutineHistory/screens/ChecklistHistoryDetailsRoute'))
      .ChecklistHistoryDetailsRoute,
);

/**
 * Both kinds of tabs are built from this one object. Its type parameter lets the compiler check
 * the tab names against the params they take.
 */
const Tabs = createMaterialTopTabNavigator<TRoutinesTabsParams>();

/** The lists as tabs, with the current one of this kind of routines. */
const tabsWith = (Current: ComponentType) =>
  function TabNavigator() {
    // A hook has to run while a component is drawn, which is why `tabsWith` returns a component
    // and not a finished element.
    useToggleTabBottomNavigation(true);
    return (
      <Tabs.Navigator {...topTabs} screenOptions={defaultTabBarOptions}>
        <Tabs.Screen
          name={EChecklistRoutes.CHECKLISTS_CURRENT}
          component={Current}
          options={withTabLabel('mobile.checklists.currentTab.title')}
        />
        <Tabs.Screen
          name={EChecklistRoutes.CHECKLISTS_HISTORY}
          component={HistoryTab}
          options={{
            // Nothing is searched for before somebody looks.
            lazy: true,
            ...withTabLabel('mobile.checklists.historyTab.title'),
          }}
        />
      </Tabs.Navigator>
    );
  };
/**
 * Both variants are made once, when the module loads. Calling `tabsWith` inside `Checklists` would
 * give a new component type at each drawing, and the tabs would lose their state.
 */
const TabNavigator = tabsWith(CurrentTab);
const TabNavigatorV2 = tabsWith(DynamicTab);

const Stack = createStackNavigator<TRoutinesParams>();

/** The shift's routines: the lists, and the screens in which they are filled in. */
export const Checklists = memo(function Checklists() {
  // Each restaurant has one kind of routines; both are reached by the same names.
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  const setIsTabBarVisible = useSetTabBarVisible();
  // Nothing happens on focus; the returned function runs when the stack loses focus or is
  // unmounted. A screen in here that has hidden the tab bar thus can't leave it hidden for the
  // rest of the app. `useCallback` matters: with a new function at each drawing, the effect would
  // be run again, and its cleanup would show the bar while a screen wants it hidden.
  useFocusEffect(useCallback(() => () => setIsTabBarVisible(true), [setIsTabBarVisible]));
  return (
    <BottomSheetProvider>
      <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
        <Stack.Screen
          name={EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR}
          component={isDynamic ? TabNavigatorV2 : TabNavigator}
          options={{
            title: translate('mobile.checklists.headerTitle'),
            // Fills just the right-hand slot of the header, while the `header` option used further
            // down replaces it as a whole.
            headerRight: () => (
              <NotificationCenterHeader categoryType={ETipsCategoryType.Routine} />
            ),
          }}
        />
        {isDynamic ? (
          <Stack.Screen
            name={EChecklistRoutes.CHECKLIST_DETAILS}
            component={ChecklistDetailsV2}
            options={({ route: { params } }) => ({
              // Title and subtitle are read from the params, so the routine's name has to be
              // passed along when the screen is opened. Opening it without params would throw
              // here.
              header: () => (
                <GeneralHeader
                  title={params.title}
                  subTitle={params.subTitle}
                  rightElement={<RightNavigationDetail />}
                />
              ),
            })}
          />
        ) : (
          <Stack.Screen
            name={EChecklistRoutes.CHECKLIST_DETAILS}
            component={ChecklistDetails}
            options={titled('mobile.checklists.currentTab.checklistDetailTitle')}
          />
        )}
        <Stack.Screen
          name={EChecklistRoutes.IN_PROGRESS}
          component={InProgress}
          options={({ route: { params } }) => ({
            // Only the subtitle comes from the params, as the title is the same for each list in
            // progress. The params object itself is still needed.
            header: () => (
              <GeneralHeader
                title={translate('mobile.checklists.page.title.inProgress')}
                subTitle={params.subTitle}
              />
            ),
          })}
        />
        <Stack.Screen
          name={EChecklistRoutes.OTHER_FORMS}
          component={OtherForms}
          options={titled('mobile.routine.otherForms')}
        />
        <Stack.Screen
          name={EChecklistRoutes.CREATE_SNOOZE}
          component={CreateSnooze}
          options={titled('mobile.routine.createSnooze', EAreaCoachHeaderVariant.CROSS)}
        />
        <Stack.Screen
          name={EChecklistRoutes.SNOOZE_LIST}
          component={SnoozeList}
          options={titled('mobile.routine.snooze.tasks')}
        />
        <Stack.Screen
          name={EChecklistRoutes.SHIFT_NOTES}
          component={ShiftNotesNavigator}
          options={headerNoneOptions}
        />
        <Stack.Screen
          name={EChecklistRoutes.CURRENT_SHIFT_NOTES_FORM}
          component={NoteForm}
          options={{
            // This header reads no params, so the form's header can be drawn however the form was
            // opened.
            header: () => (
              <GeneralHeader isIconHidden title={translate('mobile.shiftnotes.routineName')} />
            ),
          }}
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
