/** The days whose comments the list shows. */
export const EDateRange = {
  Yesterday: 'yesterday',
  Last7Days: 'last7days',
  Last30Days: 'last30days',
  Custom: 'custom',
} as const;
export type EDateRange = (typeof EDateRange)[keyof typeof EDateRange];

export const FEEDBACK_PAGE_SIZE = 10;

export const DATE_FORMAT = 'MMM D, YYYY • HH:mm';
export const CUSTOM_RANGE_DATE_FORMAT = 'YYYY/MM/DD';

/** What the codes of surveys with one question for all begin with. */
export const QVR_LISTEN_PREFIX = 'QVR_LISTEN';
