import { buffers, eventChannel } from 'redux-saga';
import type { TApiConfig } from '@/config/apiConfig/types';
import { deepLinks } from '@/platform/deepLinks';
import { isPendingLogin } from './pendingLogin';

/** The link that launched the app, then each one that reaches it while it runs. */
export const createLinkingChannel = () =>
  eventChannel<string>((emit) => {
    deepLinks.getInitialURL().then(
      (url) => url && emit(url),
      () => undefined,
    );
    return deepLinks.subscribe(emit);
  }, buffers.expanding());

/** Splits {scheme}://{path}?{query}. A link of another scheme has no path. */
export function parseLink(url: string, { APP_LINKING_SCHEME_NAME }: TApiConfig) {
  const [address = '', ...query] = url.replace(/#.*/s, '').split('?');
  const start = `${APP_LINKING_SCHEME_NAME}://`;
  return {
    path: address.startsWith(start) ? address.slice(start.length) : undefined,
    query: new URLSearchParams(query.join('?')),
  };
}

/** Which sign-in a link ends: the one begun here, a stranger's, or none at all. */
export async function readLoginLink(url: string, config: TApiConfig) {
  const { path, query } = parseLink(url, config);
  if (path !== config.LINKING_ACTION_LOGIN) return 'none';
  return (await isPendingLogin(query.get('state') ?? undefined)) ? 'own' : 'foreign';
}
