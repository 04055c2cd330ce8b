/*
 * Draws one month as a grid of whole weeks, each day with its number, its first visits as coloured
 * chips and a count of the rest. MonthPage turns the month into a list of dates, cuts it into
 * weeks and hands each day its visits, while loading state, types and the press handler pass
 * through unchanged. Both MonthPage and MonthDay are memoized, so the props they get should keep
 * their identity for as long as their content is the same.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getDayDate } from '@/utils/dates';
import { DATE_FORMAT } from '@/utils/time';
import { getListDateOfSpecificMonthFromDate } from '../days';
import type { TCalendarDays, TCalendarVisit } from '../types';
import type { TVisitTypes } from './useCreatableTypes';

/**
 * Serves two ends: cutting the dates into weeks and reckoning the width of a day from that of the
 * window.
 */
const DAYS_IN_WEEK = 7;
const MAX_VISIBLE_EVENT_COUNT = 2;
/** A day's width from which there is room for an icon beside the restaurant's number. */
const ROOM_FOR_ICON = 64;
/**
 * One shared list for all days without visits. A new [] for each render would be a new prop each
 * time and make the memo of MonthDay useless.
 */
const NO_VISITS: readonly TCalendarVisit[] = [];
/**
 * Two bars stand where up to two chips will be.
 */
const BARS = [
  { width: '100%', height: 10, marginBottom: 4 },
  { width: '100%', height: 10 },
] as const;

type TChipProps = { number: string; color: string; iconUrl?: string };

function Chip({ number, color, iconUrl }: TChipProps) {
  // Seven columns share the window: at 390 a day is about 55 wide and shows the number alone,
  // while from 448, which is 64 a day, the icon joins it.
  const { width } = useWindowDimensions();
  const hasRoom = width / DAYS_IN_WEEK >= ROOM_FOR_ICON;
  return (
    <View style={[styles.chip, { backgroundColor: color }]}>
      {!!iconUrl && hasRoom && (
        <SvgIconFromUri iconUrl={iconUrl} iconSize={14} color={colors.white} />
      )}
      <BaseText numberOfLines={1} style={[styles.number, !iconUrl && styles.plainNumber]}>
        {number}
      </BaseText>
    </View>
  );
}

/**
 * A day is text that ends in its two-digit day of the month, which is what the cell prints. It
 * must have the form that getDayDate returns, as today is found by comparing the two.
 */
type TDayProps = {
  day: string;
  visits: readonly TCalendarVisit[];
  isLoading: boolean;
  types: TVisitTypes;
  onPress: (day: string) => void;
};

const MonthDay = memo(function MonthDay({ day, visits, isLoading, types, onPress }: TDayProps) {
  const isToday = day === getDayDate();
  const isFree = visits.length === 0;
  // With 5 visits this is 3, shown as "+3"; with 2 or fewer it is 0 or below and nothing is shown.
  const more = visits.length - MAX_VISIBLE_EVENT_COUNT;
  // Taken from all visits, so the spoken label also names the restaurants that the cell hides
  // behind its count.
  const numbers = visits.map(({ location }) => location.corvelNumber);
  // The skeleton shows only in a day without visits, so known ones stay in place while they are
  // loaded again. Chips are keyed by id and time together, because the visits of a series can
  // share one id.
  return (
    <PressableOpacity
      disabled={isFree}
      aria-label={[date(day).format(DATE_FORMAT), ...numbers].join(', ')}
      onPress={() => onPress(day)}
      style={styles.day}
    >
      <View style={[styles.mark, isToday && styles.today]}>
        <BaseText style={[styles.dayNumber, isFree && !isToday && styles.freeNumber]}>
          {day.slice(-2)}
        </BaseText>
      </View>
      {isLoading && isFree && <Skeleton isLoading layout={[...BARS]} />}
      {visits
        .slice(0, MAX_VISIBLE_EVENT_COUNT)
        .map(({ id, createdAt, visitTypeName, location }) => (
          <Chip
            key={`${id} ${createdAt}`}
            number={location.corvelNumber}
            color={types.colorOf(visitTypeName)}
            iconUrl={types.iconOf(visitTypeName)}
          />
        ))}
      {more > 0 && <BaseText style={styles.more}>{`+${more}`}</BaseText>}
    </PressableOpacity>
  );
});

type TProps = Pick<TDayProps, 'isLoading' | 'types' | 'onPress'> & {
  /** Any day of the month. */
  month: string;
  /** What is known of this month. */
  days?: TCalendarDays;
};

/** A month in whole weeks, with its first visits of each day. */
export const MonthPage = memo(function MonthPage({ month, days, ...rest }: TProps) {
  // The dates include days of the neighbouring months that fill the first and last week: March
  // 2025 gives 42, from 24 February to 6 April.
  const dates = useMemo(() => getListDateOfSpecificMonthFromDate(month), [month]);
  // 35 dates make 5 weeks and 42 make 6. The length has to be a multiple of seven, or the last
  // days would be cut off.
  const weeks = dates.length / DAYS_IN_WEEK;
  return (
    <View style={styles.month}>
      {Array.from({ length: weeks }, (_, week) => (
        <View key={dates[week * DAYS_IN_WEEK]} style={styles.week}>
          {dates.slice(week * DAYS_IN_WEEK, (week + 1) * DAYS_IN_WEEK).map((day) => (
            <MonthDay key={day} day={day} visits={days?.[day] ?? NO_VISITS} {...rest} />
          ))}
        </View>
      ))}
    </View>
  );
});

/**
 * Weeks share the page's height equally, so a month of six weeks has lower cells than one of five.
 * What doesn't fit into a cell is clipped.
 */
const styles = StyleSheet.create({
  month: { flex: 1, backgroundColor: colors.white },
  week: { flex: 1, flexDirection: 'row' },
  day: {
    flex: 1,
    gap: 2,
    padding: 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.gray200,
    overflow: 'hidden',
  },
  mark: {
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    width: 26,
    height: 26,
    borderRadius: 13,
  },
  today: { borderWidth: 1, borderColor: colors.black },
  dayNumber: { ...fonts.REGULAR_12_16, color: colors.black },
  freeNumber: { color: colors.gray400 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 2,
    borderRadius: 2,
    overflow: 'hidden',
  },
  number: { ...fonts.REGULAR_12_16, flexShrink: 1, color: colors.white },
  /** On the light grey of a type that isn't known. */
  plainNumber: { color: colors.black },
  more: { ...fonts.REGULAR_12_16, textAlign: 'right', color: colors.black },
});
