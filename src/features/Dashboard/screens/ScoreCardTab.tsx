/*
 * Draws the dashboard's cards in a scroll view that can be pulled to refresh. The store yields a
 * ready-made, ordered list of entries, and a switch on an entry's type turns it into its card. One
 * refresh function serves both the pull and the renewal hook: it requests the dashboard and then
 * the metric families for the assigned restaurant, and the spinner follows the progress of those
 * same requests. While the dashboard is loading and no store profile is known, blank cards hold
 * the place of the score and the leaderboard.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { OverallScore } from '@/components/dashboard/OverallScore';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useProgress } from '@/components/hooks/useRequest';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { widgetFeedbackFetch } from '@/features/GuestFeedback/actions';
import { FeedbackList } from '@/features/GuestFeedback/components/FeedbackList';
import type { TStoreFeedback } from '@/features/GuestFeedback/types';
import { Metrics } from '@/features/Metrics/components/Metrics';
import { useMetricCards } from '@/features/Metrics/hooks';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { dashboardFetch, fetchDashboard } from '../actions';
import { LeaderboardCard } from '../components/LeaderboardCard';
import { EDashboardNavigatorRoutes, EWidget } from '../constants';
import { selectProfileData, selectScoreCardData, type TDashboardEntry } from '../selectors';

const { YEAR } = EScoreCardPeriod;

/**
 * The selector puts a guest comments entry into the list whatever the toggle says, so the decision
 * whether to show it falls here.
 */
function GuestComments({ feedbacks }: { feedbacks?: readonly TStoreFeedback[] }) {
  const storeId = useSelector(selectAssignedStoreId);
  const isIncluded = useFeatureDecisions().includeGuestCommentWidget();
  return isIncluded && storeId && <FeedbackList storeId={storeId} feedbacks={feedbacks} />;
}

/**
 * The entry is spread into props, so memo compares `type` and `data` rather than the entry object.
 * The selector builds new entry objects whenever one of its inputs changes; a score card whose
 * `data` is still the same object is then not drawn again.
 */
const Entry = memo(function Entry(entry: TDashboardEntry) {
  switch (entry.type) {
    case EWidget.SCORECARD: {
      const { overallScore, performanceClass, delta } = entry.data;
      return (
        <DashboardCard
          title={translate('mobile.dashboard.scoreCard.drovScore')}
          onPress={() => navigate(EDashboardNavigatorRoutes.SCORE_CARD)}
        >
          <OverallScore
            overallScore={overallScore}
            performanceClass={performanceClass}
            delta={delta}
            period={YEAR}
            title={translate('mobile.dashboard.scoreCard.overallScore.month')}
            forWidget
          />
        </DashboardCard>
      );
    }
    case EWidget.LEADER_BOARD:
      return (
        <DashboardCard
          title={translate('mobile.leaderboard.header')}
          onPress={() => navigate(EDashboardNavigatorRoutes.LEADERBOARD)}
        >
          <LeaderboardCard {...entry.data} />
        </DashboardCard>
      );
    case EWidget.GUEST_COMMENTS:
      return <GuestComments feedbacks={entry.data} />;
    case EWidget.METRICS:
      return <Metrics />;
    // A store profile would end here, but selectScoreCardData has already filtered it out.
    default:
      return null;
  }
});

/** The restaurant at a glance: a card for each thing that a manager wants to know first. */
export function ScoreCardTab() {
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const entries = useSelector(selectScoreCardData);
  const hasComments = useFeatureDecisions().includeGuestCommentWidget();
  const { families: cards } = useMetricCards();
  // One list feeds both the progress below and the requests in `refresh`, so the spinner covers
  // exactly what is asked for. With the toggle off, comments are neither fetched nor waited for.
  const families = hasComments ? [...cards, widgetFeedbackFetch] : cards;
  const { isLoading } = useProgress(dashboardFetch, ...families);
  // What will stand above the others keeps its room.
  const isNew = !useSelector(selectProfileData);
  // Watches the dashboard request alone, since slow metrics must not keep the blank cards
  // standing. Once a profile is in the store, later refreshes leave the cards as they are.
  const isComing = useProgress(dashboardFetch).isLoading && isNew;
  const refresh = () => {
    // Without an assigned restaurant there is nothing to ask for.
    if (!storeId) return;
    // The score card is read through selectDashboardData, which is fixed to the year, so the
    // request has to name the same period.
    dispatch(fetchDashboard(undefined, { storeId, period: YEAR }));
    for (const { request } of families) dispatch(request(undefined, { storeId }));
  };
  useRenewal(refresh);
  return (
    <RefreshableScroll
      onRefresh={refresh}
      isRefreshing={isLoading}
      showsVerticalScrollIndicator={false}
      style={styles.board}
      contentContainerStyle={styles.content}
    >
      {isComing && (
        <>
          <DashboardCard disabled>
            <OverallScore forWidget isLoading />
          </DashboardCard>
          <DashboardCard disabled>
            <View aria-hidden style={styles.toCome}>
              <LeaderboardCard position={0} />
            </View>
          </DashboardCard>
        </>
      )}
      {entries.map((entry) => (
        <Entry key={entry.type} {...entry} />
      ))}
    </RefreshableScroll>
  );
}

/**
 * `toCome` hides the sample leaderboard by opacity, so it still takes part in the layout and gives
 * the blank card its height.
 */
const styles = StyleSheet.create({
  board: { flex: 1, backgroundColor: colors.gray100 },
  content: { ...FORM_COLUMN, paddingBottom: 24 },
  toCome: { opacity: 0 },
});
