import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { userDateScoreFetch, userScoreFetch } from '../actions';
import { ScorePeriodSwitch } from '../components/PeriodLine';
import { getPointText } from '../scores/pointTexts';
import { ScoreHistory, ScoreIntroduction, ScoreParts } from '../scores/ScoreHistory';
import { selectSelectedPeriod, selectUserScore } from '../selectors';
import type { TCoachDashboardParams, TUserScoreMeta } from '../types';

/** Somebody's score, those before it, and what the chosen one is made of. */
function Scores(about: TUserScoreMeta) {
  const { userId, storeId, period } = about;
  const dispatch = useDispatch();
  const [day, setDay] = useState<string>();
  const score = useSelected(selectUserScore, about);
  const ofDay = useSelected(selectUserScore, { ...about, date: day });
  const request = useRequest(userScoreFetch, about);
  const { isLoading } = useProgress(userDateScoreFetch);
  const select = useCallback(
    (date: string) => {
      setDay(date);
      dispatch(userDateScoreFetch.request(undefined, { userId, storeId, period, date }));
    },
    [dispatch, userId, storeId, period],
  );
  const span = period === EScoreCardPeriod.MONTH ? 'week' : 'month';
  return (
    <Loaded {...request} data={score}>
      {(record) => {
        const lastDay = Object.keys(record.chart ?? {}).at(-1);
        const isOlder = day !== undefined && day !== lastDay;
        const shown = isOlder ? ofDay : record;
        return (
          <RefreshableScroll
            onRefresh={request.load}
            isRefreshing={request.isLoading}
            style={styles.screen}
            contentContainerStyle={styles.content}
          >
            <ScoreIntroduction />
            <ScoreHistory
              title={translate(
                `mobile.coachDashboard.restaurantLeaderboard.score.currentScore.${span}`,
              )}
              subtitle={getPointText(period, lastDay, record.periodNumbers)}
              period={period}
              record={record}
              score={record.overallScore}
              onSelectDay={select}
              rightSideComponent={<ScorePeriodSwitch />}
            />
            {shown || isLoading ? (
              <ScoreParts record={shown} period={period} isLoading={!shown} />
            ) : (
              <RefreshFailed
                onRetry={() => day && select(day)}
                text={translate('mobile.common.loadFailed.title')}
              />
            )}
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
  return <Scores key={period} userId={userId} storeId={storeId} period={period} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  content: { paddingBottom: 24 },
});
