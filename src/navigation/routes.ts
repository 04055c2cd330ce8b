/** Turns a list of names into an object of names, so that a route reads `ERoutes.HOME`. */
const named = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { [Key in Name]: Key };

export const ERootNavigatorRoutes = named(
  'CREDENTIALS_VALIDATION',
  'LAUNCH_APP',
  'AUTH_NAVIGATOR',
  'APP_NAVIGATOR',
  'DETAIL_NAVIGATOR',
  'SETTINGS_SCREEN',
  'NETWORK_LOGGER_UI',
  'FORCE_UPDATE_SCREEN',
);

export const EAppNavigatorRoutes = named(
  'STORE_NAVIGATOR',
  'VENDOR_TOOL_SELECTOR',
  'LEGAL_ACKNOWLEDGEMENT',
  'SHIFT_SELECTION_NAVIGATOR',
  'OPPORTUNITY_DETAILS',
  'AREA_COACH_HOME',
  'TEAM_MEMBER_APP',
  'AREA_COACH_ALL_VISITS',
  'AREA_COACH_CHILD_VISITS',
  'AREA_COACH_VISIT_CREATION',
  'AREA_COACH_AUDIT_HOME',
  'AREA_COACH_AUDIT_SUMMARY',
  'AREA_COACH_AUDIT_REVIEW_SUMMARY',
  'AUDIT_UNFINISHED_STANDARDS',
  'AUDIT_RATINGS',
  'VISIT',
  'VOICE_ASSISTANT',
  'STORE_PROFILE',
  'USER_BADGES',
  'TIPS',
  'BRAND_SELECTOR',
  'TEAM_MEMBER_APP_BRAND_SELECTOR',
  'RESTAURANT_MICRO_APP',
  'MICRO_APP_WEBVIEW',
  'COMING_SOON',
  'WIDGETS_INFO',
  'NOTIFICATION_CENTER_V2',
  'FEED_POST',
  'ACTION_PLAN',
  'GENERAL_WEBVIEW',
  'MY_AI_COACH',
  'MY_AI_COACH_MENU',
  'FORCE_UPDATE',
  'STORE_FEEDBACK_NAVIGATOR',
  'RESTAURANT_DASHBOARD',
  'CONFIG_SCHEDULE_ROUTINE',
);

export const EStoreNavigatorRoutes = {
  OPPORTUNITIES: 'OPPORTUNITIES',
  CHECKLISTS: 'CHECKLISTS',
  DASHBOARD: 'DASHBOARD',
  PROFILE: 'PROFILE',
  MICRO_APPS: 'MICRO_APPS',
  FEED: 'FEED',
  STORE_MORE_MENU: 'MORE_MENU',
} as const;

/** The area coach's tabs. */
export const EAreaCoachHomeRoutes = named(
  'AreaCoachDashboard',
  'AreaCoachHome',
  'AreaCoachActivityFeed',
  'AreaCoachMoreMenu',
);

/** The team member's tabs; the last one is the store navigator's "MORE_MENU". */
export const ETeamMemberAppRoutes = named('TeamMemberAppEmployeePortal', 'TeamMemberFeed');

/** The stack in the area coach's visits tab. */
export const EAreaCoachVisitsHomeRoutes = named('AreaCoachVisitsHome', 'AreaCoachCalendarVisit');

export const EAllVisitsRoutes = named('AllVisits');

/** Opened as AREA_COACH_VISIT_CREATION of the app's stack. */
export const EVisitCreationRoutes = named(
  'AreaCoachVisitCreation',
  'AreaCoachVisitCreationPage',
  'AreaCoachVisitCreationLoading',
  'CountryVisitCreation',
  'CountryListSelection',
  'FranchiseeSelection',
  'SmartVisitCreation',
  'AllVisitType',
);

/** The navigation kit's reset action: a guard against leaving a screen lets it pass. */
export const EAppNavigatorType = { Reset: 'RESET' } as const;

/** The left icon of an area coach's header. */
export const EAreaCoachHeaderVariant = { CROSS: 'cross', CHEVRON: 'chevron' } as const;
export type EAreaCoachHeaderVariant =
  (typeof EAreaCoachHeaderVariant)[keyof typeof EAreaCoachHeaderVariant];

/** A web page with more about something on a screen. Each stack that shows such links has it. */
export const CONTENT_WEB_VIEW_ROUTE_NAME = 'CONTENT_WEB_VIEW';
