/*
 * Draws the table of metrics that make up a score, with the overall score as its last row. The
 * primary brand picks the set of columns, and a column for the change is added to either. Header
 * and rows walk through the same column list, so headings and cells stay in step. Each column
 * brings its own cell component, which gets the metric and the kind of row and decides from these
 * what to write. The table remembers which metric is open, so one at a time shows its children.
 */
import { memo, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { CollapsableContainer } from '@/components/accordion/CollapsableContainer';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Skeleton, type TBone } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';
import { decimalFormatter } from '@/utils/numbers';
import { createParentTestIDObject } from '@/utils/testIds';
import { RecordDate } from './RecordDate';
import {
  actual2024KeyMetricsMap,
  EScorePerformanceClass,
  EUnitOfMeasure,
  formatNewValue,
  formatToPercent,
  formatValue,
  getScoreTypeTextByType,
  isValidValue,
  scoreTypeToIconMapping,
  type TScoreMetric,
  type TSingleMetric,
} from './scores';

const scoreTableTestIDs = createParentTestIDObject('ScoreTable', ['ScoreTable2024']);

/** A metric of the list, one behind it, or the overall score below them. */
type TKind = 'regular' | 'expanded' | 'bottom';
/**
 * Shared by all cells, so that any of them can stand in any column.
 */
type TCellProps = { metric: TSingleMetric; kind: TKind };
/**
 * The title is the React key of a column and also the end of its translation key under
 * mobile.dashboard.metricsHeader, so it must be unique within a table and have a text there.
 */
type TColumn = { title: string; Cell: (props: TCellProps) => ReactNode };

/**
 * Works because each kind is also a key of styles; a new kind needs a style of the same name. The
 * styles are declared further down, which is fine as this runs only while rendering.
 */
const textStyleOf = (kind: TKind): StyleProp<TextStyle> => styles[kind];

const Text = ({ kind, children }: { kind: TKind; children: ReactNode }) => (
  <BaseText numberOfLines={1} style={[textStyleOf(kind), styles.value]}>
    {children}
  </BaseText>
);

/**
 * Values such as "2x standard" have no difference that could be put as a percentage, and are
 * looked up rather than calculated with.
 */
const isWorded = ({ unitOfMeasure }: TSingleMetric) => unitOfMeasure === EUnitOfMeasure.STRING;

// Columns

const WholeWeight = ({ metric, kind }: TCellProps) => (
  <Text kind={kind}>{formatToPercent(metric.weight)}</Text>
);
/**
 * Keeps up to one decimal: 12.5 reads "12.5%" and 3 reads "3%".
 */
const ExactWeight = ({ metric, kind }: TCellProps) => (
  <Text kind={kind}>{formatToPercent(metric.weight, false, 1)}</Text>
);

/**
 * Rises get a plus sign. A missing delta becomes a dash in formatToPercent, as on the overall row
 * of an older day.
 */
const Change = ({ metric, kind }: TCellProps) => (
  <Text kind={kind}>{isWorded(metric) ? DEFAULT_BLANK : formatToPercent(metric.delta, true)}</Text>
);

/** These brands see the figures, the others only how good they are. */
const BRANDS_WITH_VALUES: readonly unknown[] = [
  EPrimaryBrand.DV,
  EPrimaryBrand.QVR,
  EPrimaryBrand.DVUS,
];

/**
 * A cell is rendered as a component and not called as a function, which is what allows the hook in
 * here.
 */
function ScoreCell({ metric, kind }: TCellProps) {
  const hasValue = BRANDS_WITH_VALUES.includes(useSelector(selectPrimaryBrand));
  const { performanceClass } = metric;
  // Stays undefined without a class and also for NONE, which has no icon in the mapping; the cell
  // then shows the figure alone, or nothing for brands that don't see figures.
  const icon = performanceClass && scoreTypeToIconMapping[performanceClass];
  return (
    <View style={styles.figure}>
      {hasValue && <Text kind={kind}>{formatValue(metric.value, metric.unitOfMeasure, 1)}</Text>}
      {icon && (
        <SvgIcon
          role="img"
          aria-label={getScoreTypeTextByType(performanceClass)}
          name={icon}
          width={16}
          height={16}
        />
      )}
    </View>
  );
}

