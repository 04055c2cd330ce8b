/*
 * Shows the notifications of one tab under headings by day. The route decides on the sources, the
 * store holds one list for each, and those that have come are merged into rows. Paging works on
 * the separate lists: the next page is asked for the one that goes back the least, since its end
 * decides how far down the merged rows may go. Refreshing goes through one action that asks for
 * all sources and the counts, whichever tab is open.
 */
import { FlashList } from '@shopify/flash-list';
import { useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { usePaging } from '@/components/hooks/usePaging';
import { useProgress } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { SectionHeader } from '@/components/status/SectionHeader';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { listCell } from '@/platform/listCell';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { DATE_SEPARATED_BY_COMMA_FORMAT } from '@/utils/time';
import { notificationsFetch, refreshNotifications } from '../../actions';
import type { ENotificationCenterTabRoutes } from '../../constants';
import { selectNotificationLists } from '../../selectors';
import { NotificationHistoryItem } from '../components/NotificationHistoryItem';
import { findShortest, listRows, type TNotificationRow } from '../rows';
import { centerTabs, sourcesFor } from '../tabs';

/**
 * Rows are grouped by day, so a day heads one group and can be its key; the others have their own
 * id.
 */
const keyOf = (row: TNotificationRow) => ('day' in row ? row.day : row.notificationId);
/**
 * FlashList reuses cells among rows of the same type, so a heading's cell isn't turned into a
 * notification's.
 */
const kindOf = (row: TNotificationRow) => ('day' in row ? 'day' : 'notification');

/** The notifications of one tab, by day, page by page. */
function NotificationHistoryTab({ route }: { route: ENotificationCenterTabRoutes }) {
  const dispatch = useDispatch();
  const storeId = useSelector(selectStoreIdForOnlyMgrApp) ?? undefined;
  const known = useSelector(selectNotificationLists);
  // Without a storeId the STORE source drops out, so it isn't waited for either. sourcesFor
  // returns a new array on each call; the memo keeps it the same, and with it the lists and rows
  // below.
  const sources = useMemo(() => sourcesFor(storeId, centerTabs[route].sources), [route, storeId]);
  const progress = useProgress(...sources.map((one) => notificationsFetch[one]));

  // A source without a list yet is left out, and each list is tagged with its source so that its
  // next page can be asked for. If two of three have come and the third has failed, there are two
  // lists here, which are shown as soon as nothing is loading any more.
  const lists = useMemo(
    () => sources.flatMap((source) => (known[source] ? [{ ...known[source], source }] : [])),
    [sources, known],
  );
  // What has come is shown, also when another part of it couldn't be loaded.
  const isThere = lists.length === sources.length || (lists.length > 0 && !progress.isLoading);
  // Rows older than the end of an unfinished list are held back. If one list with more pages ends
  // at 10 May and another at 3 May, the rows stop at 10 May until the first one has grown.
  const rows = useMemo(() => listRows(lists), [lists]);

  const next = findShortest(lists);
  // Without a next list, loadNext is undefined: every list is whole, and there is nothing more to
  // ask for.
  const { request, listProps } = usePaging({
    ...progress,
    load: useCallback(() => void dispatch(refreshNotifications()), [dispatch]),
    loadNext:
      next &&
      (() => {
        // The lastKey makes this a request for the page after it; the refresh sends none and so
        // starts from the beginning.
        const { source, lastKey } = next;
        dispatch(notificationsFetch[source].request(undefined, { storeId, lastKey }));
      }),
  });

  // Undefined data means that nothing can be shown yet, whereas an empty array is an answer and
  // brings up the list's empty state.
  return (
    <Loaded
      {...request}
      data={isThere ? rows : undefined}
      // The first tab has just asked for all of them.
      onlyMissing={route !== 'NOTIFICATION_ALL'}
      failedTitle={translate('mobile.notification.list.fetching.error')}
    >
      {(items) => (
        <FlashList
          {...listCell}
          {...listProps}
          data={items}
          keyExtractor={keyOf}
          getItemType={kindOf}
          renderItem={({ item }) =>
            'day' in item ? (
              <SectionHeader title={date(item.day).format(DATE_SEPARATED_BY_COMMA_FORMAT)} />
            ) : (
              <NotificationHistoryItem item={item} />
            )
          }
          ListEmptyComponent={
            <EmptyScreenList
              icon={AppIcons.NotificationMessage}
              iconWidth={168}
              iconHeight={168}
              title={translate('mobile.notifications.list.empty.title')}
              subtitle={translate('mobile.notifications.list.empty.description')}
            />
          }
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

/**
 * The tab navigator takes components without props of ours, so each route gets its own. They are
 * made once, outside of any render: a new function each time would be another component to React,
 * and the tab would lose its state.
 */
export const AllNotificationsHistoryTab = () => <NotificationHistoryTab route="NOTIFICATION_ALL" />;
export const ActivityFeedNotificationsHistoryTab = () => (
  <NotificationHistoryTab route="NOTIFICATION_ACTIVITY_FEED" />
);
export const OtherNotificationsHistoryTab = () => (
  <NotificationHistoryTab route="NOTIFICATION_OTHERS" />
);

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
});
