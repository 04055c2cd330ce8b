/*
 * Builds a gallery area that shows the dashboard components with fixed sample data. The module
 * constants prepare scores, metrics, status cells, bar columns and hourly curves once at load, and
 * Content hands them to the specimens as props. The same constants feed several components, so a
 * change to one sample shows up wherever it is reused. Only the period switches keep state; the
 * other press and filter handlers passed here do nothing.
 */
import { useState } from 'react';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { SheetHost } from '@/components/bottomSheet/SheetHost';
import { BarChart } from '@/components/charts/BarChart';
import { Chart } from '@/components/charts/Chart';
import { LinesChart } from '@/components/charts/LinesChart';
import { BreakdownTable } from '@/components/dashboard/BreakdownTable';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { DashboardWidget } from '@/components/dashboard/DashboardWidget';
import { DateRangeFilterButton } from '@/components/dashboard/DateRangeFilterButton';
import { OverallScore } from '@/components/dashboard/OverallScore';
import { OverallScoreV2 } from '@/components/dashboard/OverallScoreV2';
import { PercentageWidget } from '@/components/dashboard/PercentageWidget';
import { PeriodSwitch } from '@/components/dashboard/PeriodSwitch';
import { ScoreTable } from '@/components/dashboard/ScoreTable';
import { EScorePerformanceClass, getScoreColor } from '@/components/dashboard/scores';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { colors } from '@/theme/colors';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * Turns a list of scores into a record keyed by the first day of successive months. Index 0 gives
 * month 4, so 3.2 lands under 2026-04-01, and the last score, 4.4, under 2026-09-01. The padding
 * keeps months at two digits; a longer list would run past month 12 after nine entries and form
 * invalid dates.
 */
const chart = Object.fromEntries(
  [3.2, 2.8, 1.6, 3, 3.9, 4.4].map((score, index) => [
    `2026-${String(index + 4).padStart(2, '0')}-01`,
    score,
  ]),
);

/**
 * Base metric that the table rows and the overall row are spread from, so a field changed here
 * changes in each copy that does not override it. The const assertion keeps the unit a literal
 * type; without it the property would widen to string, because the object is declared apart from
 * the prop that receives it.
 */
const metric = {
  name: 'speed',
  humanReadableName: 'Speed of service at the counter',
  unitOfMeasure: 'NUMBER' as const,
  value: 3.5,
  performanceClass: EScorePerformanceClass.ABOVE_TARGET,
  weight: 25,
  delta: 4.2,
};
/**
 * Covers both shapes of a row: the first has one nested metric, the second an empty list. The
 * nested entry overrides value with 92 but inherits the unit, weight and delta of the base, while
 * both top rows keep 3.5.
 */
const metrics = [
  { ...metric, metrics: [{ ...metric, name: 'queue', humanReadableName: 'Queue', value: 92 }] },
  { ...metric, name: 'taste', humanReadableName: 'Taste', metrics: [] },
];

/**
 * Builds one status cell. The text passed as value also serves as the title, and each cell gets
 * the same count of 14, so only the label, colour, icon and percentage tell the cells apart.
 */
const cell = (value: string, color: string, iconName: string, valuePercent: string) => ({
  value,
  title: value,
  color,
  iconName,
  valuePercent,
  valueNumber: '14',
});
/**
 * The percentages are written by hand and add up to 100 (87.5 + 9.5 + 3). Nothing computes them
 * from the counts, so keep the sum in step when editing one.
 */
const cells = [
  cell('On time', colors.green500, AppIcons.ChecklistStatusOnTime, '87.5%'),
  cell('Late', colors.secondary500, AppIcons.ChecklistStatusLate, '9.5%'),
  cell('Missed', colors.primary500, AppIcons.ChecklistStatusNotSubmitted, '3%'),
];

/**
 * Shared handler for callbacks whose result the gallery does not display.
 */
const ignore = () => {};

/**
 * Prefixes the number as it is, without rounding or grouping: 3900 becomes €3900 and 412.5 becomes
 * €412.5. The charts receive it as their formatter, and the column captions are built with it too.
 */
const euros = (value: number) => `€${value}`;
/**
 * One stacked column per weekday. The key comes from the index because the labels T and S each
 * occur twice and could not identify a column.
 */
const columns = ['M', 'T', 'W', 'T', 'F', 'S', 'S'].map((label, index) => {
  // Totals climb by 450 a day, from 1200 to 3900. Each is split into a half and two quarters, so
  // the parts add up to the captioned total: the first column is 600 + 300 + 300. There are three
  // parts because the charts below pass three bar colours.
  const total = 1200 + index * 450;
  return {
    key: String(index),
    label,
    values: [total / 2, total / 4, total / 4],
    caption: euros(total),
    spokenLabel: `${label}: ${euros(total)}`,
  };
});
/**
 * 25 entries rather than 24, so that both ends of the day, 0h and 24h, have a tick. The list
 * supplies the tick marks and also the x positions of the curves.
 */
