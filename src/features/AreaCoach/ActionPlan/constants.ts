export const EActionPlanRoutes = {
  ActionPlan: 'ActionPlan',
  CreateAction: 'CreateAction',
  EditAction: 'EditAction',
  DeviationsYellow: 'DeviationsYellow',
  DeviationsRed: 'DeviationsRed',
} as const;

/** The deviations of a plan are grouped by how grave they are. */
export const EActionPlanDeviationLevels = { R: 'R', Y: 'Y' } as const;
export type EActionPlanDeviationLevels =
  (typeof EActionPlanDeviationLevels)[keyof typeof EActionPlanDeviationLevels];
