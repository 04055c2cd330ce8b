/*
 * Counts the routines that the history's filters ask for by name and by shift, and draws both
 * counts as bars. The filters give status and days, these make up the request and the key of the
 * list that usePages holds, and a layout effect starts the loading when that list is missing. The
 * counting is done here, on a single page of up to 200 routines, so the figures describe that page
 * and not necessarily everything there is. Nothing is drawn unless one status with a title is
 * chosen and some name comes up at least twice.
 */
import { type ReactNode, useCallback, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { getHistoryChecklists } from '@/features/RoutineHistory/api';
import { selectHistorySearch } from '@/features/RoutineHistory/filters/selectors';
import { selectHistoryChecklistsTotalElements } from '@/features/RoutineHistory/selectors';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { ShiftBadge } from '@/features/ShiftSelection/components/ShiftBadge';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, ROW_COLUMN } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { groupBy } from '@/utils/lists';
import { usePages } from './usePages';

/**
 * The id is for usePages; name and shift are what gets counted.
 */
type TPastRoutine = Pick<THistoryChecklist, 'id' | 'name' | 'shiftType'>;

/** Enough to see what comes up again and again. */
const COUNTED = 200;
/**
 * Holds for names and for shifts alike. The fixed height of the placeholder is made for this
 * number and has to change with it.
 */
const SHOWN = 3;

/**
 * A status that isn't listed here has no title, and without a title nothing is loaded or shown.
 * Adding an entry is what switches the widget on for another status.
 */
const TITLES: Partial<Record<string, TTextKey>> = {
  NOT_SUBMITTED: 'mobile.coachDashboard.restaurantDetail.oftenMissed',
  OVERDUE: 'mobile.coachDashboard.restaurantDetail.oftenLate',
};

/** What most of the routines have in common, the most frequent first. */
const countBy = (
  routines: readonly TPastRoutine[],
  keyOf: (routine: TPastRoutine) => string | undefined,
) =>
  [...groupBy(routines, keyOf)]
    .flatMap(([key, { length }]) => (key ? [{ key, count: length }] : []))
    .sort((one, other) => other.count - one.count)
    .slice(0, SHOWN);

type TBarsProps = {
  /**
   * Has to be sorted with the highest first, as countBy leaves it: the first count sets the scale.
   */
  counts: readonly { key: string; count: number }[];
  renderName: (key: string) => ReactNode;
};

function Bars({ counts, renderName }: TBarsProps) {
  // The longest bar fills its track and the others are measured against it: counts of 8, 4 and 2
  // give widths of 100%, 50% and 25%. With no counts there are no rows, so the fallback is never
  // drawn.
  const highest = counts[0]?.count ?? 1;
  return counts.map(({ key, count }) => (
    <View key={key} style={styles.row}>
      <View style={styles.name}>{renderName(key)}</View>
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${(count / highest) * 100}%` }]} />
      </View>
      <BaseText style={styles.count}>{count}</BaseText>
    </View>
  ));
}

/**
 * Stands outside the component so that it is the same function on each render.
 */
const idOf = ({ id }: TPastRoutine) => id;
/**
 * The filters may hold a string, a Date or nothing; null and undefined both come out as undefined.
 */
const toDay = (day?: string | Date | null) => (day ? getDayDate(day) : undefined);

/**
 * Which routines a restaurant misses most, and in which shifts: why its figures are what they are. There
 * only while the history's filters ask for what was missed, or for what was late.
 */
export function OftenMissed({ storeId }: { storeId: number }) {
  const search = useSelector(selectHistorySearch);
  // A second status lands in others, and the title is then false: two kinds mixed in one count
  // would fit neither heading.
  const [status, ...others] = search.status;
  const title = others.length === 0 && TITLES[status ?? ''];
  const dateFrom = toDay(search.dateFrom);
  const dateTo = toDay(search.dateTo);
  // Rebuilt only when a value of the request changes. These are the same four values that make up
  // the key below, and the two have to stay in step, or a list would be filed under a key that
  // doesn't describe it.
  const getPage = useCallback(
    (offset: number) =>
      getHistoryChecklists({
        storeId,
        dateFrom,
        dateTo,
        offset,
        pageSize: COUNTED,
        status: status ? [status] : [],
      }),
    [storeId, status, dateFrom, dateTo],
  );
  // Absent days leave gaps but keep their position: store 7 with OVERDUE and no days gives
  // "7,OVERDUE,,".
  const key = [storeId, status, dateFrom, dateTo].join();
  // Only the first page is ever asked for, as loadMore isn't used. Whether that was everything
  // decides between the two wordings under the title.
  const { list, load, isLoading, isComplete } = usePages<TPastRoutine>({ key, getPage, idOf });
  // Without a title the list isn't called missing, which keeps the effect from loading for
  // statuses that aren't shown.
  const isMissing = !!title && !list;
  // Before the routines below are painted: they would move down later.
  useLayoutEffect(() => {
    if (isMissing) load();
  }, [isMissing, load]);
  // How many routines the history itself lists for this store. With fewer than two no name can
  // come up twice, so no room is held for a box that would vanish again.
  const listed = useSelected(selectHistoryChecklistsTotalElements, { storeId });
  if (isMissing && isLoading && listed > 1) return <View style={[styles.box, styles.toCome]} />;

  const routines = list?.items ?? [];
  // Sorted, so the first count is the highest: if that is 1, all names are single cases. A list
  // that is still missing counts as empty and ends the same way.
  const names = countBy(routines, ({ name }) => name);
  // Single cases have no pattern.
  if (!title || (names[0]?.count ?? 0) < 2) return null;
  return (
    <View style={styles.box}>
      <View style={styles.column}>
        <View>
          <BaseText role="heading" style={fonts.BOLD_16_24}>
            {translate(title)}
          </BaseText>
          <BaseText style={styles.hint}>
            {translate(
              `mobile.coachDashboard.restaurantDetail.${isComplete ? 'routines' : 'lastRoutines'}`,
              { count: routines.length },
            )}
          </BaseText>
        </View>
        <Bars
          counts={names}
          renderName={(name) => <BaseText style={fonts.REGULAR_14_20}>{name}</BaseText>}
        />
        <Bars
          counts={countBy(routines, ({ shiftType }) => shiftType)}
          // As the routines of that shift are headed.
          renderName={(shiftType) => (
            <ShiftBadge shiftType={shiftType} title={shiftToTranslateMapping(shiftType)} />
          )}
        />
      </View>
    </View>
  );
}

/**
 * Names and bars share the room three to two. The count has a minimum width and is set to the
 * right, so the tracks of different rows end together.
 */
const styles = StyleSheet.create({
  box: {
    marginBottom: 8,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  /** With three routines and three shifts. */
  toCome: { height: 292 },
  column: { ...ROW_COLUMN, gap: 12 },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 3, alignItems: 'flex-start' },
  track: { flex: 2 },
  bar: { height: 8, borderRadius: 4, backgroundColor: colors.primary500 },
  count: { ...fonts.BOLD_14_24, minWidth: 28, textAlign: 'right' },
});
