/*
 * Builds the feed's navigation in three forms: the full stack, a smaller one for team members, and
 * a single post opened from elsewhere. All three go through Screens, which puts the sheets around
 * the stack and takes a notification's target from the params of the route that hosts it. The
 * target travels by context to whichever home screen is mounted, where useTarget turns it into a
 * navigation. Screens that more than one stack or tab bar needs are kept as shared elements.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { createContext, type ReactNode, use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { headerNoneOptions, titled } from '@/components/headers/options';
import { useAsking } from '@/components/hooks/useAsking';
import { useRequest } from '@/components/hooks/useRequest';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { translate } from '@/i18n/translate';
import { lazyScreen } from '@/navigation/lazyScreen';
import { scrolledTabBarOptions } from '@/navigation/options';
import { coveredScreens, topTabs } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import {
  TabBarVisibilityProvider,
  useToggleTabBottomNavigation,
} from '@/navigation/tabBarVisibility';
import { groupsTotalFetch } from './actions';
import { ActivityFeedHeader } from './composer/components/ActivityFeedHeader';
import { EActivityFeedNavigatorRoutes, EActivityFeedTabNavigatorRoutes } from './constants';
import { AllFeedsTab, TeamMemberFeedsTab } from './lists/screens/AllFeedsTab';
import { GroupPosts } from './lists/screens/GroupPosts';
import { GroupsTab } from './lists/screens/GroupsTab';
import { MyFeedsTab } from './lists/screens/MyFeedsTab';
import type { TActivityFeedParams, TFeedTabParams, TFeedTarget, TPostPage } from './routes';
import { selectGroupsTotal } from './selectors';
import { PostSheets } from './sheets/PostSheets';

const { ALL_FEEDS, MY_FEEDS, GROUPS } = EActivityFeedTabNavigatorRoutes;
const {
  HOME,
  GROUP_POSTS,
  CREATE_POST,
  CREATE_RECOGNITION,
  SELECTED_PHOTOS,
  POST_AS,
  POST_VIEWERS,
  POST_RECIPIENTS,
  POST_DETAILS,
  SHIFT_NOTE_LIST,
  SHIFT_NOTE_DETAILS,
} = EActivityFeedNavigatorRoutes;

/**
 * Each lazyScreen gets a function that imports the module and picks out the named export, so these
 * modules aren't loaded together with the navigator. The tabs and GroupPosts are imported directly
 * instead.
 */
const PostAs = lazyScreen(async () => (await import('./audience/screens/PostAs')).PostAs);
const PostViewers = lazyScreen(
  async () => (await import('./audience/screens/PostViewers')).PostViewers,
);
const CreatePost = lazyScreen(
  async () => (await import('./composer/screens/CreatePost')).CreatePost,
);
const SelectedPhotos = lazyScreen(
  async () => (await import('./composer/screens/SelectedPhotos')).SelectedPhotos,
);
const CreateRecognition = lazyScreen(
  async () => (await import('./recognition/screens/CreateRecognition')).CreateRecognition,
);
const Recipients = lazyScreen(
  async () => (await import('./recognition/screens/Recipients')).Recipients,
);
const PostDetails = lazyScreen(
  async () => (await import('./post/screens/PostDetails')).PostDetails,
);
/**
 * Comes from the same module as PostDetails, which is evaluated only once, whichever of the two is
 * asked for first.
 */
const TeamMemberPostDetails = lazyScreen(
  async () => (await import('./post/screens/PostDetails')).TeamMemberPostDetails,
);
const ShiftNotes = lazyScreen(
  async () => (await import('@/features/ShiftNotes/screens/ShiftNotes')).ShiftNotes,
);
const ShiftNoteDetail = lazyScreen(
  async () => (await import('@/features/ShiftNotes/screens/ShiftNoteDetail')).ShiftNoteDetail,
);

const Tabs = createMaterialTopTabNavigator<TActivityFeedParams>();

