import type { EPrimaryBrand } from '@/config/brands';

/** A place on earth, in degrees. */
export type TPosition = { latitude: number; longitude: number };

/** The screens of the choice and what they are opened with. */
export type TShiftSelectionParams = {
  SELECT_STORES: undefined;
  SELECT_FRANCHISEE_STORES: { selectedBrands?: TSelectedBrands } | undefined;
  SELECT_ALL_STORES: { selectedBrands?: TSelectedBrands } | undefined;
  SELECT_SHIFT: { storeId: number };
  SETUP_STORE_PROFILE: { storeId: number };
  SELECT_RESTAURANT_MAP: { userRegion: TPosition };
  UNKNOWN_SHIFT: undefined;
};

/** The brands to show; an empty record shows all. */
export type TSelectedBrands = Partial<Record<EPrimaryBrand, true>>;

export type TUserLocationState = { userLocation: TPosition | null };
