/*
 * Sets up the general percentage widget for routines, with their title, their statuses and a
 * wording of its own for COMPLETED. A newly chosen period isn't handed to the parent through a
 * callback but dispatched to the store; the period to show comes in as props.
 */
import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import {
  PERCENTAGE_LIST_ROUTINE,
  RestaurantPercentageWidget,
  type TStoreStatuses,
} from '@/components/dashboard/RestaurantPercentageWidget';
import { countShown, type TStatusCounts } from '@/components/dashboard/shares';
import type {
  EDateFilterOption,
  TDateRange,
  TDateRangeFilterOption,
} from '@/components/dates/filterPeriods';
import { translate } from '@/i18n/translate';
import { updateRoutinesWidgetFilter } from '../widgetPeriod';

type TProps = {
  /** How often each status came up. Absent as long as there is no answer. */
  restaurantInfo?: TStatusCounts;
  restaurantRoutineStatusCount?: readonly TStoreStatuses[];
  isLoading: boolean;
  onPressWidgetHeader?: () => void;
  /**
   * Gets the status that was pressed, which RoutineCard passes on as a parameter of the screen it
   * opens.
   */
  onPressStatus: (status: string) => void;
  onPressStore?: (store: TStoreStatuses) => void;
  /**
   * This and the option may be null, which becomes undefined below, where the filter takes its
   * initial values.
   */
  routineFilterDateValues: TDateRange | null;
  routineFilterOptionValue: EDateFilterOption | null;
  filterOptions?: readonly TDateRangeFilterOption[];
  isResponsive?: boolean;
  notice?: ReactNode;
  children?: ReactNode;
};

/** How routines ended, over a period that both dashboards share. */
export function RoutinesWidget({
  restaurantInfo,
  restaurantRoutineStatusCount,
  isLoading,
  onPressWidgetHeader,
  onPressStatus,
  onPressStore,
  routineFilterDateValues: range,
  routineFilterOptionValue: option,
  filterOptions,
  isResponsive,
  notice,
  children,
}: TProps) {
  const dispatch = useDispatch();
  // Only a count of exactly 0 disables the widget. A count of 12 puts (12) behind the title; 0 or
  // a missing count leaves the title bare, and a missing one leaves the widget enabled, so that
  // waiting for an answer isn't taken for having no routines.
  const count = countShown(restaurantInfo, PERCENTAGE_LIST_ROUTINE);
  const title = translate('mobile.widgets.restaurantRoutines.title');
  return (
    <RestaurantPercentageWidget
      title={count ? `${title} (${count})` : title}
      isWidgetDisabled={count === 0}
      isLoading={isLoading}
      restaurantInfo={restaurantInfo}
      onPressStatus={onPressStatus}
      onPressStore={onPressStore}
      onPressHeader={onPressWidgetHeader}
      breakdownPercentages={restaurantRoutineStatusCount}
      percentageList={PERCENTAGE_LIST_ROUTINE}
      customPercentageList={{
        COMPLETED: { title: translate('mobile.checklists.status.onTime') },
      }}
      onSubmitFilter={(optionValue, dateRange) =>
        dispatch(updateRoutinesWidgetFilter({ optionValue, dateRange }))
      }
      dateRangeFilter={{
        initialOptionValue: option ?? undefined,
        initialDateRangeValue: range ?? undefined,
        filterOptions,
      }}
      isResponsive={isResponsive}
      notice={notice}
    >
      {children}
    </RestaurantPercentageWidget>
  );
}
