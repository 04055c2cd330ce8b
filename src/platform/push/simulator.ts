import { fillAddress, LOCAL_BACK_END } from '@/config/apiConfig/environments';
import { API_ENVIRONMENT, EApiEnvironments } from '@/config/build';
import { randomUUID } from '@/platform/random';
import { drawNotices } from './drawNotices';
import { toNotice } from './toNotice';
import type { TNotice, TPushData, TPushListener } from './types';

const TOKEN_KEY = 'push-token';
const NOTICES_KEY = 'push-notices';

/** What outlives the page. Unit tests have no such place, and a browser may refuse it. */
function getStorage(): Storage | undefined {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
}
const storage = getStorage();

let listener: TPushListener | undefined;
/** Taps from before the app listens: one of them may have opened it. */
let earlyTaps: TPushData[] = [];
let notices: readonly TNotice[] = JSON.parse(storage?.getItem(NOTICES_KEY) ?? '[]');
let messages: EventSource | undefined;

const draw = () => drawNotices(notices, pushSimulator.tap, pushSimulator.dismiss);

function setNotices(next: readonly TNotice[]) {
  notices = next;
  storage?.setItem(NOTICES_KEY, JSON.stringify(next));
  draw();
}

const without = (id: string) => notices.filter((notice) => notice.id !== id);

/**
 * The push service and the notifications of browsers and unit tests. What is shown stays after the page
 * is closed, as on a phone. In a page it is `pushMessages`:
 * `pushMessages.deliver({ feedId: '12', type: 'ForegroundNotification' })`. Without that type, it shows only
 * while the page isn't in front.
 */
export const pushSimulator = {
  /** Shows what is left from before, and what came while the page was closed. */
  start() {
    if (notices.length > 0) draw();
    if (storage?.getItem(TOKEN_KEY)) pushSimulator.connect();
  },

  /** Gives the address of this browser, to which the local back end sends from now on. */
  connect(): string {
    const token = storage?.getItem(TOKEN_KEY) ?? randomUUID();
    storage?.setItem(TOKEN_KEY, token);
    if (!messages && globalThis.EventSource && API_ENVIRONMENT === EApiEnvironments.DEV) {
      messages = new EventSource(fillAddress(`${LOCAL_BACK_END}/__world/push/${token}`));
      messages.onmessage = ({ data }) => pushSimulator.deliver(JSON.parse(data));
    }
    return token;
  },

  /** A message arrives: the app takes it while it is in use, otherwise it is shown. */
  deliver(data: TPushData) {
    const isInUse = globalThis.document?.visibilityState !== 'hidden';
    if (listener && isInUse) listener.onMessage(data);
    else pushSimulator.show(toNotice(data));
  },

  show(notice: TNotice) {
    setNotices([...without(notice.id), notice]);
  },

  shown: () => notices,

  tap(id: string) {
    const data = notices.find((notice) => notice.id === id)?.data;
    setNotices(without(id));
    if (!data) return;
    if (listener) listener.onTap(data);
    else earlyTaps.push(data);
  },

  dismiss(id: string) {
    setNotices(without(id));
  },

  clear() {
    setNotices([]);
  },

  subscribe(next: TPushListener) {
    listener = next;
    for (const data of earlyTaps) next.onTap(data);
    earlyTaps = [];
    return () => {
      if (listener === next) listener = undefined;
    };
  },
};

Object.assign(globalThis, { pushMessages: pushSimulator });
