import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { areScreensTakenAway, isInAppStack } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { selectIsSent } from '@/network/once/selectors';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { colors } from '@/theme/colors';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { EOtherVisitTypes } from '../../Visits/constants';
import {
  activeVisitFetch,
  activeVisitOfflineFetch,
  clearActiveVisit,
  fetchActiveVisit,
  fetchActiveVisitOffline,
  fetchCategoryIcons,
  setActiveVisitId,
} from '../actions';
import { openSummary } from '../completion';
import { CategoryNavigation } from '../components/CategoryNavigation';
import { Completion, questionsOf } from '../components/Completion';
import { type EAuditRoutes, VISIT_ENDS } from '../constants';
import { useExitGuard } from '../exitGuard';
import type { TAuditHomeParams, TAuditParams } from '../navigation';
import {
  selectActiveVisitId,
  selectAuditInformationByVisitId,
  selectHasStandards,
  selectStoreInformationByVisitId,
  selectVisitTimestamps,
} from '../selectors';

type TState = Parameters<typeof selectActiveVisitId>[0] &
  Parameters<typeof selectIsNetworkConnected>[0];

/** Stands for the screen that has opened a visit last. */
let latestScreen: object | undefined;

/** The visit is the open one as long as its screen is there. */
function useActiveVisit(visitId: number) {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    const screen = {};
    latestScreen = screen;
    dispatch(setActiveVisitId(visitId));
    return () => {
      // The next visit, or this one once more, may have opened before this screen has slid away.
      if (latestScreen === screen && !areScreensTakenAway()) dispatch(clearActiveVisit());
    };
  }, [dispatch, visitId]);
  return useSelected(selectActiveVisitId) === visitId;
}

/** A finished visit goes on in its summary, whoever has finished it. */
function useMoveToSummary(params: TAuditHomeParams) {
  const { finishedAt, completedAt } = useSelected(selectVisitTimestamps, params.visitId);
  const moveOn = useEffectEvent(() => {
    // Where both were made anew, the report may be on its way there.
    if (!isInAppStack(EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY)) openSummary(params);
  });
  // Also when it is finished once more, after its coach has gone on with it.
  useEffect(() => {
    if (finishedAt && !completedAt) moveOn();
  }, [finishedAt, completedAt]);
}

/** Says which Smart Visits are looked at. */
function useSmartVisitLog({ visitId, visitTypeName }: TAuditHomeParams) {
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  const isSmart = visitTypeName === EOtherVisitTypes.SmartVisit;
  useEffect(() => {
    if (isSmart) logEvent(ECustomEvents.ScreenView, questionsOf(visitId, storeId));
  }, [isSmart, storeId, visitId]);
}

/** The standards by category. What the device has of them shows at once. */
function VisitForm({ isActive, ...params }: TAuditHomeParams & { isActive: boolean }) {
  const { visitId } = params;
  const dispatch = useDispatch();
  const store = useStore<TState>();
  const isPartial = useSelected(selectAuditInformationByVisitId, visitId)?.isPartial;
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
        data={useSelected(selectHasStandards, visitId) || undefined}
        {...useProgress(activeVisitFetch, activeVisitOfflineFetch)}
        load={load}
        skeleton={<LoadingOverlay />}
        failedTitle={translate('mobile.coach.audits.errors.unableToFetchStandards')}
      >
        {() => (
          <>
            {isPartial && (
              <RefreshFailed
                text={translate('mobile.coach.audit.errors.formIsPartial')}
                onRetry={load}
              />
            )}
            {isActive && <CategoryNavigation visitId={visitId} />}
          </>
        )}
      </Loaded>
      <Completion {...params} />
    </View>
  );
}

/** Whether a step that ends the visit was sent, and nobody knows yet what has become of it. */
function useMayHaveEnded({ kind }: { kind: string }, visitId: number) {
  const isUnclear = useIsUnclear({ kind }, visitId);
  const isSent = useSelected(selectIsSent, kind, visitId);
  // Its form stands over this screen while it is sent, unless that was left and the visit opened again.
  const [wasSent] = useState(isSent);
  return isUnclear || (wasSent && isSent);
}

/** An open visit. As long as it may be over, nobody goes on with it. */
export function AuditHome() {
  const { params } = useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.AuditHome>>();
  const { visitId } = params;
  const isActive = useActiveVisit(visitId);
  const mayHaveFailed = useMayHaveEnded(VISIT_ENDS.failedAttempt, visitId);
  const mayBeReported = useMayHaveEnded(VISIT_ENDS.report, visitId);
  useExitGuard(visitId);
  useMoveToSummary(params);
  useSmartVisitLog(params);
  if (!mayHaveFailed && !mayBeReported) return <VisitForm {...params} isActive={isActive} />;
  return (
    <EmptyScreenList
      title={translate('mobile.common.unclear.title')}
      subtitle={translate(
        mayHaveFailed
          ? 'mobile.coach.audit.failedVisitAttempt.awaited'
          : 'mobile.coach.audit.summary.awaited',
      )}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
});
