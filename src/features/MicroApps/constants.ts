import { EVendorTool, type EVendorToolApplication } from '@/auth/profile/constants';

/** Where the restaurant's tablet stands among the micro-apps: letting the user in there is up to this app. */
export const TABLET_LOGIN_LOCATION = 'mapp-qr-scan';

/** The name of the employee portal, which is a team member's tab and stands in no list. */
export const EMPLOYEE_PORTAL_NAME_KEY = 'mapp.ostrel-employee-app.name';

/** What the back end calls each role. */
export const vendorToolOf: Record<EVendorToolApplication, string> = {
  ShiftManager: EVendorTool.DROVBOT,
  AreaCoachVisit: EVendorTool.DROVBOT_AREA_COACH,
  TeamMemberApp: EVendorTool.DROVBOT_TEAM_APP,
};

/** Where a micro-app was opened from, for the analytics. */
export const EMappEventLogger = {
  NOTIFICATION: 'mapp_out_app_notification_click',
  NOTIFICATION_CENTER: 'mapp_notification_section_click',
  PRONOUNCED_OPEN: 'mapp_pronounce_open_click',
  PRONOUNCED_DISMISS: 'mapp_pronounce_dismiss_click',
} as const;
