/*
 * Gives FeedList one constant list key, the same object on every render, and its texts.
 */
import { FeedList } from '../components/FeedList';

const LIST = { tab: 'MY_FEEDS' } as const;

/** What the user has written. */
export const MyFeedsTab = () => (
  <FeedList
    list={LIST}
    emptyTitle="mobile.feed.my.feeds.list.empty.title"
    emptySubtitle="mobile.feed.my.feeds.list.empty.subTitle"
  />
);
