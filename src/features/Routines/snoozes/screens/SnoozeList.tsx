/*
 * Shows the snoozed tasks of the assigned store, asks for more of them near the end of the list,
 * and sends off the request that restores one. Rows, total and offset are read from Redux and no
 * copy is kept here, so a restored task leaves the screen when the state drops it. The outer
 * component asks for offset 0 and passes the known items on; from then on the list itself asks for
 * further offsets. Both follow the progress of the same request, so a first load and a later one
 * share one loading and one failure flag.
 */
import { memo, useCallback } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedShiftDayOfWeek, selectAssignedStoreId } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useProgress } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { fetchSnoozeList, restoreChecklistItem, snoozeListFetch } from '../actions';
import {
  selectKnownSnoozes,
  selectSnoozeListOffset,
  selectSnoozeListTotalElements,
} from '../selectors';
import { getDaysLeft, getShiftDay } from '../snoozeDays';
import type { TChecklistSnooze } from '../types';

/** All questions of the restaurant that are put off. The routines tab has loaded the first of them. */
export function SnoozeList() {
  useToggleTabBottomNavigation(false);
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  // Begins at offset 0 whenever it runs, and does nothing while the profile has no store. The
  // callback keeps its identity until the store changes, so what depends on it isn't set off by an
  // ordinary render.
  const load = useCallback(() => {
    if (storeId) dispatch(fetchSnoozeList({ storeId, offset: 0 }));
  }, [dispatch, storeId]);
  useNetworkReturn(load);
  return (
    <Loaded
      data={useSelector(selectKnownSnoozes)}
      {...useProgress(snoozeListFetch)}
      load={load}
      onlyMissing
    >
      {(items) => <Snoozes items={items} storeId={storeId} />}
    </Loaded>
  );
}

/**
 * The store may be missing, because the profile may have no assigned shift; paging checks for that
 * before it asks.
 */
type TProps = { items: TChecklistSnooze[]; storeId?: number };

function Snoozes({ items, storeId }: TProps) {
  const dispatch = useDispatch();
  // The total counts what the back end has, not the rows at hand: with 2 of 3 tasks loaded the
  // header says 3.
  const total = useSelector(selectSnoozeListTotalElements);
  const offset = useSelector(selectSnoozeListOffset);
  const { isLoading, hasFailed } = useProgress(snoozeListFetch);

  const loadMore = () => {
    // Without the check for a running request, one that reaches the end again would ask for the
    // same offset twice. With 2 items of 3 the request goes out; with 3 of 3 nothing happens.
    if (!storeId || isLoading || items.length >= total) return;
    // The step starts from the offset in the state, not from the number of rows: after offset 0
    // comes offset 1, with a page size of 1.
    dispatch(fetchSnoozeList({ storeId, offset: Number(offset) + 1, pageSize: 1 }));
  };

  // After a failure the end of the list no longer asks, or the spinner's coming and going could
  // repeat a failing request without end. The empty notice waits until loading is over, so that it
  // isn't shown too early.
  return (
    <FlatList
      data={items}
      renderItem={({ item }) => <SnoozedTask snooze={item} />}
      keyExtractor={({ id }) => String(id)}
      // The spinner moves the list's end, which is then told of once more.
      onEndReached={hasFailed ? undefined : loadMore}
      onEndReachedThreshold={0.2}
      ItemSeparatorComponent={ListItemSeparator}
      ListHeaderComponent={items.length > 0 ? <Summary total={total} /> : undefined}
      ListEmptyComponent={isLoading ? undefined : NoTasks}
      ListFooterComponent={
        isLoading ? (
          <ActivityIndicator color={colors.primary500} style={styles.indicator} />
        ) : undefined
      }
      contentContainerStyle={styles.content}
      style={styles.list}
    />
  );
}

const Summary = ({ total }: { total: number }) => (
  <>
    <BaseText style={styles.description}>{translate('mobile.coach.snooze.list.des')}</BaseText>
    <View style={styles.counts}>
      <BaseText style={styles.all}>{translate('mobile.routine.snooze.all')}</BaseText>
      <BaseText style={styles.count}>
        {translate('mobile.routine.snooze.count.task', { count: total })}
      </BaseText>
    </View>
  </>
);

/**
 * Defined outside the list, so that it is the same component in each render and React doesn't
 * mount it anew.
 */
const NoTasks = () => (
  <EmptyScreenList
    title={translate('mobile.routine.snooze.tasks.empty.title')}
    subtitle={translate('mobile.routine.snooze.tasks.empty.des')}
    icon={AppIcons.EmptyHistoryChecklists}
  />
);

/**
 * Memoised, so that a further page doesn't render the rows again whose snooze object is still the
 * same. A snooze without its item shows no name and no button, since the request needs the item's
 * id.
 */
const SnoozedTask = memo(function SnoozedTask({ snooze }: { snooze: TChecklistSnooze }) {
  const { snoozedItem, snoozedBy: author, expiredAt } = snooze;
  const dispatch = useDispatch();
  // Counted from midnight of the shift's day and cut to whole days: from 4 March, an end on 5
  // March at 20:00 gives 1. The singular text also serves 0 and anything below. The clock is read
  // while rendering, so the number changes with the next render, not by itself.
  const days = getDaysLeft(getShiftDay(useSelector(selectAssignedShiftDayOfWeek)), expiredAt);
  return (
    <View style={styles.task}>
      <View style={styles.texts}>
        <BaseText style={styles.name}>{snoozedItem?.name}</BaseText>
        <BaseText style={styles.left}>
          {days > 1
            ? translate('mobile.routine.snooze.item.sub.days', { days, author })
            : translate('mobile.routine.snooze.item.sub.day', { day: days, author })}
        </BaseText>
      </View>
      {snoozedItem && (
        <View>
          <PrimaryButton
            isSmall
            text={translate('mobile.routine.snooze.Restore')}
            accessibilityLabel={`${translate('mobile.routine.snooze.Restore')}: ${snoozedItem.name}`}
            debounceTime={DEFAULT_DEBOUNCE_WAIT}
            onPress={() => dispatch(restoreChecklistItem({ checklistItemId: snoozedItem.id }))}
          />
        </View>
      )}
    </View>
  );
});

/**
 * The content grows to the height of the list, so that the empty notice has the whole screen to
 * lay itself out in.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  content: { ...FORM_COLUMN, flexGrow: 1 },
  indicator: { padding: 16 },
  description: {
    ...fonts.REGULAR_14_20,
    padding: GRID_OFFSET_HORIZONTAL,
    color: colors.gray600,
  },
  counts: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 8,
  },
  all: fonts.BOLD_16_24,
  count: { ...fonts.REGULAR_14_24, color: colors.gray600 },
  task: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  texts: { flex: 1, gap: 4 },
  name: fonts.MEDIUM_16_24,
  left: { ...fonts.REGULAR_12_16, color: colors.gray600 },
});
