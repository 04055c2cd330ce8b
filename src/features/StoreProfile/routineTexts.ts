/*
 * Puts a routine's frequency and schedule into one translated phrase. The frequency picks a
 * builder, which formats the lists of days and months and hands them to translate as values for
 * the text.
 */
import {
  formatDaysOfMonth,
  formatMonths,
  formatWeekDays,
  getLongWeekDay,
  getRepeatedIndexName,
} from '@/components/cadence/vocabulary';
import { translate } from '@/i18n/translate';
import { EConfigRoutineFrequency } from './constants';
import type { TConfigRoutine } from './types';

type TSchedule = NonNullable<TConfigRoutine['schedule']>;

/**
 * Lower case, because the word stands in the middle of the phrase: "Monthly last (Monday,
 * Friday)".
 */
const getIndex = (ordinalOfWeek: string) => getRepeatedIndexName(ordinalOfWeek).toLowerCase();

/**
 * A missing list of days leaves the brackets empty instead of failing.
 */
const getTextWeekly = ({ daysOfWeek }: TSchedule) =>
  translate('mobile.configRoutine.frequency.weekly', {
    values: (daysOfWeek ?? []).map(getLongWeekDay).join(', '),
  });

/**
 * An ordinal takes precedence: with one, the weekdays are named and any days of the month are
 * ignored.
 */
const getTextMonthly = ({ ordinalOfWeek, daysOfWeek, daysOfMonth }: TSchedule) =>
  ordinalOfWeek
    ? translate('mobile.configRoutine.frequency.monthly.every', {
        repeatedIndex: getIndex(ordinalOfWeek),
        week: formatWeekDays(daysOfWeek),
      })
    : translate('mobile.configRoutine.frequency.monthly', { days: formatDaysOfMonth(daysOfMonth) });

/**
 * Makes the same choice as the monthly text, with the months named in both forms.
 */
const getTextYearly = ({ ordinalOfWeek, daysOfWeek, daysOfMonth, months }: TSchedule) =>
  ordinalOfWeek
    ? translate('mobile.configRoutine.frequency.Annually.every', {
        repeatedIndex: getIndex(ordinalOfWeek),
        week: formatWeekDays(daysOfWeek),
        months: formatMonths(months),
      })
    : translate('mobile.configRoutine.frequency.Annually', {
        days: formatDaysOfMonth(daysOfMonth),
        months: formatMonths(months),
      });

/** How often a routine comes round, in a few words: "Weekly (Mon, Wed)". */
export function getRoutineText({ frequency, schedule }: TConfigRoutine): string {
  // The builders destructure the schedule, so a missing one has to become an empty object first.
  switch (frequency) {
    case EConfigRoutineFrequency.WEEKLY:
      return getTextWeekly(schedule ?? {});
    case EConfigRoutineFrequency.MONTHLY:
      return getTextMonthly(schedule ?? {});
    case EConfigRoutineFrequency.ANNUAL:
      return getTextYearly(schedule ?? {});
    default:
      return '';
  }
}
