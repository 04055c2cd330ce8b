import { FeedList } from '../components/FeedList';

const LIST = { tab: 'ALL_FEEDS' } as const;

/** All that the user may read. */
export const AllFeedsTab = () => (
  <FeedList
    list={LIST}
    emptyTitle="mobile.feed.feeds.list.empty.title"
    emptySubtitle="mobile.feed.feeds.list.empty.subTitle"
  />
);

/** The same for team members, who write nothing. */
export const TeamMemberFeedsTab = () => (
  <FeedList
    list={LIST}
    emptyTitle="mobile.feed.my.feeds.list.empty.title"
    emptySubtitle="mobile.feed.my.feeds.list.empty.subTitle"
    isReadOnly
  />
);
