/*
 * Gives the app a network that reaches a single host: requests to it are redirected to a back end
 * on localhost, and others fail as if there were no route. React Native's `Networking` module and
 * Expo's fetch classes both send through `ask`, so the shared `state` decides for both whether a
 * request gets out. `turn` changes that state and tells the app with an event.
 */
import { type Emit, type Facility, SharedObject } from './native.ts';

const STATES = {
  on: { type: 'wifi', isConnected: true, isInternetReachable: true, details: {} },
  off: { type: 'none', isConnected: false, isInternetReachable: false, details: null },
};

export type NetworkState = keyof typeof STATES;

/** The computer that the app is developed on, as phones know it. */
export const COMPUTER = '192.168.0.2';

type Options = {
  isAndroid: boolean;
  emit: Emit;
  /** The port of the test's own back end; the app was built for another. */
  backendPort: number;
  networkState: NetworkState;
};

export function createNetwork({ isAndroid, emit, backendPort, networkState }: Options) {
  let state = networkState;

  const ask = async (address: string, options: RequestInit) => {
    const url = new URL(address);
    const isThere = state === 'on' && url.hostname === COMPUTER;
    if (!isThere) throw new Error(`There is no route to ${url.host}.`);
    // Kept before the next line overwrites it, because the answer's address is restored from it.
    const { host } = url;
    url.host = `localhost:${backendPort}`;
    const response = await fetch(url, options);
    // Where the answer comes from, as phones know it.
    return Object.defineProperty(response, 'url', { value: response.url.replace(url.host, host) });
  };

  /** React Native's own requests tell their progress in events. */
  async function send(
    id: number,
    method: string,
    url: string,
    headers: HeadersInit,
    body?: string,
  ) {
    try {
      // `fetch` throws if a GET or HEAD request has a body, even an empty one.
      const hasBody = !['GET', 'HEAD'].includes(method);
      const response = await ask(url, { method, headers, body: hasBody ? body : undefined });
      const text = await response.text();
      const given = Object.fromEntries(response.headers);
      emit('didReceiveNetworkResponse', [id, response.status, given, response.url]);
      emit('didReceiveNetworkData', [id, text]);
      emit('didCompleteNetworkResponse', [id, null, false]);
    } catch (error) {
      // A failure ends in the same event as a success, with the error's text in place of null.
      emit('didCompleteNetworkResponse', [id, String(error), false]);
    }
  }
  type Body = { string?: string };
  type Request = { method: string; url: string; headers: Record<string, string>; data?: Body };
  let lastId = 0;
  // Here the id is made on the native side and told before sending, so the app knows it when the
  // first event comes; on Android the app brings its own.
  const sendOnIOS = ({ method, url, headers, data }: Request, tellId: (id: number) => void) => {
    lastId += 1;
    tellId(lastId);
    void send(lastId, method, url, headers, data?.string);
  };
  const sendOnAndroid = (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    { string }: Body,
  ) => void send(id, method, url, headers, string);

  class NativeResponse extends SharedObject {
    /**
     * A placeholder with status 0 until `start` replaces it. The getters read through this field,
     * so an object that the app already holds shows the real answer afterwards.
     */
    response = Response.error();

    get status() {
      return this.response.status;
    }
    get statusText() {
      return this.response.statusText;
    }
    get url() {
      return this.response.url;
    }
    get redirected() {
      return this.response.redirected;
    }
    get bodyUsed() {
      return this.response.bodyUsed;
    }
    get _rawHeaders() {
      return [...this.response.headers];
    }
    text() {
      return this.response.text();
    }
    arrayBuffer() {
      return this.response.arrayBuffer();
    }
  }

  /** The requests behind the global `fetch`. */
  class NativeRequest extends SharedObject {
    control = new AbortController();
    answer: NativeResponse;

    constructor(answer: NativeResponse) {
      super();
      this.answer = answer;
    }
    cancel() {
      this.control.abort();
    }
    /**
     * Resolves once status and headers are in; the body is read later through `answer`. If `ask`
     * throws, the placeholder stays.
     */
    async start(url: string, { method, headers }: RequestInit, body?: { body?: BodyInit }) {
      const { signal } = this.control;
      this.answer.response = await ask(url, { method, headers, body: body?.body, signal });
    }
  }

  const facility: Facility = {
    modules: {
      Networking: { sendRequest: isAndroid ? sendOnAndroid : sendOnIOS },
      RNCNetInfo: { getCurrentState: async () => STATES[state] },
    },
    expoModules: { ExpoFetchModule: { NativeRequest, NativeResponse } },
  };
  return {
    facility,
    turn(next: NetworkState) {
      // Set before the event, so that a listener asking `getCurrentState` gets the new state.
      state = next;
      emit('netInfo.networkStatusDidChange', STATES[next]);
    },
  };
}
