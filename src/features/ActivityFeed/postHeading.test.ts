/*
 * Checks how a post's age is worded, how an author's name is cut and which language a translation
 * is offered in. The clock, the locale and the device's languages are set by the tests, so the
 * results don't depend on the machine.
 */
import { translationManager } from '@/i18n/translationManager';
import { getDeviceLocales } from '@/platform/locale';
import { setClock } from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import { getLanguageToTranslate } from './languages';
import { getPostCreationTime, sliceAuthorName } from './postHeading';

afterEach(() => setClock());

// Takes both sides of each limit. The negative age is a post from a minute ahead, as when the
// device's clock is slow.
it.each([
  [-MIN_IN_MS, 'Just now'],
  [MIN_IN_MS - 1, 'Just now'],
  [MIN_IN_MS, '1m ago'],
  [HOUR_IN_MS - 1, '59m ago'],
  [HOUR_IN_MS, '1h ago'],
  [DAY_IN_MS - 1, '23h ago'],
  [DAY_IN_MS, 'Mar 5, 2024'],
])('says of a post that is %i milliseconds old: %s', (age, text) => {
  const createdAt = new Date(2024, 2, 5, 12).valueOf();
  setClock(() => createdAt + age);
  for (const locale of ['en', 'en-GB']) {
    translationManager.setLocale(locale);
    expect(getPostCreationTime(new Date(createdAt).toISOString())).toBe(text);
  }
});

// Eighteen characters of the second name are "Anna-Lena Feathers", cut back to the blank; the
// third has no blank and keeps all eighteen.
it.each([
  ['Anna Lee', 8, 'Anna Lee'],
  ['Anna-Lena Featherstone', 18, 'Anna-Lena...'],
  ['Featherstonehaugh-Smythe', 18, 'Featherstonehaugh-...'],
  ['Anna Lee', 0, ''],
])('cuts the name %s to %i characters', (name, maxLength, cut) => {
  expect(sliceAuthorName(name, maxLength)).toBe(cut);
});

// In these rows the device's first language decides: French is translated for a reader with
// English first, though French comes second.
it.each([
  ['fr', ['en-US', 'fr-CA'], 'en'],
  ['en', ['es-MX', 'en-US'], 'es-MX'],
  ['fr', ['fr-CA'], undefined],
  ['fr', ['fr-CA', 'de-DE'], undefined],
  ['xx', ['en-US'], undefined],
  [null, ['en-US'], undefined],
])('offers a post in %s to readers of %s in %s', (language, tags, offered) => {
  jest
    .mocked(getDeviceLocales)
    .mockReturnValueOnce(
      tags.map((tag) => ({ languageTag: tag, languageCode: tag.slice(0, 2), countryCode: '' })),
    );
  expect(getLanguageToTranslate(language)).toBe(offered);
});
