import { followServerTime, isTimeGuessed, now } from '@/utils/clock';
import { hostOf } from '@/utils/texts';
import { SEC_IN_MS } from '@/utils/time';

const PATIENCE = 4 * SEC_IN_MS;
/** Behind the app's own requests a ping has to wait: there are only so many at a time. */
const PATIENCE_IN_QUEUE = 12 * SEC_IN_MS;
/** For so long, an answer says that there is a connection. */
const FRESH = 5 * SEC_IN_MS;

let address: string | undefined;

/** Where to knock: any address that answers quickly as long as the back end can be reached. */
export function setPingAddress(url: string) {
  address = url;
}

let heardAt = Number.NEGATIVE_INFINITY;
let underWay = 0;
/** The last ping was answered late: the next one has more time. */
let isSlow = false;
/** Counts the networks that the device has been in. */
let network = 0;
/** The pings that wait. */
const waiting = new Set<(isReached: boolean) => void>();

/** The device is in another network: what was heard in the last one says nothing. */
export function forgetAnswers() {
  heardAt = Number.NEGATIVE_INFINITY;
  isSlow = false;
  network += 1;
}

function takeTime(askedAt: number, date?: string | null) {
  const serverTime = Date.parse(date ?? '');
  if (serverTime) followServerTime(serverTime, askedAt);
}

/**
 * A request of the app's own tells as much as a ping. Returns what to call when it is over: with whether the
 * back end has answered and when, or with nothing where the request was given up.
 */
export function followRequest() {
  underWay += 1;
  const askedAt = now();
  const askedIn = network;
  return (hasAnswered?: boolean, date?: string) => {
    underWay -= 1;
    if (hasAnswered === false) heardAt = Number.NEGATIVE_INFINITY;
    if (!hasAnswered) return;
    takeTime(askedAt, date);
    if (askedIn !== network) return;
    heardAt = performance.now();
    for (const settle of waiting) settle(true);
  };
}

/** A hotel's login page answers in the back end's place: with a page, or from a host of its own. */
const isFromElsewhere = ({ ok, url, headers }: Response, asked: string) =>
  (ok && /^\s*text\/html/i.test(headers.get('content-type') ?? '')) ||
  Boolean(url && hostOf(url) !== hostOf(asked));

async function knock(url: string, signal: AbortSignal) {
  const askedAt = now();
  // An address of its own each time: phones don't know how to pass over what they have stored.
  const answer = await fetch(`${url}?${askedAt}`, { credentials: 'omit', signal });
  if (isFromElsewhere(answer, url)) return false;
  takeTime(askedAt, answer.headers.get('date'));
  return true;
}

/** Whether the back end answers at all: an error status is an answer too. Its time is taken over. */
export async function ping(): Promise<boolean> {
  // Since the last answer, the clock may have been set.
  const isFresh = performance.now() - heardAt < FRESH && !isTimeGuessed();
  if (!address || isFresh) return true;
  const url = address;
  const askedAt = performance.now();
  const askedIn = network;
  const control = new AbortController();
  const end = setTimeout(() => control.abort(), PATIENCE_IN_QUEUE);
  const answer = knock(url, control.signal)
    .catch(() => false)
    .finally(() => clearTimeout(end));
  // Nobody may wait for it any more. Late or not, an answer is a connection.
  void answer.then((isReached) => {
    if (askedIn !== network) return;
    isSlow = isReached && performance.now() - askedAt > PATIENCE;
    if (isSlow) heardAt = performance.now();
  });

  let timer: ReturnType<typeof setTimeout> | undefined;
  let settle = (_: boolean) => {};
  const outcome = new Promise<boolean>((resolve) => {
    settle = resolve;
  });
  waiting.add(settle);
  timer = setTimeout(() => {
    if (underWay === 0 && !isSlow) settle(false);
    else timer = setTimeout(() => settle(false), PATIENCE_IN_QUEUE - PATIENCE);
  }, PATIENCE);
  void answer.then(settle);
  try {
    return await outcome;
  } finally {
    waiting.delete(settle);
    clearTimeout(timer);
  }
}
