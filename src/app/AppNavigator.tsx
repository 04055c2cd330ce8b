/*
 * Holds the one stack for a signed-in user, in which the homes of the roles and the screens that
 * open over them are siblings. Wrappers for gestures, the keyboard, the tab bar's visibility and
 * sheets stand around the navigator, so they stay mounted while screens come and go. Most screens
 * are built from a function that imports their module on demand, while the store's home and the
 * selectors of sign-in are imported directly. A route works only when its name from
 * EAppNavigatorRoutes is registered here with a component.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { BrandSelector } from '@/auth/screens/BrandSelector';
import { LegalAcknowledgmentScreen } from '@/auth/screens/LegalAcknowledgmentScreen';
import { TeamMemberAppBrandSelector } from '@/auth/screens/TeamMemberAppBrandSelector';
import { VendorToolSelector } from '@/auth/screens/VendorToolSelector';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { SheetHost } from '@/components/bottomSheet/SheetHost';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { titled } from '@/components/headers/options';
import { lazyScreen } from '@/navigation/lazyScreen';
import { plainStackScreenOptions } from '@/navigation/options';
import { EAppNavigatorRoutes, EAreaCoachHeaderVariant } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { TabBarVisibilityProvider } from '@/navigation/tabBarVisibility';
import { GestureRoot } from '@/platform/GestureRoot';
import { KeyboardProvider } from '@/platform/KeyboardScroll';
import { StoreNavigator } from './StoreNavigator';

/**
 * The import stands inside the function, so the module is asked for when lazyScreen calls it and
 * not when this file loads. The constants are made at module level because a component made during
 * rendering would be a new type each time, and React would throw away the screen's state.
 */
const AreaCoachNavigator = lazyScreen(
  async () => (await import('./AreaCoachNavigator')).AreaCoachNavigator,
);
/**
 * The home for team members, a sibling of the area coach's and the store's homes. Each of them is
 * a tab navigator nested in this stack, so a screen registered below covers its tab bar too.
 */
const TeamMemberAppNavigator = lazyScreen(
  async () => (await import('./TeamMemberAppNavigator')).TeamMemberAppNavigator,
);
/**
 * This is a whole navigator under one route: the steps within it have a history of their own, and
 * this stack sees them as a single screen.
 */
const ShiftSelectionNavigator = lazyScreen(
  async () => (await import('@/features/ShiftSelection/navigator')).ShiftSelectionNavigator,
);
/**
 * Its header text comes from the `titled` options at its route below, so a new title is set there
 * and not in the screen.
 */
const StoreProfile = lazyScreen(
  async () => (await import('@/features/StoreProfile/screens/StoreProfile')).StoreProfile,
);
/**
 * The title depends on how it is opened. With the key isHistoryMode in the params it takes
 * headerHistoryTitle, otherwise headerTitle. Params default to an empty object at the route, as
 * `in` would throw on undefined when the screen is opened without any.
 */
const OpportunityDetails = lazyScreen(
  async () =>
    (await import('@/features/Opportunities/screens/OpportunityDetails')).OpportunityDetails,
);
/**
 * Comes from the Dashboard feature but is a route of its own here, so widget details open over the
 * tabs instead of inside the dashboard's tab.
 */
const WidgetsNavigator = lazyScreen(
  async () => (await import('@/features/Dashboard/widgetsNavigator')).WidgetsNavigator,
);
/**
 * Registered as RESTAURANT_DASHBOARD, so whoever looks for that route ends up in the GuestFeedback
 * feature.
 */
const LatestFeedback = lazyScreen(
  async () => (await import('@/features/GuestFeedback/screens/LatestFeedback')).LatestFeedback,
);
/**
 * Registered as CONFIG_SCHEDULE_ROUTINE, with a title from the calendar texts, although the form
 * itself belongs to StoreProfile.
 */
const CustomizeForm = lazyScreen(
  async () => (await import('@/features/StoreProfile/screens/CustomizeForm')).CustomizeForm,
);
const VisitChild = lazyScreen(
  async () => (await import('@/features/AreaCoach/Visits/screens/VisitChild')).VisitChild,
);
/**
 * The same module also exports the VisitsHomeNavigator that is a tab of the area coach. This one
 * opens over the tabs, and its route turns the back swipe off.
 */
