/*
 * Sets up two stacks around the result of a visit: one for the summary with its opportunities,
 * report and uploading screens, and one with the ratings alone. The headers are drawn from route
 * params and carry the rules for leaving. A review goes one step back, a finished visit goes to
 * the coach's home, and a Smart Visit can open a completion modal on its way out. In the summary,
 * the header button and the back guard end in the same function, so both ways out lead to the same
 * place.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useDispatch } from 'react-redux';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useCloseModal } from '@/components/modals/hooks';
import { CompletionScreen } from '@/components/status/CompletionScreen';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack, navigateWithinAppNavigator } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { colors } from '@/theme/colors';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { selectStoreInformationByVisitId } from '../Audit/selectors';
import { AuditVisitHeader } from '../components/AuditVisitHeader';
import { EVisitsLogger } from '../Visits/analytics';
import { EOtherVisitTypes } from '../Visits/constants';
import { EAuditSummaryRoutes, type TAuditSummaryParams, type TRatingsParams } from './navigation';
import { AuditSummary } from './screens/AuditSummary';
import { AuditSummaryRatings } from './screens/AuditSummaryRatings';
import { AuditSummaryUploading } from './screens/AuditSummaryUploading';
import { ResendReport } from './screens/ResendReport';
import { SummaryOpportunities } from './screens/SummaryOpportunities';

const { INDEX, OPPORTUNITIES, RESEND_REPORT, UPLOADING } = EAuditSummaryRoutes;

/**
 * Shared by both stacks, so a change here shows in the summary and in the ratings.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { flex: 1, backgroundColor: colors.gray100 },
};

const Stack = createStackNavigator<TAuditSummaryParams>();

/** A finished visit can't be answered any more: the way out leads home. */
const leave = (isReview = false) => {
  // A route that doesn't say isReview counts as a finished visit and leads home.
  if (isReview) goBack();
  else navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_HOME);
};

/**
 * Gets the route's params as props. isReview decides three things here: the title, whether the
 * restaurant is logged, and where the button leads.
 */
function SummaryHeader({ visitId, isReview }: TAuditSummaryParams[typeof INDEX]) {
  // Undefined as long as the store has no restaurant for this visit; the click is then logged
  // without one.
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  const press = () => {
    logClick({
      where: EVisitsLogger.EXIT_ICON,
      screen_class: INDEX,
      // Reports expect the restaurant of a review only.
      store_id: isReview ? storeId : undefined,
      visit_id: visitId,
    });
    // Comes after the log entry, which describes the screen that is being left.
    leave(isReview);
  };
  return (
    <AuditVisitHeader
      visitId={visitId}
      title={translate(
        isReview ? 'mobile.coach.audit.summary.review.visit.title' : 'mobile.common.recognition',
      )}
      hideOptions
      onLeftButtonPress={press}
    />
  );
}

/**
 * Wraps the screen so that the guard, a hook that needs the route's params, runs inside the stack.
 */
function Summary() {
  // The guard is on when isReview is false or missing. In a review it is off, since an ordinary
  // step back is what leave(true) does anyway.
  const { isReview } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>().params;
  // A step back would end in the visit below. What lies over the summary takes its own steps.
  useBackGuard(!isReview, () => leave());
  return <AuditSummary />;
}

/** How a visit has gone, and the way of its report. */
export const AuditSummaryNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <Stack.Screen
        name={INDEX}
        component={Summary}
        options={({ route: { params } }) => ({ header: () => <SummaryHeader {...params} /> })}
      />
      <Stack.Screen
        name={OPPORTUNITIES}
        component={SummaryOpportunities}
        options={({ route: { params } }) => ({
          // The category stands in the title as it came in the params, and only the words after it
          // are translated.
          header: () => (
            <AuditVisitHeader
              visitId={params.visitId}
              title={`${params.category} ${translate('mobile.coach.audit.summary.opportunities.title')}`}
              hideOptions
            />
          ),
        })}
      />
      <Stack.Screen
        name={RESEND_REPORT}
        component={ResendReport}
        options={({ route: { params } }) => ({
          header: () => (
            <AuditVisitHeader
              visitId={params.visitId}
              title={translate('mobile.coach.audit.resendReport.title')}
              hideProgress
              hideOptions
            />
          ),
        })}
      />
      <Stack.Screen
        name={UPLOADING}
        component={AuditSummaryUploading}
        options={{ headerShown: false, gestureEnabled: false }}
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);

/**
 * The single route's params are typed here, as the ratings aren't among the summary's routes.
 */
const RatingsStack = createStackNavigator<{ RATINGS: TRatingsParams }>();

/**
 * useCloseModal is a hook that returns the press handler, so it has to run while a component
 * renders. That is why the modal below gets this as an element and doesn't call it as a function.
 */
const SmartVisitFinished = () => (
  <CompletionScreen
    title={translate('mobile.coach.visits.SmartVisit.skip.congratsTitle')}
    message={translate('mobile.coach.visits.SmartVisit.skip')}
    onPress={useCloseModal()}
  />
);

/** Whoever leaves a Smart Visit without planning what is done about it has finished it, too. */
function RatingsHeader(params: TRatingsParams) {
  // Without displayActionPlanCreateButton the visit counts as one with nothing to plan, and
  // leaving it opens no modal.
  const { visitId, storeId, visitTypeName, displayActionPlanCreateButton = false } = params;
  const dispatch = useDispatch();
  const leave = () => {
    // All three must hold: a Smart Visit, an action plan that could still be made, and a known
    // restaurant. If one fails, for instance when storeId is missing, the coach just goes back,
    // with neither log entries nor modal.
    if (visitTypeName === EOtherVisitTypes.SmartVisit && displayActionPlanCreateButton && storeId) {
      const ids = { store_id: storeId, visit_id: visitId };
      logClick({
        where: EVisitsLogger.EXIT_ICON,
        screen_class: EAppNavigatorRoutes.AUDIT_RATINGS,
        ...ids,
      });
      // The completion modal isn't a screen of these stacks, so its view is logged by hand, with
      // the same ids as the click before it.
      logEvent(ECustomEvents.ScreenView, { screen_class: EVisitsLogger.FINISH_SCREEN, ...ids });
      const modal = { needWrapper: false, renderComponent: () => <SmartVisitFinished /> };
      dispatch(openModal({ name: EModals.FULLSCREEN, params: modal }));
    }
    // Runs with or without the modal, so the ratings are left in either case.
    goBack();
  };
  return (
    <AuditVisitHeader
      visitId={visitId}
      title={translate('mobile.coach.audit.summary.title')}
      hideProgress
      hideOptions
      onLeftButtonPress={leave}
    />
  );
}

/** How a visit was rated, with its own header. */
export function RatingsNavigator() {
  // These params belong to the outer route. The inner screen gets them as initialParams, which
  // apply when its route is created; the header takes them from this closure.
  const { params } = useRoute<RouteProp<{ AUDIT_RATINGS: TRatingsParams }>>();
  return (
    <RatingsStack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <RatingsStack.Screen
        name="RATINGS"
        component={AuditSummaryRatings}
        initialParams={params}
        options={{
          header: () => <RatingsHeader {...params} />,
        }}
      />
    </RatingsStack.Navigator>
  );
}
