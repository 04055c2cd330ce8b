/*
 * Checks the sizes and switches that the theme derives from platform facts, and the merging of a
 * brand's styles. Those values are worked out once, while a module loads, so a case replaces the
 * facts first and then requires the module in a registry of its own.
 */
import type * as Facts from '@/platform/facts';

/** Loads the theme anew, as it is on another device. */
function themeOn(facts: Partial<typeof Facts>) {
  let metrics: typeof import('./metrics') | undefined;
  jest.isolateModules(() => {
    // Unlike jest.mock, doMock isn't hoisted above the code, so it can use the argument, but it
    // has to run before the require below. Facts that aren't given stay the real ones.
    jest.doMock('@/platform/facts', () => ({
      ...jest.requireActual('@/platform/facts'),
      ...facts,
    }));
    metrics = require('./metrics');
  });
  if (!metrics) throw new Error('The theme did not load.');
  return metrics;
}

const iPhone = { IS_IOS: true, IS_ANDROID: false, IS_TABLET: false, WINDOW_WIDTH: 375 };
const android = {
  IS_IOS: false,
  IS_ANDROID: true,
  IS_TABLET: false,
  ANDROID_STATUS_BAR_HEIGHT: 24,
};

// The heights are those of the status bar, the header and the tab bar. A header is the status bar
// plus 48, so an iPad has 20 + 48 = 68; 812 counts as notched, which makes the tab bar 56 + 34 =
// 90.
it.each([
  ['an iPhone without a notch', { ...iPhone, WINDOW_HEIGHT: 667 }, [44, 92, 56]],
  ['a notched iPhone', { ...iPhone, WINDOW_HEIGHT: 812 }, [44, 92, 90]],
  ['an iPad', { ...iPhone, IS_TABLET: true, WINDOW_HEIGHT: 1024 }, [20, 68, 56]],
  ['an Android phone', android, [24, 72, 56]],
])('leaves room for the bars of %s', (_, facts, heights) => {
  const { STATUS_BAR_HEIGHT, HEADER_HEIGHT, BOTTOM_TAB_BAR_HEIGHT } = themeOn(facts);
  expect([STATUS_BAR_HEIGHT, HEADER_HEIGHT, BOTTOM_TAB_BAR_HEIGHT]).toEqual(heights);
});

it('counts the status bar into the height of newer Android screens', () => {
  const heightAt = (ANDROID_API_LEVEL: number) =>
    themeOn({ ...android, WINDOW_HEIGHT: 700, ANDROID_API_LEVEL }).SCREEN_HEIGHT;
  // From level 29 on, the status bar's 24 is added to the window's 700.
  expect([28, 29].map(heightAt)).toEqual([700, 724]);
});

it('keeps animations off the native driver where they get lost', () => {
  const driverOn = (ANDROID_RELEASE: string) => themeOn({ ANDROID_RELEASE }).USE_NATIVE_DRIVER;
  expect(['11', '12', '13'].map(driverOn)).toEqual([true, false, true]);
  expect(themeOn({ IS_WEB: true }).USE_NATIVE_DRIVER).toBe(false);
});

it('lets brand B change single properties of a style', () => {
  const sheetOf = (isQvr: boolean) => {
    let sheet: unknown;
    jest.isolateModules(() => {
      jest.doMock('@/config/brands', () => ({ isQvr }));
      const {
        createStyleSheet,
      }: typeof import('./createStyleSheet') = require('./createStyleSheet');
      sheet = createStyleSheet({
        commonStyles: { title: { fontSize: 24, color: 'black' }, page: { flex: 1 } },
        brandsStyles: { qvr: { title: { color: 'white' } } },
      });
    });
    return sheet;
  };
  expect(sheetOf(false)).toEqual({ title: { fontSize: 24, color: 'black' }, page: { flex: 1 } });
  // The brand names just the title's colour, so its font size and the page must survive the merge.
  expect(sheetOf(true)).toEqual({ title: { fontSize: 24, color: 'white' }, page: { flex: 1 } });
});
