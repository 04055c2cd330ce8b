import { useCallback, useEffect } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createRoutinesRequest, fetchChecklistsV2, setRoutineDataType } from '../../lists/actions';
import { selectIsChecklistsFetchingV2 } from '../../lists/selectors';
import { ETypeChecklist } from '../../questions/constants';
import { NoRoutines } from '../components/NoRoutines';
import { RoutineCard } from '../components/RoutineCard';
import { selectOnDemandForms, selectSuccessRoutinesByStoreId } from '../selectors';

const { MANDATORY_ROUTINE, SUCCESS_ROUTINE } = ETypeChecklist;

/** The forms that can be filled in whenever they are needed. */
export function OtherForms() {
  useToggleTabBottomNavigation(false);
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);
  const forms = useSelector(selectOnDemandForms);
  const isLoaded = useSelector(selectSuccessRoutinesByStoreId) !== undefined;
  const isRefreshing = useSelector(selectIsChecklistsFetchingV2);

  const load = useCallback(() => {
    if (!storeId || !shiftId) return;
    dispatch(fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, SUCCESS_ROUTINE)));
  }, [dispatch, storeId, shiftId]);
  useEffect(load, [load]);

  // The screens of a routine are the same for both kinds, and are told here which one they show.
  useEffect(() => {
    dispatch(setRoutineDataType({ type: SUCCESS_ROUTINE }));
    return () => void dispatch(setRoutineDataType({ type: MANDATORY_ROUTINE }));
  }, [dispatch]);

  return (
    <FlatList
      {...useScrollProps({ onRefresh: load, isRefreshing })}
      data={forms}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <RoutineCard id={item.id} type={SUCCESS_ROUTINE} />}
      ListEmptyComponent={<NoRoutines isLoaded={isLoaded} onRetry={load} />}
      contentContainerStyle={styles.content}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  content: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
});
