import { followServerTime, now } from '@/utils/clock';
import { hostOf } from '@/utils/texts';

const TIMEOUT_MS = 4000;

let address: string | undefined;

/** Where to knock: any address of the back end that answers quickly. */
export function setPingAddress(url: string) {
  address = url;
}

/** A hotel's login page answers in the back end's place: with a page, or from a host of its own. */
const isFromElsewhere = ({ ok, url, headers }: Response, asked: string) =>
  (ok && /^\s*text\/html/i.test(headers.get('content-type') ?? '')) ||
  Boolean(url && hostOf(url) !== hostOf(asked));

/** Whether the back end answers at all: an error status is an answer too. Its time is taken over. */
export async function ping(): Promise<boolean> {
  if (!address) return true;
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), TIMEOUT_MS);
  const askedAt = now();
  try {
    // An address of its own each time: phones don't know how to pass over what they have stored.
    const answer = await fetch(`${address}?${askedAt}`, {
      credentials: 'omit',
      signal: control.signal,
    });
    if (isFromElsewhere(answer, address)) return false;
    const serverTime = Date.parse(answer.headers.get('date') ?? '');
    if (serverTime) followServerTime(serverTime, askedAt);
    return true;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
