import * as v from 'valibot';

/** What a page can ask of the app. */
const request = v.variant('type', [
  v.object({ type: v.literal('AUTHENTICATE') }),
  v.object({
    type: v.literal('MRD_PRINT_LABEL'),
    payload: v.object({ labelData: v.unknown() }),
  }),
  v.object({ type: v.literal('OPEN_AR'), payload: v.optional(v.unknown()) }),
  v.object({ type: v.literal('NAVIGATION'), payload: v.object({ canGoBack: v.boolean() }) }),
  v.object({ type: v.literal('DISMISS') }),
  v.object({ type: v.literal('FORCE_DISMISS') }),
  v.object({ type: v.literal('PROGRESS_UPDATE'), payload: v.unknown() }),
]);
export type TPageRequest = v.InferOutput<typeof request>;

/** Undefined for what a page says to others, or what this version doesn't know. */
export function readRequest(text: string): TPageRequest | undefined {
  try {
    const { success, output } = v.safeParse(request, JSON.parse(text));
    return success ? output : undefined;
  } catch {
    return undefined;
  }
}

/** The page is at work and mustn't be closed; the app says so by the same word when it was to be. */
export const PROCESSING = 'PROCESSING';

export const tokenReceived = (mappToken: string, brand?: string | null) =>
  JSON.stringify({
    data: { mappToken, brand: brand ?? undefined },
    event: 'ReceivedRedeemableToken',
  });
export const authorizationDenied = JSON.stringify({
  data: { reason: 'User denied' },
  event: 'RequestMicroAppAuthorizationDenied',
});

type TStore = {
  id?: number;
  countryIsoCode?: string;
  primaryBrand?: string;
  corvelNumber?: string;
};

const ask = (type: string) =>
  `function (payload) { post({ type: ${JSON.stringify(type)}, payload: payload }); }`;
const tell = (type: string) => `function () { post({ type: ${JSON.stringify(type)} }); }`;

const script = (members: string) => `(function () {
  var post = function (message) {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify(message));
  };
  var mapp = (window.mapp = window.mapp || {});
  mapp.info = { client: 'DrovBot', version: '1.0' };
  mapp.authenticate = ${ask('AUTHENTICATE')};
  ${members}
})()`;

/** Gives a page the object `mapp`, by which it talks to the app. */
export function createBridge(isArSupported: boolean, store: TStore = {}) {
  const { id = '', countryIsoCode = '', primaryBrand = '', corvelNumber = '' } = store;
  const currentStore = { id: String(id), countryIsoCode, primaryBrand, corvelNumber };
  return script(`
  mapp.ar = { supported: ${isArSupported} };
  mapp.userInfo = { currentStore: ${JSON.stringify(currentStore)} };
  mapp.mrd = { printLabel: ${ask('MRD_PRINT_LABEL')} };
  mapp.navigation = {
    handleNavigation: ${ask('NAVIGATION')},
    handleDismiss: ${tell('DISMISS')},
    handleForceDismiss: ${tell('FORCE_DISMISS')},
  };
  mapp.progress = { handleMappProgressUpdate: ${ask('PROGRESS_UPDATE')} };`);
}

/** The same for a page that only wants to know who the user is. */
export const smallBridge = script('');
