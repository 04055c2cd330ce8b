import * as v from 'valibot';
import { detail, detailOr, listOf } from '@/network/answers';

const flag = detailOr(v.boolean(), false);

/** A web app of another team. */
const microApp = v.object({
  mappId: v.string(),
  /** The address of its page, or a place in this app (`TABLET_LOGIN_LOCATION`). */
  mappLocation: detailOr(v.string(), ''),
  nameTranslationKey: v.string(),
  /** The address of an SVG file, or SVG text. */
  imageUrl: detail(v.string()),
  /** The user has agreed that it learns who they are. */
  isAuthorizedByUser: flag,
  /** Its tile has a lock. */
  isPremium: flag,
  isHideAddressBar: flag,
  /** The roles that it is for; none for all. */
  vendorTools: detailOr(v.array(v.string()), []),
});
export type TMicroApp = v.InferOutput<typeof microApp>;

export const microApps = v.object({ mapps: listOf(microApp) });

export const microAppToken = v.object({ mappToken: v.string() });

export type TMicroAppsState = {
  /** For all roles of the user. Undefined as long as there is no answer. */
  mapps?: readonly TMicroApp[];
};

/** The screen for web pages that other features link to; each of their stacks has it. */
export type TContentWebViewParams = {
  CONTENT_WEB_VIEW: { url: string; headerLeftTitle?: string; showBackButton?: boolean };
};

/** The same without a word to the app, over the whole screen. */
export type TGeneralWebViewParams = { GENERAL_WEBVIEW: { url: string } };

/** `target` is a place in the portal. */
export type TEmployeePortalParams = { TeamMemberAppEmployeePortal?: { target?: string } };

export type TMicroAppParams = { MICRO_APP_WEBVIEW: TMicroApp };
