/*
 * Draws the screen of the notification center: a header whose button marks everything as read,
 * above three tabs that are one list component with different routes. The unread counts come from
 * the store and end up in the tab labels, while each tab reads its own lists. The button changes
 * nothing here itself: it dispatches a request, which the center's saga sends to the back end once
 * it has its turn.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { IconButton } from '@/components/buttons/IconButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { AppIcons } from '@/components/icons/AssetsManager';
import { withTabText } from '@/components/tabs/withTabLabel';
import { translate } from '@/i18n/translate';
import { scrolledTabBarOptions } from '@/navigation/options';
import { topTabs } from '@/navigation/screenLayout';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { allNotificationsReading } from '../../actions';
import { selectNotificationCounts, selectUnreadNotifications } from '../../selectors';
import { withCount } from '../../withCount';
import { centerTabs } from '../tabs';
import {
  ActivityFeedNotificationsHistoryTab,
  AllNotificationsHistoryTab,
  OtherNotificationsHistoryTab,
} from './NotificationHistoryTab';

const Tabs = createMaterialTopTabNavigator();

function MarkAllButton() {
  const dispatch = useDispatch();
  // A missing id becomes undefined, as in the sagas, which compare ids with === and would take
  // null for another restaurant.
  const storeId = useSelector(selectStoreIdForOnlyMgrApp) ?? undefined;
  return (
    <IconButton
      testID="MarkAllAsRead"
      accessibilityLabel={translate('mobile.notification.mark.all')}
      iconName={AppIcons.MarkAllAsRead}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={() => dispatch(allNotificationsReading.request(undefined, { storeId }))}
    />
  );
}

/** What the user has been told of, also while the app was closed. */
export function NotificationCenter() {
  // The selector may hand out a new object with the same numbers; shallowEqual keeps that from
  // drawing all the tabs again.
  const unread = useSelector(selectNotificationCounts, shallowEqual);
  const unreadInAll = useSelector(selectUnreadNotifications);
  // The count is joined to the translated label before it becomes the tab's options: with three
  // unread in all, the first tab is found as "ALL (3)".
  const labelOf = (tab: keyof typeof centerTabs, count: number) =>
    withTabText(withCount(translate(centerTabs[tab].label), count));
  return (
    <>
      <GeneralHeader
        title={translate('mobile.notification.title')}
        rightElement={<MarkAllButton />}
      />
      <Tabs.Navigator {...topTabs} screenOptions={scrolledTabBarOptions}>
        <Tabs.Screen
          name="NOTIFICATION_ALL"
          component={AllNotificationsHistoryTab}
          options={labelOf('NOTIFICATION_ALL', unreadInAll)}
        />
        <Tabs.Screen
          name="NOTIFICATION_ACTIVITY_FEED"
          component={ActivityFeedNotificationsHistoryTab}
          options={labelOf('NOTIFICATION_ACTIVITY_FEED', unread.ACTIVITY_FEED)}
        />
        <Tabs.Screen
          name="NOTIFICATION_OTHERS"
          component={OtherNotificationsHistoryTab}
          options={labelOf('NOTIFICATION_OTHERS', unread.OTHER)}
        />
      </Tabs.Navigator>
    </>
  );
}