const hours = Array.from({ length: 25 }, (_, at) => ({ at, label: `${at}h` }));
/**
 * Samples a sine arch at each hour. Negative values are clamped to 0, so the curve is flat until
 * 8h, peaks near 16h and is back at 0 by 24h. Hours after end yield null instead of 0, which keeps
 * "no value yet" apart from "nothing sold": day(500, 12) has numbers through 12h, about 359 at the
 * last, and null from 13h on.
 */
const day = (height: number, end = 24) =>
  hours.map(({ at: x }) => ({
    x,
    y: x > end ? null : height * Math.max(0, Math.sin((x - 8) / 5)),
  }));

/**
 * Holds one period for both looks of the switch, so pressing a tab in either one moves the
 * selection in both.
 */
function Switches() {
  const [period, setPeriod] = useState<EScoreCardPeriod>(EScoreCardPeriod.MONTH);
  return (
    <>
      <PeriodSwitch selectedPeriod={period} onTabPress={setPeriod} />
      <PeriodSwitch selectedPeriod={period} onTabPress={setPeriod} isV2UI />
    </>
  );
}

export const dashboardArea: TArea = {
  name: 'Dashboard',
  // The second BarChart copies each column to add a lineValue of 2500, leaving the shared columns
  // untouched for the first chart. In the LinesChart, the maximum of 520 leaves room above the
  // higher curve's 500, and the marker at 12.5 falls just after the last actual point at 12h,
  // while the forecast runs on. One SheetHost encloses all the groups, so each specimen renders
  // beneath it.
  Content: () => (
    <SheetHost>
      <Group title="Scores">
        <Specimen wide label="OverallScore">
          <OverallScore
            overallScore={4.2}
            performanceClass={EScorePerformanceClass.ABOVE_TARGET}
            delta={2.5}
            period={EScoreCardPeriod.YEAR}
            title="Monthly Overall Score"
            forWidget
          />
        </Specimen>
        <Specimen wide label="OverallScoreV2">
          <OverallScoreV2
            overallScore={1.8}
            performanceClass={EScorePerformanceClass.SIGNIFICANTLY_BELOW_TARGET}
            title="Weekly Overall Score"
          />
          <OverallScoreV2 title="Weekly Overall Score" />
        </Specimen>
        <Specimen wide label="PeriodSwitch">
          <Switches />
        </Specimen>
      </Group>
      <Group title="Charts and tables">
        <Specimen wide label="Chart">
          <Chart
            chartData={chart}
            period={EScoreCardPeriod.YEAR}
            getDotColor={getScoreColor}
            isLastSelectedByDefault
          />
        </Specimen>
        <Specimen wide label="BarChart">
          <BarChart
            height={250}
            columns={columns}
            barColors={[colors.primary500, colors.secondary200, colors.blue700]}
            formatValue={euros}
            onPress={ignore}
          />
          <BarChart
            height={250}
            columns={columns.map((column) => ({ ...column, lineValue: 2500 }))}
            barColors={[colors.gray200, colors.gray200, colors.gray200]}
            lineColor={colors.primary500}
            window={{ from: 2, to: 6 }}
            formatValue={euros}
          />
        </Specimen>
        <Specimen wide label="LinesChart">
          <LinesChart
            height={266}
            maximum={520}
            formatValue={euros}
            domain={{ from: 0, to: 24 }}
            window={{ from: 9, to: 15 }}
            ticks={hours}
            marker={12.5}
            lines={[
              { key: 'forecast', color: colors.blue500, points: day(400) },
              { key: 'actual', color: colors.green500, points: day(500, 12) },
            ]}
          />
        </Specimen>
        <Specimen wide label="ScoreTable">
          <ScoreTable metrics={metrics} overall={{ ...metric, name: 'Overall' }} />
        </Specimen>
        <Specimen wide label="BreakdownTable">
          <BreakdownTable
            title="Restaurants"
            isInitiallyExpanded
            data={[{ title: 'Harbour Street', percentages: [66, 34, 0] }]}
          />
        </Specimen>
      </Group>
      <Group title="Cards and widgets">
        <Specimen wide label="DashboardCard">
          <DashboardCard title="Scorecard">
            <EmptyComponent />
          </DashboardCard>
        </Specimen>
        <Specimen wide label="DashboardWidget">
          <DashboardWidget title="my restaurants" subtitle="All of them" />
          <DashboardWidget title="disabled" disabled />
        </Specimen>
        <Specimen wide label="PercentageWidget">
          <PercentageWidget
            widgetTitle="Routines (16)"
            statsGridData={cells}
            onPressStatsGrid={ignore}
            onSubmitFilter={ignore}
            isResponsive={false}
          />
          <PercentageWidget
            widgetTitle="Loading"
            statsGridData={[]}
            onPressStatsGrid={ignore}
            isLoading
          />
        </Specimen>
        <Specimen wide label="DateRangeFilterButton">
          <DateRangeFilterButton />
        </Specimen>
      </Group>
    </SheetHost>
  ),
};
