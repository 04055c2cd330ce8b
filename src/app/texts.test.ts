/*
 * Checks the built-in texts as data and against the source tree: keys are unique and filled, two
 * brands' texts are free of a certain word, and key literals found in the sources are known. The
 * last check reads the sources as plain text, so it needs no types.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dvUsTexts } from '@/i18n/brandTexts/dvUs';
import { frcTexts } from '@/i18n/brandTexts/frc';
import { qvrTexts } from '@/i18n/brandTexts/qvr';
import { allTexts } from './texts';

it('has each text in one place, and none empty', () => {
  const entries = allTexts.flatMap((texts) => Object.entries<string>(texts));
  const keys = entries.map(([key]) => key);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
  expect(entries.filter(([, text]) => !text)).toEqual([]);
});

it.each([
  ['B', qvrTexts],
  ['C', frcTexts],
])('never speaks to brand %s of brand A’s app or restaurants', (_, own) => {
  // Later sources win in Object.assign, so a brand's own text replaces the shared one under the
  // same key before the search.
  const texts = Object.entries<string>(Object.assign({}, ...allTexts, own));
  expect(texts.filter(([, text]) => /drov/i.test(text))).toEqual([]);
});

/** With what its own constants stand for: keys are put together from them. */
function readSource(path: string) {
  const source = readFileSync(path, 'utf8');
  const constants = new Map(
    [...source.matchAll(/const (\w+) = '(mobile\.[\w.]+)'/g)].map(([, name, key]) => [name, key]),
  );
  return source.replace(/\$\{(\w+)\}/g, (all, name) => constants.get(name) ?? all);
}

// `translate` knows them by type; a modal, for one, takes a key or a text.
it('knows each key that is written anywhere, or one that begins with it', () => {
  const texts = [...allTexts, dvUsTexts, frcTexts, qvrTexts];
  const keys = new Set(
    texts.flatMap(Object.keys).flatMap((key) => {
      const parts = key.split('.');
      // The key 'mobile.a.b' adds 'mobile', 'mobile.a' and itself, so a literal that is merely the
      // beginning of a key passes too.
      return parts.map((_, index) => parts.slice(0, index + 1).join('.'));
    }),
  );
  const folder = join(__dirname, '..');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const written = files
    .filter((name) => /(?<!\.test)\.tsx?$/.test(name))
    .flatMap((name) =>
      [...readSource(join(folder, name)).matchAll(/['"`](mobile\.[\w.]*\w)['"`]/g)].map(
        ([, key = '']) => ({ name, key }),
      ),
    );
  // A search that found nothing would let the next check pass on an empty list.
  expect(written.length).toBeGreaterThan(1000);
  expect(written.filter(({ key }) => !keys.has(key))).toEqual([]);
});
