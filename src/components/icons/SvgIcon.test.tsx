/*
 * Checks the brand icon maps, the tables of drawings and `SvgIcon` against one another. The brand
 * is state shared by the whole module, and `AppIcons` reads it at each access, so a test sets the
 * brand first and reads names afterwards. The last group renders the component and looks at two
 * layers: the wrapper's flattened style and the props that reach the drawing inside it.
 */
import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { colors } from '@/theme/colors';
import { AppIcons, initBrand } from './AssetsManager';
import { drawings as brands } from './drawings/brands';
import { GROUP_NAMES, GROUPS, PROPORTIONS } from './drawings/catalogue';
import { everyday } from './drawings/everyday';
import type { TDrawings } from './drawings/kit';
import { drawings as pictures } from './drawings/pictures';
import { drawings as symbols } from './drawings/symbols';
import { EIconNames } from './names';
import { SvgIcon } from './SvgIcon';

// Back to the default map, or the last brand set would leak into the next test.
afterEach(() => initBrand());

it.each([
  ['QVR', 'qvrConnect', 'brandStandardQvr'],
  ['FYB', 'fyrHubLogo', 'brandStandards'],
  ['FRC', 'fyrHubLogo', 'brandStandards'],
  ['VMX', 'velmoraLogo', 'brandStandard'],
  ['TRK', 'bot', 'brandStandards'],
  ['DV-US', 'bot', 'brandStandard'],
  ['qvr', 'bot', 'brandStandard'],
  [undefined, 'bot', 'brandStandard'],
])('brand %s has its own marks and the common icons', (brand, logo, standard) => {
  // Another brand comes first, so the rows that expect the default map prove that an unmatched
  // name resets it.
  initBrand('QVR');
  initBrand(brand);
  expect([AppIcons.Logo, AppIcons.BrandStandard, AppIcons.ArrowRight]).toEqual([
    logo,
    standard,
    'arrowRight',
  ]);
});

it('has a drawing for every icon of every brand, where the catalogue says', () => {
  const groups = { symbols, brands, pictures };
  for (const group of GROUP_NAMES) {
    // Sorted on both sides: order is free, but a name missing, extra or listed twice fails.
    expect(Object.keys(groups[group]).sort()).toEqual([...GROUPS[group]].sort());
  }
  const drawn = new Set(Object.keys({ ...everyday, ...symbols, ...brands, ...pictures }));
  // FYB needs no turn, as it shares its map with FRC.
  const wanted = ['DV', 'QVR', 'FRC', 'VMX', 'TRK'].flatMap((brand) => {
    initBrand(brand);
    // An icon that the brand's map lacks is looked up under its own enum value.
    return Object.values(EIconNames).map((icon) => AppIcons[icon] ?? icon);
  });
  expect(new Set(wanted).difference(drawn)).toEqual(new Set([EIconNames.MicroAppsInactive]));
});

it('keeps the right place free for a wide drawing that is still on the way', () => {
  const wide: TDrawings = { ...brands, ...pictures };
  const drawn = Object.keys(PROPORTIONS).map((name) => {
    // Drawn without a size, which is when `frame` adds an aspect ratio: a view box of 375 by 190
    // gives 375 / 190. A name without a drawing gives undefined and fails.
    const style = wide[name]?.({}).props.style;
    return [name, StyleSheet.flatten(style)?.aspectRatio];
  });
  expect(Object.fromEntries(drawn)).toEqual(PROPORTIONS);
});

describe('SvgIcon', () => {
  const show = async (props: React.ComponentProps<typeof SvgIcon>) => {
    await render(<SvgIcon testID="icon" {...props} />);
    const wrapper = screen.getByTestId('icon');
    const drawing = wrapper.children[0];
    return {
      style: StyleSheet.flatten(wrapper.props.style),
      drawing: typeof drawing === 'object' ? drawing.props : undefined,
    };
  };

  it.each([undefined, AppIcons.MicroAppsInactive, 'noSuchDrawing'])(
    'takes no place when %s names no drawing',
    async (name) => {
      await render(<SvgIcon name={name} />);
      expect(screen.toJSON()).toBeNull();
    },
  );

  it('is 50 by 50 unless it is told, and 0 is told', async () => {
    const { style, drawing } = await show({ name: AppIcons.Search });
    expect(style).toMatchObject({ width: 50, height: 50 });
    expect(drawing).toMatchObject({ width: 50, height: 50 });
    // Defaults replace only undefined, so 0 survives.
    expect((await show({ name: AppIcons.Search, width: 0 })).style).toMatchObject({ width: 0 });
  });

  it('takes the width of its parent, at the proportions of the drawing', async () => {
    const { style, drawing } = await show({
      name: AppIcons.Search,
      width: 30,
      responsiveWidth: true,
    });
    expect(style).toMatchObject({ width: '100%', height: 'auto' });
    expect(drawing).toMatchObject({ width: '100%' });
  });

  it.each([
    ['the drawing’s own', undefined, colors.white],
    ['the drawing’s own for an empty one', '', colors.white],
    ['the one it is given', colors.dvRed, colors.dvRed],
  ])('has a colour: %s', async (_, color, expected) => {
    // An empty string falls through the `||` in `SvgIcon` to DEFAULT_ICONS_COLORS.
    const { drawing } = await show({ name: AppIcons.TrashBin, color });
    expect(drawing).toMatchObject({ stroke: expected });
  });

  it('mirrors all of it for a layout from right to left', async () => {
    const containerStyle = { transform: [{ scale: 2 }], backgroundColor: colors.green };
    const { style } = await show({ name: AppIcons.Back, isRTL: true, containerStyle });
    // The mirror replaces the caller's transform as a whole, so the scale is gone, while other
    // styles stay.
    expect(style).toMatchObject({
      transform: [{ rotateY: '180deg' }],
      backgroundColor: colors.green,
    });
  });
});
