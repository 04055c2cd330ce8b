import { now } from '@/utils/clock';
import { HOUR_IN_MS } from '@/utils/time';

/** For unit tests: an id token as the login service makes it. */
export function makeIdToken(claims: Record<string, unknown> = {}) {
  const exp = Math.floor((now() + HOUR_IN_MS) / 1000);
  const bytes = new TextEncoder().encode(JSON.stringify({ exp, ...claims }));
  const payload = btoa(String.fromCharCode(...bytes))
    .replace(/\+/g, '-')
    .replace(/\//g, '_');
  return `e30.${payload.replace(/=+$/, '')}.c2lnbmF0dXJl`;
}
