/*
 * Loads a restaurant's score for a period and lets the user step through the points of its chart.
 * Two records are at work: `score` is the period's own and feeds the chart, `ofDay` belongs to the
 * chosen day and feeds the key metrics and parts. A pressed dot sets `day`, which changes what is
 * selected from the store and what `loadDay` asks for.
 */
import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import {
  fetchScoreCardMetrics,
  scoreCardFetch,
  scoreCardMetricsFetch,
} from '@/features/Dashboard/actions';
import { selectStoreScore } from '@/features/Dashboard/selectors';
import { translate } from '@/i18n/translate';
import { StoreScoreLoading } from '../components/skeletons';
import { KeyMetrics } from './KeyMetrics';
import { getPointText } from './pointTexts';
import { ScoreHistory, ScoreIntroduction, ScoreParts } from './ScoreHistory';

type TProps = { storeId: number; period: EScoreCardPeriod };

/** A restaurant's score, those before it, and the figures behind the one that is chosen. */
export function StoreScores({ storeId, period }: TProps) {
  const dispatch = useDispatch();
  const score = useSelected(selectStoreScore, storeId, period);
  // Date keys keep the order in which they were added, so this is the latest point only if the
  // chart is given in order of time.
  const lastDay = Object.keys(score?.chart ?? {}).at(-1);
  // The default applies until a dot is pressed, so the chosen day follows the last point when the
  // score arrives or is renewed.
  const [day = lastDay, setDay] = useState<string>();
  const ofDay = useSelected(selectStoreScore, storeId, period, day);
  const { isLoading } = useProgress(scoreCardMetricsFetch);
  const loadDay = useCallback(() => {
    if (day) dispatch(fetchScoreCardMetrics(undefined, { storeId, period, date: day }));
  }, [dispatch, storeId, period, day]);

  return (
    <Loaded
      {...useRequest(scoreCardFetch, { storeId, period })}
      data={score}
      isPart
      skeleton={<StoreScoreLoading />}
    >
      {(record) => {
        // What is known of the last point is the period's own, unless the back end leaves it out.
        const own = day === lastDay ? record : undefined;
        // With points at 2026-05-31 and 2026-06-30, the second is the last, and the period's
        // record serves at once if it has metrics. The first has no `own`, so this stays undefined
        // until `ofDay` is there. Without any point there is no day to ask for, and the period's
        // record has to do.
        const shown = ofDay ?? (!day || own?.metrics?.length ? own : undefined);
        const point = getPointText(period, day, record.periodNumbers);
        // The large number is read from the chart and changes with the press; class, key metrics
        // and parts follow with the day's record.
        return (
          <>
            <Loaded
              key={day}
              data={shown}
              isLoading={isLoading}
              load={loadDay}
              onlyMissing
              isPart
              skeleton={<StoreScoreLoading />}
            >
              {({ metrics }) => <KeyMetrics point={point} groups={metrics} />}
            </Loaded>
            <ScoreIntroduction />
            <ScoreHistory
              title={translate(
                'mobile.coachDashboard.restaurantLeaderboard.detail.scorecard.title',
              )}
              subtitle={point}
              period={period}
              record={record}
              score={day ? record.chart?.[day] : record.overallScore}
              performanceClass={(ofDay ?? own)?.performanceClass}
              fractionDigits={2}
              isLastSelectedByDefault
              onSelectDay={setDay}
            />
            <ScoreParts record={shown} period={period} isLoading={!shown && isLoading} />
          </>
        );
      }}
    </Loaded>
  );
}
