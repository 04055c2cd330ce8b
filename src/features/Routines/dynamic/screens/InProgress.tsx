/*
 * Lists the questions of one routine that still need an answer, and offers to submit the routine
 * once there are none left. The routine's id comes from the route; the rows are chosen by a
 * selector from the store together with what useTypedQuestions returns, so a question leaves the
 * list as its state changes. Whether the routine is complete is read apart from the rows, from the
 * counters in the store. If the routine can no longer be worked on, another screen takes the place
 * of the list.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual, useSelector } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useSelected } from '@/components/hooks/useSelected';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { BaseText } from '@/components/text/BaseText';
import { useTypedQuestions } from '@/features/RoutineInputs/typing';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useOfflineTabInHeader } from '@/network/connectivity/OfflineToast';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { listCell } from '@/platform/listCell';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { PartialRoutine } from '../../components/PartialRoutine';
import { RoutineGone } from '../../components/RoutineGone';
import { snooze } from '../../snoozes/actions';
import { SubmitRoutineButton } from '../../submissions/components/SubmitRoutineButton';
import { useIsGone } from '../../submissions/hooks';
import type { TRoutinesParams } from '../../types';
import { QuestionRow } from '../components/QuestionRow';
import { selectOpenRows } from '../questionRows';
import { selectCountCompletedChecklistItem, selectIsDynamicRoutineOpen } from '../selectors';

/**
 * Taken from the selector, so that the type follows when the selector needs more of the state.
 */
type TState = Parameters<typeof selectOpenRows>[0];

/** Only the questions of a routine that are still open. */
export function InProgress() {
  useToggleTabBottomNavigation(false);
  // The first question begins where it would hang.
  useOfflineTabInHeader();
  // The inset is added below the last row, inside the scrolled content, so that the row can be
  // scrolled clear of the bottom edge of the screen.
  const { bottom } = useSafeAreaInsets();
  const { params } = useRoute<RouteProp<TRoutinesParams, 'IN_PROGRESS'>>();
  const { id } = params;
  const typed = useTypedQuestions();
  // A new array that holds the same row records in the same order counts as unchanged under
  // shallowEqual, so the list is not drawn again for it.
  const rows = useSelector((state: TState) => selectOpenRows(state, id, typed), shallowEqual);
  // Gives a boolean rather than the counters, so that the screen is drawn again when the outcome
  // turns and not with each answer: 3 of 5 and 4 of 5 are both false, 5 of 5 is true.
  const isComplete = useSelector((state: TState) => {
    const progress = selectCountCompletedChecklistItem(state, id);
    return progress?.completedItemNumber === progress?.totalItemsNumber;
  });
  // While a snooze is under way the loading screen is shown next to the list, which stays mounted
  // and so keeps its scroll position.
  const isSnoozing = useIsLoading(snooze);
  const isGone = useIsGone(useSelected(selectIsDynamicRoutineOpen, id));
  // This has to stay below the hooks, because React needs the same hooks in the same order on each
  // render.
  if (isGone) return <RoutineGone />;
  // The item type keeps FlashList from reusing the cell of one kind of row for another kind. The
  // text for an empty list appears as soon as no row is left, but the button waits for the
  // counters as well, so the two need not come together. The route's params are passed on to the
  // button whole.
  return (
    <View style={styles.screen}>
      {isSnoozing && <LoadingScreen />}
      <FlashList
        {...listCell}
        data={rows}
        keyExtractor={({ key }) => key}
        getItemType={({ kind }) => kind}
        renderItem={({ item }) => <QuestionRow row={item} checklistId={id} isAlone />}
        ListHeaderComponent={<PartialRoutine id={id} />}
        ListEmptyComponent={
          <View style={styles.done}>
            <BaseText style={styles.text}>
              {translate('mobile.checklists.page.description.inProgress')}
            </BaseText>
            {isComplete && <SubmitRoutineButton {...params} />}
          </View>
        }
        keyboardShouldPersistTaps="handled"
        renderScrollComponent={renderKeyboardScroll}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
      />
    </View>
  );
}

/**
 * The text and the button for the empty list share one padded column, with 24 between them.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  done: { gap: 24, padding: GRID_OFFSET_HORIZONTAL, paddingTop: 40 },
  text: { ...fonts.REGULAR_16_24, textAlign: 'center' },
});