/** What was measured; metrics of the list are themselves counted in stars. */
function ActualCell({ metric, kind }: TCellProps) {
  const { value, unitOfMeasure } = metric;
  // Only the three counted ratings are in the map: "2x standard" gives "2x" with the "at standard"
  // line beneath. Another word, or a missing value turned into "undefined", finds no entry and
  // falls through to the plain text.
  const times = isWorded(metric) && actual2024KeyMetricsMap[String(value)];
  if (times) {
    return (
      <View>
        <BaseText style={[styles.expanded, styles.value]}>{times}</BaseText>
        <BaseText style={[styles.small, styles.value]}>
          {translate('mobile.dashboard.metricCell.atStandard')}
        </BaseText>
      </View>
    );
  }
  // On the list and overall rows the value is a star score, which StarCell writes, so here they
  // get a dash. Behind a metric, a number 4 is written as "4.0".
  return (
    <Text kind={kind}>
      {kind === 'expanded' ? formatNewValue(value, unitOfMeasure, 1) : DEFAULT_BLANK}
    </Text>
  );
}

/**
 * NONE is left out on purpose of the lookup: a class without an entry ends as a dash, not as zero
 * stars.
 */
const STARS: Partial<Record<string, number>> = {
  [EScorePerformanceClass.SIGNIFICANTLY_ABOVE_TARGET]: 5,
  [EScorePerformanceClass.ABOVE_TARGET]: 4,
  [EScorePerformanceClass.ON_TARGET]: 3,
  [EScorePerformanceClass.BELOW_TARGET]: 2,
  [EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET]: 1,
};

function StarCell({ metric, kind }: TCellProps) {
  // The empty default lets a metric without a class go through the lookup in STARS and miss.
  const { value, unitOfMeasure, performanceClass = '' } = metric;
  // The number comes from two places. Behind a metric, the value is what was measured, so the
  // stars follow from the class: ON_TARGET gives 3. On the other rows the value itself is the
  // number of stars.
  const stars =
    kind === 'expanded'
      ? STARS[performanceClass]
      : isValidValue(value)
        ? formatNewValue(value, unitOfMeasure, 1)
        : undefined;
  if (stars === undefined) return <Text kind={kind}>{DEFAULT_BLANK}</Text>;
  // formatNewValue returns a text, so "4.0" is turned back into 4 and written as short as
  // possible. What isn't a number, such as a word or a text with a percent sign, becomes NaN and
  // is shown as it stands.
  const count = Number(stars);
  return (
    <View style={styles.figure}>
      <Text kind={kind}>{Number.isNaN(count) ? stars : decimalFormatter(count, 1)}</Text>
      <SvgIcon name={AppIcons.TipRatingStarFilledOutline} width={12} height={12} />
    </View>
  );
}

const olderColumns: readonly TColumn[] = [
  { title: 'score', Cell: ScoreCell },
  { title: 'weight', Cell: WholeWeight },
];
/**
 * The measured value and its stars take the place of the single score column, and weights keep a
 * decimal.
 */
const newerColumns: readonly TColumn[] = [
  { title: 'actual', Cell: ActualCell },
  { title: 'star', Cell: StarCell },
  { title: 'weight', Cell: ExactWeight },
];

// Rows

type TRowProps = TCellProps & { columns: readonly TColumn[]; isNewer: boolean; isOpen?: boolean };

/**
 * isOpen has three states: true and false draw a caret, undefined draws none, for rows that can't
 * be opened. The caret's box stays in either case, so that names line up.
 */
function Row({ metric, kind, columns, isNewer, isOpen }: TRowProps) {
  return (
    <View style={[styles.row, isNewer && styles.lowRow, kind === 'bottom' && styles.lastRow]}>
      <View style={styles.caret}>
        {isOpen !== undefined && (
          <SvgIcon
            name={isOpen ? AppIcons.CaretDown : AppIcons.CaretRight}
            width={10}
            height={10}
            isRTL={IS_RTL}
          />
        )}
      </View>
      <View style={styles.name}>
        <BaseText numberOfLines={5} style={textStyleOf(kind)}>
          {metric.humanReadableName || metric.name}
        </BaseText>
        {isNewer && <RecordDate {...metric} style={styles.recordDate} />}
      </View>
      {columns.map(({ title, Cell }) => (
        <View key={title} style={styles.cell}>
          <Cell metric={metric} kind={kind} />
        </View>
      ))}
    </View>
  );
}

/**
 * Repeats the empty caret box and the name and cell widths of Row; change them together, or
 * headings drift away from their values.
 */
