/*
 * Shows planned visits as a list by weeks or as months, and switches between the two. Calendar
 * hands the current day to CalendarFrom, which holds two values for each view: the day that is
 * shown, and a target object that moves the view there. In the weekly view, the month of the
 * target and the store filter make a search; Loaded sends it, and the sections come back from the
 * store only if they were found by that very search. Scrolling therefore changes the heading, but
 * loads nothing.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { capitalize } from '@/components/cadence/vocabulary';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { useToday } from '@/components/hooks/useToday';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { fetchActiveVisits, fetchVisitTypes } from '../../Visits/actions';
import { EVisitTypePermission } from '../../Visits/constants';
import { calendarVisitsFetch } from '../actions';
import { DayOfWeekShortHandList } from '../components/DayOfWeekShortHandList';
import { DaysOfWeekView } from '../components/DaysOfWeekView';
import { ListViewCalendar } from '../components/ListViewCalendar';
import { MonthlyCalendarEventList } from '../components/MonthlyCalendarEventList';
import { StoreFilter } from '../components/StoreFilter';
import { type TVisitTypes, useCreatableTypes } from '../components/useCreatableTypes';
import {
  ECalendarNavigatorRoutes,
  ETimePeriod,
  MONTH_DAY_FORMAT,
  MONTH_DO_YEAR_FORMAT,
  MONTH_YEAR_FORMAT,
} from '../constants';
import { getRangeDaysOfWeek, withToday } from '../days';
import { searchAround } from '../search';
import { selectFoundSections, selectStoreFilterCalendar } from '../selectors';
import type { TEventsSearch } from '../types';

/** The list holds the month of the day that was looked for, the one before it and the one after it. */
const MONTHS_AROUND = 1;

function NoVisits({ start, end }: TEventsSearch) {
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>();
  // Names the whole window that was searched, not just the week in view: for a day in May 2024 it
  // runs from April 1st to June 30th.
  const [fromDate, toDate] = [start, end].map((day) => date(day).format(MONTH_DO_YEAR_FORMAT));
  return (
    <View style={styles.fill}>
      <EmptyScreenList
        icon={AppIcons.CalendarEmpty}
        iconWidth={170}
        iconHeight={170}
        subtitle={[
          translate('mobile.common.calendar.create.noScheduledVisit'),
          translate('mobile.common.calendar.create.noScheduledVisitFromTo', { fromDate, toDate }),
        ].join('\n')}
      />
      <View style={styles.create}>
        <PrimaryButton
          text={translate('mobile.common.calendar.create.visit.button')}
          onPress={() => navigate(ECalendarNavigatorRoutes.SELECT_VISIT_TYPE)}
        />
      </View>
    </View>
  );
}

type TWeekProps = {
  /** The day that was looked for last; a new object moves the list there. */
  target: { day: string };
  /**
   * Follows the list through onDay. The search depends on the target alone, so a change here sends
   * no request.
   */
  day: string;
  onDay: (day: string) => void;
  types: TVisitTypes;
};

/** The visits around a day, and the week that is at the top of them. */
function WeekView({ target, day, onDay, types }: TWeekProps) {
  const dispatch = useDispatch();
  const filter = useSelector(selectStoreFilterCalendar);
  const progress = useProgress(calendarVisitsFetch);
  // Cuts "2024-05-17" to "2024-05". Targets within one month then give the same memoized search,
  // and moving between them doesn't load again.
  const month = target.day.slice(0, 7);
  const search = useMemo(() => searchAround(month, MONTHS_AROUND, filter), [month, filter]);
  const found = useSelected(selectFoundSections, search);
  // An undefined result is passed on as it is, so that Loaded can tell a search without an answer
  // from one that found nothing, which gives an array.
  const sections = useMemo(() => found && withToday(found, search), [found, search]);
  // Changes only with the search, whose memoized object keeps this callback the same from render
  // to render.
  const load = useCallback(() => {
    const request = { params: search, timePeriod: ETimePeriod.TODAY, isMonthly: false };
    dispatch(calendarVisitsFetch.request(request));
  }, [dispatch, search]);
  // Loaded has the search as text for its key: another month or filter mounts it anew, so no state
  // of the former search is carried over. The week above it stays mounted and gets an empty list
  // until there is an answer.
  return (
    <>
      <View style={FORM_COLUMN}>
        <DayOfWeekShortHandList />
        <DaysOfWeekView selectedDay={day} calendarData={sections ?? emptyArray} types={types} />
      </View>
      <Loaded key={JSON.stringify(search)} data={sections} {...progress} load={load}>
        {(days) =>
          days.length > 0 ? (
            <ListViewCalendar calendarData={days} day={day} onDay={onDay} target={target} />
          ) : (
            <NoVisits {...search} />
          )
        }
      </Loaded>
    </>
  );
}