const AllVisitsNavigator = lazyScreen(
  async () => (await import('@/features/AreaCoach/Visits/navigator')).AllVisitsNavigator,
);
/**
 * The constant is shorter than the export that it loads, VisitCreationNavigator. A rename in the
 * feature has to be followed inside the function only.
 */
const VisitCreation = lazyScreen(
  async () => (await import('@/features/AreaCoach/VisitCreation/navigator')).VisitCreationNavigator,
);

const BadgesNavigator = lazyScreen(
  async () => (await import('@/features/Badges/navigator')).BadgesNavigator,
);
const TipsNavigator = lazyScreen(
  async () => (await import('@/features/Tips/navigator')).TipsNavigator,
);
/**
 * Shares its module with UnfinishedStandards below. The two are separate routes, so the list of
 * unfinished standards can lie over an open audit without replacing it.
 */
const Audit = lazyScreen(
  async () => (await import('@/features/AreaCoach/Audit/navigator')).AuditNavigator,
);
/**
 * Serves two routes, the summary and the review summary, so a change to it shows in both. Both
 * turn the back swipe off, and a further route for it would have to set that again, as the option
 * belongs to the route and not to the component.
 */
const AuditSummary = lazyScreen(
  async () => (await import('@/features/AreaCoach/AuditSummary/navigator')).AuditSummaryNavigator,
);
/**
 * Loaded from the same module as AuditSummary. Whichever is opened first loads the module, and the
 * other then gets it from the module cache.
 */
const Ratings = lazyScreen(
  async () => (await import('@/features/AreaCoach/AuditSummary/navigator')).RatingsNavigator,
);
/**
 * Its route turns gestureEnabled off, as those of the summary and the ratings do, so a swipe can't
 * carry the user back out of it.
 */
const ActionPlan = lazyScreen(
  async () => (await import('@/features/AreaCoach/ActionPlan/navigator')).ActionPlanNavigator,
);
const UnfinishedStandards = lazyScreen(
  async () => (await import('@/features/AreaCoach/Audit/navigator')).UnfinishedNavigator,
);

const NotificationCenter = lazyScreen(
  async () =>
    (await import('@/features/Notifications/center/screens/NotificationCenter')).NotificationCenter,
);

/**
 * The activity feed's navigator module also holds the feeds that the homes show as tabs. This
 * export is a single post, which opens over whichever home is below.
 */
const FeedPost = lazyScreen(
  async () => (await import('@/features/ActivityFeed/navigator')).FeedPost,
);

/**
 * Its route gives each screen an id from the param mappId. Opening 7 and then 9 makes two screens,
 * with ids "7" and "9", while opening 7 again finds the screen that has that id. Without mappId
 * the id is undefined and the stack's usual rule for equal names applies.
 */
const MicroApp = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/MicroAppScreen')).MicroAppScreen,
);
/**
 * The chat and its menu are two routes from two modules, so opening the menu leaves the chat
 * mounted below it.
 */
const Chat = lazyScreen(async () => (await import('@/features/ChatBot/screens/Chat')).Chat);
const ChatMenu = lazyScreen(
  async () => (await import('@/features/ChatBot/screens/ChatMenu')).ChatMenu,
);

const GeneralWebView = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/GeneralWebView')).GeneralWebView,
);

const TabletLogin = lazyScreen(
  async () => (await import('@/features/MicroApps/tabletLogin/TabletLogin')).TabletLogin,
);

/**
 * Made once for the module: a navigator created during rendering would be a new component each
 * time and lose its history.
 */
const Stack = createStackNavigator();

