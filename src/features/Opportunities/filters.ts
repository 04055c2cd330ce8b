/*
 * Describes the filters of the history: their names, whether each is set, and the options offered
 * for categories and statuses. The options pair a raw value with a label translated on each call.
 */
import { translate } from '@/i18n/translate';
import { EOpportunitiesStatus, EOpportunityCategory } from './constants';
import { getCategoryLabel, getStatusLabel } from './looks';
import type { THistoryFilters } from './types';

export const noHistoryFilters: THistoryFilters = { categories: [], statuses: [], storeIds: [] };

/**
 * The values also end the translation keys and pick the list in isFilterSet, so changing one
 * affects both.
 */
export const EOpportunityFilters = {
  TYPE: 'type',
  DATE: 'date',
  STATUS: 'status',
  RESTAURANT: 'restaurant',
} as const;
export type EOpportunityFilters = (typeof EOpportunityFilters)[keyof typeof EOpportunityFilters];

export const getOpportunityFilterText = (filter: EOpportunityFilters) =>
  translate(`mobile.opportunities.historyTab.filter.${filter}`);

/** Whether the filter keeps anything out. */
export function isFilterSet(
  filter: EOpportunityFilters,
  { startDate, endDate, categories, statuses, storeIds }: THistoryFilters,
) {
  // One end of the period is enough.
  if (filter === EOpportunityFilters.DATE) return Boolean(startDate || endDate);
  // DATE has returned above, so each remaining filter has a list here; an empty list keeps nothing
  // out.
  const chosen = { type: categories, status: statuses, restaurant: storeIds }[filter];
  return chosen.length > 0;
}

const { EASIEST, FASTEST, TASTIEST, SAFEST } = EOpportunityCategory;
export const getFilterCategoryList = () =>
  [EASIEST, FASTEST, TASTIEST, SAFEST].map((value) => ({ value, label: getCategoryLabel(value) }));

/**
 * The statuses of unfinished work, NOT_STARTED and IN_PROGRESS, are not offered.
 */
const { COMPLETED, MISSED, PARTIAL } = EOpportunitiesStatus;
export const getFilterStatusList = () =>
  [COMPLETED, MISSED, PARTIAL].map((value) => ({ value, label: getStatusLabel(value) }));
