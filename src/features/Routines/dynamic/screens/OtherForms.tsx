/*
 * Lists the forms that belong to no time of the day, and fetches them for the assigned store and
 * shift. While the screen is in use it also sets the kind of routine in the store, which the
 * shared selectors follow when they look up a routine, a section or a question by its id or key.
 * That kind has to go back to the shift's routines afterwards, or those selectors would go on
 * reading the forms.
 */
import { useCallback, useEffect } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useProgress } from '@/components/hooks/useRequest';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import {
  createRoutinesRequest,
  dynamicFetch,
  fetchChecklistsV2,
  setRoutineDataType,
} from '../../lists/actions';
import { useFreshLists } from '../../lists/hooks';
import { ETypeChecklist } from '../../questions/constants';
import { RoutineCard } from '../components/RoutineCard';
import { selectOnDemandForms, selectSuccessRoutinesByStoreId } from '../selectors';

const { MANDATORY_ROUTINE, SUCCESS_ROUTINE } = ETypeChecklist;

/**
 * Defined outside the component, so that the hook which takes it gets the same function on each
 * render.
 */
const showShiftRoutines = () => setRoutineDataType({ type: MANDATORY_ROUTINE });

/** The forms that can be filled in whenever they are needed. */
export function OtherForms() {
  useToggleTabBottomNavigation(false);
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);
  const forms = useSelector(selectOnDemandForms);
  // The forms alone can't tell whether there is a list: the selector gives an empty array both
  // before the first answer and when there are no forms.
  const isKnown = useSelector(selectSuccessRoutinesByStoreId) !== undefined;
  const progress = useProgress(dynamicFetch);

  // Does nothing until a store and a shift are assigned. It then becomes a new function, which
  // useFreshLists gets in its turn.
  const load = useCallback(() => {
    if (!storeId || !shiftId) return;
    dispatch(fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, SUCCESS_ROUTINE)));
  }, [dispatch, storeId, shiftId]);

  // A form that was submitted can be filled in again.
  useFreshLists(isKnown, load);

  // The screens of a routine are the same for both kinds, and are told here which one they show.
  useEffect(() => {
    // Without this, selectors that go by the kind in the store would look for a form's id among
    // the shift's routines.
    dispatch(setRoutineDataType({ type: SUCCESS_ROUTINE }));
  }, [dispatch]);
  // Hands over the action that sets the kind back to MANDATORY_ROUTINE, the counterpart of the
  // effect above.
  useClearedAfter(showShiftRoutines);

  // The same progress drives the refresh spinner here and the loading and failure states of Loaded
  // below.
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing: progress.isLoading });
  // Until the list is known, Loaded gets undefined and not the empty array, which would pass for
  // an answer without forms.
  return (
    <Loaded
      data={isKnown ? forms : undefined}
      {...progress}
      load={load}
      failedTitle={translate('mobile.checklists.loadFailed.title')}
    >
      {(data) => (
        <FlatList
          {...scrollProps}
          data={data}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <RoutineCard id={item.id} type={SUCCESS_ROUTINE} />}
          contentContainerStyle={styles.content}
          style={styles.list}
        />
      )}
    </Loaded>
  );
}

/**
 * The gap between the cards and the padding around them belong to the content, so they scroll
 * along with it.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  content: { ...FORM_COLUMN, gap: 8, padding: GRID_OFFSET_HORIZONTAL },
});
