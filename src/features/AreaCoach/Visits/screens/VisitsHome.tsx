/*
 * Shows the coach's open visits in a list whose header holds the ways to new visits, the link to
 * all visits and the state of the requests. A single load fetches the creatable visit types and
 * the open visits, and serves both as pull-to-refresh and as the retry. The rows come from the
 * store, so a deletion or a new answer reaches the screen through selectActiveVisits.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useProgress } from '@/components/hooks/useRequest';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useOfflineTabInHeader } from '@/network/connectivity/OfflineToast';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import {
  activeVisitsFetch,
  deleteActiveVisit,
  fetchActiveVisits,
  fetchVisitTypes,
  visitTypesFetch,
} from '../actions';
import { VisitNavigationBoxesCombine } from '../components/VisitNavigationBoxes';
import { VisitsList } from '../components/VisitsList';
import { EVisitTypePermission } from '../constants';
import { useRefusal } from '../hooks';
import { selectActiveVisits } from '../selectors';
import type { TVisit } from '../types';

export const visitsHomeTestIds = createParentTestIDObject('VisitsHome', ['ActiveVisitsList']);

/** What stands above the coach's own visits: the ways to new ones, and the way to everybody's. */
const HomeHeader = memo(function HomeHeader() {
  // The component takes no props, so memo keeps it from rendering again with the screen; only its
  // own hooks, such as the connection selector, can cause that.
  const refuse = useRefusal();
  const isOnline = useSelector(selectIsNetworkConnected);
  // Offline the button is dimmed but still takes the press, so that the coach is told why the list
  // doesn't open.
  const openAllVisits = () =>
    isOnline
      ? navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_ALL_VISITS)
      : refuse(translate('mobile.coach.visits.home.cannotViewAllVisitsOffline'));
  return (
    <>
      <VisitNavigationBoxesCombine />
      <View style={styles.header}>
        <BaseText role="heading" style={styles.title}>
          {translate('mobile.coach.home.myActiveVisits')}
        </BaseText>
        <UnderlinedButton
          text={translate('mobile.coach.home.allVisits')}
          onPress={openAllVisits}
          containerStyle={!isOnline && styles.dimmed}
        />
      </View>
    </>
  );
});

/** Where an area coach's day begins: the visits that she has open. */
export function VisitsHome() {
  useToggleTabBottomNavigation(true);
  useOfflineTabInHeader();
  const dispatch = useDispatch();
  // Both requests share one progress, so failed visit types also bring up the retry while the
  // visits are on show.
  const progress = useProgress(visitTypesFetch, activeVisitsFetch);
  // Neither request waits for the other, so a failure of the types doesn't hold up the visits. The
  // callback depends on dispatch alone and keeps its identity.
  const load = useCallback(() => {
    dispatch(fetchVisitTypes({ permission: EVisitTypePermission.CREATION }));
    dispatch(fetchActiveVisits());
  }, [dispatch]);
  const remove = useCallback((visit: TVisit) => dispatch(deleteActiveVisit(visit)), [dispatch]);
  const visits = useSelector(selectActiveVisits);
  // The refresh indicator is only for visits that are already there. On the first load visits is
  // undefined, so this is false and Loaded reports the progress instead.
  const isRefreshing = progress.isLoading && visits !== undefined;
  const scrollProps = useScrollProps({ onRefresh: load, isRefreshing });
  // Undefined visits become an empty list without an empty text, while an answer of [] is truthy
  // and gets "No visits available." Loaded stands inside the header, so the navigation boxes stay
  // usable during loading and after a failure; its child draws nothing because the rows are the
  // list's own.
  return (
    <VisitsList
      {...visitsHomeTestIds.ActiveVisitsList}
      visits={visits ?? []}
      onDelete={remove}
      {...scrollProps}
      emptyText={visits && translate('mobile.coach.home.noVisitsAvailable')}
      ListHeaderComponent={
        <>
          <HomeHeader />
          <Loaded
            data={visits}
            {...progress}
            load={load}
            isPart
            failedTitle={translate('mobile.coach.home.errors.unableToFetchActiveVisits')}
          >
            {() => null}
          </Loaded>
        </>
      }
    />
  );
}

/**
 * The title's flex of 1 takes the free width and pushes the link to the far end of the row.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  title: { ...fonts.BOLD_16_24, flex: 1 },
  dimmed: { opacity: 0.5 },
});
