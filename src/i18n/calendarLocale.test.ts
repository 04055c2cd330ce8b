/*
 * Checks that the calendar takes its month and day names from the app's current language.
 */
import { LocaleConfig } from 'react-native-calendars';
import { setCalendarLocaleConfig } from './calendarLocale';
import { catalogue } from './translate';

it('gives the month calendar its names in the language of the app', () => {
  const french = { 'common.calendar.january': 'JANVIER', 'common.calendar.may': 'mai' };
  Object.assign(catalogue, { locale: 'fr', tables: { fr: french } });
  setCalendarLocaleConfig();
  expect(LocaleConfig.defaultLocale).toBe('fr');
  // "JANVIER" becomes "Janvier", shortened to "Jan"; December and the days have no French text and
  // stay English. `arrayContaining` ignores the order.
  expect(LocaleConfig.locales.fr).toMatchObject({
    monthNames: expect.arrayContaining(['Janvier', 'Mai', 'December']),
    monthNamesShort: expect.arrayContaining(['Jan', 'Mai', 'Dec']),
    dayNames: expect.arrayContaining(['Sunday', 'Saturday']),
  });
});
