import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import type { TActivityFeedParams } from '../../types';
import { FeedList } from '../components/FeedList';

/** The posts of one group. */
export function GroupPosts() {
  useToggleTabBottomNavigation(false);
  const { params } = useRoute<RouteProp<TActivityFeedParams, 'GROUP_POSTS'>>();
  const { type, groupId } = params;
  const [list] = useState({ tab: 'GROUPS', type, groupId } as const);
  return (
    <FeedList
      list={list}
      emptyTitle="mobile.feed.group.feeds.list.empty.title"
      emptySubtitle="mobile.feed.group.feeds.list.empty.subTitle"
    />
  );
}
