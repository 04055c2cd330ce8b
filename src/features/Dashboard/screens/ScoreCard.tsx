/*
 * Shows how the assigned restaurant is rated, over a period that the user can switch unless the
 * brand knows just one. ScoreCard works out the store and period, and Scores feeds the shared page
 * with the period's score, its request, and the score of a day picked from it. Both scores come
 * from the same selector, with or without the day.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId, selectPrimaryBrand } from '@/auth/profile/selectors';
import { getOverAllScoreSubtitle, getOverAllScoreTitle } from '@/components/charts/scoreTexts';
import { PeriodSwitch } from '@/components/dashboard/PeriodSwitch';
import { ScoreCardPage } from '@/components/dashboard/ScoreCardPage';
import { getDefaultPeriodByUserBrand } from '@/components/dashboard/scores';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { OptimizedScreen } from '@/components/OptimizedScreen';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { fetchScoreCardMetrics, scoreCardFetch, scoreCardMetricsFetch } from '../actions';
import { selectScoreCardByPeriod } from '../selectors';

/**
 * Names the span that one score covers, which is shorter than the period on show: MONTH is made up
 * of weeks, so it gives "week". Periods not listed here fall back to "month".
 */
const SPANS: Partial<Record<EScoreCardPeriod, string>> = { FISCAL_PERIOD: 'period', MONTH: 'week' };
const getScoreTitle = (period: EScoreCardPeriod) =>
  translate(`mobile.dashboard.scoreCard.overallScore.${SPANS[period] ?? 'month'}`);

type TScoresProps = { storeId: number; period: EScoreCardPeriod; isByPeriods: boolean };

function Scores({ storeId, period, isByPeriods }: TScoresProps) {
  const dispatch = useDispatch();
  // The chosen day is kept here and not in the store. ScoreCard gives this component the period as
  // its key, so switching the period mounts it anew and forgets the day.
  const [day, setDay] = useState<string>();
  // Several props call hooks in place. They run on every render in the same order, so none of them
  // may be moved into a condition or a callback. Until a day is chosen, both selections get the
  // same arguments, and scoreOfDay matches score.
  return (
    <ScoreCardPage
      period={period}
      title={getScoreTitle(period)}
      request={useRequest(scoreCardFetch, { storeId, period })}
      score={useSelected(selectScoreCardByPeriod, period)}
      day={day}
      scoreOfDay={useSelected(selectScoreCardByPeriod, period, day)}
      isDayLoading={useProgress(scoreCardMetricsFetch).isLoading}
      onSelectDay={(date) => {
        // Setting the day makes scoreOfDay look under the key of this period and date, which is
        // where the reducer puts the answer to the request below. A day that was loaded before can
        // thus be shown while it is asked for again.
        setDay(date);
        dispatch(fetchScoreCardMetrics(undefined, { storeId, period, date }));
      }}
      fractionDigits={isByPeriods ? 2 : undefined}
      renderHeader={({ chart, periodNumbers }) => {
        // Title and subtitle are worked out from the same chart and numbers. They can come out
        // equal, and then the subtitle is left out so as not to say the same twice.
        const name = getOverAllScoreTitle(period, chart, periodNumbers);
        const days = getOverAllScoreSubtitle(period, chart, periodNumbers);
        return (
          <View>
            <BaseText role="heading" style={fonts.BOLD_22_32}>
              {name}
            </BaseText>
            {/* Of a fiscal period no days are known. */}
            {days !== name && <BaseText style={styles.subtitle}>{days}</BaseText>}
          </View>
        );
      }}
    />
  );
}

/** How the assigned restaurant is rated. */
export function ScoreCard() {
  const storeId = useSelector(selectAssignedStoreId);
  const brand = useSelector(selectPrimaryBrand);
  // Undefined until the user picks a period, so that the brand's default applies until then.
  const [chosen, setChosen] = useState<EScoreCardPeriod>();
  // These know no other span.
  const isByPeriods = brand === EPrimaryBrand.DVUS;
  // For a brand with fixed periods the first half is false, so the default is taken whatever was
  // chosen. For the others a choice wins, and without one the default steps in.
  const period = (!isByPeriods && chosen) || getDefaultPeriodByUserBrand(brand);
  // Comes after the hooks above, which have to run in every render, with or without a restaurant.
  if (!storeId) return <NoDataComponent />;
  // The switch is left out for a brand with fixed periods, as choosing there would have no effect.
  return (
    <OptimizedScreen>
      <View style={styles.screen}>
        {!isByPeriods && (
          <View style={FORM_COLUMN}>
            <PeriodSwitch
              isV2UI
              selectedPeriod={period}
              onTabPress={setChosen}
              customStyleContainer={styles.switch}
            />
          </View>
        )}
        <Scores key={period} storeId={storeId} period={period} isByPeriods={isByPeriods} />
      </View>
    </OptimizedScreen>
  );
}

/**
 * The switch aligns itself to the end of the form column around it, not to the edge of the screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  switch: { alignSelf: 'flex-end', margin: GRID_OFFSET_HORIZONTAL },
  subtitle: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
