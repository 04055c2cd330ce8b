import { now } from '@/utils/clock';

const TIMEOUT_MS = 4000;

let address: string | undefined;

/** Where to knock: any address of the back end that answers quickly. */
export function setPingAddress(url: string) {
  address = url;
}

/** Whether the back end answers at all: an error status is an answer too. */
export async function ping(): Promise<boolean> {
  if (!address) return true;
  const control = new AbortController();
  const timer = setTimeout(() => control.abort(), TIMEOUT_MS);
  try {
    // An address of its own each time: phones don't know how to pass over what they have stored.
    // "no-cors": a browser may not let the page read the answer, but it lets it know of one.
    await fetch(`${address}?${now()}`, {
      mode: 'no-cors',
      credentials: 'omit',
      signal: control.signal,
    });
    return true;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
