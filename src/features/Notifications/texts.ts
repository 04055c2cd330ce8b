/**
 * Maps the keys of the notification texts to their English wording. The taps' sagas pass four of
 * them, noFeed, noShift, otherRestaurant and otherUser, to translate and show them in a snackbar
 * in place of opening the target, so each has to tell the user by itself why nothing opened. The
 * empty list's keys begin with "mobile.notifications", in the plural, unlike the others.
 */
export const notificationsTexts = {
  'mobile.notification.title': 'Notifications',
  'mobile.notification.list.all.tab': 'ALL',
  'mobile.notification.list.feed.tab': 'MY FEED',
  'mobile.notification.list.other.tab': 'OTHER',
  'mobile.notification.list.fetching.error': 'Unable to fetch Notifications',
  'mobile.notification.mark.seen.error': 'Unable to mark notification as seen',
  'mobile.notification.mark.all': 'Mark all as read',
  'mobile.notification.markAllAsRead': 'Marked all as read.',
  'mobile.notification.unread': 'Unread',
  'mobile.notification.noFeed': 'This notification is about the feed, which you have no access to.',
  'mobile.notification.noShift':
    'This notification is about a shift’s routines. They open for whoever leads that shift.',
  'mobile.notification.otherRestaurant':
    'This notification is about another restaurant than the one whose shift you lead.',
  'mobile.notification.otherUser':
    'This notification was for somebody else who has used this device.',
  'mobile.notifications.list.empty.title': 'No notifications yet',
  'mobile.notifications.list.empty.description': 'Please come back later',
};
