import { createHash, randomUUID } from 'node:crypto';
import { request } from 'node:http';
import type { Fault } from '../controls/faults.ts';
import type { LoggedCall } from '../controls/log.ts';
import type { Held, HeldPart } from '../features.ts';
import type { Backend } from '../http.ts';
import type { Arrival, Notification } from '../notifications/schemas.ts';
import { PASSWORD } from '../people/data.ts';
import { CLIENT_ID } from '../signIn/held.ts';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
type Call = { method: Method; path: string; body?: unknown; token?: string };
type Answer = { status: number; headers: Record<string, unknown>; text: string };
type Send = (call: Call) => Promise<Answer>;

/** A part of a record; null removes a field. */
type Change<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { [Key in keyof T]?: Change<T[Key]> | null }
    : T;

const isForm = (body: unknown): body is URLSearchParams => body instanceof URLSearchParams;

const toWire = ({ body, token }: Call) => ({
  payload: isForm(body) ? body.toString() : body === undefined ? undefined : JSON.stringify(body),
  headers: {
    ...(body === undefined
      ? {}
      : {
          'content-type': isForm(body) ? 'application/x-www-form-urlencoded' : 'application/json',
        }),
    ...(token ? { authorization: token } : {}),
  },
});

/** Asks a back end that listens. The host header names the world, so no name has to resolve. */
export const overHttp =
  (port: number | string, world: string): Send =>
  (call) =>
    new Promise((resolve, reject) => {
      const { payload, headers } = toWire(call);
      const outgoing = request(
        {
          host: '127.0.0.1',
          port,
          method: call.method,
          path: call.path,
          headers: { ...headers, host: `${world}.localhost` },
        },
        (incoming) => {
          let text = '';
          incoming.setEncoding('utf8');
          incoming.on('data', (chunk) => {
            text += chunk;
          });
          incoming.on('end', () =>
            resolve({ status: incoming.statusCode ?? 0, headers: incoming.headers, text }),
          );
          incoming.on('error', reject);
        },
      );
      outgoing.on('error', reject);
      outgoing.end(payload);
    });

/** Asks a back end of the same process, without a socket. */
export const inProcess =
  (backend: Backend, world = 'default'): Send =>
  async (call) => {
    const { payload, headers } = toWire(call);
    const {
      statusCode,
      headers: given,
      body,
    } = await backend.inject({
      method: call.method,
      url: call.path,
      payload,
      headers: { ...headers, host: `${world}.localhost` },
    });
    return { status: statusCode, headers: given, text: body };
  };

const CLIENT = { client_id: CLIENT_ID, redirect_uri: 'drovbot://login' };

/** What a test does to its own world. */
export function createWorldClient(send: Send) {
  const ask = async (method: Method, path: string, body?: unknown, token?: string) => {
    const { status, text } = await send({ method, path, body, token });
    return { status, body: text ? JSON.parse(text) : undefined };
  };
  const control = async (method: Method, path: string, body?: unknown) => {
    const answer = await ask(method, `/__world/${path}`, body);
    if (answer.status >= 300) throw new Error(answer.body.message);
    return answer.body;
  };

  /** Signs in on the login page with this path, and gives the link that leads back to the app. */
  async function fillInLoginPage(path: string, userName: string): Promise<string> {
    const body = new URLSearchParams({ userId: userName, password: PASSWORD, parentOrigin: '' });
    const { headers } = await send({ method: 'POST', path, body });
    return String(headers.location);
  }

  return {
    /** Any call of the app, as it would send it. */
    ask,
    fillInLoginPage,

    /** Goes the whole way of the login page, and gives the tokens. */
    async signIn(userName: string): Promise<{ idToken: string; refreshToken: string }> {
      const verifier = randomUUID();
      const query = new URLSearchParams({
        response_type: 'code',
        ...CLIENT,
        code_challenge: createHash('sha256').update(verifier).digest('base64url'),
        code_challenge_method: 'S256',
      });
      const link = await fillInLoginPage(`/oauth2/authorize?${query}`, userName);
      const result = new URL(link).searchParams;
      const grant = new URLSearchParams({
        ...CLIENT,
        grant_type: 'authorization_code',
        code: result.get('code') ?? '',
        code_verifier: verifier,
      });
      const { status, body } = await ask('POST', '/oauth2/token', grant);
      if (status !== 200) throw new Error(result.get('error_description') ?? body.message);
      return { idToken: body.id_token, refreshToken: body.refresh_token };
    },

    /** What a photo's address shows. */
    photo: async (url: string): Promise<string> =>
      (await send({ method: 'GET', path: new URL(url).pathname })).text,

    reset: (): Promise<void> => control('POST', 'reset'),
    moveClock: (milliseconds: number): Promise<{ now: string }> =>
      control('PATCH', 'clock', { forward: milliseconds }),
    /** Makes the next such call fail, come late or get lost; see the fields of a fault. */
    disturb: (fault: Omit<Fault, 'times'> & Partial<Fault>): Promise<void> =>
      control('POST', 'faults', fault),
    clearFaults: (): Promise<void> => control('DELETE', 'faults'),
    /** What the app has called, oldest first; the path may hold stars. */
    calls: (method?: Method, path = '**'): Promise<LoggedCall[]> =>
      control('GET', `calls?${new URLSearchParams({ path, ...(method && { method }) })}`),
    /** Tells a person or a restaurant something, also by a push message. */
    notify: (arrival: Arrival): Promise<Notification> => control('POST', 'notifications', arrival),
    held: <Part extends HeldPart>(part: Part): Promise<Held[Part]> =>
      control('GET', `held/${part}`),
    change: <Part extends HeldPart>(part: Part, change: Change<Held[Part]>): Promise<void> =>
      control('PATCH', `held/${part}`, change),
  };
}
export type WorldClient = ReturnType<typeof createWorldClient>;
