/*
 * Checks how `pathOf` and `queryOf` encode values and leave out absent ones.
 */
import { pathOf, queryOf } from './path';

it('keeps every id inside its own segment', () => {
  expect(pathOf`/v1/stores/${'a/b?c#d'}/shifts/${7}`).toBe('/v1/stores/a%2Fb%3Fc%23d/shifts/7');
  // URL parsers resolve `%2E%2E` just as they do `..`, so encoded only once this would end at
  // `/v1/secrets`.
  const url = new URL(pathOf`/v1/stores/${'..'}/secrets`, 'https://api.example');
  expect(url.pathname).toBe('/v1/stores/%252E%252E/secrets');
});

it('leaves absent values out of a query', () => {
  expect(queryOf({ brand: 'DV&US', page: 0, region: undefined, id: ['a', 'b'] })).toBe(
    '?brand=DV%26US&page=0&id=a&id=b',
  );
  expect(queryOf({ brand: undefined, zone: {} })).toBe('');
  expect(decodeURIComponent(queryOf({ zone: { name: 'UTC', abbrev: null } }))).toBe(
    '?zone[name]=UTC',
  );
});
