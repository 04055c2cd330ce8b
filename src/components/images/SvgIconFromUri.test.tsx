/*
 * Checks that `iconSize` sets an icon's height and `iconWidth` its width, and that an empty
 * address leaves a placeholder without content.
 */
import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { SvgIconFromUri } from './SvgIconFromUri';
import { VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON } from './visitTypeFallbackIcons';

it('draws an icon at the size asked for', async () => {
  await render(
    <SvgIconFromUri
      iconUrl={VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON}
      iconSize={24}
      iconWidth={48}
    />,
  );
  const [drawing] = screen.container.queryAll(({ type }) => type === 'RNSVGSvgView');
  expect(drawing?.props).toMatchObject({ bbWidth: 48, bbHeight: 24 });
});

it('keeps a square place empty when there is none', async () => {
  // With null as container the root is the placeholder itself. It is 24 wide and not 48, because
  // the placeholder's place leaves `iconWidth` out.
  await render(<SvgIconFromUri iconUrl="" iconSize={24} iconWidth={48} containerStyle={null} />);
  expect(screen.root?.children).toEqual([]);
  expect(StyleSheet.flatten(screen.root?.props.style)).toMatchObject({ width: 24, height: 24 });
});
