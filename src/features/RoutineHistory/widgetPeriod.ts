import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { EReducerBasename } from '@/state/slices';

/** A first and a last day, as "YYYY-MM-DD". */
type TDays = { dateFrom: string; dateTo: string };
type TWidgetsState = {
  routinesWidgetMetricsFilter: {
    /** Which of the periods on offer it is. */
    optionValue: number | null;
    values: TDays | null;
  };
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
      { payload }: PayloadAction<{ optionValue: number; dateRange: TDays }>,
    ) {
      const { optionValue, dateRange: values } = payload;
      state.routinesWidgetMetricsFilter = { optionValue, values };
    },
  },
  extraReducers: (builder) => builder.addCase(cleanUserSessionData, () => initialState),
});
export const { updateRoutinesWidgetFilter } = widgetsSlice.actions;

type TState = { widgets: TWidgetsState };

export const selectRoutinesWidgetMetricsFilterOptionValue = ({ widgets }: TState) =>
  widgets.routinesWidgetMetricsFilter.optionValue;
export const selectRoutinesWidgetMetricsCurrentFilterValues = ({ widgets }: TState) =>
  widgets.routinesWidgetMetricsFilter.values;
