/*
 * Builds the coach's start screen in three steps, each of which lets the next one through.
 * `AreaCoachDashboard` waits for the countries, `Content` runs the cascade of filters until a
 * region and an area are chosen, and `Widgets` shows the figures. What was chosen and what was
 * loaded lives in the store, so the steps pass little to each other. The only local state is the
 * day on which the figures were begun.
 */
import { memo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { Row } from '@/components/Grid';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useRequest } from '@/components/hooks/useRequest';
import { RenderForBrand } from '@/components/RenderForBrand';
import { EmptyComponent } from '@/components/status/EmptyComponent';
import { Loaded } from '@/components/status/Loaded';
import { LoadFailed } from '@/components/status/LoadFailed';
import { DV_US_BRAND } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getDayDate } from '@/utils/dates';
import { countriesFetch, forgetFigures } from '../actions';
import { EARLBoardFilterTypes } from '../constants';
import { DashboardFilterBar, useFilterSheet } from '../home/DashboardFilterBar';
import { MyStoresLeaderboard, MyTeamLeaderboard } from '../home/Leaderboards';
import { MyOpportunitiesWidget } from '../home/MyOpportunitiesWidget';
import { MyRoutinesWidget } from '../home/MyRoutinesWidget';
import { MyStoresWidget } from '../home/MyStoresWidget';
import { useFilterCascade } from '../home/useFilterCascade';
import { selectARLDashboardFilterValues, selectCountries } from '../selectors';

/** Begins anew with each day: the figures are those of yesterday or last week, and devices stay on. */
const Widgets = memo(function Widgets() {
  const dispatch = useDispatch();
  const [day, setDay] = useState(() => getDayDate());
  useRenewal(() => {
    const today = getDayDate();
    // A renewal on the same day leaves figures and scroll position as they are.
    if (today === day) return;
    // Has to come before the new day is set: the changed `key` mounts all widgets afresh, and they
    // would otherwise still find yesterday's figures in the store.
    dispatch(forgetFigures());
    setDay(today);
  });
  return (
    <ScrollView
      key={day}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.widgets}
    >
      <Row>
        <MyRoutinesWidget />
        <MyOpportunitiesWidget />
        <MyStoresWidget />
        <MyStoresLeaderboard />
        <RenderForBrand ignoreBrands={DV_US_BRAND}>
          <MyTeamLeaderboard />
        </RenderForBrand>
      </Row>
    </ScrollView>
  );
});

function Content() {
  const { filters, lists, isLoading, isSettling, hasFailed, retry } = useFilterCascade();
  const open = useFilterSheet({ filters, lists });
  // An area alone isn't enough; without a region the widgets wait as well.
  const isPlaceChosen = Boolean(filters.region?.regionId && filters.area?.areaId);
  // Called as a function and not used as a component: one defined in here would be a new type at
  // each render, and `Widgets` would be mounted again each time.
  const renderContent = () => {
    // The order decides. With a chosen place the widgets stay even if a list of the cascade has
    // failed, and while it is settling they are already there, so that no empty message flashes
    // up. The failure comes before the empty message, because a list that is missing doesn't mean
    // there is nothing to choose.
    if (isPlaceChosen || isSettling) return <Widgets />;
    if (hasFailed) return <LoadFailed onRetry={retry} />;
    return (
      <>
        <EmptyComponent text={translate('mobile.common.noResults')} />
        {!!lists.regions?.length && (
          <View style={styles.choose}>
            <PrimaryButton
              text={translate('mobile.coachDashboard.chooseRegion')}
              onPress={() => open(EARLBoardFilterTypes.Region)}
            />
          </View>
        )}
      </>
    );
  };
  return (
    <View style={styles.screen}>
      <DashboardFilterBar filters={filters} lists={lists} isLoading={isLoading} />
      {renderContent()}
    </View>
  );
}

/** How all restaurants of an area coach are doing. */
export function AreaCoachDashboard() {
  const { country } = useSelector(selectARLDashboardFilterValues);
  // `??` replaces only a list that isn't known. An empty one is an answer and leads to the message
  // that there are no results.
  const known = useSelector(selectCountries);
  return (
    <Loaded
      {...useRequest(countriesFetch)}
      // Without a network she still sees what she has chosen.
      data={known ?? (country && [country])}
    >
      {(countries) =>
        countries.length > 0 ? (
          <Content />
        ) : (
          <EmptyComponent text={translate('mobile.common.noResults')} />
        )
      }
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  choose: { ...FORM_COLUMN, padding: GRID_OFFSET_HORIZONTAL },
  widgets: { paddingTop: 2, paddingBottom: 24 },
});
