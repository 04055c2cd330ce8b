/** The filters of the history. Each name is the filter's key in the state and in the bar. */
export const EFilters = {
  date: 'Date',
  type: 'Routine Type',
  status: 'Status',
  storeName: 'Store Name',
  duration: 'Duration',
} as const;
export type EFilters = (typeof EFilters)[keyof typeof EFilters];

/** What a tab of filters says has changed. Filters of other histories use it, too. */
export const EFilterKey = {
  START_DATE: 'startDate',
  END_DATE: 'endDate',
  CATEGORY: 'category',
  STATUS: 'status',
  TYPE: 'type',
  STORE: 'storeName',
  DURATION: 'duration',
  RESTAURANT: 'restaurant',
} as const;
export type EFilterKey = (typeof EFilterKey)[keyof typeof EFilterKey];

/** The two ends of a range of dates. */
export const EFilterDateType = { from: 'from', to: 'to' } as const;
export type EFilterDateType = (typeof EFilterDateType)[keyof typeof EFilterDateType];

/** What a history bar offers; one over several stores adds the store's name. */
export const DEFAULT_FILTER_LIST: readonly EFilters[] = [
  EFilters.type,
  EFilters.date,
  EFilters.status,
  EFilters.duration,
];

/** Shift notes are kept with the routines, but are no type to filter by. */
export const SHIFT_NOTES_TRANSLATION_KEY = 'checklists.content.template.shift_notes.name';

/** The history's list begins below the bar of filters. */
export const FILTER_BAR_HEIGHT = 52;
