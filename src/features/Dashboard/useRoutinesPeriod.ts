import { useLayoutEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  type EDateFilterOption,
  getRangeOfOption,
  getToday,
  type TDateRange,
} from '@/components/dates/filterPeriods';
import { useRenewal } from '@/components/hooks/useRenewal';
import {
  selectRoutinesWidgetMetricsCurrentFilterValues,
  selectRoutinesWidgetMetricsFilterOptionValue,
  updateRoutinesWidgetFilter,
} from './widgetPeriod';

/** The period that a dashboard counts routines over. It always opens with this one. */
export function useRoutinesPeriod(initialOption: EDateFilterOption) {
  const dispatch = useDispatch();
  const range = useSelector(selectRoutinesWidgetMetricsCurrentFilterValues);
  const option = useSelector(selectRoutinesWidgetMetricsFilterOptionValue);
  const show = (optionValue: EDateFilterOption, picked: TDateRange) => {
    const dateRange = getRangeOfOption(optionValue, picked);
    dispatch(updateRoutinesWidgetFilter({ optionValue, dateRange }));
  };
  // Before the first drawing: what was chosen before must not flash up.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useLayoutEffect(() => show(initialOption, { dateFrom: getToday() }), []);
  // "Yesterday" is another day by then.
  useRenewal(() => {
    if (option !== null && range) show(option, range);
  });
  return { range, option };
}
