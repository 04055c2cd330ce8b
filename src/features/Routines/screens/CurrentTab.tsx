/*
 * Draws the tab with the shift's routines, the forms and the submitted routines that still wait to
 * be sent, all in one sectioned list. `CurrentTab` makes one load callback and hands it to the
 * freshness hook, to `Loaded` and to the list's pull to refresh. Inside `Loaded`, `Groups` turns
 * three selections from the store into sections, and each shift or form row looks up for itself
 * whether it has unsent work. Pressing such a row navigates with the routine's id, the assigned
 * restaurant and two flags. Submitting a routine changes the waiting count, which scrolls the list
 * up once the tab has the focus.
 */
import { type NavigationProp, useFocusEffect, useNavigation } from '@react-navigation/native';
import { memo, type ReactElement, useCallback, useMemo, useRef } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector, useStore } from 'react-redux';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { useTimely } from '@/components/hooks/useTimely';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Loaded } from '@/components/status/Loaded';
import { SectionHeader } from '@/components/status/SectionHeader';
import { EPointReferenceNames } from '@/features/Points/constants';
import { selectPoints } from '@/features/Points/selectors';
import { UnsentNotes } from '@/features/ShiftNotes/components/UnsentNotes';
import { selectNotesRoutine } from '@/features/ShiftNotes/selectors';
import { selectAssignedShiftType } from '@/features/ShiftSelection/selectors';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { fetchEquipment } from '@/features/StoreProfile/actions';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { parseRelativeTimeFromNow, parseZoneDate } from '@/utils/dates';
import { assignDynamicTestIDObject, createParentTestIDObject } from '@/utils/testIds';
import { TIME_FORMAT } from '@/utils/time';
import { EmptyChecklistsSection } from '../components/EmptyChecklistsSection';
import { RoutineItem } from '../components/RoutineItem';
import { WaitingRoutine } from '../components/WaitingRoutine';
import { EChecklistRoutes, ERoutineEventLogger } from '../constants';
import { getDueLabel } from '../dueLabel';
import { fetchChecklists, listFetch } from '../lists/actions';
import { useFreshLists } from '../lists/hooks';
import {
  areSameButAnswers,
  selectAreChecklistsKnown,
  selectIsChecklistsFetching,
  selectShiftChecklists,
  selectSuccessRoutinesChecklists,
} from '../lists/selectors';
import { CHECKLIST_STATUS_IN_PROGRESS } from '../questions/constants';
import type { TChecklist } from '../questions/types';
import { syncPendingChecklists } from '../queue/actions';
import { hasUnsentWork } from '../queue/filing';
import { selectPendingSubmittedChecklists, selectStorePendingData } from '../queue/selectors';
import type { TPendingChecklist } from '../queue/types';
import { createSuccessRoutineGroups } from '../successGroups';
import type { TRoutinesParams } from '../types';

const { ChecklistSubmittedOnTime } = EPointReferenceNames;

// The list is flat: a group is told by its header, and its items stand below that.
const testIDs = createParentTestIDObject('RoutineGroup', [
  'RoutineGroup',
  'RoutineGroupHeader',
  'RoutineGroupItems',
  'RoutineGroupEmpty',
]);

/**
 * `kind` picks the component that draws the row and is also part of its list key. The same routine
 * can stand under two headers at once, and "waiting12" and "shift12" keep those rows apart where
 * the bare id 12 would clash.
 */
type TRow =
  { kind: 'waiting'; routine: TPendingChecklist } | { kind: 'shift' | 'form'; routine: TChecklist };

/**
 * `renderEmpty` is asked for by the section footer, and only when `data` is empty. The waiting
 * group goes without it, since it is added with at least one row.
 */
type TGroup = {
  key: string;
  title: string;
  data: readonly TRow[];
  renderEmpty?: () => ReactElement;
};

