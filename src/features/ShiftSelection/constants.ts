/** The shifts of a day, in their order. */
export const EShiftType = { DAY: 'DAY', EVENING: 'EVENING', OVERNIGHT: 'OVERNIGHT' } as const;
export type EShiftType = (typeof EShiftType)[keyof typeof EShiftType];

/** The only shift that brand A's restaurants in the United States have. */
export const EDVUSShiftType = { DAY: EShiftType.DAY } as const;

export const EShiftSelectionNavigatorRoutes = {
  SELECT_STORES: 'SELECT_STORES',
  SELECT_ALL_STORES: 'SELECT_ALL_STORES',
  SELECT_SHIFT: 'SELECT_SHIFT',
  SELECT_FRANCHISEE_STORES: 'SELECT_FRANCHISEE_STORES',
  SETUP_STORE_PROFILE: 'SETUP_STORE_PROFILE',
  SELECT_RESTAURANT_MAP: 'SELECT_RESTAURANT_MAP',
  UNKNOWN_SHIFT: 'UNKNOWN_SHIFT',
} as const;
