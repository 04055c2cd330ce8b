export const EProfileNavigatorRoutes = { GENERAL_INFO: 'PROFILE_INFO' } as const;