/** Loads the restaurant's routines, and sends what waits, as long as there is a network. */
function useLoad() {
  const dispatch = useDispatch();
  // The store itself is taken, not a selection, so that the network is read at the moment of
  // loading. Selecting it would give a new callback at each change of connection, and with it
  // redraw the memoised `Groups`.
  const store = useStore<Parameters<typeof selectIsNetworkConnected>[0]>();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);
  return useCallback(() => {
    // Without a restaurant, a shift or a network the call ends silently: nothing is dispatched, so
    // no request starts and none fails.
    if (!storeId || !shiftId || !selectIsNetworkConnected(store.getState())) return;
    dispatch(fetchChecklists(undefined, { storeId, shiftId }));
    dispatch(syncPendingChecklists());
    dispatch(fetchEquipment(undefined, { storeId }));
  }, [dispatch, store, storeId, shiftId]);
}

function useGroups(): TGroup[] {
  // `shallowEqual` compares the records one by one. A new array with the same records in the same
  // order keeps the earlier reference, and the memo below holds.
  const waiting = useSelector(selectPendingSubmittedChecklists, shallowEqual);
  const shiftType = useSelector(selectAssignedShiftType);
  // While the comparison finds two lists equal, the earlier array is kept. The routines in it can
  // therefore be older than the store's in whatever the comparison passes over, so a row shouldn't
  // read answers from them.
  const shiftRoutines = useSelector(selectShiftChecklists, areSameButAnswers);
  const forms = useSelector(selectSuccessRoutinesChecklists, areSameButAnswers);
  // Who is connected needn't look for a network: the back end keeps it waiting.
  const isOnline = useSelector(selectIsNetworkConnected);

  return useMemo(() => {
    const groups: TGroup[] = [];
    // The waiting group stands first and is left out when nothing waits, so its header isn't shown
    // above an empty space.
    if (waiting.length > 0) {
      groups.push({
        key: 'waiting',
        title: translate(
          isOnline
            ? 'mobile.checklists.currentTab.statusLabels.pendingSync'
            : 'mobile.checklists.currentTab.pendingSectionTitle',
        ),
        data: waiting.map((routine) => ({ kind: 'waiting', routine })),
      });
    }
    // This group is added even without routines: its header carries the button to the notes, and
    // its footer then says that all is done.
    groups.push({
      key: 'shift',
      title: shiftToTranslateMapping(shiftType),
      data: shiftRoutines.map((routine) => ({ kind: 'shift', routine })),
      renderEmpty: () => <AllDone />,
    });
    // Without a single form no form group is added, so their empty texts are skipped too. With at
    // least one, a group that comes back without routines still gets its header and its empty
    // text.
    if (forms.length === 0) return groups;
    for (const [group, routines] of createSuccessRoutineGroups(forms)) {
      // The group's name in lower case is part of the translation key: "ABC" would be looked up as
      // mobile.checklists.groups.abc.name. A new group needs a text under that key.
      const title = translate(`mobile.checklists.groups.${group.toLowerCase()}.name`);
      groups.push({
        key: group,
        title,
        data: routines.map((routine) => ({ kind: 'form', routine })),
        renderEmpty: () => (
          <EmptyChecklistsSection
            subtitle={translate('mobile.checklists.emptySuccessRoutine.subtitle', {
              routineGroupName: title,
            })}
          />
        ),
      });
    }
    return groups;
  }, [waiting, shiftType, shiftRoutines, forms, isOnline]);
}

/**
 * `useGroups` names this constant above its definition, which works because it is read only while
 * rendering, after the module has run.
 */
const AllDone = () => (
  <EmptyChecklistsSection
    iconName={AppIcons.LogoSuccess}
    title={translate('mobile.checklists.empty.title')}
    subtitle={translate('mobile.checklists.empty.description')}
  />
);

