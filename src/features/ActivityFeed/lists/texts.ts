/** Of the feed's lists, cards and sheets. */
export const feedListsTexts = {
  'mobile.feed.customGroups': 'Custom Groups',
  'mobile.feed.feeds.list.all.loaded': 'You have seen everything!',
  'mobile.feed.feeds.list.empty.subTitle': 'Be the first to share something.',
  'mobile.feed.feeds.list.empty.title': 'Nothing here yet!',
  'mobile.feed.feeds.sheet.reactions.title': 'People Liked This Post',
  'mobile.feed.feeds.sheet.shared.title': 'Who Can See This Post?',
  'mobile.feed.feeds.sheet.views.title': 'People Have Seen This Post',
  'mobile.feed.file.needsNetwork': 'This needs a network. Try again once there is one.',
  'mobile.feed.file.notFound': '“{{fileName}}” can’t be opened. It may have been removed.',
  'mobile.feed.group.feeds.list.empty.subTitle': 'You could be the first.',
  'mobile.feed.group.feeds.list.empty.title': 'No posts in this group yet!',
  'mobile.feed.groups.description':
    'Your groups are generated automatically with colleagues who have similar job location or job function with you.',
  'mobile.feed.home.headerTitle': 'My Feed',
  'mobile.feed.my.feeds.list.empty.subTitle': 'Let’s start sharing something now.',
  'mobile.feed.my.feeds.list.empty.title': 'Your space is empty!',
  'mobile.feed.post.bottomSheet.guest.description.point1':
    "Guest isn't in the group, but delivers news, updates, and important info.",
  'mobile.feed.post.bottomSheet.guest.description.point2':
    "Guest can’t view the group's discussions or see group members’ posts on their Feed.",
  'mobile.feed.post.creation.time.now': 'Just now',
  'mobile.feed.post.details.attachment.open.error':
    "Sorry, it appears that you don't have an appropriate application to view this file.",
  'mobile.feed.post.details.post.remove.description': 'Do you want to delete this post?',
  'mobile.feed.post.details.sheet.option.delete': 'Delete',
  'mobile.feed.post.details.sheet.title': 'Post Management',
  'mobile.feed.post.guest.label': 'Guest',
  'mobile.feed.post.author.unknown': 'Unknown author',
  'mobile.feed.post.views.count': '{{count}} views',
  'mobile.feed.post.views.one': '1 view',
  'mobile.feed.tabs.allFeeds.tab.title': 'All Feeds',
  'mobile.feed.tabs.groups.tab.title': 'Groups',
  'mobile.feed.tabs.myFeeds.tab.title': 'My Posts',
};
