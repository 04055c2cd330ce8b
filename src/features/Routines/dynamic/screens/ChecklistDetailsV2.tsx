/*
 * Shows a routine as one flat list of rows, with a menu of its sections above and a submit button
 * below once everything is answered. The rows come from a selector that leaves out what isn't
 * asked now, so the list grows and shrinks as answers come in. The same rows feed the hook that
 * links list and menu: it tells which section is selected and moves to the one pressed. When the
 * routine is gone, a notice takes the place of all this.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual, useSelector } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { MenuCategory } from '@/features/RoutineHistory/components/MenuCategory';
import { useSectionInSight } from '@/features/RoutineHistory/components/useSectionInSight';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { listCell } from '@/platform/listCell';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { PartialRoutine } from '../../components/PartialRoutine';
import { RoutineGone } from '../../components/RoutineGone';
import { useFreshRoutine } from '../../lists/hooks';
import { CheckListSnoozeItems } from '../../snoozes/components/CheckListSnoozeItems';
import { SubmitRoutineButton } from '../../submissions/components/SubmitRoutineButton';
import { useIsGone } from '../../submissions/hooks';
import type { TRoutinesParams } from '../../types';
import { QuestionRow } from '../components/QuestionRow';
import { selectQuestionRows } from '../questionRows';
import {
  selectCheckListItemById,
  selectCountCompletedChecklistItem,
  selectIsDynamicRoutineOpen,
} from '../selectors';

type TState = Parameters<typeof selectCheckListItemById>[0];

/** Whether every question that is asked now has its answer. */
function useIsComplete(id: number) {
  // The counters are compared inside the selector, so the screen follows the outcome and not each
  // single answer.
  const isComplete = useSelector((state: TState) => {
    const progress = selectCountCompletedChecklistItem(state, id);
    // A total of zero doesn't count as complete: 0 of 0 gives false, as does 3 of 4, and 4 of 4
    // gives true.
    return Boolean(
      progress?.totalItemsNumber && progress.completedItemNumber === progress.totalItemsNumber,
    );
  });
  // Logs each time the routine becomes complete, and also on opening one that already is. Clearing
  // an answer and giving it again logs once more.
  useEffect(() => {
    if (isComplete) logEvent(ECustomEvents.RoutineFormCompletedItems);
  }, [isComplete]);
  return isComplete;
}

/** Fills in a routine, section by section. */
export function ChecklistDetailsV2() {
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_DETAILS'>>();
  const { id } = params;
  useFreshRoutine(params);
  const { bottom } = useSafeAreaInsets();
  useToggleTabBottomNavigation(false);

  // The shared empty array keeps its identity between renders; a new one each time would cause
  // redraws and rebuild the menu.
  const sections = useSelector(
    (state: TState) => selectCheckListItemById(state, id)?.sections ?? emptyArray,
  );
  // The index is the section's position in the routine, the same count that the rows carry as
  // their section index. Hidden questions don't shift it.
  const menu = useMemo(
    () => sections.map(({ id: value, name }, index) => ({ value, index, label: String(name) })),
    [sections],
  );
  // The selector filters anew when items change, but the row objects stay the same, so a shallow
  // comparison can tell that nothing was added or removed and keep the old array.
  const rows = useSelector((state: TState) => selectQuestionRows(state, id), shallowEqual);
  const isComplete = useIsComplete(id);
  const { listProps, selectedIndex, goTo } = useSectionInSight(rows);

  const isGone = useIsGone(useSelected(selectIsDynamicRoutineOpen, id));
  // This return has to stay below the hooks, or their number would change once the routine is
  // gone.
  if (isGone) return <RoutineGone />;
  // A row is first when the one before it is a title, so if the first question is hidden the next
  // visible one takes over; at index 0 there is no row before, which gives false. The safe area at
  // the bottom is added in one place at a time: to the list while there is no footer, and to the
  // footer once it shows.
  return (
    <View style={styles.screen}>
      <MenuCategory
        selectedIndex={selectedIndex}
        onPress={({ index }) => goTo(index)}
        data={menu}
        checklistId={id}
      />
      <FlashList
        {...listCell}
        {...listProps}
        data={rows}
        keyExtractor={({ key }) => key}
        getItemType={({ kind }) => kind}
        renderItem={({ item, index }) => (
          <QuestionRow row={item} checklistId={id} isFirst={rows[index - 1]?.kind === 'section'} />
        )}
        ListHeaderComponent={
          <>
            <PartialRoutine id={id} />
            <CheckListSnoozeItems checklistId={id} />
          </>
        }
        keyboardShouldPersistTaps="handled"
        renderScrollComponent={renderKeyboardScroll}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[FORM_COLUMN, { paddingBottom: isComplete ? 0 : bottom }]}
      />
      {isComplete && (
        <View style={[styles.footer, { paddingBottom: GRID_OFFSET_HORIZONTAL + bottom }]}>
          <SubmitRoutineButton {...params} />
        </View>
      )}
    </View>
  );
}

/**
 * The footer's bottom padding is set again where it is drawn, since it depends on the device: with
 * an inset of 34 it is the grid offset plus 34.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  footer: { padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
});
