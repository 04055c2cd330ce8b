/*
 * Lets the user pick the recipients, either in two tabs, people and groups, or in the list of
 * people alone. Which of the two is drawn depends on the author and viewers in the draft. The
 * group tab reuses the screen that picks viewers and tells it by a parameter that recipients are
 * meant.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useSelector } from 'react-redux';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { defaultTabBarOptions } from '@/navigation/options';
import { topTabs } from '@/navigation/screenLayout';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { PostViewers } from '../../audience/screens/PostViewers';
import { EActivityFeedRecognitionTabNavigatorRoutes } from '../../constants';
import { selectIsPostAsGroup, selectNewPostViewersAsCG } from '../../draft/selectors';
import { RecognitionPeople } from './RecognitionPeople';

const { PEOPLE, GROUPS } = EActivityFeedRecognitionTabNavigatorRoutes;
const Tabs = createMaterialTopTabNavigator();

/** Whom a recognition is for: some people, or whole groups. */
export function Recipients() {
  useToggleTabBottomNavigation(false);
  const isPostAsGroup = useSelector(selectIsPostAsGroup);
  // Say the author is no group and one custom group is among the viewers: only the list of people
  // is drawn. With a group as author, or without custom groups, both tabs are there.
  const hasCustomGroups = useSelector(selectNewPostViewersAsCG).length > 0;
  // The organisation's groups don't see what only a group of their people can.
  if (!isPostAsGroup && hasCustomGroups) return <RecognitionPeople />;
  // With lazy set, a tab is mounted when it is first opened, so the groups cost nothing for those
  // who stay with people.
  return (
    <Tabs.Navigator {...topTabs} screenOptions={{ ...defaultTabBarOptions, lazy: true }}>
      <Tabs.Screen
        name={PEOPLE}
        component={RecognitionPeople}
        options={withTabLabel('mobile.feed.tabs.recognition.tab.people.title')}
      />
      <Tabs.Screen
        name={GROUPS}
        component={PostViewers}
        initialParams={{ isSelectRecipients: true }}
        options={withTabLabel('mobile.feed.tabs.recognition.tab.group.title')}
      />
    </Tabs.Navigator>
  );
}
