/*
 * Puts a restaurant's statuses, the period switch and its scores into one scrolling tab. The route
 * says which restaurant it is, while the period comes from the Redux state, so the scores here
 * follow the span chosen for the whole dashboard.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { RenderForBrand } from '@/components/RenderForBrand';
import { EPrimaryBrand } from '@/config/brands';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ScorePeriodSwitch } from '../components/PeriodLine';
import { StoreScores } from '../scores/StoreScores';
import { StoreStatuses } from '../scores/StoreStatuses';
import { selectSelectedPeriod } from '../selectors';
import type { TCoachDashboardParams } from '../types';

/** How one restaurant is doing. */
export function StoreSummary() {
  const { params } = useRoute<RouteProp<TCoachDashboardParams, 'STORE_DETAILS_SCORECARD'>>();
  const period = useSelector(selectSelectedPeriod);
  // With the period as its key, `StoreScores` is mounted afresh whenever another period is chosen,
  // so none of its local state carries over. The statuses take no period and stay mounted.
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <StoreStatuses store={params} />
      <RenderForBrand ignoreBrands={[EPrimaryBrand.DVUS]}>
        <View style={styles.period}>
          <ScorePeriodSwitch />
        </View>
      </RenderForBrand>
      <StoreScores key={period} storeId={params.storeId} period={period} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  content: { gap: 8, paddingBottom: 24 },
  period: {
    alignItems: 'flex-end',
    padding: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
});