/** What waits for the network counts more than that the routine is in progress. */
function useStatus({ id, status }: TChecklist) {
  // The selector returns the outcome of `hasUnsentWork`, not the pending record, so a row isn't
  // redrawn for each change inside that record. The optional chain covers a restaurant with
  // nothing in its queue.
  const isWaiting = useSelector((state: Parameters<typeof selectStorePendingData>[0]) =>
    hasUnsentWork(selectStorePendingData(state)?.[id]),
  );
  const label = (name: string) => translate(`mobile.checklists.currentTab.statusLabels.${name}`);
  if (isWaiting) {
    return { statusText: label('pendingSync'), statusIcon: AppIcons.Refresh };
  }
  // Any status but in progress gives an empty text and no icon. The rows spread this result into
  // `RoutineItem`, so its keys must match the props there.
  return { statusText: status === CHECKLIST_STATUS_IN_PROGRESS ? label('inProgress') : '' };
}

/**
 * Without an assigned restaurant a press does nothing, and isn't logged either, as the details
 * screen is given the restaurant along with the id.
 */
function useOpenRoutine() {
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  const storeId = useSelector(selectAssignedStoreId);
  return (id: number, kind: { isOverdue: boolean; successRoutine: boolean }) => {
    if (!storeId) return;
    navigate(EChecklistRoutes.CHECKLIST_DETAILS, { id, storeId, ...kind });
    logClick({ where: ERoutineEventLogger.ROUTINE_ITEM_PRESS });
  };
}

const ShiftRoutine = memo(function ShiftRoutine({ routine }: { routine: TChecklist }) {
  const { id, name, dueDate } = routine;
  // Late begins after the due moment: with 14:00 as the due time, 14:00:00.000 is still on time
  // and a millisecond later isn't. A missing date parses to NaN, every comparison with that is
  // false, and so the routine isn't late.
  const isOverdue = useTimely(() => now() > Date.parse(dueDate ?? ''));
  const status = useStatus(routine);
  const open = useOpenRoutine();
  return (
    <RoutineItem
      routineName={name}
      point={useSelected(selectPoints, ChecklistSubmittedOnTime)}
      isPointActive={!isOverdue}
      rightText={getDueLabel(isOverdue)}
      rightTextStyle={isOverdue && styles.overdue}
      rightDateText={parseZoneDate(dueDate, TIME_FORMAT)}
      {...status}
      onPress={() => open(id, { isOverdue, successRoutine: false })}
    />
  );
});

/**
 * A form is opened as never overdue, and shows when it was last submitted where a shift routine
 * shows when it is due.
 */
const FormRoutine = memo(function FormRoutine({ routine }: { routine: TChecklist }) {
  const { id, name, lastSubmittedDate } = routine;
  const status = useStatus(routine);
  const open = useOpenRoutine();
  return (
    <RoutineItem
      isOptional
      routineName={name}
      rightText={translate('mobile.common.lastSubmitted')}
      rightDateText={useTimely(() => parseRelativeTimeFromNow(lastSubmittedDate))}
      {...status}
      onPress={() => open(id, { isOverdue: false, successRoutine: true })}
    />
  );
});

/** A list that shows its top when one more routine has come to wait there for the network. */
function useTopForWaiting() {
  const list = useRef<SectionList<TRow, TGroup>>(null);
  // Only the number is selected, so a change inside a waiting record doesn't redraw the list.
  const count = useSelector(
    (state: Parameters<typeof selectPendingSubmittedChecklists>[0]) =>
      selectPendingSubmittedChecklists(state).length,
  );
  // Starts at the count on mounting, so routines that wait already don't cause a scroll.
  const seen = useRef(count);
  // Behind another screen it can't scroll.
  useFocusEffect(
    useCallback(() => {
      // Say one routine waits and another is submitted on the details screen. On return the count
      // is 2 against 1 seen, and the list jumps to its top, where the waiting group stands. When
      // both have been sent, 0 against 2 leaves the position alone.
      if (count > seen.current) {
        list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false });
      }
      // Falls are recorded as well as rises. Otherwise, after going from 2 to 0, the next waiting
      // routine would count as 1 against 2 and not be brought into view.
      seen.current = count;
    }, [count]),
  );
  return list;
}

