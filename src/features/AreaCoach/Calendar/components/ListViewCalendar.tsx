/*
 * Turns the calendar's sections into one flat list of rows with known heights, and adds these up
 * to the offset of each. The offsets serve both ways: a new `target` scrolls to where its day
 * begins, and scrolling finds the row at the top and tells its day through `onDay`. This holds
 * only while each row is drawn exactly as high as `heightOf` says.
 */
import { memo, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { createParentTestIDObject } from '@/utils/testIds';
import { useOneOpenRow } from '../../components/swipedRows';
import { MONTH_DAY_YEAR_FORMAT } from '../constants';
import { getDayOrNameOfTheDay } from '../labels';
import type { TCalendarSection, TCalendarVisit } from '../types';
import { ListViewCalendarItem, SECTION_ITEM_HEIGHT } from './ListViewCalendarItem';
import { scrolledTo } from './scrolledTo';

const listViewTestIds = createParentTestIDObject('ListViewCalendar', ['List']);

const SECTION_HEADER_HEIGHT = 58;
const SECTION_NO_EVENT = 64;
/**
 * Has to be the height of `ListItemSeparator`, which is drawn inside the row of a visit and not
 * between rows.
 */
const SEPARATOR_HEIGHT = 1;

/** A row of the list: the name of a day, one of its visits, or that it has none. */
type TRow = { day: string; visit?: TCalendarVisit; isEmpty?: boolean; isFirst?: boolean };

/**
 * Each day gives at least two rows: its name, then its visits or the word that there are none.
 */
const toRows = (sections: readonly TCalendarSection[]): TRow[] =>
  sections.flatMap(({ title: day, data }) => [
    { day },
    ...data.map((visit, index) => ({ day, visit, isFirst: index === 0 })),
    ...(data.length === 0 ? [{ day, isEmpty: true }] : []),
  ]);

/**
 * A day with two visits takes 58 for its name, one item's height, and one item's height plus 1 for
 * the line between them.
 */
function heightOf({ visit, isEmpty, isFirst }: TRow) {
  if (visit) return SECTION_ITEM_HEIGHT + (isFirst ? 0 : SEPARATOR_HEIGHT);
  return isEmpty ? SECTION_NO_EVENT : SECTION_HEADER_HEIGHT;
}

/**
 * A day's name and its empty row differ only in `isEmpty`; without it both would have the same
 * key.
 */
const keyOf = ({ day, visit, isEmpty }: TRow) =>
  [day, visit ? `${visit.id} ${visit.createdAt}` : isEmpty].join(' ');

const DayHeader = memo(({ day }: { day: string }) => (
  <View role="heading" style={styles.header}>
    <BaseText style={styles.date}>{date(day).format(MONTH_DAY_YEAR_FORMAT)}</BaseText>
    <BaseText style={styles.name}>{getDayOrNameOfTheDay(day)}</BaseText>
  </View>
));

const NoEventToday = () => (
  <View style={styles.noEvent}>
    <BaseText style={styles.noEventText}>{translate('mobile.calendar.noEventForToday')}</BaseText>
  </View>
);

type TProps = {
  calendarData: readonly TCalendarSection[];
  /** The day that is at the top. */
  day: string;
  /**
   * Called while the list scrolls, also when the day is still the same.
   */
  onDay: (day: string) => void;
  /** A new object moves the list to its day. */
  target: { day: string };
};

/** What is planned, day by day. It knows how high each row is, so that it can stand anywhere at once. */
export function ListViewCalendar({ calendarData, day, onDay, target }: TProps) {
  const { bottom } = useSafeAreaInsets();
  const onOpen = useOneOpenRow();
  const list = useRef<FlatList<TRow>>(null);
  const rows = useMemo(() => toRows(calendarData), [calendarData]);
  // A day without visits followed by another gives the offsets 0, 58 and 122.
  const layout = useMemo(() => {
    let offset = 0;
    return rows.map((row, index) => {
      const length = heightOf(row);
      offset += length;
      return { length, offset: offset - length, index };
    });
  }, [rows]);
  /** Where the day begins, or the next one that is there. */
  const indexOf = (wanted: string) => {
    // Days written as "2027-01-08" sort as text, so this needs the sections in ascending order. A
    // day after all of them gives the last row.
    const index = rows.findIndex(({ day }) => day >= wanted);
    return index < 0 ? rows.length - 1 : index;
  };

  // The list opens at `day`, not at the target's. From then on targets are compared as objects, so
  // a new one with the same day brings the list back to it.
  const [aim, setAim] = useState({ day, target });
  if (aim.target !== target) setAim({ day: target.day, target });
  // Kept from the first drawing, so that the starting row doesn't change when `day` follows the
  // scrolling.
  const [first] = useState(() => indexOf(day));
  const [height, setHeight] = useState(0);
  // However little is planned after a day, there is room to bring it to the top.
  const end = layout.at(-1);
  // How much there is from the wanted day to the end. In a list 600 high, a last day without
  // visits has 122, so 478 are added below it.
  const below = end ? end.offset + end.length - (layout[indexOf(aim.day)]?.offset ?? 0) : 0;
  const shown = useRef<typeof aim>(undefined);
  // Runs after each drawing, but scrolls once for each aim. It waits for the height, as the room
  // below the last day depends on it. New rows alone don't move the list.
  useEffect(() => {
    if (height === 0 || shown.current === aim) return;
    shown.current = aim;
    list.current?.scrollToIndex({ index: indexOf(aim.day), animated: false });
  });

  const followScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const y = scrolledTo(event);
    if (y === undefined) return;
    // Half a point: positions are rounded.
    const top = layout.find(({ offset, length }) => offset + length > y + 0.5);
    // The top row is the first that ends below the edge. At 121.6, a row that ends at 122 counts
    // as gone already, and the next day is told.
    const row = top && rows[top.index];
    if (row) onDay(row.day);
  };

  // Stays the same function while `onOpen` does, so that scrolling, which can change `day` above,
  // gives the list no reason to draw its rows anew.
  const renderItem = useCallback(
    ({ item: { day, visit, isEmpty, isFirst } }: { item: TRow }) => {
      if (isEmpty) return <NoEventToday />;
      if (!visit) return <DayHeader day={day} />;
      return (
        <>
          {!isFirst && <ListItemSeparator hasPaddingHorizontal={false} />}
          <ListViewCalendarItem visit={visit} isToday={day === getDayDate()} onOpen={onOpen} />
        </>
      );
    },
    [onOpen],
  );

  return (
    <FlatList
      {...listViewTestIds.List}
      ref={list}
      data={rows}
      keyExtractor={keyOf}
      renderItem={renderItem}
      getItemLayout={(_, index) => layout[index] ?? { length: 0, offset: 0, index }}
      initialScrollIndex={first}
      initialNumToRender={10}
      // Rows that can be swiped take long to draw: the usual ten screens of them on either side are too many.
      maxToRenderPerBatch={5}
      windowSize={5}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onScroll={followScroll}
      scrollEventThrottle={100}
      style={styles.list}
      contentContainerStyle={[FORM_COLUMN, { paddingBottom: Math.max(bottom, height - below) }]}
    />
  );
}

/**
 * The name of a day and the empty row take their heights from the constants that `heightOf` uses;
 * padding or larger text can't make them grow.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  header: {
    ...BORDER_VERTICAL,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    height: SECTION_HEADER_HEIGHT,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  date: fonts.BOLD_14_24,
  name: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  noEvent: {
    alignItems: 'center',
    justifyContent: 'center',
    height: SECTION_NO_EVENT,
    backgroundColor: colors.secondary050,
  },
  noEventText: fonts.REGULAR_14_20,
});
