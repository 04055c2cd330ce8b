/*
 * Shows the shift's mandatory routines under a header with the count of submitted ones, and
 * fetches them together with the snoozes, the offline queue and the equipment. One load function
 * serves the first fetch, the retry after a failure and the pull to refresh; a snooze takes a
 * shorter path that fetches just the lists and the snoozes. The answers do not come back through
 * load: they land in the store, from which the list, the counts and the progress are read. The
 * list is drawn once the store holds routines for the assigned store, even if there are none.
 */
import { type NavigationProp, useFocusEffect, useNavigation } from '@react-navigation/native';
import { memo, useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { useProgress } from '@/components/hooks/useRequest';
import { Loaded } from '@/components/status/Loaded';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { UnsentNotes } from '@/features/ShiftNotes/components/UnsentNotes';
import { fetchEquipment } from '@/features/StoreProfile/actions';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EChecklistRoutes } from '../../constants';
import { createRoutinesRequest, dynamicFetch, fetchChecklistsV2 } from '../../lists/actions';
import { useFreshLists } from '../../lists/hooks';
import { selectIsChecklistsFetchingV2, selectIsRefreshChecklists } from '../../lists/selectors';
import { ETypeChecklist } from '../../questions/constants';
import { syncPendingChecklists } from '../../queue/actions';
import { fetchSnoozeList } from '../../snoozes/actions';
import { selectSnoozeListTotalElements } from '../../snoozes/selectors';
import type { TRoutinesParams } from '../../types';
import { NavigationGrid } from '../components/NavigationGrid';
import { RoutineCard } from '../components/RoutineCard';
import { selectMandatoryCheckListAll, selectMandatoryRoutinesByStoreId } from '../selectors';

const { MANDATORY_ROUTINE } = ETypeChecklist;

/** Loads the routines with all that hangs on them, as long as there is a network. */
function useLoad() {
  const dispatch = useDispatch();
  // The store itself is needed to read the network at the moment of a call; its state type is
  // taken from the selector that reads it.
  const store = useStore<Parameters<typeof selectIsNetworkConnected>[0]>();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);

  // Without a store or a shift there is nothing to ask for, and the call does nothing. The
  // function changes with either of them, so whatever depends on it runs again for a new shift.
  const fetchLists = useCallback(() => {
    if (!storeId || !shiftId) return;
    dispatch(fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, MANDATORY_ROUTINE)));
    dispatch(fetchSnoozeList({ storeId, offset: 0 }));
  }, [dispatch, storeId, shiftId]);

  // With a store but no shift, the queue and the equipment are still asked for, as just the lists
  // need the shift.
  const load = useCallback(() => {
    // Reading the connection here rather than with useSelector gives its value at the time of the
    // call, and keeps load the same function when the connection comes or goes.
    if (!storeId || !selectIsNetworkConnected(store.getState())) return;
    fetchLists();
    dispatch(syncPendingChecklists());
    dispatch(fetchEquipment(undefined, { storeId }));
  }, [dispatch, store, fetchLists, storeId]);

  // A snooze changes what the routines ask.
  const mustRefresh = useSelector(selectIsRefreshChecklists);
  // Runs on focus, and also while focused when the flag or fetchLists changes. useCallback is
  // required: with a new function on each render the effect would run after each render.
  useFocusEffect(
    useCallback(() => {
      // This goes past load, so that a snooze sends neither the queue nor the request for
      // equipment again.
      if (mustRefresh) fetchLists();
    }, [mustRefresh, fetchLists]),
  );
  return load;
}

/**
 * Reads the list from the store itself and is handed nothing but load, which pulling down calls.
 */
function Routines({ load }: { load: () => void }) {
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  const routines = useSelector(selectMandatoryCheckListAll);
  const snoozedTasksCount = useSelector(selectSnoozeListTotalElements);
  const isRefreshing = useSelector(selectIsChecklistsFetchingV2);
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing });

  // What counts is the submitTimestamp and not the status. With 2 of 6 submitted the header gets
  // "2/6" and 200 / 6, about 33.3 percent; with no routines the percentage is set to 0, since 0 /
  // 0 would give NaN.
  const submitted = routines.filter(({ submitTimestamp }) => submitTimestamp).length;
  return (
    <FlatList
      {...scrollProps}
      data={routines}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item, index }) => (
        <View style={[styles.routine, index === 0 && styles.first]}>
          <RoutineCard id={item.id} type={MANDATORY_ROUTINE} isBegin={index === 0} indicator />
        </View>
      )}
      ListHeaderComponent={
        <>
          <UnsentNotes onOpen={() => navigate(EChecklistRoutes.SHIFT_NOTES)} />
          <NavigationGrid
            routineCountDisplay={`${submitted}/${routines.length}`}
            snoozedTasksCount={snoozedTasksCount}
            routineCompletionPercentage={
              routines.length > 0 ? (submitted * 100) / routines.length : 0
            }
          />
          <View style={styles.header}>
            <BaseText role="heading" style={styles.today}>
              {translate('common.calendar.today')}
            </BaseText>
            <Badge
              title={translate('mobile.common.customizedForYou')}
              color={colors.green600}
              background={colors.green050}
            />
          </View>
        </>
      }
      style={styles.list}
      contentContainerStyle={FORM_COLUMN}
    />
  );
}

/** The shift's routines in the order of the day, and how far the shift is with them. */
export const DynamicTab = memo(function DynamicTab() {
  const load = useLoad();
  // An empty list is known too. Undefined means that nothing has been stored for this store yet,
  // or that no store is assigned.
  const isKnown = useSelector(selectMandatoryRoutinesByStoreId) !== undefined;
  // Gets the same load as the retry and the pull, so the fetches it starts also wait for a
  // network.
  useFreshLists(isKnown, load);
  // A false isKnown becomes undefined, so Loaded gets either true or no data. The data is just a
  // sign that there is a list, which is why the child below takes no argument.
  return (
    <Loaded
      data={isKnown || undefined}
      {...useProgress(dynamicFetch)}
      load={load}
      failedTitle={translate('mobile.checklists.loadFailed.title')}
    >
      {() => <Routines load={load} />}
    </Loaded>
  );
});

/**
 * The first row has a padding of its own at the top, which sets it off from the header; the rows
 * are white on the background of the list.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  today: { ...fonts.BOLD_16_24, textTransform: 'capitalize' },
  first: { paddingTop: 12 },
  routine: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
});
