/*
 * Fills the calendar library's locale table with translated month and day names under the
 * catalogue's current language, and makes that entry the default.
 */
import { LocaleConfig } from 'react-native-calendars';
import { catalogue, translate } from './translate';

const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
];
const DAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

function nameOf(key: string) {
  const text = translate(`common.calendar.${key}`);
  // Evens out the case, so "MARCH" and "march" both become "March".
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
}

/** Gives the month calendar its names in the app's current language. Call it before drawing one. */
export function setCalendarLocaleConfig() {
  const { locale } = catalogue;
  // Short months have keys of three letters, "short.jan" for january, but may uses its full key.
  LocaleConfig.locales[locale] = {
    monthNames: MONTHS.map(nameOf),
    monthNamesShort: MONTHS.map((month) =>
      nameOf(month === 'may' ? month : `short.${month.slice(0, 3)}`),
    ),
    dayNames: DAYS.map(nameOf),
    dayNamesShort: ['S', 'M', 'T', 'W', 'T', 'F', 'S'],
  };
  LocaleConfig.defaultLocale = locale;
}