const Header = ({ columns }: Pick<TRowProps, 'columns'>) => (
  <View style={[styles.row, styles.header]}>
    <View style={styles.caret} />
    <BaseText style={[styles.headerText, styles.name]}>
      {translate('mobile.dashboard.metricsHeader.metric')}
    </BaseText>
    {columns.map(({ title }) => (
      <BaseText key={title} numberOfLines={2} style={[styles.headerText, styles.cell]}>
        {translate(`mobile.dashboard.metricsHeader.${title}`)}
      </BaseText>
    ))}
  </View>
);

// The table

const line = { height: 1, marginTop: 16 };
const bar: TBone = { height: 12, marginTop: 30, marginHorizontal: 16 };
/**
 * The bones are copied from one bar and changed by spreading, so an override has to come after the
 * spread.
 */
const tableSkeletonLayout: readonly TBone[] = [
  { ...bar, height: 24, marginTop: 12 },
  { ...bar, marginTop: 16 },
  bar,
  bar,
  line,
  { ...bar, marginTop: 16 },
  line,
];

type TProps = {
  /**
   * Without metrics, or with an empty list, nothing is drawn once loading ends, not even the
   * overall row.
   */
  metrics?: readonly TScoreMetric[];
  overall: TSingleMetric;
  period?: EScoreCardPeriod;
  isLoading?: boolean;
};

/** What a score is made of. A press on a metric shows what is behind it. */
export const ScoreTable = memo(function ScoreTable({
  metrics = [],
  overall,
  period,
  isLoading = false,
}: TProps) {
  const isNewer = useSelector(selectPrimaryBrand) === EPrimaryBrand.DV;
  // Holds a position and not a metric, as names can repeat. The same row therefore stays open when
  // other metrics arrive while the table is mounted.
  const [openIndex, setOpenIndex] = useState<number>();
  // Only MONTH is compared with last month; any other period, or none, gets the yearly heading.
  const title = period === EScoreCardPeriod.MONTH ? 'vsLastMonth' : 'vsLastYear';
  // Copied into a new array, so the shared column lists above aren't changed. The change ends up
  // last: three columns for older, four for newer.
  const columns = [...(isNewer ? newerColumns : olderColumns), { title, Cell: Change }];
  const look = { columns, isNewer };
  return (
    <Skeleton isLoading={isLoading} layout={tableSkeletonLayout} containerStyle={styles.table}>
      {metrics.length > 0 && (
        <View {...(isNewer && scoreTableTestIDs.ScoreTable2024)}>
          <Header columns={columns} />
          {metrics.map((metric, index) => {
            // With nothing open, openIndex is undefined and equals no index. Pressing the open row
            // sets it back to that.
            const isOpen = index === openIndex;
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: two metrics can share a name
              <View key={index}>
                <PressableOpacity
                  aria-expanded={isOpen}
                  onPress={() => setOpenIndex(isOpen ? undefined : index)}
                >
                  <Row {...look} metric={metric} kind="regular" isOpen={isOpen} />
                </PressableOpacity>
                <CollapsableContainer isExpanded={isOpen}>
                  {metric.metrics.map((child, place) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: two metrics can share a name
                    <Row key={place} {...look} metric={child} kind="expanded" />
                  ))}
                </CollapsableContainer>
              </View>
            );
          })}
          <Row {...look} metric={overall} kind="bottom" />
        </View>
      )}
    </Skeleton>
  );
});

/**
 * The entries regular, expanded and bottom are looked up by the kind of a row, so their names are
 * tied to TKind.
 */
const styles = StyleSheet.create({
  table: { paddingBottom: 24, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  lowRow: { minHeight: 32 },
  lastRow: { borderTopWidth: 1, borderColor: temporaryColors.gray150 },
  header: { minHeight: 35, paddingVertical: 0, backgroundColor: temporaryColors.gray50 },
  headerText: { ...fonts.SEMIBOLD_10_24, textAlign: 'right', color: temporaryColors.gray300 },
  caret: { width: 12 },
  // What is left to the others holds the longest heading on a narrow phone.
  name: { flex: 2.2, textAlign: 'left' },
  cell: { flex: 1, alignItems: 'flex-end' },
  figure: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  value: { textAlign: 'right' },
  regular: fonts.REGULAR_12_18,
  expanded: { ...fonts.REGULAR_12_18, color: temporaryColors.gray300 },
  bottom: fonts.SEMIBOLD_12_18,
  small: { ...fonts.REGULAR_10_12, color: temporaryColors.gray300 },
  recordDate: { ...fonts.REGULAR_10_12, marginTop: 8, color: colors.gray500 },
});