/** Everything that a signed-in user sees: the roles' homes and the screens that open over them. */
export const AppNavigator = memo(function AppNavigator() {
  // Nothing here names an initial route, so without a given history the stack begins with the
  // first screen registered, the vendor tool selector. Keep that in mind when moving screens; the
  // order of the others doesn't matter for navigation.
  return (
    <GestureRoot style={styles.fill}>
      <KeyboardProvider>
        <TabBarVisibilityProvider>
          <SheetHost>
            <BottomSheetProvider>
              <Stack.Navigator {...coveredScreens} screenOptions={plainStackScreenOptions}>
                <Stack.Screen
                  name={EAppNavigatorRoutes.VENDOR_TOOL_SELECTOR}
                  getComponent={() => VendorToolSelector}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.LEGAL_ACKNOWLEDGEMENT}
                  getComponent={() => LegalAcknowledgmentScreen}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.TEAM_MEMBER_APP_BRAND_SELECTOR}
                  getComponent={() => TeamMemberAppBrandSelector}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.TEAM_MEMBER_APP}
                  component={TeamMemberAppNavigator}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.SHIFT_SELECTION_NAVIGATOR}
                  component={ShiftSelectionNavigator}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.STORE_NAVIGATOR}
                  component={StoreNavigator}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.NOTIFICATION_CENTER_V2}
                  component={NotificationCenter}
                />
                <Stack.Screen name={EAppNavigatorRoutes.FEED_POST} component={FeedPost} />
                <Stack.Screen
                  name={EAppNavigatorRoutes.MICRO_APP_WEBVIEW}
                  component={MicroApp}
                  // Another one opens over it, and takes nothing away that was entered there.
                  getId={({ params = {} }) =>
                    'mappId' in params ? String(params.mappId) : undefined
                  }
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.RESTAURANT_MICRO_APP}
                  component={TabletLogin}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.GENERAL_WEBVIEW}
                  component={GeneralWebView}
                />
                <Stack.Screen name={EAppNavigatorRoutes.MY_AI_COACH} component={Chat} />
                <Stack.Screen name={EAppNavigatorRoutes.MY_AI_COACH_MENU} component={ChatMenu} />
                <Stack.Screen
                  name={EAppNavigatorRoutes.STORE_PROFILE}
                  component={StoreProfile}
                  options={titled('mobile.storeProfile.headerTitle')}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.OPPORTUNITY_DETAILS}
                  component={OpportunityDetails}
                  options={({ route: { params = {} } }) =>
                    titled(
                      `mobile.opportunities.details.single.${'isHistoryMode' in params ? 'headerHistoryTitle' : 'headerTitle'}`,
                    )
                  }
                />
                <Stack.Screen name={EAppNavigatorRoutes.USER_BADGES} component={BadgesNavigator} />
                <Stack.Screen name={EAppNavigatorRoutes.TIPS} component={TipsNavigator} />
                <Stack.Screen
                  name={EAppNavigatorRoutes.WIDGETS_INFO}
                  component={WidgetsNavigator}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.CONFIG_SCHEDULE_ROUTINE}
                  component={CustomizeForm}
                  options={titled('mobile.calendar.customCadence.headerTitle')}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.BRAND_SELECTOR}
                  getComponent={() => BrandSelector}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.RESTAURANT_DASHBOARD}
                  component={LatestFeedback}
                  options={{
                    headerShown: true,
                    // Replaces the whole header, so a `title` option on this screen would have no
                    // effect. The text is fixed and doesn't pass through translation.
                    header: () => (
                      <GeneralHeader title="Dash Board" variant={EAreaCoachHeaderVariant.CROSS} />
                    ),
                  }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_HOME}
                  component={AreaCoachNavigator}
                />
                <Stack.Screen name={EAppNavigatorRoutes.AREA_COACH_AUDIT_HOME} component={Audit} />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY}
                  component={AuditSummary}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_AUDIT_REVIEW_SUMMARY}
                  component={AuditSummary}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AUDIT_RATINGS}
                  component={Ratings}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.ACTION_PLAN}
                  component={ActionPlan}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AUDIT_UNFINISHED_STANDARDS}
                  component={UnfinishedStandards}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_ALL_VISITS}
                  component={AllVisitsNavigator}
                  options={{ gestureEnabled: false }}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_CHILD_VISITS}
                  component={VisitChild}
                />
                <Stack.Screen
                  name={EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION}
                  component={VisitCreation}
                />
              </Stack.Navigator>
            </BottomSheetProvider>
          </SheetHost>
        </TabBarVisibilityProvider>
      </KeyboardProvider>
    </GestureRoot>
  );
});

/**
 * The outermost view must take all the height it is given, as the screens inside are laid out
 * against it.
 */
const styles = StyleSheet.create({ fill: { flex: 1 } });
