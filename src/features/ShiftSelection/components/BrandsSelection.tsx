import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { EPrimaryBrand } from '@/config/brands';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TSelectedBrands } from '../storesList';

const ICON_SIZE = 48;

function getIcon(brand: EPrimaryBrand, isSelected: boolean) {
  switch (brand) {
    case EPrimaryBrand.QVR:
      return isSelected ? AppIcons.QvrProfileBrand : AppIcons.DisabledQVR;
    case EPrimaryBrand.FRC:
      return isSelected ? AppIcons.FrcProfileBrand : AppIcons.FrcProfileBrandDisabled;
    case EPrimaryBrand.TRK:
      return isSelected ? AppIcons.TRKProfileBrand : AppIcons.TRKProfileBrandDisabled;
    default:
      return isSelected ? AppIcons.Drovana : AppIcons.DisabledDrovana;
  }
}

type TProps = {
  /** In the buttons' order. */
  brandList: readonly EPrimaryBrand[];
  selectedBrands: TSelectedBrands;
  onSelectBrand: (brand: EPrimaryBrand) => void;
};

export const BrandsSelection = memo(function BrandsSelection({
  brandList,
  selectedBrands,
  onSelectBrand,
}: TProps) {
  return (
    <View style={styles.row}>
      {brandList.map((brand) => {
        const isSelected = Boolean(selectedBrands[brand]);
        return (
          <PressableOpacity
            key={brand}
            testID={`BrandsSelectionButton_${brand}`}
            accessibilityLabel={brand}
            aria-pressed={isSelected}
            onPress={() => onSelectBrand(brand)}
          >
            <SvgIcon name={getIcon(brand, isSelected)} width={ICON_SIZE} height={ICON_SIZE} />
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
