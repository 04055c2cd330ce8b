import { frcTexts } from '@/i18n/brandTexts/frc';
import { qvrTexts } from '@/i18n/brandTexts/qvr';
import { restaurantTexts } from '@/i18n/brandTexts/restaurants';
import { allTexts } from './texts';

it('has each text in one place, and none empty', () => {
  const entries = allTexts.flatMap((texts) => Object.entries<string>(texts));
  const keys = entries.map(([key]) => key);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
  expect(entries.filter(([, text]) => !text)).toEqual([]);
});

it.each([
  ['QVR', qvrTexts],
  ['FRC', frcTexts],
  ['TRK', restaurantTexts],
])('never shows brand A’s names to %s', (_, brandTexts) => {
  const shown: Record<string, string> = Object.assign({}, ...allTexts, brandTexts);
  expect(Object.entries(shown).filter(([, text]) => /\bdrov/i.test(text))).toEqual([]);
});
