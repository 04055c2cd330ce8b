/*
 * Shows how a whole divides into statuses: pressable cells side by side, then a breakdown table,
 * in a dashboard frame with an optional period filter. It keeps no state; a press on a cell goes
 * back to the owner as that status's `value`. The body depends first on `isLoading`, then on
 * whether there are cells, and is a skeleton, the grid, the notice or the empty state. The filter
 * stands outside that choice, so the period can be changed even when there is nothing to show for
 * it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsDVUSPrimaryBrand } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BreakdownTable, type TBreakdownTableItem } from './BreakdownTable';
import { DashboardWidget } from './DashboardWidget';
import { DateRangeFilterButton, type TDateRangeFilter } from './DateRangeFilterButton';

/** A status, and how much of the whole it is. */
export type TPercentageStatsGridItem = {
  /**
   * Handed back on a press, and not shown.
   */
  value: string;
  /**
   * Serves as the React key of the cell and as a column title of the table too, so it has to be
   * unique within a grid.
   */
  title: string;
  color: string;
  iconName: string;
  /**
   * Shown as it is, so it comes with its sign, as in `25%`.
   */
  valuePercent: string;
  valueNumber: string;
};

type TGridProps = {
  /** What is counted. */
  about: string;
  data: readonly TPercentageStatsGridItem[];
  onPress: (value: string) => void;
  disabled?: boolean;
};

/** Cells side by side, each leading to what it counts. */
export const PercentageStatsGrid = ({ about, data, onPress, disabled = false }: TGridProps) => (
  <View style={styles.grid}>
    {data.map(({ value, title, color, iconName, valuePercent, valueNumber }) => (
      <PressableOpacity
        key={title}
        accessibilityLabel={`${title}: ${valuePercent}, ${valueNumber}, ${about}`}
        disabled={disabled}
        onPress={() => onPress(value)}
        style={styles.cell}
      >
        <SvgIcon name={iconName} width={20} height={20} color={color} />
        <BaseText style={[fonts.REGULAR_14_20, { color }]}>{title}</BaseText>
        <View style={styles.figures}>
          <View>
            <BaseText style={fonts.BOLD_20_30}>{valuePercent}</BaseText>
            <BaseText style={styles.count}>{valueNumber}</BaseText>
          </View>
          <ForwardArrow />
        </View>
      </PressableOpacity>
    ))}
  </View>
);

/**
 * From top to bottom as in a cell: a round bone for the icon, as 10 is half of 20, then the title
 * and the percentage.
 */
const BONES = [
  { width: 20, height: 20, borderRadius: 10 },
  { width: '60%', height: 10, marginTop: 8 },
  { width: 50, height: 20, marginTop: 8 },
] as const;
/**
 * Serve as React keys. There are three placeholders, however many statuses come later.
 */
const COLUMNS = ['first', 'second', 'third'];

/**
 * Uses the grid and cell styles of the loaded grid, so both divide the width alike.
 */
export const PercentageWidgetLoading = () => (
  <View style={styles.grid}>
    {COLUMNS.map((column) => (
      <Skeleton
        key={column}
        isLoading
        layout={BONES}
        containerStyle={[styles.cell, styles.cellToCome]}
      />
    ))}
  </View>
);

/**
 * `notice` stands below the cells if there are any, and in place of the empty state if there are
 * none. It isn't shown during loading.
 */
type TProps = {
  widgetTitle: string;
  subtitle?: string;
  /**
   * While loading, a title reserves room for the table. Afterwards the table depends on its rows
   * alone.
   */
  breakdownTableTitle?: string;
  /** Empty as long as there are no counts. */
  statsGridData: readonly TPercentageStatsGridItem[];
  /**
   * The table takes its columns from the cells' titles, so the shares in a row have to keep the
   * order of `statsGridData`.
   */
  breakDownTableData?: readonly TBreakdownTableItem[];
  dateRangeFilter?: TDateRangeFilter;
  onPressStatsGrid: (value: string) => void;
  /**
   * Its presence brings up the filter; `dateRangeFilter` without it has no effect.
   */
  onSubmitFilter?: Parameters<typeof DateRangeFilterButton>[0]['onSubmit'];
  /**
   * Without it the header is disabled.
   */
  onPressHeader?: () => void;
  /**
   * Turns off the header and the cells. The filter isn't affected, nor is it passed to the table.
   */
  isWidgetDisabled?: boolean;
  isLoading?: boolean;
  isResponsive?: boolean;
  /** That the counts couldn't be asked for: nobody may take it for "none". */
  notice?: ReactNode;
  /** Stands between the cells and the table, also while they load: what comes later keeps its room. */
  children?: ReactNode;
};

/** How something divides into statuses, over a period that can be chosen. */
export function PercentageWidget({
  widgetTitle,
  subtitle,
  breakdownTableTitle = '',
  statsGridData,
  breakDownTableData = [],
  dateRangeFilter,
  onPressStatsGrid,
  onSubmitFilter,
  onPressHeader,
  isWidgetDisabled = false,
  isLoading = false,
  isResponsive,
  notice,
  children,
}: TProps) {
  // Their weeks run from Tuesday to Monday.
  const firstDayIndex = useSelector(selectIsDVUSPrimaryBrand) ? 1 : 0;
  return (
    <DashboardWidget
      title={widgetTitle}
      subtitle={subtitle}
      disabled={isWidgetDisabled || !onPressHeader}
      onPress={onPressHeader}
      isResponsive={isResponsive}
    >
      {onSubmitFilter && (
        <View style={styles.filter}>
          <DateRangeFilterButton
            {...dateRangeFilter}
            firstDayIndex={firstDayIndex}
            onSubmit={onSubmitFilter}
          />
        </View>
      )}
      {isLoading ? (
        <>
          <PercentageWidgetLoading />
          {children}
          {!!breakdownTableTitle && <View style={styles.tableToCome} />}
        </>
      ) : (
        <>
          {statsGridData.length > 0 ? (
            <PercentageStatsGrid
              about={widgetTitle}
              data={statsGridData}
              onPress={onPressStatsGrid}
              disabled={isWidgetDisabled}
            />
          ) : (
            (notice ?? <EmptyComponent />)
          )}
          {statsGridData.length > 0 && notice}
          {children}
          {breakDownTableData.length > 0 && (
            <BreakdownTable
              title={breakdownTableTitle}
              about={widgetTitle}
              columns={statsGridData.map(({ title }) => title)}
              data={breakDownTableData}
            />
          )}
        </>
      )}
    </DashboardWidget>
  );
}

/**
 * Cells have no border at their end, so neighbours share one line instead of drawing two.
 * `cellToCome` and `tableToCome` hold room for content that is still loading.
 */
const styles = StyleSheet.create({
  filter: { paddingHorizontal: 16, paddingBottom: 12 },
  grid: { flexDirection: 'row', backgroundColor: colors.white },
  cell: {
    flex: 1,
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderEndWidth: 0,
    borderColor: colors.gray200,
  },
  cellToCome: { minHeight: 124 },
  tableToCome: { height: 57, backgroundColor: colors.white },
  figures: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
