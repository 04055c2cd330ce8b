/*
 * Shows how opportunities ended in the chosen restaurants within a range of days, as totals and
 * for each restaurant. The range is worked out from the option and dates kept in the store, and
 * goes together with the scope into the selector and the request. Submitting another range only
 * updates the store; the new values then flow back through the same hooks. Every press hands the
 * days or the restaurant on to the next screen.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsDVUSPrimaryBrand } from '@/auth/profile/selectors';
import { RestaurantPercentageWidget } from '@/components/dashboard/RestaurantPercentageWidget';
import { countShown } from '@/components/dashboard/shares';
import { getRangeOfOption, getToday } from '@/components/dates/filterPeriods';
import { useSelected } from '@/components/hooks/useSelected';
import { translate } from '@/i18n/translate';
import { opportunityCountsFetch, updateOpportunityWidgetFilter } from '../actions';
import { useStoreFigures } from '../components/useFigures';
import { useScopeRequest } from '../components/useScopeRequest';
import { EARLDashboardRoutes, PERCENTAGE_LIST_OPPORTUNITY } from '../constants';
import { countAllOpportunitiesStatuses } from '../counts';
import {
  selectOpportunityCounts,
  selectOpportunityMetricsWidgetFilterOptionValue,
  selectOpportunityMetricsWidgetFilterValues,
  selectScope,
} from '../selectors';
import type { TCoachDashboardParams } from '../types';

/** Whole weeks: last week, unless others are picked. */
function useOpportunityDays() {
  const option = useSelector(selectOpportunityMetricsWidgetFilterOptionValue);
  const picked = useSelector(selectOpportunityMetricsWidgetFilterValues);
  // The day a week begins with depends on the primary brand: index 1 where the selector holds, 0
  // for the others.
  const firstDayIndex = useSelector(selectIsDVUSPrimaryBrand) ? 1 : 0;
  // Stands in for the picked dates when there are none, so the range is then counted from today.
  const today = { dateFrom: getToday() };
  return { option, days: getRangeOfOption(option, picked ?? today, firstDayIndex) };
}

/** How the opportunities of all chosen restaurants ended. Each figure leads to what it counts. */
export function MyOpportunitiesWidget() {
  const dispatch = useDispatch();
  // The header hands on the days alone, a figure its status as well. The pressed text is looked up
  // in the list of statuses, so one that isn't there leads to the list without a status.
  const { navigate } = useNavigation<NavigationProp<TCoachDashboardParams>>();
  const { option, days } = useOpportunityDays();
  const scope = useSelector(selectScope);
  // Selector and request share this object. If it differed between them, the answer would be kept
  // under something other than what is read.
  const about = { ...scope, ...days };
  const stores = useSelected(selectOpportunityCounts, about);
  // Counted for franchisees alone: with country, region and area chosen but no franchisee, nothing
  // is asked and nothing is loading.
  const request = useScopeRequest(opportunityCountsFetch, about, { byFranchisee: true });
  const { isLoading, notice } = useStoreFigures(stores, request, { onlyMissing: true });
  // Stays undefined while the restaurants are unknown, and is added up again only when they
  // change.
  const totals = useMemo(() => stores && countAllOpportunitiesStatuses(stores), [stores]);
  // A count of 12 gives "(12)" in the title. A count of 0 leaves the brackets out and disables the
  // widget, while an undefined one leaves them out without disabling it.
  const count = countShown(totals, PERCENTAGE_LIST_OPPORTUNITY);

  return (
    <RestaurantPercentageWidget
      title={translate('mobile.coachDashboard.myRestaurantOpportunities.title.count', {
        count: count ? `(${count})` : '',
      }).trim()}
      isWidgetDisabled={count === 0}
      isLoading={isLoading}
      restaurantInfo={totals}
      percentageList={PERCENTAGE_LIST_OPPORTUNITY}
      breakdownPercentages={stores}
      onPressHeader={() => navigate(EARLDashboardRoutes.ALL_OPPORTUNITIES, days)}
      onPressStatus={(pressed) =>
        navigate(EARLDashboardRoutes.ALL_OPPORTUNITIES, {
          ...days,
          status: PERCENTAGE_LIST_OPPORTUNITY.find((status) => status === pressed),
        })
      }
      onPressStore={({ storeId = 0, storeName }) =>
        navigate(EARLDashboardRoutes.STORE_DETAILS, {
          storeId,
          headerTitle: storeName,
          countryIsoCode: scope.countryIsoCode,
        })
      }
      onSubmitFilter={(optionValue, dateRange) =>
        dispatch(updateOpportunityWidgetFilter({ optionValue, dateRange }))
      }
      dateRangeFilter={{
        allowWholeWeekSelection: true,
        initialOptionValue: option,
        initialDateRangeValue: days,
      }}
      notice={notice}
    />
  );
}
