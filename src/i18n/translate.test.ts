/*
 * Checks the order in which translate looks for a text and how it fills placeholders, by changing
 * the shared catalogue directly.
 */
import { addBuiltInTexts, catalogue, type TTranslateOptions, translate } from './translate';

/** The app's own keys say nothing here. */
const say: (...args: [key: string, options?: TTranslateOptions]) => string = translate;

// Other tables aren't reset: the French one set in the first test is still there in the second.
beforeEach(() => {
  addBuiltInTexts({
    title: 'Drov Profile',
    photos: 'Take a photo (up to {{selectionLimit}})',
    cadence: '{{interval} Month on {{days}}',
    overlap: 'Shifts {0}-{1} overlap',
  });
  Object.assign(catalogue, { locale: 'fr', brandTexts: undefined });
});

it('falls back from the language to the caller, the brand, English and the key', () => {
  expect(say('title')).toBe('Drov Profile');
  expect(say('no.such.key')).toBe('no.such.key');
  // Every plain object inherits this name, so a lookup without hasOwn would find a function.
  expect(say('constructor')).toBe('constructor');

  // An empty brand text counts as missing, so photos comes from English.
  catalogue.brandTexts = { title: 'Restaurant Profile', photos: '' };
  expect(say('title')).toBe('Restaurant Profile');
  expect(say('photos', { selectionLimit: 5 })).toBe('Take a photo (up to 5)');
  expect(say('title', { defaultValue: 'Profile' })).toBe('Profile');

  catalogue.tables = { ...catalogue.tables, fr: { title: 'Profil' } };
  expect(say('title', { defaultValue: 'Profile' })).toBe('Profil');
});

it('fills placeholders, also those closed by one brace, and leaves other braces alone', () => {
  expect(say('cadence', { interval: 2, days: '3rd' })).toBe('2 Month on 3rd');
  expect(say('photos')).toBe('Take a photo (up to )');
  // Without a double brace the text is returned before any replacing.
  expect(say('overlap', { 0: 'x' })).toBe('Shifts {0}-{1} overlap');
});
