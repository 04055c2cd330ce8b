/*
 * Shows the scores of the chosen restaurants as a chart that grows by pages, and holds the switch
 * for the period that the leaderboards read too. The first page is asked for by useScopeRequest as
 * soon as the scope is settled; further ones are dispatched from here when the chart calls for
 * more. The pages come back through the selector as one list, with the offset at which the next
 * begins. Until the first page is there, Loaded takes care of waiting and retrying, and after that
 * the chart stays while more is loading.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectDefaultPeriod } from '@/auth/profile/selectors';
import { DashboardWidget } from '@/components/dashboard/DashboardWidget';
import { useSelected } from '@/components/hooks/useSelected';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { storeScoresFetch, updateSelectedPeriod } from '../actions';
import { ScorePeriodSwitch } from '../components/PeriodLine';
import { BarChartLoading } from '../components/skeletons';
import { useScopeRequest } from '../components/useScopeRequest';
import { EARLDashboardRoutes } from '../constants';
import { selectScope, selectSelectedPeriod, selectStoreScores } from '../selectors';
import type { TCoachDashboardParams } from '../types';
import { StoresChart } from './StoresChart';

/** All chosen restaurants by their scores, and the span of all scores on the dashboard. */
export function MyStoresWidget() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const scope = useSelector(selectScope);
  // The offset stays out of this object, because the chart's key is made from it: with an offset
  // in it, each page would mount the chart anew and throw away how far it was moved.
  const about = { ...scope, period: useSelector(selectSelectedPeriod) };
  const scores = useSelected(selectStoreScores, about);
  // Always the first page, so load starts again from the beginning and never continues the list.
  const { isLoading, hasFailed, load } = useScopeRequest(storeScoresFetch, { ...about, offset: 0 });

  // Each run of the dashboard begins with the brand's own span.
  const defaultPeriod = useSelector(selectDefaultPeriod);
  // Runs on mounting and again whenever the default changes, for example when the profile brings
  // another one. A period picked before that is then replaced.
  useEffect(() => {
    dispatch(updateSelectedPeriod(defaultPeriod));
  }, [dispatch, defaultPeriod]);

  // An unknown list counts as complete, so that nothing asks for a next page before the first has
  // come. With 14 restaurants and a next offset of 6 there is more to ask for; from 14 on there
  // isn't.
  const isComplete = !scores || scores.nextOffset >= scores.totalElements;
  const loadMore = () => {
    // The chart can call this many times, at its end and while it has room left, so calls during
    // loading or after the last page are dropped. Past this line scores is known to be there.
    if (isLoading || isComplete) return;
    dispatch(storeScoresFetch.request(undefined, { ...about, offset: scores.nextOffset }));
  };

  // Two ways to retry: load, within Loaded, is for the first page, and loadMore, below the chart,
  // asks again from the next offset. The latter shows only while pages are left.
  return (
    <DashboardWidget
      title={translate('mobile.coachDashboard.myRestaurants.title')}
      disabled
      rightSideComponent={<ScorePeriodSwitch />}
    >
      <View style={styles.box}>
        <Loaded
          data={scores}
          isLoading={isLoading}
          load={load}
          onlyMissing
          isPart
          skeleton={<BarChartLoading />}
        >
          {({ items }) =>
            items.length === 0 ? (
              <EmptyComponent />
            ) : (
              <>
                <BaseText style={styles.guide}>
                  {translate('mobile.coachDashboard.myRestaurant.guideDashboardText')}
                </BaseText>
                <StoresChart
                  // Another selection begins with its first restaurant.
                  key={JSON.stringify(about)}
                  stores={items}
                  onEndReached={loadMore}
                  onPress={({ storeId, storeName, internalStoreNumber, corvelNumber }) =>
                    navigate(EARLDashboardRoutes.STORE_DETAILS, {
                      storeId,
                      internalStoreNumber,
                      corvelNumber,
                      headerTitle: storeName,
                      countryIsoCode: scope.countryIsoCode,
                    })
                  }
                />
                {isLoading && (
                  <ActivityIndicator
                    size="small"
                    color={colors.primary500}
                    style={styles.loading}
                  />
                )}
                {hasFailed && !isComplete && (
                  <RefreshFailed
                    onRetry={loadMore}
                    text={translate('mobile.common.loadFailed.title')}
                  />
                )}
              </>
            )
          }
        </Loaded>
      </View>
    </DashboardWidget>
  );
}

/**
 * The spinner lies over the whole box but lets touches through, so the chart can still be moved
 * and pressed while a page loads.
 */
const styles = StyleSheet.create({
  box: {
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.grey10,
    backgroundColor: colors.white,
  },
  guide: { ...fonts.REGULAR_14_20, marginTop: 16 },
  loading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
