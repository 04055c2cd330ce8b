export const SEC_IN_MS = 1000;
export const MIN_IN_MS = 60 * SEC_IN_MS;
export const HOUR_IN_MS = 60 * MIN_IN_MS;
export const DAY_IN_MS = 24 * HOUR_IN_MS;

/** How long presses, searches and inputs wait for a pause, in milliseconds. */
export const DEFAULT_DEBOUNCE_WAIT = 500;
export const DEFAULT_DEBOUNCE_LONG_WAIT = 1000;

/** The hour ticks of a chart over one day; the last one is the next midnight. */
export const DAY_HOURS: readonly number[] = Array.from({ length: 25 }, (_, hour) => hour);

/** How the app shows a date and a time of day. The month's name keeps 3 May apart from March 5. */
export const DATE_FORMAT = 'DD MMM YYYY';
/** Where a narrow place has no room for the month's name. */
export const DD_MM_YY_FORMAT = 'DD/MM/YYYY';
export const TIME_FORMAT = 'HH:mm';

/** Dates without a time, as the back end writes them. Also the key of a day. */
export const SERVER_DATE_FORMAT = 'YYYY-MM-DD';
export const SHORT_TIME_FORMAT = 'ha';
export const DATE_SEPARATED_BY_COMMA_FORMAT = 'MMM D, YYYY';
export const WEEK_DAY_NAME_FORMAT = 'dddd';
export const WEEK_DAY_DD_NAME_FORMAT = 'dd';
export const DAY_NAME_FORMAT = 'DD';

/** Weekdays as the back end names them, whatever the user's language. */
export const SERVER_EN_WEEKDAY_NAMES = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'] as const;
