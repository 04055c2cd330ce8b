import type { TUserStore } from '@/features/stores/types';
import type { EShiftType } from './constants';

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
