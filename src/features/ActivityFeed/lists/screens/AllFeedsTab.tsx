import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BotEntry } from '@/features/ChatBot/components/BotEntry';
import { selectPostList } from '../../selectors';
import { FeedList } from '../components/FeedList';

const LIST = { tab: 'ALL_FEEDS' } as const;

const selectIsThere = (state: Parameters<typeof selectPostList>[0]) =>
  selectPostList(state, LIST) !== undefined;

/** Scrolled so far, the list needs the room of what stands above it. */
const TOP = 20;

/** All that the user may read. */
export function AllFeedsTab() {
  const [isAtTop, setIsAtTop] = useState(true);
  return (
    <View style={styles.tab}>
      <BotEntry isAtTop={isAtTop} isListThere={useSelector(selectIsThere)} />
      <FeedList
        list={LIST}
        emptyTitle="mobile.feed.feeds.list.empty.title"
        emptySubtitle="mobile.feed.feeds.list.empty.subTitle"
        onOffsetChange={(offset) => setIsAtTop(offset < TOP)}
      />
    </View>
  );
}

/** The same for team members, who write nothing. */
export const TeamMemberFeedsTab = () => (
  <FeedList list={LIST} emptyTitle="mobile.feed.my.feeds.list.empty.title" isReadOnly />
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