const toWeek = (day: string) => {
  // The list is taken to be in order: its first and last entries become the two ends of the
  // heading.
  const days = getRangeDaysOfWeek(day, MONTH_DAY_FORMAT);
  return `${days[0]} - ${days.at(-1)}`;
};

function CalendarFrom({ today }: { today: string }) {
  const dispatch = useDispatch();
  const types = useCreatableTypes();
  // Runs once for each mounting, and so again when a new day begins.
  useEffect(() => {
    dispatch(fetchVisitTypes({ permission: EVisitTypePermission.CREATION }));
    dispatch(fetchActiveVisits());
  }, [dispatch]);

  const [isMonthly, setIsMonthly] = useState(false);
  const [weekDay, setWeekDay] = useState(today);
  // Weeks and months keep separate days, so moving about in one view leaves the other where it
  // was.
  const [monthDay, setMonthDay] = useState(today);
  // The day is wrapped in an object because React ignores a state that is set to an equal string.
  // A second press on Today, after scrolling away, sets the same day but a new object, and so
  // still moves the list.
  const [weekTarget, setWeekTarget] = useState({ day: today });
  const [monthTarget, setMonthTarget] = useState({ day: today });

  // Serves the Today button and a press on a day of the monthly view, hence the switch to weeks.
  // It sets the shown day along with the target, so the heading is right without waiting for the
  // list to report it.
  const showDay = useCallback((day: string) => {
    setIsMonthly(false);
    setWeekDay(day);
    setWeekTarget({ day });
  }, []);
  const showToday = () => {
    // Today stays in the view that is open: the months move to the current month, the weeks to the
    // current day.
    if (isMonthly) {
      setMonthDay(today);
      setMonthTarget({ day: today });
    } else {
      showDay(today);
    }
  };
  return (
    <View style={styles.screen}>
      <View style={[FORM_COLUMN, styles.row]}>
        <StoreFilter />
        <PressableOpacity onPress={showToday} style={styles.today}>
          <BaseText style={styles.todayText}>
            {capitalize(translate('common.calendar.today'))}
          </BaseText>
        </PressableOpacity>
      </View>
      <View style={[FORM_COLUMN, styles.row]}>
        <BaseText role="heading" style={styles.period}>
          {isMonthly ? date(monthDay).format(MONTH_YEAR_FORMAT) : toWeek(weekDay)}
        </BaseText>
        <UnderlinedButton
          text={translate(`mobile.calendar.show${isMonthly ? 'Weekly' : 'Monthly'}`)}
          onPress={() => setIsMonthly(!isMonthly)}
        />
      </View>
      {isMonthly ? (
        <>
          <DayOfWeekShortHandList />
          <MonthlyCalendarEventList
            target={monthTarget}
            month={monthDay}
            onMonth={setMonthDay}
            onPressDay={showDay}
            types={types}
          />
        </>
      ) : (
        <WeekView target={weekTarget} day={weekDay} onDay={setWeekDay} types={types} />
      )}
    </View>
  );
}

/** What an area coach has planned: day by day, or by months. It begins anew with each day. */
export function Calendar() {
  useToggleTabBottomNavigation(true);
  const today = useToday();
  // useState takes its first value only when mounting. Without the key, the days held in
  // CalendarFrom would stay at yesterday after midnight; with it, the chosen view and place are
  // given up, too.
  return <CalendarFrom key={today} today={today} />;
}

/**
 * The heading may shrink, so a long range of days wraps instead of pushing the button beside it
 * out of the row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  fill: { flex: 1, backgroundColor: colors.gray100 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 4,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  today: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 70,
    height: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colors.gray500,
  },
  todayText: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  period: { ...fonts.MEDIUM_14_24, flexShrink: 1 },
  create: { padding: GRID_OFFSET_HORIZONTAL, ...FORM_COLUMN },
});