/** The way to what this shift leaves for the next. */
function NotesButton({ onPress }: { onPress: () => void }) {
  // The routine may be missing or have an empty name; `||` below falls back to the translated text
  // in both cases.
  const name = useSelector(selectNotesRoutine)?.name;
  return (
    <UnderlinedButton
      underline={false}
      containerStyle={styles.notes}
      leftIconComponent={<SvgIcon name={AppIcons.ShiftNotes} width={20} height={20} />}
      text={name || translate('mobile.shiftnotes.routineName')}
      onPress={() => {
        logClick({ where: 'shift_note_button' });
        onPress();
      }}
    />
  );
}

const Groups = memo(function Groups({ load }: { load: () => void }) {
  const groups = useGroups();
  const isRefreshing = useSelector(selectIsChecklistsFetching);
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing });
  const list = useTopForWaiting();
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  const openNotes = () => navigate(EChecklistRoutes.SHIFT_NOTES);

  // The check for waiting rows comes first because it narrows the type: what remains holds a
  // `TChecklist`, which both other components take. A pending record is spread into props instead.
  const renderRow = (row: TRow) => {
    if (row.kind === 'waiting') return <WaitingRoutine {...row.routine} />;
    const { routine } = row;
    return row.kind === 'form' ? (
      <FormRoutine routine={routine} />
    ) : (
      <ShiftRoutine routine={routine} />
    );
  };

  // The scroll props come first, so that a prop named below wins over them. The line above row 0
  // runs the full width and later ones are indented; the footer closes a filled group with one
  // more full line.
  return (
    <SectionList
      {...scrollProps}
      ref={list}
      sections={groups}
      keyExtractor={({ kind, routine }) => `${kind}${routine.id}`}
      renderItem={({ item, index }) => (
        <View {...testIDs.RoutineGroupItems}>
          <View {...assignDynamicTestIDObject(testIDs, 'RoutineGroupItem@', index)}>
            <ListItemSeparator hasPaddingHorizontal={index > 0} />
            {renderRow(item)}
          </View>
        </View>
      )}
      renderSectionHeader={({ section }) => (
        <View {...testIDs.RoutineGroup}>
          <View {...testIDs.RoutineGroupHeader}>
            <SectionHeader
              title={section.title}
              rightSideComponent={section.key === 'shift' && <NotesButton onPress={openNotes} />}
            />
          </View>
        </View>
      )}
      renderSectionFooter={({ section }) =>
        section.data.length > 0 ? (
          <ListItemSeparator hasPaddingHorizontal={false} />
        ) : (
          <View {...testIDs.RoutineGroupEmpty}>{section.renderEmpty?.()}</View>
        )
      }
      ListHeaderComponent={<UnsentNotes onOpen={openNotes} />}
      stickySectionHeadersEnabled={false}
      style={styles.list}
      contentContainerStyle={FORM_COLUMN}
    />
  );
});

/** What is to be done in the shift, what can be done when needed, and what waits for the network. */
export const CurrentTab = memo(function CurrentTab() {
  const load = useLoad();
  // False becomes undefined on its way into `Loaded`, so that an unknown list counts as no data.
  // The child is a function, so `Groups` isn't created before `Loaded` calls it.
  const isKnown = useSelector(selectAreChecklistsKnown);
  useFreshLists(isKnown, load);
  return (
    <Loaded
      data={isKnown || undefined}
      {...useProgress(listFetch)}
      load={load}
      failedTitle={translate('mobile.checklists.loadFailed.title')}
    >
      {() => <Groups load={load} />}
    </Loaded>
  );
});

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.white },
  notes: { flexShrink: 1 },
  overdue: { color: colors.primary500 },
});
