/** Under this key lies the history of a search over several restaurants. */
export const MULTIPLE_STORES_KEY = 'MULTIPLE_STORES';
export const LOAD_HISTORY_CHECKLISTS_SIZE = 20;
/** The field by which a history search sorts by duration. */
export const QueryDurationString = 'completion_time_seconds';