/**
 * A function, so that the label is made when the options are read and not when the module loads.
 */
const allFeedsOptions = () => withTabLabel('mobile.feed.tabs.allFeeds.tab.title');
/**
 * An element and not a component of its own: a navigator accepts only screens, groups and
 * fragments as its children. Both homes can use it because both render the same Tabs.
 */
const groupsTab = (
  <Tabs.Screen
    name={GROUPS}
    component={GroupsTab}
    options={() => withTabLabel('mobile.feed.tabs.groups.tab.title')}
  />
);

/**
 * What a notification has led to. It comes to the tab, and opens over what is there: a post that is being
 * written stays below it.
 */
const TargetContext = createContext<TFeedTarget | undefined>(undefined);

/**
 * Has to be called in a screen inside the stack, so that navigate reaches the stack's own routes.
 * It runs once for each target object: rendering again with the same one does nothing, while a new
 * object with equal content navigates again.
 */
function useTarget() {
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  const target = use(TargetContext);
  useEffect(() => {
    // Without a notification there is no target, and the home stays as it is.
    if (!target) return;
    // A stack that has only just come drops what it is told in the same breath.
    const timer = setTimeout(() => {
      // A post goes on top of the stack. A group invitation instead returns to the HOME that is
      // already there, with pop taking away the screens above it, and hands the params on to the
      // GROUPS tab, where customGroupId is read.
      if (target.name === 'POST_DETAILS') navigate(target.name, target.params);
      else navigate(HOME, { screen: GROUPS, params: target.params }, { pop: true });
    });
    // If the target changes or the home goes away before the timer fires, the old navigation is
    // dropped, so that only the latest target is followed.
    return () => clearTimeout(timer);
  }, [navigate, target]);
}

/**
 * The tab bar is switched on here, while GroupPosts switches it off for itself.
 */
function Home() {
  useTarget();
  useToggleTabBottomNavigation(true);
  // Who writes comments may do so for one of their groups, if there are any.
  const isMissing = useSelector(selectGroupsTotal) === undefined;
  // A total of 0 is an answer too; only undefined counts as missing.
  useAsking({ ...useRequest(groupsTotalFetch), isMissing, onlyMissing: false });
  return (
    <Tabs.Navigator {...topTabs} screenOptions={scrolledTabBarOptions}>
      <Tabs.Screen name={ALL_FEEDS} component={AllFeedsTab} options={allFeedsOptions} />
      <Tabs.Screen
        name={MY_FEEDS}
        component={MyFeedsTab}
        options={withTabLabel('mobile.feed.tabs.myFeeds.tab.title')}
      />
      {groupsTab}
    </Tabs.Navigator>
  );
}

/**
 * Uses the same names for its tabs as Home, so that a target for GROUPS works here as well. There
 * is no tab for own posts, and the total of groups isn't asked for.
 */
function TeamMemberHome() {
  useTarget();
  useToggleTabBottomNavigation(true);
  return (
    <Tabs.Navigator {...topTabs} screenOptions={scrolledTabBarOptions}>
      <Tabs.Screen name={ALL_FEEDS} component={TeamMemberFeedsTab} options={allFeedsOptions} />
      {groupsTab}
    </Tabs.Navigator>
  );
}

/**
 * One Stack for all three forms, so that groupPosts and shiftNotes can be placed in more than one
 * of them.
 */
const Stack = createStackNavigator<TActivityFeedParams>();

/**
 * The providers stand outside the navigator, so that all its screens share them and sheets aren't
 * tied to a single screen.
 */
function Screens({ children }: { children: ReactNode }) {
  // Called outside Stack.Navigator, this gives the route that hosts the whole feed, not one of its
  // screens. It may have no params, and the context is then undefined.
  const { params } = useRoute<RouteProp<{ tab: TFeedTabParams }>>();
  return (
    <TargetContext value={params?.navToNested}>
      <BottomSheetProvider>
        <PostSheets>
          <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
            {children}
          </Stack.Navigator>
        </PostSheets>
      </BottomSheetProvider>
    </TargetContext>
  );
}

