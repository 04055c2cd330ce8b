/*
 * Shows how routines ended in the chosen restaurants, and below that a short list of those where
 * most were missed. Scope and period select the counts and ask for them; from the counts come the
 * totals and a copy sorted with the most missed first, which feeds both the widget's table and the
 * short list. While the counts are loading, an empty box of about the same height takes the place
 * of the short list, so that what is below moves less. Presses lead either to the routines of all
 * restaurants, in another navigator, or to the details of one.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand, selectProfileAllStores } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { EDateFilterOption, toFilterOptions } from '@/components/dates/filterPeriods';
import { useSelected } from '@/components/hooks/useSelected';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { BaseText } from '@/components/text/BaseText';
import { RoutinesWidget } from '@/features/Dashboard/components/RoutinesWidget';
import { EWidgetsRoutes } from '@/features/Dashboard/constants';
import { useRoutinesPeriod } from '@/features/Dashboard/useRoutinesPeriod';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { routineCountsFetch } from '../actions';
import { useStoreFigures } from '../components/useFigures';
import { useScopeRequest } from '../components/useScopeRequest';
import { EARLDashboardRoutes } from '../constants';
import { countAllRoutineStatuses } from '../counts';
import { selectRoutineCounts, selectScope } from '../selectors';
import type { TCoachDashboardParams, TRoutineCounts, TScope } from '../types';

type TStore = TRoutineCounts[number];

/**
 * Used for counting and sorting, and also as the status with which a restaurant's details are
 * opened.
 */
const MISSED = 'NOT_SUBMITTED';
/**
 * A restaurant whose statuses are unknown counts as 0, just as one that missed nothing, so it
 * sorts to the end and never stands out.
 */
const countMissed = ({ statuses }: TStore) =>
  statuses?.find(({ status }) => status === MISSED)?.totalRoutine ?? 0;

/** So many restaurants stand out. */
const MOST_MISSED = 3;
/**
 * The list's top padding and its title, for the box that keeps the room. It has to follow those
 * styles.
 */
const TITLE_HEIGHT = 40;
/**
 * The least height of a real row, and the height of each row in the box.
 */
const ROW_HEIGHT = 44;

type TMostMissedProps = { stores: readonly TStore[]; onPress: (store: TStore) => void };

/** Where most routines were missed: who looks for that needn't open the table. */
function MostMissed({ stores, onPress }: TMostMissedProps) {
  // Cutting before filtering is right only because the stores arrive with the most missed first.
  // With 5, 2, 0 and 0 missed, the cut leaves 5, 2 and 0, and the filter 5 and 2. Unsorted, a bad
  // one in fourth place would be lost.
  const worst = stores.slice(0, MOST_MISSED).filter(countMissed);
  // A single restaurant has nothing to be compared with.
  if (stores.length < 2 || worst.length === 0) return null;
  return (
    <View style={styles.list}>
      <BaseText role="heading" style={styles.title}>
        {translate('mobile.coachDashboard.mostMissed')}
      </BaseText>
      {worst.map((store) => (
        <PressableOpacity key={store.storeId} onPress={() => onPress(store)} style={styles.row}>
          <BaseText style={styles.name}>{store.storeName}</BaseText>
          <BaseText style={styles.count}>
            {`${countMissed(store)} ${translate('mobile.checklists.status.notSubmitted')}`}
          </BaseText>
          <ForwardArrow />
        </PressableOpacity>
      ))}
    </View>
  );
}

/** Its room, as far as it is known yet how many restaurants there are: of this brand, in this country. */
function MostMissedToCome({ countryIsoCode }: Pick<TScope, 'countryIsoCode'>) {
  const brand = useSelector(selectPrimaryBrand);
  // Without a chosen country, the restaurants of all countries count.
  const stores = useSelector(selectProfileAllStores).filter(
    (store) =>
      store.primaryBrand === brand && (!countryIsoCode || store.countryIsoCode === countryIsoCode),
  );
  // A profile without matching restaurants says nothing about how many will come, so room for the
  // full list is kept.
  const known = stores.length || MOST_MISSED;
  // The same limit as in MostMissed, where one restaurant gets no list.
  if (known < 2) return null;
  // Two restaurants get 40 + 2 * 44 = 128, five get 40 + 3 * 44 = 172.
  const height = TITLE_HEIGHT + Math.min(known, MOST_MISSED) * ROW_HEIGHT;
  return <View style={[styles.toCome, { height }]} />;
}

/** How the routines of all chosen restaurants ended. Each figure leads to what it counts. */
export function MyRoutinesWidget() {
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const scope = useSelector(selectScope);
  // The last 7 days are handed in as the option to begin with.
  const { range, option } = useRoutinesPeriod(EDateFilterOption.Last7Days);
  const { dateFrom = '', dateTo = '' } = range ?? {};
  const about = { ...scope, dateFrom, dateTo };
  const stores = useSelected(selectRoutineCounts, about);
  const { isLoading, notice } = useStoreFigures(
    stores,
    useScopeRequest(routineCountsFetch, about, { byFranchisee: true }),
  );
  const totals = useMemo(() => stores && countAllRoutineStatuses(stores), [stores]);
  // Sorts a copy, because sort changes the array it is called on and this one belongs to the
  // store's data. Restaurants with equal counts keep their order.
  const worstFirst = useMemo(
    () => [...(stores ?? [])].sort((one, other) => countMissed(other) - countMissed(one)),
    [stores],
  );
  const { Last7Days, Last30Days, Custom } = EDateFilterOption;
  // Built once by the initial function of the state, so the widget gets the same array on every
  // render.
  const [filterOptions] = useState(() => toFilterOptions(Last7Days, Last30Days, Custom));

  // Takes scope and dates along, so the list covers what the widget counts. The header calls this
  // through a function of its own, so that no argument of the press can end up as the status.
  const openRoutines = (status?: string) =>
    navigateWithinAppNavigator(EAppNavigatorRoutes.WIDGETS_INFO, {
      screen: EWidgetsRoutes.RESTAURANT_ROUTINES,
      params: {
        title: translate('mobile.coachDashboard.allRoutines.headerTitle'),
        ...about,
        status,
      },
    });
  // Serves the table and the short list alike, so both open the details at the missed routines.
  const openStore = ({ storeId = 0, storeName }: { storeId?: number; storeName: string }) =>
    navigate(EARLDashboardRoutes.STORE_DETAILS, {
      storeId,
      headerTitle: storeName,
      countryIsoCode: scope.countryIsoCode,
      routineStatus: MISSED,
    });

  return (
    <RoutinesWidget
      restaurantInfo={totals}
      restaurantRoutineStatusCount={worstFirst}
      isLoading={isLoading}
      onPressWidgetHeader={() => openRoutines()}
      onPressStatus={openRoutines}
      onPressStore={openStore}
      routineFilterDateValues={range}
      routineFilterOptionValue={option}
      filterOptions={filterOptions}
      notice={notice}
    >
      {isLoading ? (
        <MostMissedToCome {...scope} />
      ) : (
        <MostMissed stores={worstFirst} onPress={openStore} />
      )}
    </RoutinesWidget>
  );
}

const styles = StyleSheet.create({
  toCome: { backgroundColor: colors.white },
  list: { paddingTop: 16, backgroundColor: colors.white },
  title: { ...fonts.MEDIUM_16_24, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: ROW_HEIGHT,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  name: { ...fonts.REGULAR_14_20, flex: 1 },
  count: { ...fonts.MEDIUM_14_20, color: colors.primary500 },
});
