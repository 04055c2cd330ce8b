/*
 * Answers whether a feature is on, from the map that the reducer keeps. A decision is a function
 * bound to one name and one map, and it looks the name up when it is called. Callers thus need to
 * know neither the names nor their prefixes. The selector at the end makes the decisions anew only
 * when the map in the state has been replaced.
 */
import { createSelector } from '@reduxjs/toolkit';
import { EFeatureToggleNames as Names } from './constants';
import type { TFeatureToggles } from './types';

/**
 * No map, or a name that isn't in it, counts as off. The name is any text, so features that only
 * the back end knows can be asked for too.
 */
export const isFeatureEnabled = (name: string, toggles?: TFeatureToggles): boolean =>
  toggles?.[name]?.isEnabled ?? false;

/** The questions that features ask; only the developer settings look at the toggles themselves. */
export const createFeatureDecisions = (toggles?: TFeatureToggles) => {
  // Binds the name now and reads later. The map is the one given to createFeatureDecisions: after
  // a change, new decisions are needed to see it.
  const decide = (name: Names) => () => isFeatureEnabled(name, toggles);
  // includeDynamicRoutine() looks up 'dev_DynamicRoutines', which a back end flag called
  // DynamicRoutines sets too.
  return {
    includeAuditAutoCompletion: decide(Names.AUDIT_AUTOCOMPLETION),
    includeInternetBlocker: decide(Names.INTERNET_BLOCKER),
    includeAreaCoachInfoBar: decide(Names.AREA_COACH_INFO_BAR),
    includeAuthWebviewInject: decide(Names.DEV_AUTH_WEBVIEW_INJECT),
    includeAuthWebAuthN: decide(Names.DEV_AUTH_WEBAUTHN),
    includeQVRSalesForecast: decide(Names.DEV_QVR_SALES_FORECAST),
    includeTeamMemberAppVendorTool: decide(Names.TEAM_MEMBER_APP_VENDOR_TOOL),
    includeUpdateMyOtherCalendars: decide(Names.ALLOW_UPDATE_MY_OTHER_CALENDARS),
    includeDevTools: decide(Names.DEV_TOOLS),
    includeTeamTraining: decide(Names.TEAM_TRAINING),
    includeOptionalUpdateNotify: decide(Names.DEV_OPTIONAL_UPDATE_NOTIFY_MODAL),
    includeNetworkLoggerUI: decide(Names.DEV_NETWORK_LOGGER_UI),
    includeDevAutoLogin: decide(Names.DEV_AUTO_LOGIN),
    includeSeikoPrinter: decide(Names.DEV_SEIKO_PRINTER),
    includeBixolonPrinter: decide(Names.DEV_BIXOLON_PRINTER),
    includeDynamicRoutine: decide(Names.DEV_DYNAMIC_ROUTINE),
    includeCorrectiveActionOptional: decide(Names.DEV_CORRECTIVE_ACTIONS_OPTIONAL),
    includeDUDBotFeatures: decide(Names.DEV_DUD_BOT_FEATURES),
    includeTemporaryStoresFlow: decide(Names.DEV_TEMPORARY_STORES_FLOW),
    includeTeamMemberAppEmployeePortal: decide(Names.TEAM_MEMBER_APP_EMPLOYEE_PORTAL),
    includeAppForceUpdate: decide(Names.DEV_APP_FORCE_UPDATE),
    includeGuestCommentWidget: decide(Names.GUEST_COMMENT_WIDGET),
  };
};

export const selectFeatureToggles = (state: { featureToggles: TFeatureToggles }) =>
  state.featureToggles;

/**
 * The same map gives the same object, so a component that selects it doesn't render again after
 * unrelated actions. Building the object without the memo would give a new one at each call.
 */
export const selectFeatureDecisions = createSelector(selectFeatureToggles, createFeatureDecisions);
