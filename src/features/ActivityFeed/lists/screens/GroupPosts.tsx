/*
 * Shows the posts of the group named in the route's params, without the bottom tab bar and clear
 * of the lower screen edge.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import type { TActivityFeedParams } from '../../routes';
import { FeedList } from '../components/FeedList';

/** The posts of one group. */
export function GroupPosts() {
  useToggleTabBottomNavigation(false);
  const { params } = useRoute<RouteProp<TActivityFeedParams, 'GROUP_POSTS'>>();
  const { type, groupId } = params;
  // Kept from the first render, so that FeedList gets the same object each time; a new literal per
  // render would look like another list to hooks that compare by reference.
  const [list] = useState({ tab: 'GROUPS', type, groupId } as const);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <FeedList
        list={list}
        emptyTitle="mobile.feed.group.feeds.list.empty.title"
        emptySubtitle="mobile.feed.group.feeds.list.empty.subTitle"
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.gray100 } });
