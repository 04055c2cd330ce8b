/*
 * Shows a visit's action plan: loads it, spreads its deviations over one tab per level and ends
 * with a Done button. Loading also marks the route's visit as the open one, and nothing is drawn
 * from the store until that mark fits and the load is over. Done first asks about entries that
 * aren't saved, drops them if the coach agrees, and then congratulates in a full-screen modal that
 * leads to the visits' home.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useCloseModal } from '@/components/modals/hooks';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { CompletionScreen } from '@/components/status/CompletionScreen';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { Badge } from '@/components/text/Badge';
import { translate } from '@/i18n/translate';
import { defaultTabBarOptions } from '@/navigation/options';
import { topTabs } from '@/navigation/screenLayout';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { selectIsUnclear } from '@/network/once/selectors';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { openVisitsHome } from '../../navigation';
import { EVisitsLogger } from '../../Visits/analytics';
import {
  actionPlanCreation,
  actionPlanFetch,
  actionPlanUpdate,
  clearActionPlanActiveVisitId,
  clearActionPlanStoreId,
  dropUnsavedAction,
  fetchActionPlan,
  fetchActionPlanFail,
  setActionPlanActiveVisitId,
} from '../actions';
import { DeviationsRed, DeviationsYellow } from '../components/Deviations';
import {
  EActionPlanDeviationLevels,
  EActionPlanRoutes,
  NEW_ACTION,
  toLeaveQuestion,
  toPlace,
} from '../constants';
import {
  selectActionPlanStoreId,
  selectActiveActionPlanVisitId,
  selectDeviations,
  selectUnsavedOfPlan,
} from '../selectors';
import type { TActionPlanParams, TDeviations } from '../types';

/**
 * DeviationTabs looks its levels up here by key, so a new level needs an entry, or taking its name
 * apart would throw.
 */
const tabs = {
  [EActionPlanDeviationLevels.R]: {
    name: EActionPlanRoutes.DeviationsRed,
    component: DeviationsRed,
    background: colors.primary800,
  },
  [EActionPlanDeviationLevels.Y]: {
    name: EActionPlanRoutes.DeviationsYellow,
    component: DeviationsYellow,
    background: colors.orange80,
  },
} as const;

/**
 * Made once, outside the component: a navigator created during render would be a new component
 * each time and lose its state.
 */
const Tabs = createMaterialTopTabNavigator();

function DeviationTabs({ deviations }: { deviations: TDeviations }) {
  // A level without a list gets no tab, while an empty list still gets one. For example, { R: [a,
  // b] } gives a single tab with the badge 2, and { R: [], Y: [c] } gives two, with 0 and 1.
  const levels = Object.values(EActionPlanDeviationLevels).filter((level) => deviations[level]);
  return (
    <Tabs.Navigator {...topTabs} screenOptions={defaultTabBarOptions}>
      {levels.map((level) => {
        const { name, component, background } = tabs[level];
        const count = String(deviations[level]?.length ?? 0);
        return (
          <Tabs.Screen
            key={name}
            name={name}
            component={component}
            options={{
              tabBarAccessibilityLabel: `${translate(`mobile.visit.actionPlan.level.${level}`)}: ${count}`,
              // The badge shows just a number on a colour, so the accessibility label above has to
              // name the level.
              tabBarLabel: () => (
                <Badge title={count} color={colors.white} background={background} />
              ),
            }}
          />
        );
      })}
    </Tabs.Navigator>
  );
}

/** Nobody is thanked for a plan that isn't there. */
function Finished({ hasPlan, onLeave }: { hasPlan: boolean; onLeave: () => void }) {
  const close = useCloseModal();
  const [title, message] = hasPlan
    ? ([
        'mobile.visit.actionPlan.create.congratsTitle',
        'mobile.visit.actionPlan.create.congratsSubtitle',
      ] as const)
    : ([
        'mobile.coach.visits.SmartVisit.skip.congratsTitle',
        'mobile.coach.visits.SmartVisit.skip',
      ] as const);
  return (
    <CompletionScreen
      title={translate(title)}
      message={translate(message)}
      buttonLabel={translate('mobile.visit.actionPlan.create.congratsButton')}
      onPress={() => {
        // The modal goes first, so that it doesn't stay on top of the screen that onLeave opens.
        close();
        onLeave();
      }}
    />
  );
}

/**
 * What both selectors accept as state, as they are called with getState() in the handlers and not
 * through a hook.
 */
type TState = Parameters<typeof selectUnsavedOfPlan>[0] & Parameters<typeof selectIsUnclear>[0];

