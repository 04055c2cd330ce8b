/*
 * Passes events, screen views and user data on to the analytics service. Every call goes through
 * one helper that drops the promise, so callers get nothing back and can't tell whether a report
 * arrived.
 */
import { analyticsService, type TAnalyticsParams } from '@/platform/analyticsService';

/**
 * The constant and the type below share a name: one gives the values, the other is their union, so
 * a plain 'click' is accepted as well. The service gets the value, not the key; renaming a key
 * leaves the reports as they were.
 */
export const ECustomEvents = {
  Click: 'click',
  ViewModal: 'view_modal',
  CloseModal: 'close_modal',
  SubmitForm: 'submit_form',
  PostCreated: 'activity_feed_post_created',
  RoutineFormCompletedItems: 'routine_form_completed_items',
  RoutineFormSubmittedItems: 'routine_form_submit_success',
  SHOW_BOTTOM_SHEET: 'corrective_action_bottom_sheet_show',
  MappPronounceNotificationShow: 'mapp_pronounce_notification_show',
  DebuggingMappPronounceNotificationShow: 'debugging_mapp_pronounce_notification_show',
  PronouncedShownWithoutData: 'mapp_pronounce_notification_shown_without_data',
  VisitGenerated: 'visit_generated',
  ScreenView: 'screen_view',
  RecognitionSheetPopup: 'recognition_sheet_popup',
} as const;
export type ECustomEvents = (typeof ECustomEvents)[keyof typeof ECustomEvents];

export const EUserProperties = {
  StoreID: 'store_id',
  VendorTool: 'vendor_tool',
  AgreementStatus: 'agreement_status',
  OperationalRole: 'operational_role',
} as const;
export type EUserProperties = (typeof EUserProperties)[keyof typeof EUserProperties];

/** Places of clicks that belong to no feature's own list. */
export const EClickLocations = { MyProfilePoints: 'my_profile_points' } as const;

type TClickParams = TAnalyticsParams & { where: string };

/** Nobody waits for a report, and one that fails is lost without a word. */
function send(report: Promise<void>) {
  // Without this handler a failed report would surface as an unhandled promise rejection.
  report.catch(() => {});
}

export const logEvent = (name: ECustomEvents, params?: TAnalyticsParams) =>
  send(analyticsService.logEvent(name, params));

/**
 * The type insists on a place: { where: 'my_profile_points' } goes out as the event 'click' with
 * that parameter.
 */
export const logClick = (params: TClickParams) => logEvent(ECustomEvents.Click, params);

/** The app's one door to the analytics service. */
export const Analytics = {
  logScreenView: (screenClass: string, screenName: string) =>
    send(analyticsService.logScreenView(screenClass, screenName)),
  logEvent,
  logClick,
  setUserProperty: (name: EUserProperties, value: string) =>
    send(analyticsService.setUserProperty(name, value)),
  setUserId: (id: string) => send(analyticsService.setUserId(id)),
};
