import type { TUserStore } from '@/features/stores/types';
import type { EShiftType } from './constants';
import type { TSelectedBrands } from './storesList';

/** One shift of a restaurant. Its timestamps carry the restaurant's UTC offset. */
export type TShift = {
  id: number;
  storeId: number;
  shiftType: EShiftType;
  startTimestamp: string;
  endTimestamp: string;
  /** Present while somebody leads the shift. */
  userId?: number | string;
  /** The name of the one who leads it. */
  assignee?: string;
  dayOfWeek?: string;
  /** Present on the shift that the user works in. */
  store?: TUserStore;
};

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
};