/**
 * A function, so that the title is translated when the options are read, not when the module
 * loads.
 */
const homeOptions = () => ({ title: translate('mobile.feed.home.headerTitle') });

/**
 * The header takes its title from the params, which a tapped row in GroupsTab fills with the name
 * of the group. Whoever navigates here has to pass a title along with type and groupId.
 */
const groupPosts = (
  <Stack.Screen
    name={GROUP_POSTS}
    component={GroupPosts}
    options={({ route }) => ({ header: () => <GeneralHeader title={route.params.title} /> })}
  />
);

/**
 * A fragment is allowed among a navigator's children, so both screens can be put into a stack as
 * one.
 */
const shiftNotes = (
  <>
    <Stack.Screen
      name={SHIFT_NOTE_LIST}
      component={ShiftNotes}
      options={titled('mobile.checklists.shiftNotes.title')}
    />
    <Stack.Screen
      name={SHIFT_NOTE_DETAILS}
      component={ShiftNoteDetail}
      options={titled('mobile.checklists.shiftNotes.detail.title')}
    />
  </>
);

/** A post that is opened from elsewhere, over what shows there. */
export function FeedPost() {
  // What the outer route was opened with is handed on as the initial params of the inner
  // POST_DETAILS.
  const { params } = useRoute<RouteProp<{ post: TPostPage }>>();
  // Elsewhere the choice of navigator decides between the two kinds of post screen; here the
  // selected tool has to.
  const isReadOnly = useSelector(selectSelectedVendorTool) === EVendorToolApplication.TeamMemberApp;
  // POST_DETAILS is the first screen of this stack and so the one it starts with. There is no HOME
  // in it, and so no useTarget that would follow a notification.
  return (
    // The tabs below keep their own bar.
    <TabBarVisibilityProvider>
      <Screens>
        <Stack.Screen
          name={POST_DETAILS}
          component={isReadOnly ? TeamMemberPostDetails : PostDetails}
          initialParams={params}
          options={headerNoneOptions}
        />
        {shiftNotes}
      </Screens>
    </TabBarVisibilityProvider>
  );
}

/** What the group has to say, and what its people answer. */
export const ActivityFeedNavigator = () => (
  <Screens>
    <Stack.Screen
      name={HOME}
      component={Home}
      options={() => ({ ...homeOptions(), headerRight: () => <ActivityFeedHeader /> })}
    />
    {groupPosts}
    <Stack.Screen name={CREATE_POST} component={CreatePost} options={headerNoneOptions} />
    <Stack.Screen name={SELECTED_PHOTOS} component={SelectedPhotos} options={headerNoneOptions} />
    <Stack.Screen name={POST_DETAILS} component={PostDetails} options={headerNoneOptions} />
    <Stack.Screen
      name={CREATE_RECOGNITION}
      component={CreateRecognition}
      options={headerNoneOptions}
    />
    <Stack.Screen name={POST_AS} component={PostAs} options={titled('mobile.feed.postAs')} />
    <Stack.Screen
      name={POST_VIEWERS}
      component={PostViewers}
      options={titled('mobile.feed.createPost.viewers.header.text')}
    />
    <Stack.Screen
      name={POST_RECIPIENTS}
      component={Recipients}
      options={titled('mobile.feed.createRecognition.recipients.title')}
    />
    {shiftNotes}
  </Screens>
);

/** The same for team members, who read and write nothing. */
export const TeamMemberFeedNavigator = () => (
  <Screens>
    <Stack.Screen name={HOME} component={TeamMemberHome} options={homeOptions} />
    {groupPosts}
    <Stack.Screen
      name={POST_DETAILS}
      component={TeamMemberPostDetails}
      options={headerNoneOptions}
    />
  </Screens>
);
