/**
 * The two routes of the menu's own stack, named once.
 */
export const EBottomBarMenuRoutes = { BOTTOM_BAR: 'BOTTOM_BAR', PROFILE: 'PROFILE' } as const;
