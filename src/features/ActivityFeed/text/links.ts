import { canOpenURL, openURL } from '@/platform/urlOpener';
import { piecesOf } from './pieces';
import type { TMarkedText } from './types';

function parse(url: string) {
  try {
    return new URL(url);
  } catch {
    return undefined;
  }
}

/** Whether a link leads to one of the domains, or below it. Whoever types a tag can name any scheme. */
export function isLinkAllowed(url: string, domains: readonly string[]) {
  const { protocol, hostname: host } = parse(url) ?? {};
  if (protocol !== 'https:') return false;
  return domains.some((entry) => {
    const domain = entry.trim().toLowerCase().replace(/^\./, '');
    return domain !== '' && (host === domain || host?.endsWith(`.${domain}`));
  });
}

/** The links of a text that is being written: only a text without a blocked one may be posted. */
export function linksOf(written: TMarkedText, domains: readonly string[]) {
  const urls = piecesOf(written).flatMap((piece) => (piece.type === 'link' ? [piece.url] : []));
  return {
    allowed: urls.filter((url) => isLinkAllowed(url, domains)),
    blocked: urls.filter((url) => !isLinkAllowed(url, domains)),
  };
}

/** What the link's parser reads: the check and the system must not understand it differently. */
export const toAddress = (url: string) => parse(url)?.href ?? url;

export async function openLink(url: string) {
  const address = toAddress(url);
  if (await canOpenURL(address)) await openURL(address);
}
