/*
 * Draws a refreshable score card: the period's overall score, a chart, and a table of the metrics
 * behind one score. It keeps no state itself. A press on a chart dot goes out through onSelectDay,
 * and the answer comes back as day, scoreOfDay and isDayLoading. Only the table follows that
 * choice; the headline and the chart stay with the period's own score.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { Chart } from '@/components/charts/Chart';
import { Loaded } from '@/components/status/Loaded';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors, temporaryColors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { OverallScoreV2 } from './OverallScoreV2';
import { ScoreTable } from './ScoreTable';
import { EUnitOfMeasure, getScoreColor, type TScoreRecord } from './scores';

type TProps = {
  period: EScoreCardPeriod;
  title: string;
  /** What the score means. */
  description?: string;
  /**
   * Spread into Loaded as it is, so these names must match its props; load also serves the pull to
   * refresh.
   */
  request: { load: () => void; isLoading: boolean; hasFailed: boolean };
  /** The period's own score. Undefined without an answer. */
  score?: TScoreRecord;
  /** The day of its chart that was chosen, and the score of that. */
  day?: string;
  /**
   * Read only while an older day is chosen; for the last day of the chart the table takes score
   * instead.
   */
  scoreOfDay?: TScoreRecord;
  /**
   * Separates a score that is still on its way, which gives a skeleton, from one that didn't come,
   * which gives a retry.
   */
  isDayLoading: boolean;
  /**
   * Also called with the day already chosen, as the retry, so the same day has to load again.
   */
  onSelectDay: (day: string) => void;
  fractionDigits?: number;
  /** Of a pressed point of the chart. */
  pointDigits?: number;
  /** Stands above all. */
  renderHeader?: (score: TScoreRecord) => ReactNode;
};

/** A period's score, those before it, and what it is made of: a press on an older one shows its parts. */
export function ScoreCardPage({
  period,
  title,
  description,
  request,
  score,
  day,
  scoreOfDay,
  isDayLoading,
  onSelectDay,
  fractionDigits,
  pointDigits = fractionDigits,
  renderHeader,
}: TProps) {
  return (
    <Loaded {...request} data={score}>
      {(last) => {
        const { chart, periodNumbers } = last;
        // The last key counts as the newest day, so the chart must arrive sorted by date. With
        // keys 2026-01-31 and 2026-02-28, January is older and February is not. Without a chart,
        // any chosen day counts as older.
        const isOlder = day !== undefined && day !== Object.keys(chart ?? {}).at(-1);
        const shown = isOlder ? scoreOfDay : last;
        // Without the isOlder check, a newest score would never get here anyway, but the check
        // also tells the compiler that day is set for the retry.
        const isMissing = isOlder && !shown && !isDayLoading;
        const overall = translate('mobile.dashboard.scoreCard.overall');
        return (
          <RefreshableScroll
            onRefresh={request.load}
            isRefreshing={request.isLoading}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <View style={styles.card}>
              {renderHeader?.(last)}
              <OverallScoreV2
                overallScore={last.overallScore}
                performanceClass={last.performanceClass}
                period={period}
                title={title}
                description={description}
                fractionDigits={fractionDigits}
              />
              <Chart
                chartData={chart}
                periodNumbers={periodNumbers}
                period={period}
                fractionDigits={pointDigits}
                isLoading={!chart && request.isLoading}
                chartLineColor={temporaryColors.black100}
                getDotColor={getScoreColor}
                onDotPressed={onSelectDay}
              />
              {isMissing ? (
                <RefreshFailed
                  onRetry={() => onSelectDay(day)}
                  text={translate('mobile.common.loadFailed.title')}
                />
              ) : (
                <ScoreTable
                  isLoading={isOlder ? !shown : !last.metrics && request.isLoading}
                  period={period}
                  metrics={shown?.metrics}
                  overall={{
                    name: overall,
                    humanReadableName: overall,
                    unitOfMeasure: EUnitOfMeasure.NUMBER,
                    value: shown?.overallScore,
                    performanceClass: shown?.performanceClass,
                    weight: shown?.weight,
                    delta: isOlder ? undefined : last.delta,
                  }}
                />
              )}
            </View>
          </RefreshableScroll>
        );
      }}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  content: { ...FORM_COLUMN, paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 24 },
  card: { gap: 24, padding: 16, borderRadius: 16, backgroundColor: colors.white },
});
