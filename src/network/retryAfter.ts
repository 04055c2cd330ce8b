import { now } from '@/utils/clock';
import { HOUR_IN_MS, SEC_IN_MS } from '@/utils/time';

/** What is asked for longer is a mistake. */
const LONGEST = HOUR_IN_MS;

let welcomeAt = 0;

/** The back end has too much to do, and says when it may be asked again: in seconds, or at which time. */
export function noteRetryAfter(header: unknown) {
  const text = String(header ?? '');
  const wait = /^\d+$/.test(text) ? Number(text) * SEC_IN_MS : Date.parse(text) - now();
  if (wait > 0) welcomeAt = now() + Math.min(wait, LONGEST);
}

/** Another server hasn't said anything yet. */
export const forgetRetryAfter = () => {
  welcomeAt = 0;
};

/** How long nothing may be tried again by itself, in ms. */
export const getQuietTime = () => Math.max(0, welcomeAt - now());
