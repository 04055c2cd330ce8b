/*
 * Pins down the edge cases of the colour, number and text helpers with fixed inputs and expected
 * results. Each case stands alone, with no shared state or setup. Many helpers go straight to
 * `map`, which also passes the index and the array, so a new optional second parameter would
 * change the results here.
 */
import { colors } from '@/theme/colors';
import { colorWithOpacity, hexToRGB, percentToHex } from './colors';
import {
  decimalFormatter,
  getNumericalValueOrNull,
  round,
  toInputNumberOrNull,
  toStringNumber,
} from './numbers';
import { isBase64String, isEmptyOrWhiteSpace, isWebViewUrlString } from './texts';

describe('colours', () => {
  // Half steps round up: 30 percent of 255 is 76.5, which becomes 77, or 4D.
  it('writes opacity as two digits, within 0 and 100 percent', () => {
    expect([-20, 0, 25, 30, 50, 100, 130].map(percentToHex)).toEqual([
      '00',
      '00',
      '40',
      '4D',
      '80',
      'FF',
      'FF',
    ]);
  });

  // A colour that already carries two alpha digits falls back to the primary colour, just as a
  // named one does.
  it('gives an opacity to hex colours only', () => {
    expect(colorWithOpacity('#262222', 0.5)).toBe('#26222280');
    expect(colorWithOpacity('red', 0.5)).toBe(colors.primary500);
    expect(colorWithOpacity('#F7F4F450', 0.5)).toBe(colors.primary500);
  });

  // Alpha 0 gives an opaque colour, not a transparent one.
  it('turns hex colours into rgb, and into rgba for an alpha above 0', () => {
    expect(hexToRGB('#E32A33', 0.2)).toBe('rgba(227, 42, 51, 0.2)');
    expect(hexToRGB('E32A33', 0)).toBe('rgb(227, 42, 51)');
    expect(hexToRGB('#abc')).toBe('rgb(170, 187, 204)');
  });
});

describe('typed values', () => {
  // A comma counts as a decimal point, so '1,234.5' ends at its second separator.
  it.each([
    ['12.5 °C', 12.5],
    ['1,5', 1.5],
    ['1,234.5', 1.234],
    ['-18', -18],
    [0, 0],
    ['°C 12', null],
    ['', null],
    [undefined, null],
  ])('reads the reading %p as %p', (typed, number) => {
    expect(getNumericalValueOrNull(typed, true)).toBe(number);
  });

  it('reads only whole texts as a number where no unit may follow', () => {
    expect([' 7 ', '7 °C', '  ', 0].map(toInputNumberOrNull)).toEqual([7, null, null, 0]);
  });

  it('writes numbers as short as they can be', () => {
    expect(['12.50', '1e3', '', null, 'abc', '  '].map(toStringNumber)).toEqual([
      '12.5',
      '1000',
      '',
      '',
      '',
      '0',
    ]);
    expect([decimalFormatter(4.04, 1), decimalFormatter(4.25), decimalFormatter(-0.001)]).toEqual([
      '4',
      '4.25',
      '0',
    ]);
  });

  // 1.005 times 100 is 100.49999999999999 in floating point, so a bare `Math.round` would give 1.
  it.each([
    [0.15, 1, 0.2],
    [1.005, 2, 1.01],
    [1234.5, 0, 1235],
    // What is left of 100 after 11.1, 77.8 and 11.1.
    [1.4210854715202004e-14, 1, 0],
  ])('rounds %p to %p places', (value, places, rounded) => {
    expect(round(value, places)).toBe(rounded);
  });

  it('takes 0 for an answer, and blanks for none', () => {
    expect([null, undefined, '', ' \t\n', 0, false, 'a'].map(isEmptyOrWhiteSpace)).toEqual([
      true,
      true,
      true,
      true,
      false,
      false,
      false,
    ]);
  });
});

it('opens only web addresses as a web page', () => {
  // 'Temperature: 165F' parses as a URL with its own scheme, so parsing alone can't decide.
  const texts = [
    'https://velmora.example/wiki',
    'Temperature: 165F',
    'javascript:alert(1)',
    'file:///etc',
  ];
  expect(texts.map(isWebViewUrlString)).toEqual([true, false, false, false]);
});

it('knows base64 by its alphabet and its length', () => {
  // 'a===' has four characters, but its single letter holds 6 bits, less than a byte.
  const texts = ['', 'aGk=', 'aGkh', 'aA==', 'aGk', 'aG k', 'a==='];
  expect(texts.map(isBase64String)).toEqual([true, true, true, true, false, false, false]);
});
