import zones from './timezones.json';

export type TTimezone = { name: string; abbrev: string; utcOffset: string };

/** The time zones that a restaurant can lie in, west to east, each with its standard time. */
export const availableTimezones: readonly TTimezone[] = zones;
