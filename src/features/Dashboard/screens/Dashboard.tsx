/*
 * Shows the restaurant that the user is assigned to. Dashboard settles whether there is a
 * restaurant and a connection, and only then mounts StoreDashboard, which sends the combined
 * request and draws the profile card from the store. The tabs for the score card and the team
 * follow below and are drawn whatever becomes of that request.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useIsOnline } from '@/components/hooks/useIsOnline';
import { useRequest } from '@/components/hooks/useRequest';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { BaseText } from '@/components/text/BaseText';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { TeamOverview } from '@/features/Training/screens/TeamOverview';
import { translate } from '@/i18n/translate';
import { defaultTabBarOptions } from '@/navigation/options';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { topTabs } from '@/navigation/screenLayout';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { whileCurrent } from '@/navigation/whileCurrent';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { dashboardFetch } from '../actions';
import { ProfileCard } from '../components/ProfileCard';
import { EMetricsTabNavigatorRoutes } from '../constants';
import { selectProfileData } from '../selectors';
import { ScoreCardTab } from './ScoreCardTab';

/**
 * The navigator and both wrapped tabs are made once, at module level. Made anew in a render, they
 * would be different components to React, and the tabs would lose their state.
 */
const Tabs = createMaterialTopTabNavigator();
const Board = whileCurrent(ScoreCardTab);
const Team = whileCurrent(TeamOverview);

/** In place of something that isn't switched on yet. */
const CommingSoonWidgetContent = () => (
  <View style={styles.soon}>
    <BaseText style={fonts.REGULAR_16_28}>{translate('mobile.common.commingSoon')}</BaseText>
  </View>
);

/**
 * Takes no props, so memo keeps the tabs from rendering again whenever the request above them
 * starts, fails or brings a profile.
 */
const DashboardTabNavigator = memo(function DashboardTabNavigator() {
  // The switch changes what the team tab shows, not whether it exists, so the number and order of
  // the tabs stay the same.
  const hasTrainings = useFeatureDecisions().includeTeamTraining();
  return (
    <Tabs.Navigator {...topTabs} screenOptions={defaultTabBarOptions}>
      <Tabs.Screen
        name={EMetricsTabNavigatorRoutes.SCORE_CARD}
        component={Board}
        options={withTabLabel('mobile.coachDashboard.headerTitle')}
      />
      <Tabs.Screen
        name={EMetricsTabNavigatorRoutes.TEAM}
        component={hasTrainings ? Team : CommingSoonWidgetContent}
        options={withTabLabel('mobile.dashboard.tabs.team')}
      />
    </Tabs.Navigator>
  );
});

/** Most cards ask for their own figures: this request holds none of them up, nor does its failure. */
function StoreDashboard({ storeId }: { storeId: number }) {
  const profile = useSelector(selectProfileData)?.data;
  // The reducer files the score from this answer under the period given here, so the year's score
  // is there for whoever selects it.
  const { load, hasFailed } = useRequest(dashboardFetch, {
    storeId,
    period: EScoreCardPeriod.YEAR,
  });
  // Loads on mount, and again if load changes. What load returns is handed to React as the
  // effect's cleanup, so it may only be nothing or a function.
  useEffect(() => load(), [load]);
  // While the first answer is awaited, the card is there with empty texts. If that request fails,
  // the message takes its place. If a later one fails, the message stands above the card, which
  // keeps the profile it had, and no text is passed for it.
  return (
    <>
      {hasFailed && (
        <RefreshFailed
          onRetry={load}
          text={profile ? undefined : translate('mobile.common.loadFailed.title')}
        />
      )}
      {/* Its room is there before it has its words: what lies below would jump. */}
      {(profile || !hasFailed) && (
        <ProfileCard
          name={profile ? profile.storeName : ''}
          title={profile ? profile.storeAddress : ''}
          onSettingsPress={() =>
            navigateWithinAppNavigator(EAppNavigatorRoutes.STORE_PROFILE, { storeId })
          }
        />
      )}
      <DashboardTabNavigator />
    </>
  );
}

/** The restaurant that the user leads a shift in. */
export function Dashboard() {
  const storeId = useSelector(selectAssignedStoreId);
  const isOnline = useIsOnline();
  // Asked before the connection is: a user without a restaurant sees that there is no data even
  // when offline.
  if (!storeId) return <NoDataComponent />;
  // Losing the connection unmounts the dashboard. Once it is back, StoreDashboard mounts afresh,
  // and its effect asks for the figures again.
  return isOnline ? <StoreDashboard storeId={storeId} /> : <OfflineScreen />;
}

/**
 * Declared below the components that use it, which works because they read it only when they
 * render.
 */
const styles = StyleSheet.create({
  soon: {
    alignItems: 'center',
    paddingVertical: 60,
    borderWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
});