/** What is to be done about a visit's deviations. */
export function ActionPlan() {
  const { visitId } =
    useRoute<RouteProp<TActionPlanParams, typeof EActionPlanRoutes.ActionPlan>>().params;
  // The store itself is taken so that finish and congratulate read the state as it is at the
  // press, not as it was at the last render.
  const { dispatch, getState } = useStore<TState>();
  // False on a first visit to the screen, as the open visit is then 0 or another one; load makes
  // it true.
  const isOpen = useSelector(selectActiveActionPlanVisitId) === visitId;
  const deviations = useSelector(selectDeviations);
  const storeId = useSelector(selectActionPlanStoreId);
  const isLoading = useIsLoading(actionPlanFetch);
  useToggleTabBottomNavigation(true);

  // Both are dispatched in one go, so the visit is marked as open before an answer can come. The
  // reducer ignores a plan that arrives while the open visit is 0.
  const load = useCallback(() => {
    dispatch(fetchActionPlan(visitId));
    dispatch(setActionPlanActiveVisitId(visitId));
  }, [dispatch, visitId]);

  const log = (where: string, screenClass: string) =>
    logClick({ where, screen_class: screenClass, store_id: storeId, visit_id: visitId });
  const logExit = () => log(EVisitsLogger.EXIT_ICON, EActionPlanRoutes.ActionPlan);
  // As an effect event it logs with the store id known by then, without making that id a
  // dependency; otherwise a change of store id would be logged as an exit.
  const leave = useEffectEvent(logExit);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit's plan is closed by itself
  useEffect(() => leave, [visitId]);
  // The reducer deletes the plan's data on this action, so it serves to empty the plan as well as
  // to report a failure.
  useClearedAfter(fetchActionPlanFail);
  useClearedAfter(clearActionPlanActiveVisitId);
  useClearedAfter(clearActionPlanStoreId);

  const goHome = () => {
    openVisitsHome();
    logExit();
  };
  const congratulate = () => {
    // Only saved actions count. With two deviations in R that have no action and one in Y that has
    // one, flat gives three and hasPlan is true; without a plan the list is empty and hasPlan is
    // false.
    const planned = Object.values(selectDeviations(getState()) ?? {}).flat();
    const hasPlan = planned.some(({ actions }) => actions.length > 0);
    const renderComponent = () => <Finished hasPlan={hasPlan} onLeave={goHome} />;
    dispatch(
      openModal({ name: EModals.FULLSCREEN, params: { needWrapper: false, renderComponent } }),
    );
  };
  const finish = () => {
    log(EVisitsLogger.DONE_ADD_ACTION, EVisitsLogger.ADD_ACTION);
    const unsaved = selectUnsavedOfPlan(getState());
    if (unsaved.length === 0) {
      congratulate();
      return;
    }
    // Whoever is done with the plan doesn't come back to what was entered.
    const giveUp = (close: () => void) => {
      // The question is closed before congratulate opens the next modal, so the two don't overlap.
      close();
      // For a new action, each drop also makes letActionGo release the one-time step. That saga
      // takes the visit from the store, so this has to happen before the screen is left and the
      // open visit is cleared.
      for (const action of unsaved) dispatch(dropUnsavedAction(action));
      congratulate();
    };
    // The question depends on whether a new action may have reached the back end without an
    // answer. Entries with an actionId are changes, which don't run under NEW_ACTION, so they are
    // passed over.
    dispatch(
      openModal({
        name: EModals.CONFIRM_V3,
        params: toLeaveQuestion(
          unsaved.some(
            ({ deviationId, actionId }) =>
              !actionId &&
              selectIsUnclear(getState(), NEW_ACTION.kind, toPlace({ visitId, deviationId })),
          ),
          giveUp,
        ),
      }),
    );
  };

  // The form closes as soon as a save is sent, so the wait for the answer is shown here, by the
  // overlay at the end.
  return (
    <View style={styles.screen}>
      <Loaded
        // What was there before may be another visit's, or older than what is planned by now.
        data={isOpen && !isLoading ? deviations : undefined}
        isLoading={isLoading}
        load={load}
        skeleton={<LoadingOverlay />}
      >
        {(known) => (
          <>
            <DeviationTabs deviations={known} />
            <BottomBar style={styles.bar}>
              <View style={FORM_COLUMN}>
                <PrimaryButton text={translate('mobile.common.done')} onPress={finish} />
              </View>
            </BottomBar>
          </>
        )}
      </Loaded>
      {useIsLoading(actionPlanCreation, actionPlanUpdate) && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  bar: {
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
});
