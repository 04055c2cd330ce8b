/*
 * Keeps the chosen filter option together with the days it stands for. useRoutinesPeriod works out
 * the range, dispatches it here and reads both back through the selectors. Both are null until the
 * first choice.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import type { EDateFilterOption, TDateRange } from '@/components/dates/filterPeriods';
import { EReducerBasename } from '@/state/slices';

/**
 * Both ends are needed: a range that has just its start must be completed before it is stored.
 */
type TDays = Required<TDateRange>;
type TWidgetsState = {
  routinesWidgetMetricsFilter: { optionValue: EDateFilterOption | null; values: TDays | null };
};

const initialState: TWidgetsState = {
  routinesWidgetMetricsFilter: { optionValue: null, values: null },
};

/** The period that the dashboards' routines are counted over. A history opened from there begins with it. */
export const widgetsSlice = createSlice({
  name: EReducerBasename.Widgets,
  initialState,
  reducers: {
    updateRoutinesWidgetFilter(
      state,
      { payload }: PayloadAction<{ optionValue: EDateFilterOption; dateRange: TDays }>,
    ) {
      const { optionValue, dateRange: values } = payload;
      // Replaced as a pair, so that the days can't belong to another option.
      state.routinesWidgetMetricsFilter = { optionValue, values };
    },
  },
  // The choice ends with the session whose data are cleaned.
  extraReducers: (builder) => builder.addCase(cleanUserSessionData, () => initialState),
});
export const { updateRoutinesWidgetFilter } = widgetsSlice.actions;

type TState = { widgets: TWidgetsState };

export const selectRoutinesWidgetMetricsFilterOptionValue = ({ widgets }: TState) =>
  widgets.routinesWidgetMetricsFilter.optionValue;
export const selectRoutinesWidgetMetricsCurrentFilterValues = ({ widgets }: TState) =>
  widgets.routinesWidgetMetricsFilter.values;
