/*
 * Lays out the stack of the calendar: the calendar itself, the detail of a visit, the steps of
 * planning a new one, the form for editing, and the choice of how a visit repeats. The screens get
 * their data through route params, and some headers read them too, to pick a title or the
 * restaurant to log. Most headers here go back through `leave`, which also logs the exit. The
 * crosses in the planning steps skip the steps between and return straight to the calendar.
 */
import { useNavigation } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationProp } from '@react-navigation/stack';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { titled } from '@/components/headers/options';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { NotificationCenterHeader } from '@/features/Notifications/components/NotificationCenterHeader';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { CustomNavigationHeader } from '../components/CustomNavigationHeader';
import { VisitCreationHeader } from '../components/VisitCreationHeader';
import { VisitCreation } from '../VisitCreation/screens/VisitCreation';
import { EVisitsLogger } from '../Visits/analytics';
import { ECalendarNavigatorRoutes } from './constants';
import { VisitDetail } from './details/VisitDetail';
import { CustomCadence } from './scheduling/CustomCadence';
import type { TSchedulingParams } from './scheduling/navigation';
import { RepeatContainer } from './scheduling/RepeatContainer';
import { ScheduleEditVisit, ScheduleNewVisit } from './scheduling/ScheduleVisit';
import { SelectVisit } from './scheduling/SelectVisit';
import { Calendar } from './screens/Calendar';

const {
  CALENDAR,
  VIEW_DETAIL,
  SELECT_VISIT_TYPE,
  SELECT_STORE,
  SCHEDULE_NEW_VISIT,
  SCHEDULE_EDIT_VISIT,
  SELECT_REPEAT,
  CUSTOM_CADENCE,
} = ECalendarNavigatorRoutes;

/**
 * The calendar takes no params, so the calls that return to it pass undefined in their place.
 */
type TParams = TSchedulingParams & { [Route in typeof CALENDAR]: undefined };
const Stack = createStackNavigator<TParams>();
const useStack = () => useNavigation<StackNavigationProp<TParams>>();

/**
 * `cardStyle` is spread on its own, because setting it replaces the default one as a whole;
 * without the spread only the background would be left.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { ...defaultStackScreenOptions.cardStyle, backgroundColor: colors.gray100 },
};

/**
 * Without a `storeId` the field is left out of the event altogether, not sent as undefined.
 */
const logExit = (screen: string, storeId?: number) =>
  logClick({
    where: EVisitsLogger.EXIT_ICON,
    screen_class: screen,
    ...(storeId && { store_id: storeId }),
  });

/**
 * The name of the screen is passed in by the caller, so the log stays right although the screen
 * has already been left.
 */
function leave(screen: string, storeId?: number) {
  goBack();
  logExit(screen, storeId);
}

/** What is new, and planning another visit. */
function HeaderRight() {
  const { navigate } = useStack();
  return (
    <View style={styles.right}>
      <NotificationCenterHeader />
      <IconButton
        accessibilityLabel={translate('mobile.coach.calendar.creation.form.title')}
        iconName={AppIcons.Plus}
        iconWidth={20}
        iconHeight={20}
        iconColor={colors.gray500}
        hitSlop={DEFAULT_HIT_SLOP}
        onPress={() => {
          // The event names the calendar, where the button was pressed, not the screen that is now
          // opening.
          navigate(SELECT_VISIT_TYPE);
          logClick({ where: EVisitsLogger.ADD_NEW_ICON, screen_class: CALENDAR });
        }}
      />
    </View>
  );
}

/** Its stack asks for it anew with every change of its own. */
const CalendarHeader = memo(function CalendarHeader() {
  // It takes no props, so `memo` skips the renders that come only from its parent. Anything that
  // has to change in here must come from a hook or a context, or be passed as a prop.
  return (
    <GeneralHeader
      title={translate('mobile.calendar.headerTitle')}
      onPress={() => leave(CALENDAR)}
      rightElement={<HeaderRight />}
    />
  );
});

