/** What can be switched on and off while the app runs. A name with "dev_" starts off. */
export const EFeatureToggleNames = {
  AUDIT_AUTOCOMPLETION: 'dev_AuditAutoCompletion',
  INTERNET_BLOCKER: 'dev_InternetBlocker',
  AREA_COACH_INFO_BAR: 'dev_AreaCoachInfoBar',
  DEV_AUTH_WEBVIEW_INJECT: 'dev_AuthWebviewInject',
  DEV_AUTH_WEBAUTHN: 'dev_AuthWebauthn',
  DEV_QVR_SALES_FORECAST: 'dev_QvrSalesForecast',
  TEAM_MEMBER_APP_VENDOR_TOOL: 'dev_TeamMemberAppVendorTool',
  ALLOW_UPDATE_MY_OTHER_CALENDARS: 'dev_ExportCalendars',
  DEV_TOOLS: 'dev_Tools',
  TEAM_TRAINING: 'TeamTraining',
  DEV_OPTIONAL_UPDATE_NOTIFY_MODAL: 'OptionalUpdateNotifyModal',
  DEV_NETWORK_LOGGER_UI: 'dev_NetworkLoggerUi',
  DEV_AUTO_LOGIN: 'dev_AutoLogin',
  DEV_SEIKO_PRINTER: 'SeikoPrinter',
  DEV_BIXOLON_PRINTER: 'dev_BixolonPrinter',
  DEV_DYNAMIC_ROUTINE: 'dev_DynamicRoutines',
  DEV_CORRECTIVE_ACTIONS_OPTIONAL: 'CorrectiveActionsOptional',
  DEV_DUD_BOT_FEATURES: 'dev_DudBotFeatures',
  DEV_TEMPORARY_STORES_FLOW: 'dev_TemporaryStoresFlow',
  TEAM_MEMBER_APP_EMPLOYEE_PORTAL: 'dev_TeamMemberAppEmployeePortal',
  DEV_APP_FORCE_UPDATE: 'dev_AppForceUpdate',
  GUEST_COMMENT_WIDGET: 'GuestCommentWidget',
} as const;
/**
 * The union of the values above, under the same name as the constant: 'dev_Tools' belongs to it,
 * the key DEV_TOOLS does not. Only the value decides how a toggle starts: DEV_SEIKO_PRINTER has
 * the value 'SeikoPrinter' and so starts on.
 */
export type EFeatureToggleNames = (typeof EFeatureToggleNames)[keyof typeof EFeatureToggleNames];

/**
 * The reducer puts this in front of a back end name, and the saga cuts its length off again:
 * 'dev_DynamicRoutines' without its first 4 characters is 'DynamicRoutines'. It must therefore
 * stand at the very start of a name.
 */
export const DEV_PREFIX = 'dev_';
