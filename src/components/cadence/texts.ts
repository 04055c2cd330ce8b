/**
 * English texts about cadences, by translation key. The names in double braces are filled in by
 * the caller and must match what it passes: `getTextContentEveryYearly` gives `days` and `months`,
 * or `repeatedIndex`, `day` and `month`. The keys ending in `first` to `last` are put together at
 * run time by `getRepeatedIndexName` from the values of `ERepeatedIndexes`, so a search for the
 * full key doesn't find that use.
 */
export const cadenceTexts = {
  'mobile.calendar.cadence.day': 'Day',
  'mobile.calendar.customCadence.headerTitle': 'Custom Cadence',
  'mobile.common.calendar.cadence.each': 'Each',
  'mobile.common.calendar.cadence.every': 'Every',
  'mobile.common.calendar.cadence.every.week.text': '{{interval}} Week on {{days}}',
  'mobile.common.calendar.cadence.every.year.relative.text':
    'Year on the {{repeatedIndex}} {{day}} of {{month}}',
  'mobile.common.calendar.cadence.every.year.text': 'Year on {{days}} of {{months}}',
  'mobile.common.calendar.cadence.fifth': 'Fifth',
  'mobile.common.calendar.cadence.first': 'First',
  'mobile.common.calendar.cadence.fourth': 'Fourth',
  'mobile.common.calendar.cadence.frequency': 'Frequency',
  'mobile.common.calendar.cadence.frequency.monthly': 'Monthly',
  'mobile.common.calendar.cadence.frequency.weekly': 'Weekly',
  'mobile.common.calendar.cadence.frequency.yearly': 'Yearly',
  'mobile.common.calendar.cadence.last': 'Last',
  'mobile.common.calendar.cadence.onThe': 'On the...',
  'mobile.common.calendar.cadence.second': 'Second',
  'mobile.common.calendar.cadence.third': 'Third',
  'mobile.common.calendar.config.routine.every.month.relative.text':
    'Month on {{repeatedIndex}} {{day}}',
  'mobile.common.calendar.config.routine.every.month.text': 'Month on {{days}}',
};
