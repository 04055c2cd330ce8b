/*
 * Draws the parts of a screen about one score: an introduction, the score with its chart, and the
 * table of what it is made of. The components keep no state of their own. The parent decides which
 * day is chosen and passes the matching values down, and a press on a dot of the chart goes back
 * up through `onSelectDay`. `ScoreHistory` takes the whole period's `record` for the chart apart
 * from the `score` that is written large.
 */
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { Chart } from '@/components/charts/Chart';
import { OverallScore } from '@/components/dashboard/OverallScore';
import { ScoreTable } from '@/components/dashboard/ScoreTable';
import {
  EUnitOfMeasure,
  scoreTypeToChartColorMapping,
  type TScoreRecord,
} from '@/components/dashboard/scores';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { hexToRGB } from '@/utils/colors';

/** What scores are, and how old. */
export const ScoreIntroduction = () => (
  <BaseText style={styles.introduction}>
    {translate('mobile.coachDashboard.restaurantLeaderboard.detail.scorecard.content')}
  </BaseText>
);

type TProps = {
  title: string;
  /** The score's point in time, in words. */
  subtitle: string;
  period: EScoreCardPeriod;
  /** The period's own. */
  record: TScoreRecord;
  /** The one that is written large. */
  score?: number;
  /** How good that one is, once it is known. */
  performanceClass?: TScoreRecord['performanceClass'];
  fractionDigits?: number;
  /**
   * Handed on to the chart. A parent that sets it has to begin with the last day itself, as
   * `StoreScores` does, or the dot and the large number disagree.
   */
  isLastSelectedByDefault?: boolean;
  /**
   * `StoreScores` looks the day up in `record.chart`, so it has to be one of the keys there, such
   * as "2026-05-31".
   */
  onSelectDay: (day: string) => void;
  /** Stands beside the title. */
  rightSideComponent?: ReactNode;
};

/** A score among those before it, each of which can be chosen. */
export function ScoreHistory({
  title,
  subtitle,
  period,
  record,
  score,
  performanceClass,
  fractionDigits,
  isLastSelectedByDefault,
  onSelectDay,
  rightSideComponent,
}: TProps) {
  const { chart, periodNumbers } = record;
  // Comes from the record's class and not from the `performanceClass` prop, so the line keeps its
  // colour when an older point is chosen. Without a class it is undefined: the chart gets no line
  // colour, and only the fill falls back to `primary500`.
  const color = record.performanceClass && scoreTypeToChartColorMapping[record.performanceClass];
  return (
    <View style={styles.box}>
      <OverallScore
        title={title}
        subtitle={subtitle}
        period={period}
        overallScore={score}
        performanceClass={performanceClass}
        fractionDigits={fractionDigits}
        rightSideComponent={rightSideComponent}
      />
      <Chart
        chartData={chart}
        periodNumbers={periodNumbers}
        period={period}
        chartLineColor={color}
        underlineFillColor={hexToRGB(color ?? colors.primary500, 0.15)}
        fractionDigits={fractionDigits}
        isLastSelectedByDefault={isLastSelectedByDefault}
        hasYears
        onDotPressed={onSelectDay}
      />
    </View>
  );
}

type TPartsProps = {
  /** Absent while it is on its way. */
  record?: TScoreRecord;
  period: EScoreCardPeriod;
  isLoading?: boolean;
};

/** What a score is made of. */
export function ScoreParts({ record, period, isLoading = false }: TPartsProps) {
  // Has the shape of a metric, so that the total can stand in the same table as its parts. While
  // there is no record the row still has its name, with undefined for value, class, weight and
  // delta.
  const overall = useMemo(() => {
    const name = translate('mobile.dashboard.scoreCard.overall');
    return {
      name,
      humanReadableName: name,
      unitOfMeasure: EUnitOfMeasure.NUMBER,
      value: record?.overallScore,
      performanceClass: record?.performanceClass,
      weight: record?.weight,
      delta: record?.delta,
    };
  }, [record]);
  return (
    <ScoreTable metrics={record?.metrics} overall={overall} period={period} isLoading={isLoading} />
  );
}

const styles = StyleSheet.create({
  introduction: {
    ...fonts.REGULAR_14_20,
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  box: { gap: 24, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
});
