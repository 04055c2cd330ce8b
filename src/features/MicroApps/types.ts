/** The screen for web pages that other features link to; each of their stacks has it. */
export type TContentWebViewParams = {
  CONTENT_WEB_VIEW: { url: string; headerLeftTitle?: string; showBackButton?: boolean };
};
