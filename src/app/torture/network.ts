import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import type { TItemAnswerBody } from '@/features/Routines/answers/types';
import type { Backend } from '../../../backend/http.ts';
import { backendAdapter } from '../../../backend/testing/axiosAdapter.ts';
import type { TRandom } from './random';

/** What the back end was asked to do, and what came of it. */
export type TExchange = {
  method: string;
  path: string;
  /** The answers that it carries, alone, in a list or with a submission. */
  answers: readonly TItemAnswerBody[];
  /** What the app was told; absent while it doesn't know, and when no answer came. */
  status?: number;
  /** The back end has done what was asked. */
  isDone?: boolean;
  /** The back end never saw this: the network answered in its place. */
  isInvented?: boolean;
};

function answersIn(data: unknown): TItemAnswerBody[] {
  const body = typeof data === 'string' ? JSON.parse(data) : {};
  if (Array.isArray(body)) return body;
  return body.items ?? (body.contentType ? [body] : []);
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * A network that loses, delays, repeats and falsifies, between the app's own HTTP client and a back
 * end of the same process. Its delays pass on the test's clock.
 */
export function createNetwork(backend: Backend, random: TRandom) {
  const ask = backendAdapter(backend);
  /** The requests that the app waits for: each can be broken off. */
  const open = new Set<() => void>();
  const network = {
    isUp: true,
    /** Off, everything arrives and is answered. */
    isWild: false,
    exchanges: [] as TExchange[],
    /** How many requests the back end is working on. Meanwhile the clock has to stand still. */
    busy: 0,
    breakOff: () => {
      for (const end of [...open]) end();
    },
  };

  async function deliver(config: InternalAxiosRequestConfig, exchange: TExchange) {
    network.busy += 1;
    try {
      const response = await ask(config);
      exchange.isDone = true;
      return response;
    } finally {
      network.busy -= 1;
    }
  }

  const invent = (config: InternalAxiosRequestConfig, status: number) => {
    const data = { message: `The network says ${status}.` };
    const response = { status, data, statusText: '', headers: {}, config };
    return new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };

  /** Takes a request to the back end and its answer back, or not. */
  async function carry(
    config: InternalAxiosRequestConfig,
    exchange: TExchange,
    isBroken: () => boolean,
  ): Promise<AxiosResponse> {
    const { method, path } = exchange;
    const isWild = network.isWild && path.includes('checklists');
    const lost = () => new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    const never = new Promise<never>(() => {});
    /** Some losses are noticed at once, others only when the time is up. */
    const lose = async () => {
      if (isWild && random.chance(0.2)) return never;
      await wait(random.within(1, 3000));
      throw lost();
    };

    await wait(isWild ? random.within(5, random.chance(0.1) ? 8000 : 300) : 20);
    if (isBroken()) return never;
    if (!network.isUp || (isWild && random.chance(0.07))) return lose();
    if (isWild && random.chance(0.08)) {
      exchange.isInvented = true;
      const status = random.pick([500, 503, 401, 422, 429]) ?? 500;
      throw invent(config, status);
    }
    const answer = deliver(config, exchange);
    if (isWild && method !== 'POST' && random.chance(0.05)) {
      await answer.catch(() => {});
      await deliver(config, exchange).catch(() => {});
    }
    const isLost = isWild && random.chance(0.07);
    // The error must not count as unhandled while the answer travels.
    answer.catch(() => {});
    await wait(isWild ? random.within(5, random.chance(0.1) ? 20_000 : 400) : 20);
    return isLost || !network.isUp ? lose() : answer;
  }

  axios.defaults.adapter = (config) =>
    new Promise((resolve, reject) => {
      const exchange: TExchange = {
        method: config.method?.toUpperCase() ?? '',
        path: new URL(axios.getUri(config)).pathname.replace(/^\//, ''),
        answers: answersIn(config.data),
      };
      network.exchanges.push(exchange);
      let isBroken = false;
      const settle = (end: () => void) => {
        if (isBroken) return;
        isBroken = true;
        open.delete(breakOff);
        clearTimeout(timer);
        end();
      };
      const fail = (code: string) => () => reject(new AxiosError('No answer', code, config));
      const breakOff = () => settle(fail(AxiosError.ERR_NETWORK));
      const timer = setTimeout(
        () => settle(fail(AxiosError.ETIMEDOUT)),
        config.timeout || 1_000_000_000,
      );
      open.add(breakOff);
      carry(config, exchange, () => isBroken).then(
        (response) =>
          settle(() => {
            exchange.status = response.status;
            resolve(response);
          }),
        (error) =>
          settle(() => {
            exchange.status = error.response?.status;
            reject(error);
          }),
      );
    });

  return network;
}
export type TNetwork = ReturnType<typeof createNetwork>;