/** Back to the type of the visit, or, after a question, out of the planning. */
function RestaurantsHeader() {
  const dispatch = useDispatch();
  const { navigate } = useStack();
  // Only the cross asks. The back button gives up just one step, while the cross drops the whole
  // plan, including the type already chosen.
  const askToLeave = () => {
    const params = {
      subtitle: 'mobile.coach.calendar.creation.form.leaveConfirm',
      confirmButtonText: 'mobile.coach.calendar.creation.form.cancel',
      cancelButtonText: 'mobile.common.back',
      // The modal is closed before the navigation. With `pop` the stack goes back to the calendar
      // that is already there and drops the steps above it; without it, a second calendar could be
      // put on top of them.
      onConfirm: (close: () => void) => {
        close();
        logExit(SELECT_STORE);
        navigate(CALENDAR, undefined, { pop: true });
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  };
  return (
    <VisitCreationHeader
      title={translate('mobile.coach.visit.creation.title')}
      onPress={() => leave(SELECT_STORE)}
      variantRight={EAreaCoachHeaderVariant.CROSS}
      onPressHeaderRight={askToLeave}
    />
  );
}

/**
 * Here the cross returns to the calendar without a question and without a log entry. Only the back
 * button is logged, together with the restaurant.
 */
function NewPlanHeader({ storeId }: { storeId: number }) {
  const { navigate } = useStack();
  return (
    <VisitCreationHeader
      title={translate('mobile.coach.calendar.creation.form.title')}
      onPress={() => leave(SCHEDULE_NEW_VISIT, storeId)}
      variantRight={EAreaCoachHeaderVariant.CROSS}
      onPressHeaderRight={() => navigate(CALENDAR, undefined, { pop: true })}
    />
  );
}

/** The visits that an area coach plans. */
export const CalendarStackNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <Stack.Screen
        name={CALENDAR}
        component={Calendar}
        options={{ header: () => <CalendarHeader /> }}
      />
      <Stack.Screen
        name={VIEW_DETAIL}
        component={VisitDetail}
        options={({ route: { params } }) => ({
          // Goes by `visitId` alone, while the content of the screen also looks at the status. A
          // visit in progress therefore has the header with the restaurant, but still shows the
          // buttons below it.
          header: () =>
            params.visitId ? (
              <CustomNavigationHeader
                visitTypeId={params.visitTypeId}
                title={translate('mobile.coach.audit.summary.title')}
                subtitle={params.location.corvelNumber}
                onPress={goBack}
              />
            ) : (
              <GeneralHeader title={translate('mobile.common.calendar.scheduled.detail.title')} />
            ),
        })}
      />
      <Stack.Screen
        name={SELECT_VISIT_TYPE}
        component={SelectVisit}
        options={{
          // As a function, the header is translated when it is rendered and not when the options
          // are put together.
          header: () => (
            <GeneralHeader
              title={translate('mobile.coach.calendar.selectVisitTitle')}
              variant={EAreaCoachHeaderVariant.CHEVRON}
              onPress={() => leave(SELECT_VISIT_TYPE)}
            />
          ),
        }}
      />
      <Stack.Screen
        name={SELECT_STORE}
        component={VisitCreation}
        options={{ header: () => <RestaurantsHeader /> }}
      />
      <Stack.Screen
        name={SCHEDULE_NEW_VISIT}
        component={ScheduleNewVisit}
        options={({ route: { params } }) => ({
          // The route has to be opened with its restaurant: the id is read here without a check,
          // as soon as the header is rendered.
          header: () => <NewPlanHeader storeId={params.restaurant.restaurantId} />,
        })}
      />
      <Stack.Screen
        name={SCHEDULE_EDIT_VISIT}
        component={ScheduleEditVisit}
        options={{
          // No `onPress` is passed, so leaving the edit form doesn't go through `leave` and isn't
          // logged by it.
          header: () => (
            <VisitCreationHeader title={translate('mobile.coach.calendar.edit.form.title')} />
          ),
        }}
      />
      <Stack.Screen
        name={SELECT_REPEAT}
        component={RepeatContainer}
        options={titled('mobile.coach.select.repeat.title', EAreaCoachHeaderVariant.CHEVRON)}
      />
      <Stack.Screen
        name={CUSTOM_CADENCE}
        component={CustomCadence}
        options={titled(
          'mobile.calendar.customCadence.headerTitle',
          EAreaCoachHeaderVariant.CHEVRON,
        )}
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);

const styles = StyleSheet.create({
  right: { flexDirection: 'row', alignItems: 'center', gap: 16 },
});
