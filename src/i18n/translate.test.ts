import { addBuiltInTexts, catalogue, translate } from './translate';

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
  expect(translate('title')).toBe('Drov Profile');
  expect(translate('no.such.key')).toBe('no.such.key');
  expect(translate('constructor')).toBe('constructor');

  catalogue.brandTexts = { title: 'Restaurant Profile', photos: '' };
  expect(translate('title')).toBe('Restaurant Profile');
  expect(translate('photos', { selectionLimit: 5 })).toBe('Take a photo (up to 5)');
  expect(translate('title', { defaultValue: 'Profile' })).toBe('Profile');

  catalogue.tables = { ...catalogue.tables, fr: { title: 'Profil' } };
  expect(translate('title', { defaultValue: 'Profile' })).toBe('Profil');
});

it('fills placeholders, also those closed by one brace, and leaves other braces alone', () => {
  expect(translate('cadence', { interval: 2, days: '3rd' })).toBe('2 Month on 3rd');
  expect(translate('photos')).toBe('Take a photo (up to )');
  expect(translate('overlap', { 0: 'x' })).toBe('Shifts {0}-{1} overlap');
});
