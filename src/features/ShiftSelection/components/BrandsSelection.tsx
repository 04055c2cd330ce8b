/*
 * Draws a row of brand icons that act as toggle buttons. It keeps no state: the parent passes the
 * selection in and hears of each press, so an icon changes its look once a new selection comes
 * back down.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { EPrimaryBrand } from '@/config/brands';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TSelectedBrands } from '../types';
import { getBrandIcon } from './brandIcon';

const ICON_SIZE = 48;

type TProps = {
  /** In the buttons' order. */
  brandList: readonly EPrimaryBrand[];
  selectedBrands: TSelectedBrands;
  onSelectBrand: (brand: EPrimaryBrand) => void;
};

/**
 * The memo compares props shallowly, so a selection that is changed in place would leave the old
 * icons on screen.
 */
export const BrandsSelection = memo(function BrandsSelection({
  brandList,
  selectedBrands,
  onSelectBrand,
}: TProps) {
  return (
    <View style={styles.row}>
      {brandList.map((brand) => {
        // A brand that the selection lacks counts as not selected: undefined becomes false.
        const isSelected = Boolean(selectedBrands[brand]);
        return (
          <PressableOpacity
            key={brand}
            testID={`BrandsSelectionButton_${brand}`}
            accessibilityLabel={brand}
            aria-pressed={isSelected}
            onPress={() => onSelectBrand(brand)}
          >
            <SvgIcon name={getBrandIcon(brand, isSelected)} width={ICON_SIZE} height={ICON_SIZE} />
          </PressableOpacity>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 12,
  },
});
