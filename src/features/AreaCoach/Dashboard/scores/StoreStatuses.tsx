/*
 * Shows two widgets with the shares in which a restaurant's routines and opportunities ended.
 * `StoreStatuses` works out one range of days and gives it to both, so that they speak of the same
 * time. Each of them reads its counts from the store, requests them and passes both to
 * `useFigures`, whose result `StatusWidget` spreads into the shared percentage widget. A pressed
 * figure leads to the list behind it: routines take status and days along as route params,
 * opportunities put them into the stored filters first.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectDefaultPeriod } from '@/auth/profile/selectors';
import {
  PERCENTAGE_LIST_ROUTINE,
  RestaurantPercentageWidget,
} from '@/components/dashboard/RestaurantPercentageWidget';
import { countShown, type TStatusCounts } from '@/components/dashboard/shares';
import type { TDateRange } from '@/components/dates/filterPeriods';
import { Column, Row } from '@/components/Grid';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { restaurantRoutinesFetch } from '@/features/Metrics/actions';
import { selectStoreRoutineCounts } from '@/features/Metrics/selectors';
import { acceptHistoryOpportunityFilters } from '@/features/Opportunities/actions';
import { noHistoryFilters } from '@/features/Opportunities/filters';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { opportunityCountsFetch } from '../actions';
import { useFigures } from '../components/useFigures';
import { EARLDashboardRoutes, PERCENTAGE_LIST_OPPORTUNITY } from '../constants';
import { countAllOpportunitiesStatuses } from '../counts';
import { getLastDate } from '../periods';
import { selectOpportunityCounts, selectScope } from '../selectors';
import type { TCoachDashboardParams, TStoreDetailsParams } from '../types';

type TDays = Required<TDateRange>;

/**
 * "L" is the short date of the current locale, so where the day stands before the month a week
 * reads "02/09/2024 - 08/09/2024".
 */
const writeDays = ({ dateFrom, dateTo }: TDays) =>
  [dateFrom, dateTo].map((day) => date(day).format('L')).join(' - ');

type TWidgetProps = Pick<
  Parameters<typeof RestaurantPercentageWidget>[0],
  'title' | 'percentageList' | 'customPercentageList' | 'onPressStatus'
> & {
  days: TDays;
  /** Undefined as long as there is no answer. */
  counts?: TStatusCounts;
  figures: ReturnType<typeof useFigures>;
};

/** How something ended on these days; each figure leads to what it counts. */
function StatusWidget({ days, counts, figures, ...widget }: TWidgetProps) {
  // The order of the spreads matters: `figures` overrides what `widget` brings under the same
  // name, and the props after them override both. The widget is disabled when the shown statuses
  // add up to exactly 0, so that nobody is led to an empty list.
  return (
    <RestaurantPercentageWidget
      {...widget}
      {...figures}
      subtitle={writeDays(days)}
      restaurantInfo={counts}
      isWidgetDisabled={countShown(counts, widget.percentageList) === 0}
      isResponsive={false}
    />
  );
}

type TProps = { store: TStoreDetailsParams; days: TDays };

function Routines({ store, days }: TProps) {
  const { storeId } = store;
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const counts = useSelected(selectStoreRoutineCounts, storeId, days);
  const request = useRequest(restaurantRoutinesFetch, { storeId, dateRange: days });
  // The whole `store` goes along with the status, because the details screen needs its restaurant
  // as well as what to filter by. The days are the ones that were counted, so the list covers the
  // same range as the figure.
  return (
    <StatusWidget
      title={translate('mobile.routines.title')}
      days={days}
      counts={counts}
      figures={useFigures(counts, request)}
      percentageList={PERCENTAGE_LIST_ROUTINE}
      customPercentageList={{
        COMPLETED: { title: translate('mobile.checklists.status.onTime') },
      }}
      onPressStatus={(routineStatus) =>
        navigate(EARLDashboardRoutes.STORE_DETAILS_ROUTINES, {
          ...store,
          routineStatus,
          routineDays: days,
        })
      }
    />
  );
}

function Opportunities({ store, days }: TProps) {
  const { storeId } = store;
  const dispatch = useDispatch();
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  // The scope is the coach's chosen area and not this restaurant, so one answer holds the counts
  // of many restaurants.
  const search = { ...useSelector(selectScope), ...days };
  const restaurants = useSelected(selectOpportunityCounts, search);
  // Undefined is passed on as it is, so that a missing answer isn't taken for a count of none.
  // Once there is an answer, only this restaurant's entries are counted; if it has none, the count
  // is made from an empty list.
  const counts = useMemo(
    () =>
      restaurants &&
      countAllOpportunitiesStatuses(restaurants.filter((entry) => entry.storeId === storeId)),
    [restaurants, storeId],
  );
  // Has to get the same `search` as the selector above, which reads the answer back by it.
  const request = useRequest(opportunityCountsFetch, search);
  return (
    <StatusWidget
      title={translate('mobile.opportunities.title')}
      days={days}
      counts={counts}
      // The answer counts those of all her restaurants, and the week is over.
      figures={useFigures(counts, request, { onlyMissing: true })}
      percentageList={PERCENTAGE_LIST_OPPORTUNITY}
      onPressStatus={(pressed) => {
        // Starts from `noHistoryFilters`, so that nothing chosen earlier narrows the list to less
        // than the figure counted. Filtering the known statuses turns the pressed one into a typed
        // list: it holds that one status, or nothing if the pressed one isn't among them.
        dispatch(
          acceptHistoryOpportunityFilters(
            {
              ...noHistoryFilters,
              startDate: days.dateFrom,
              endDate: days.dateTo,
              statuses: PERCENTAGE_LIST_OPPORTUNITY.filter((status) => status === pressed),
            },
            { storeId },
          ),
        );
        // Comes after the dispatch, so that the list finds the new filters when it opens. Unlike
        // with routines, the route itself says nothing of status or days.
        navigate(EARLDashboardRoutes.STORE_DETAILS_OPPORTUNITIES, store);
      }}
    />
  );
}

/** How the restaurant's routines and opportunities ended in the last whole week, or else month. */
export function StoreStatuses({ store }: Pick<TProps, 'store'>) {
  const period = useSelector(selectDefaultPeriod);
  // Remembered by period, so both widgets get the same object at each render and the range doesn't
  // move while the screen is open.
  const days = useMemo(() => getLastDate(period), [period]);
  return (
    <Row style={styles.row}>
      <Column size={100} lgSize={50}>
        <Routines store={store} days={days} />
      </Column>
      <Column size={100} lgSize={50}>
        <Opportunities store={store} days={days} />
      </Column>
    </Row>
  );
}

const styles = StyleSheet.create({ row: { backgroundColor: colors.white } });
