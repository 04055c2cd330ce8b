/*
 * Lays the menu's tiles out on swiped pages of two rows of three, with dots below when there is
 * more than one page. `MenuGrid` makes the list of tiles and `Pages` cuts it up. The pages and the
 * dots share `position`, and the dots move the pages through their ref.
 */
import { type ReactElement, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { PageDots } from '@/components/PageDots';
import { SwipedPages, type TSwipedPages } from '@/components/SwipedPages';
import { MicroAppIcon } from '@/features/MicroApps/components/MicroAppIcon';
import { openMicroApp } from '@/features/MicroApps/open';
import type { TMicroApp } from '@/features/MicroApps/types';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { MenuTile, NAME_HEIGHT, PICTURE_SIZE, TILE_MARGINS } from './MenuTile';

const ROW_SIZE = 3;
const PAGE_SIZE = 2 * ROW_SIZE;

const open = (microApp: TMicroApp) => {
  logClick({ where: 'micro_app', id: microApp.mappId });
  openMicroApp(microApp);
};

type TProps = {
  microApps: readonly TMicroApp[];
  /** The way to the user's other role. */
  roleTile?: ReactElement;
};

/** The micro-apps, six to a page. */
export function MenuGrid({ microApps, roleTile }: TProps) {
  const tiles = microApps.map((microApp) => (
    <MenuTile
      key={microApp.mappId}
      name={translate(microApp.nameTranslationKey)}
      picture={<MicroAppIcon imageUrl={microApp.imageUrl} size={PICTURE_SIZE} />}
      hasLock={microApp.isPremium}
      onPress={() => open(microApp)}
    />
  ));
  // Comes last and counts like any other tile: six micro-apps and this one make seven, so it
  // stands alone on a second page. As part of an array, it needs a key of its own.
  if (roleTile) tiles.push(roleTile);
  // With another number of pages, the one that shows may be gone.
  return <Pages key={Math.ceil(tiles.length / PAGE_SIZE)} tiles={tiles} />;
}

function Pages({ tiles }: { tiles: readonly ReactElement[] }) {
  const { fontScale } = useWindowDimensions();
  const pages = useRef<TSwipedPages>(null);
  const position = useSharedValue(0);
  const count = Math.ceil(tiles.length / PAGE_SIZE);
  // Four tiles need a second row, three don't. With several pages it is 2 for all, so a short last
  // page leaves room below rather than changing the height.
  const rows = tiles.length > ROW_SIZE ? 2 : 1;
  // Only the names grow with the user's font size: two rows take 2 * (64 + 24 + 40) = 256 at a
  // scale of 1, and 296 at 1.5.
  const height = rows * (PICTURE_SIZE + TILE_MARGINS + fontScale * NAME_HEIGHT);

  return (
    <>
      <SwipedPages ref={pages} position={position} style={{ flex: undefined, height }}>
        {Array.from({ length: count }, (_, page) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the page at a place is always the same
          <View key={page} style={styles.page}>
            {tiles.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE)}
          </View>
        ))}
      </SwipedPages>
      {count > 1 && (
        <PageDots count={count} position={position} goTo={(index) => pages.current?.goTo(index)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
