import { AppIcons } from '@/components/icons/AssetsManager';
import { EPrimaryBrand } from '@/config/brands';

/** A restaurant's brand as a picture; grey for a brand that isn't selected. */
export function getBrandIcon(brand?: EPrimaryBrand, isSelected = true) {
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
