/** The three roles in which a user works: one at a time. */
export const EVendorToolApplication = {
  ShiftManager: 'ShiftManager',
  AreaCoachVisit: 'AreaCoachVisit',
  TeamMemberApp: 'TeamMemberApp',
} as const;
export type EVendorToolApplication =
  (typeof EVendorToolApplication)[keyof typeof EVendorToolApplication];

/** The tools as the back end grants them, to a user or to a user's work in one restaurant. */
export const EVendorTool = {
  DROVBOT: 'DrovBot',
  DROVBOT_AREA_COACH: 'DrovBotAreaCoach',
  DROVBOT_ADMIN: 'DrovBotAdmin',
  DROVBOT_TEAM_APP: 'TeamMemberApp',
} as const;
export type EVendorTool = (typeof EVendorTool)[keyof typeof EVendorTool];

export const EUserTypeGroup = {
  CORPORATE: 'Corporate',
  CONTRACTOR: 'Contractor',
  FRANCHISEE: 'Franchisee',
} as const;
export type EUserTypeGroup = (typeof EUserTypeGroup)[keyof typeof EUserTypeGroup];

export const EOperationalRoleGroup = {
  FULL_BRAND_ACCESS: 'Full Brand Access',
  FULL_BU_ACCESS: 'Full BU Access',
  COMPLIANCE_COACH: 'Compliance Coach',
  COMPLIANCE_SPECIALIST: 'Compliance Specialist',
  OPERATIONS_AR: 'Operations (Above Restaurant)',
  AREA_COACH: 'Area Coach',
  ARL: 'ARL',
  ARL_RSC: 'ARL RSC',
  RST: 'RST',
} as const;
export type EOperationalRoleGroup =
  (typeof EOperationalRoleGroup)[keyof typeof EOperationalRoleGroup];

/** Who sees the area coach's dashboard; corporate users have a list of their own. */
export const ARL_DASHBOARD_VISIBLE_ROLE_GROUPS: readonly EOperationalRoleGroup[] = [
  EOperationalRoleGroup.AREA_COACH,
  EOperationalRoleGroup.ARL,
  EOperationalRoleGroup.ARL_RSC,
  EOperationalRoleGroup.OPERATIONS_AR,
];
export const ARL_DASHBOARD_VISIBLE_CORP_ROLE_GROUPS: readonly EOperationalRoleGroup[] = [
  EOperationalRoleGroup.FULL_BRAND_ACCESS,
  EOperationalRoleGroup.FULL_BU_ACCESS,
  EOperationalRoleGroup.COMPLIANCE_COACH,
  EOperationalRoleGroup.OPERATIONS_AR,
  EOperationalRoleGroup.AREA_COACH,
  EOperationalRoleGroup.ARL,
  EOperationalRoleGroup.ARL_RSC,
  EOperationalRoleGroup.RST,
];

/** The user's role in one restaurant. */
export const EUserRole = {
  RGM: 'RGM',
  SHIFT_SUPERVISOR: 'Shift Supervisor',
  AREA_COACH: 'Area Coach',
  ORG_OWNER: 'Org Owner',
  ASSISTANT_MANAGER: 'Assistant Manager',
} as const;
export type EUserRole = (typeof EUserRole)[keyof typeof EUserRole];

export const ECountryIsoCode = { USA: 'USA', CAN: 'CAN' } as const;

export const ETemperatureTypeMetric = { FAHRENHEIT: 'FAHRENHEIT', CELSIUS: 'CELSIUS' } as const;
export type ETemperatureTypeMetric =
  (typeof ETemperatureTypeMetric)[keyof typeof ETemperatureTypeMetric];

/** How the quality of frying oil is measured. */
export const EOilTypeMetric = { TPM: 'TPM', DPS: 'DPS' } as const;
export type EOilTypeMetric = (typeof EOilTypeMetric)[keyof typeof EOilTypeMetric];

/** The content service's and the permissions' booleans. */
export const EValueEnable = { TRUE: 'TRUE', FALSE: 'FALSE' } as const;
export type EValueEnable = (typeof EValueEnable)[keyof typeof EValueEnable];

/** The brand levels of audit deviations in the United States. */
export const EDeviationLevel = { SEC: 'SEC', SIG: 'SIG' } as const;
export type EDeviationLevel = (typeof EDeviationLevel)[keyof typeof EDeviationLevel];

export const EActionPlanBrandPermissions = { ACTION_PLAN_WRITE: 'ACTION_PLAN_WRITE' } as const;

/** The spans over which scorecards are reckoned. */
export const EScoreCardPeriod = {
  MONTH: 'MONTH',
  YEAR: 'YEAR',
  DATE: 'DATE',
  FISCAL_PERIOD: 'FISCAL_PERIOD',
} as const;
export type EScoreCardPeriod = (typeof EScoreCardPeriod)[keyof typeof EScoreCardPeriod];
