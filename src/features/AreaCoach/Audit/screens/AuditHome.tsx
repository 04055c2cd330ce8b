import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useStore } from 'react-redux';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { EAuditSummaryRoutes } from '../../AuditSummary/navigation';
import { EOtherVisitTypes, EVisitsLogger } from '../../Visits/constants';
import {
  activeVisitFetch,
  activeVisitOfflineFetch,
  clearActiveVisit,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  fetchCategoryIcons,
  setActiveVisitId,
} from '../actions';
import { CompleteVisitButton, useCompleteVisit } from '../completion';
import { CategoryNavigation } from '../components/CategoryNavigation';
import type { EAuditRoutes } from '../constants';
import { useExitGuard } from '../exitGuard';
import type { TAuditHomeParams, TAuditParams } from '../navigation';
import {
  selectActiveVisitId,
  selectAuditInformationByVisitId,
  selectIsVisitCompletable,
  selectStoreInformationByVisitId,
  selectVisitTimestamps,
} from '../selectors';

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

const summaryParams = ({
  visitId,
  visitTypeName,
  corvelNumber,
  visitLevel,
  countryIsoCode,
}: TAuditHomeParams) => ({ visitId, visitTypeName, corvelNumber, visitLevel, countryIsoCode });

/** A finished visit goes on in its summary, whoever has finished it. */
function useMoveToSummary(params: TAuditHomeParams) {
  const { finishedAt, completedAt } = useSelected(selectVisitTimestamps, params.visitId);
  const openSummary = useEffectEvent(() =>
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY, {
      screen: EAuditSummaryRoutes.INDEX,
      params: summaryParams(params),
    }),
  );
  // Also when it is finished once more, after its report couldn't go out.
  useEffect(() => {
    if (finishedAt && !completedAt) openSummary();
  }, [finishedAt, completedAt]);
}

/** An open visit: its standards by category. What the device has of it shows at once. */
export function AuditHome() {
  const { params } = useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.AuditHome>>();
  const { visitId } = params;
  const dispatch = useDispatch();
  const store = useStore<TState>();
  const isActive = useActiveVisit(visitId);
  useExitGuard(visitId);
  useMoveToSummary(params);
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
      <Completion {...params} />
    </View>
  );
}

const placeOf = (visitId: number, storeId?: number) => ({
  store_id: storeId,
  visit_id: visitId,
  screen_class: EVisitsLogger.QUESTION,
});

/** What comes next once all of the visit is done. */
function Completion(params: TAuditHomeParams) {
  const { visitId, visitTypeName } = params;
  const { bottom } = useSafeAreaInsets();
  const isCompletable = useSelected(selectIsVisitCompletable, visitId);
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  const isSmart = visitTypeName === EOtherVisitTypes.SmartVisit;
  const { onCompleteVisit } = useCompleteVisit(visitId);
  useEffect(() => {
    if (isSmart) logEvent(ECustomEvents.ScreenView, placeOf(visitId, storeId));
  }, [isSmart, storeId, visitId]);

  const review = () => {
    if (isSmart) {
      logClick({ ...placeOf(visitId, storeId), where: EVisitsLogger.REVIEW_VISIT_BUTTON });
    }
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_REVIEW_SUMMARY, {
      screen: EAuditSummaryRoutes.INDEX,
      params: { ...summaryParams(params), isReview: true },
    });
  };
  if (!isCompletable) return null;
  return (
    <CompleteVisitButton
      onPress={onCompleteVisit}
      onPressSecondary={review}
      outerStyle={[styles.completion, { marginBottom: bottom }]}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  completion: { backgroundColor: colors.blue050 },
});
