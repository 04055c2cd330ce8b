/*
 * Draws one pressable tile of the menu, a picture over a name, and exports the sizes from which
 * the grid works out its height. The styles must keep to those sizes, because the grid reckons
 * with them and doesn't measure the tiles.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

export const PICTURE_SIZE = 64;
/** Two lines. */
export const NAME_HEIGHT = 40;
/**
 * The 8 below the picture and the 16 below the tile, from the styles; a change there must be made
 * here too, or the page's height is off.
 */
export const TILE_MARGINS = 24;
const LOCK_SIZE = 15;

type TProps = {
  name: string;
  picture: ReactNode;
  /**
   * Only draws the lock beside the picture; presses are held back by `disabled` alone.
   */
  hasLock?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** What the menu leads to: three stand in a row. */
export const MenuTile = ({ name, picture, hasLock, disabled, onPress }: TProps) => (
  <PressableOpacity onPress={onPress} disabled={disabled} style={styles.tile}>
    <View style={styles.picture}>
      {picture}
      {hasLock && (
        <View style={styles.lock}>
          <SvgIcon name={AppIcons.Lock} width={LOCK_SIZE} height={LOCK_SIZE} />
        </View>
      )}
    </View>
    <BaseText numberOfLines={2} style={styles.name}>
      {name}
    </BaseText>
  </PressableOpacity>
);

const styles = StyleSheet.create({
  tile: { width: '33.3%', alignItems: 'center', marginBottom: 16, paddingHorizontal: 4 },
  lock: { position: 'absolute', top: 0, right: -LOCK_SIZE - 4 },
  picture: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    borderRadius: 12,
    backgroundColor: colors.gray100,
  },
  name: { ...fonts.MEDIUM_14_20, letterSpacing: 0.5, textAlign: 'center', color: colors.black },
});
