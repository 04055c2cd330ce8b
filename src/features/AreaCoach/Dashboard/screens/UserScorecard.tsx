/*
 * Shows a person's score in one restaurant with its history, and below it the parts of the score
 * for a chosen day. The period's record comes from one request, and an earlier day's record from a
 * second one, sent for that day. Both are read from the state with the same selector, with and
 * without a date. The chosen day lives only in this screen and is dropped when the period changes.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { userDateScoreFetch, userScoreFetch } from '@/features/UserScores/actions';
import { selectUserScore } from '@/features/UserScores/selectors';
import type { TUserScoreMeta } from '@/features/UserScores/types';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { ScorePeriodSwitch } from '../components/PeriodLine';
import { getPointText, getScoreTitle } from '../scores/pointTexts';
import { ScoreHistory, ScoreIntroduction, ScoreParts } from '../scores/ScoreHistory';
import { selectSelectedPeriod } from '../selectors';
import type { TCoachDashboardParams } from '../types';

/** Somebody's score, those before it, and what the chosen one is made of. */
function Scores(about: TUserScoreMeta) {
  const { userId, storeId, period } = about;
  const dispatch = useDispatch();
  // Undefined until a day is picked, which stands for the latest one.
  const [day, setDay] = useState<string>();
  const score = useSelected(selectUserScore, about);
  const ofDay = useSelected(selectUserScore, { ...about, date: day });
  const request = useRequest(userScoreFetch, about);
  const { isLoading } = useProgress(userDateScoreFetch);
  // Does nothing while no day is picked, as there is no date to ask for.
  const loadDay = useCallback(() => {
    if (day)
      dispatch(userDateScoreFetch.request(undefined, { userId, storeId, period, date: day }));
  }, [dispatch, userId, storeId, period, day]);
  return (
    <Loaded {...request} data={score}>
      {(record) => {
        // The last key of the chart, so the record must list its days in ascending order. Without
        // a chart, or with an empty one, it is undefined.
        const lastDay = Object.keys(record.chart ?? {}).at(-1);
        // The period's record already holds the parts of its last day. With days a, b and c,
        // picking c or nothing shows `record`, and picking a or b shows `ofDay`. The inner
        // `Loaded` covers only the parts, so the history stays in place while a day loads, and its
        // key mounts it afresh for each day.
        return (
          <RefreshableScroll
            onRefresh={request.load}
            isRefreshing={request.isLoading}
            style={styles.screen}
            contentContainerStyle={styles.content}
          >
            <ScoreIntroduction />
            <ScoreHistory
              title={getScoreTitle(period)}
              subtitle={getPointText(period, lastDay, record.periodNumbers)}
              period={period}
              record={record}
              score={record.overallScore}
              performanceClass={record.performanceClass}
              onSelectDay={setDay}
              rightSideComponent={<ScorePeriodSwitch />}
            />
            <Loaded
              key={day}
              data={day === undefined || day === lastDay ? record : ofDay}
              isLoading={isLoading}
              load={loadDay}
              onlyMissing
              isPart
              skeleton={<ScoreParts period={period} isLoading />}
            >
              {(shown) => <ScoreParts record={shown} period={period} />}
            </Loaded>
          </RefreshableScroll>
        );
      }}
    </Loaded>
  );
}

export function UserScorecard() {
  const { userId, storeId } =
    useRoute<RouteProp<TCoachDashboardParams, 'USER_DETAIL_SCORECARD'>>().params;
  const period = useSelector(selectSelectedPeriod);
  // The key ties the picked day to its period: with another period `Scores` starts again with no
  // day chosen.
  return <Scores key={period} userId={userId} storeId={storeId} period={period} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  content: { ...FORM_COLUMN, paddingBottom: 24 },
});
