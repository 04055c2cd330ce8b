import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId, selectPrimaryBrand } from '@/auth/profile/selectors';
import { Chart } from '@/components/charts/Chart';
import { getOverAllScoreSubtitle, getOverAllScoreTitle } from '@/components/charts/scoreTexts';
import { OverallScoreV2 } from '@/components/dashboard/OverallScoreV2';
import { PeriodSwitch } from '@/components/dashboard/PeriodSwitch';
import { ScoreTable } from '@/components/dashboard/ScoreTable';
import {
  EUnitOfMeasure,
  getDefaultPeriodByUserBrand,
  getScoreColor,
} from '@/components/dashboard/scores';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { OptimizedScreen } from '@/components/OptimizedScreen';
import { Loaded } from '@/components/status/Loaded';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { fetchScoreCardMetrics, scoreCardFetch, scoreCardMetricsFetch } from '../actions';
import { selectScoreCardByPeriod } from '../selectors';

const SPANS: Partial<Record<EScoreCardPeriod, string>> = { FISCAL_PERIOD: 'period', MONTH: 'week' };
const getScoreTitle = (period: EScoreCardPeriod) =>
  translate(`mobile.dashboard.scoreCard.overallScore.${SPANS[period] ?? 'month'}`);

type TScoresProps = { storeId: number; period: EScoreCardPeriod; isByPeriods: boolean };

/** One period's score, those before it, and what it is made of: a press on an older one shows its parts. */
function Scores({ storeId, period, isByPeriods }: TScoresProps) {
  const dispatch = useDispatch();
  const [day, setDay] = useState<string>();
  const score = useSelected(selectScoreCardByPeriod, period);
  const scoreOfDay = useSelected(selectScoreCardByPeriod, period, day);
  const request = useRequest(scoreCardFetch, { storeId, period });
  const ofDay = useProgress(scoreCardMetricsFetch);
  const fractionDigits = isByPeriods ? 2 : undefined;

  const selectDay = (date: string) => {
    setDay(date);
    dispatch(fetchScoreCardMetrics(undefined, { storeId, period, date }));
  };

  return (
    <Loaded {...request} data={score}>
      {({ chart, periodNumbers, ...last }) => {
        const isOlder = day !== undefined && day !== Object.keys(chart ?? {}).at(-1);
        const shown = isOlder ? scoreOfDay : last;
        const isMissing = isOlder && !shown && !ofDay.isLoading;
        const overall = translate('mobile.dashboard.scoreCard.overall');
        return (
          <RefreshableScroll
            onRefresh={request.load}
            isRefreshing={request.isLoading}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <View style={styles.card}>
              <View>
                <BaseText role="heading" style={fonts.BOLD_22_32}>
                  {getOverAllScoreTitle(period, chart, periodNumbers)}
                </BaseText>
                <BaseText style={styles.subtitle}>
                  {getOverAllScoreSubtitle(period, chart, periodNumbers)}
                </BaseText>
              </View>
              <OverallScoreV2
                overallScore={last.overallScore}
                performanceClass={last.performanceClass}
                period={period}
                title={getScoreTitle(period)}
                fractionDigits={fractionDigits}
              />
              <Chart
                chartData={chart}
                periodNumbers={periodNumbers}
                period={period}
                fractionDigits={fractionDigits}
                isLoading={!chart && request.isLoading}
                chartLineColor={temporaryColors.black100}
                getDotColor={getScoreColor}
                onDotPressed={selectDay}
              />
              {isMissing ? (
                <RefreshFailed
                  onRetry={() => selectDay(day)}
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

/** How the assigned restaurant is rated. */
export function ScoreCard() {
  const storeId = useSelector(selectAssignedStoreId);
  const brand = useSelector(selectPrimaryBrand);
  const [chosen, setChosen] = useState<EScoreCardPeriod>();
  // These know no other span.
  const isByPeriods = brand === EPrimaryBrand.DVUS;
  const period = (!isByPeriods && chosen) || getDefaultPeriodByUserBrand(brand);
  if (!storeId) return <NoDataComponent />;
  return (
    <OptimizedScreen>
      <View style={styles.screen}>
        {!isByPeriods && (
          <PeriodSwitch isV2UI onTabPress={setChosen} customStyleContainer={styles.switch} />
        )}
        <Scores key={period} storeId={storeId} period={period} isByPeriods={isByPeriods} />
      </View>
    </OptimizedScreen>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  switch: { alignSelf: 'flex-end', margin: GRID_OFFSET_HORIZONTAL },
  content: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 24 },
  card: { gap: 24, padding: 16, borderRadius: 16, backgroundColor: colors.white },
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
