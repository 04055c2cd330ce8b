import { maskText } from '@/platform/crashReporter/masking';
import { now } from '@/utils/clock';

type THeaders = Record<string, unknown>;

export type TLoggedRequest = {
  id: number;
  method: string;
  url: string;
  startedAt: number;
  requestHeaders: Record<string, string>;
  requestBody: string;
  /** What came back; absent while the request runs. The status is 0 when there was no answer. */
  answer?: { duration: number; status: number; headers: Record<string, string>; body: string };
};

const LIMIT = 200;
/** A photo in a body would fill the memory; nobody reads further than this. */
const MAX_BODY_LENGTH = 10_000;
const MASK = '•••';
const SECRET_HEADER = /^(authorization|cookie|set-cookie)$/i;

const writeHeaders = (headers: THeaders): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [
      name,
      SECRET_HEADER.test(name) ? MASK : String(value),
    ]),
  );

function writeBody(body: unknown): string {
  if (body === undefined || body === null) return '';
  const text = typeof body === 'string' ? body : JSON.stringify(body, undefined, 2);
  // Masked before it is cut, so that no half of a secret is left at the end.
  const masked = maskText(text.slice(0, 2 * MAX_BODY_LENGTH));
  return masked.length > MAX_BODY_LENGTH ? `${masked.slice(0, MAX_BODY_LENGTH)}…` : masked;
}

type TRequest = {
  method: string;
  url: string;
  headers: THeaders;
  body: unknown;
  /** The bodies, both ways, hold tokens or codes. */
  hasSecretBodies: boolean;
};
type TAnswer = { status: number; headers: THeaders; data: unknown };

let isRunning = false;
let lastId = 0;
let requests: readonly TLoggedRequest[] = [];
const listeners = new Set<() => void>();

function change(next: readonly TLoggedRequest[]) {
  requests = next;
  for (const listener of listeners) listener();
}

/** The last requests of this run, for developers: kept in memory only, and never with a token. */
export const requestLog = {
  /** From now on requests are kept. Nothing stops it but the end of the run. */
  start() {
    isRunning = true;
  },

  clear: () => change([]),

  /** Newest first; the same list until it changes. */
  getRequests: () => requests,

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  /** Notes a request that goes out. Returns what to call with its answer, or without one. */
  add({ method, url, headers, body, hasSecretBodies }: TRequest) {
    if (!isRunning || method === 'HEAD') return () => {};
    const read = (content: unknown) => (hasSecretBodies ? MASK : writeBody(content));
    const id = ++lastId;
    const startedAt = now();
    const request: TLoggedRequest = {
      id,
      method,
      url: maskText(url),
      startedAt,
      requestHeaders: writeHeaders(headers),
      requestBody: read(body),
    };
    change([request, ...requests].slice(0, LIMIT));

    return (response?: TAnswer) => {
      const answer = {
        duration: now() - startedAt,
        status: response?.status ?? 0,
        headers: writeHeaders(response?.headers ?? {}),
        body: read(response?.data),
      };
      change(requests.map((one) => (one.id === id ? { ...request, answer } : one)));
    };
  },
};
