import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useProgress } from '@/components/hooks/useProgress';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import {
  activeVisitFetch,
  activeVisitOfflineFetch,
  clearActiveVisit,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  fetchCategoryIcons,
  setActiveVisitId,
} from '../actions';
import { CategoryNavigation } from '../components/CategoryNavigation';
import type { EAuditRoutes } from '../constants';
import { useExitGuard } from '../exitGuard';
import type { TAuditParams } from '../navigation';
import { selectActiveVisitId, selectAuditInformationByVisitId } from '../selectors';

type TState = Parameters<typeof selectActiveVisitId>[0] &
  Parameters<typeof selectIsNetworkConnected>[0];

/** The visit is the open one as long as its screen is there. */
function useActiveVisit(visitId: number) {
  const store = useStore<TState>();
  useLayoutEffect(() => {
    store.dispatch(setActiveVisitId(visitId));
    return () => {
      // The next visit may have opened before this screen has slid away.
      if (selectActiveVisitId(store.getState()) === visitId) store.dispatch(clearActiveVisit());
    };
  }, [store, visitId]);
  return useSelected(selectActiveVisitId) === visitId;
}

/** An open visit: its standards by category. What the device has of it shows at once. */
export function AuditHome() {
  const { visitId } = useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.AuditHome>>().params;
  const dispatch = useDispatch();
  const store = useStore<TState>();
  const isActive = useActiveVisit(visitId);
  useExitGuard(visitId);
  const load = useCallback(() => {
    if (selectIsNetworkConnected(store.getState())) {
      dispatch(fetchActiveVisit(undefined, { visitId }));
      dispatch(fetchCategoryIcons());
    } else dispatch(fetchActiveVisitOffline(visitId));
  }, [dispatch, store, visitId]);

  return (
    <View style={styles.screen}>
      <Loaded
        // Whether there is one: what is in it changes with every answer.
        data={useSelected(selectAuditInformationByVisitId, visitId)}
        {...useProgress(activeVisitFetch, activeVisitOfflineFetch)}
        load={load}
        skeleton={<LoadingOverlay />}
      >
        {() => isActive && <CategoryNavigation visitId={visitId} />}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.gray100 } });
