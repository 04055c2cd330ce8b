import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import type { Backend } from '../../../backend/http.ts';
import { backendAdapter } from '../../../backend/testing/axiosAdapter.ts';
import type { TTime } from '../../time';
import type { TDiary } from '../diary';
import type { TRandom } from '../random';

/** What the back end was asked, and what the app was told. */
export type TExchange = {
  method: string;
  path: string;
  body?: unknown;
  /** Absent while the app doesn't know, and when no answer came. */
  status?: number;
};

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * A network that loses, delays and repeats, and a server that has bad moments, between the app's own
 * HTTP client and a back end of the same process. Its delays pass on the test's clock.
 */
export function createNetwork(
  backend: Backend,
  { standStill }: TTime,
  random: TRandom,
  diary: TDiary,
) {
  const ask = backendAdapter(backend);
  /** The requests that the app waits for: each can be broken off. */
  const open = new Set<() => void>();
  const network = {
    isUp: true,
    /** Off, everything arrives and is answered. */
    isWild: false,
    /** Every call fails, though there is a connection. */
    isServerDown: false,
    /** The app is being ended: nothing leaves the phone any more. */
    isCut: false,
    /** The status with which the back end refuses a request for what is in it, if it does. */
    judge: (_exchange: TExchange): number | undefined => undefined,
    /** The app has heard that a request is refused, and not for want of a session or of time. */
    onRefusal: (_exchange: TExchange) => {},
    breakOff: () => {
      for (const end of [...open]) end();
    },
  };

  const deliver = (config: InternalAxiosRequestConfig, { method, path, body }: TExchange) => {
    diary.note('arrives:', method, path, body);
    return standStill(ask(config));
  };

  const refuse = (config: InternalAxiosRequestConfig, status: number) => {
    const data = { message: `A storm says ${status}.` };
    const headers = { 'content-type': 'application/json' };
    const response = { status, data, statusText: '', headers, config };
    return new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };

  const maintenancePage = (config: InternalAxiosRequestConfig): AxiosResponse => ({
    status: 200,
    data: '<!doctype html><title>Back soon</title>',
    statusText: 'OK',
    headers: { 'content-type': 'text/html; charset=utf-8' },
    config,
  });

  /** Takes a request to the back end and its answer back, or not. */
  async function carry(
    config: InternalAxiosRequestConfig,
    exchange: TExchange,
    isBroken: () => boolean,
  ): Promise<AxiosResponse> {
    const isWild = network.isWild;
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
    if (isWild && network.isServerDown) {
      // Where the server should be, somebody has put a page that asks for patience.
      if (random.chance(0.3)) return maintenancePage(config);
      throw refuse(config, random.pick([500, 503]) ?? 500);
    }
    if (isWild && random.chance(0.06)) {
      throw refuse(config, random.pick([500, 503, 401, 429]) ?? 500);
    }
    const refusal = network.judge(exchange);
    if (refusal) throw refuse(config, refusal);
    const answer = deliver(config, exchange);
    if (isWild && exchange.method !== 'POST' && random.chance(0.05)) {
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
      const fail = (code: string) => () => reject(new AxiosError('No answer', code, config));
      if (network.isCut) {
        fail(AxiosError.ERR_NETWORK)();
        return;
      }
      const exchange: TExchange = {
        method: config.method?.toUpperCase() ?? '',
        path: new URL(axios.getUri(config)).pathname,
        // Only the login service is sent forms.
        body: /^[[{]/.test(config.data ?? '') ? JSON.parse(config.data) : undefined,
      };
      const { method, path, body } = exchange;
      diary.note(method, path, body);
      let isBroken = false;
      const settle = (end: () => void) => {
        if (isBroken) return;
        isBroken = true;
        open.delete(breakOff);
        clearTimeout(timer);
        end();
        diary.note(`${exchange.status ?? 'No answer'} to ${method}`, path, body);
      };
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
            if ([400, 404, 409, 422].includes(exchange.status ?? 0)) network.onRefusal(exchange);
            reject(error);
          }),
      );
    });

  return network;
}
export type TNetwork = ReturnType<typeof createNetwork>;
