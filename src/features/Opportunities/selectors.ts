import { createSelector } from '@reduxjs/toolkit';
import type { TStoresState } from '@/features/stores/types';
import { date, dateNow } from '@/i18n/dates';
import { getMomentLocale } from '@/i18n/relativeTime';
import { translate } from '@/i18n/translate';
import { emptyArray } from '@/state/slices';
import { parseZoneDate } from '@/utils/dates';
import { groupBy } from '@/utils/lists';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { noHistoryFilters } from './filters';
import { keyOfTask } from './observations';
import type { TPastOpportunity } from './types';

type TState = { stores: TStoresState };

/** Undefined as long as there is no answer; so it is with the details and the history. */
export const selectOpportunities = (state: TState, storeId: number) =>
  state.stores[storeId]?.opportunities;
/** Chosen to be worked on, and not yet confirmed. */
export const selectChosenOpportunities = (state: TState, storeId: number) =>
  state.stores[storeId]?.chosenOpportunities ?? emptyArray;

/** Whether the restaurant has confirmed what it works on. */
export const selectHasFocusOpportunities = (state: TState, storeId: number) =>
  selectOpportunities(state, storeId)?.some(({ selected }) => selected) ?? false;

/** What the restaurant works on or, until it has chosen that, what there is to choose from. */
export const selectActiveOpportunities = createSelector(
  [selectOpportunities, selectHasFocusOpportunities],
  (opportunities, hasFocus) =>
    opportunities?.filter(({ active, selected }) => active && (selected || !hasFocus)),
);

/** Only the first ones on the restaurant's list earn points. */
const POINTS_EARNED_BY = 5;
export const selectEarnsPoints = (state: TState, storeId: number, id: number) =>
  (selectOpportunities(state, storeId) ?? [])
    .filter(({ active }) => active)
    .slice(0, POINTS_EARNED_BY)
    .some((opportunity) => opportunity.id === id);

export const selectMutedOpportunities = createSelector([selectOpportunities], (opportunities) =>
  opportunities?.filter(({ active }) => !active),
);

export const selectOpportunityDetails = (state: TState, storeId: number, id: number) =>
  state.stores[storeId]?.opportunityDetails?.[id];

export const selectBegunObservation = (
  state: TState,
  { storeId, ...task }: { storeId: number; id: number; taskId: number },
) => state.stores[storeId]?.begunObservations?.[keyOfTask(task)];

export const selectHistoryFilters = (state: TState, storeId: number) =>
  state.stores[storeId]?.opportunityFilters ?? noHistoryFilters;
export const selectOpportunityHistory = (state: TState, storeId: number) =>
  state.stores[storeId]?.opportunityHistory;

const endOf = ({ expiredDate }: TPastOpportunity) => (expiredDate ? Date.parse(expiredDate) : 0);

/** "Last week", or from when to when it was. */
function getWeekTitle({ expiredDate }: TPastOpportunity) {
  // The week is the restaurant's, wherever this device is.
  const end = date(parseZoneDate(expiredDate, SERVER_DATE_FORMAT, '')).locale(getMomentLocale());
  if (!end.isValid()) return '';
  // Brands begin their weeks on different days, and so do languages.
  if (Math.floor(dateNow().diff(end, 'week', true)) === 0) {
    return translate('common.relativeTime.lastWeek');
  }
  return [end.subtract(7, 'day'), end.subtract(1, 'day')]
    .map((day) => day.format('MMM DD'))
    .join(' - ');
}

/** Past opportunities by their week, the latest first. */
export const selectHistorySections = createSelector([selectOpportunityHistory], (history) => {
  if (!history) return undefined;
  const latestFirst = [...history.items].sort((one, other) => endOf(other) - endOf(one));
  return [...groupBy(latestFirst, getWeekTitle)].map(([title, data]) => ({ title, data }));
});
