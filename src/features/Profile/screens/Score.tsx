/*
 * Shows the user's scorecard for a period that can be switched, with the score of a single day on
 * demand. `Score` holds the period and makes sure of the ids; `Scores` requests the score for them
 * and holds the chosen day. Choosing a day sends a second request, whose answer is selected apart
 * from the score of the period.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId, selectUserId } from '@/auth/profile/selectors';
import { PeriodSwitch } from '@/components/dashboard/PeriodSwitch';
import { ScoreCardPage } from '@/components/dashboard/ScoreCardPage';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { userDateScoreFetch, userScoreFetch } from '@/features/UserScores/actions';
import { selectUserScore } from '@/features/UserScores/selectors';
import type { TUserScoreMeta } from '@/features/UserScores/types';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

function Scores(about: TUserScoreMeta) {
  const dispatch = useDispatch();
  // Undefined until a day is chosen.
  const [day, setDay] = useState<string>();
  // The period names the whole range and the title the step within it: `MONTH` is shown by the
  // week, and the other choice by the month.
  const span = about.period === EScoreCardPeriod.MONTH ? 'week' : 'month';
  return (
    <ScoreCardPage
      period={about.period}
      title={translate(`mobile.profile.score.currentScore.${span}`)}
      description={translate('mobile.profile.score.description')}
      request={useRequest(userScoreFetch, about)}
      score={useSelected(selectUserScore, about)}
      day={day}
      scoreOfDay={useSelected(selectUserScore, { ...about, date: day })}
      pointDigits={2}
      isDayLoading={useProgress(userDateScoreFetch).isLoading}
      onSelectDay={(date) => {
        setDay(date);
        // The meta has the same parts as the key given to `selectUserScore` for `scoreOfDay`; if
        // one changes, the other has to follow, or the answer isn't found.
        dispatch(userDateScoreFetch.request(undefined, { ...about, date }));
      }}
    />
  );
}

/** How the user's own work is rated, by the week or by the month. */
export function Score() {
  const storeId = useSelector(selectAssignedStoreId);
  const userId = useSelector(selectUserId);
  const [period, setPeriod] = useState<EScoreCardPeriod>(EScoreCardPeriod.MONTH);
  // Stands after all hooks, as their number must not change between renders, and gives `Scores`
  // ids that are known.
  if (!storeId || !userId) return <NoDataComponent />;
  // The `key` mounts `Scores` anew when the period changes, so a day chosen in the old period
  // isn't carried over.
  return (
    <View style={styles.screen}>
      <View style={FORM_COLUMN}>
        <PeriodSwitch isV2UI onTabPress={setPeriod} customStyleContainer={styles.switch} />
      </View>
      <Scores key={period} storeId={storeId} userId={userId} period={period} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  switch: { alignSelf: 'flex-end', margin: GRID_OFFSET_HORIZONTAL },
});
