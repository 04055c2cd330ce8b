/*
 * Puts itself in axios's default adapter, so that each request of the app reaches a back end in
 * the same process. A request is logged in `calls`, waits 20 ms, and is then delivered, or
 * misanswered if its name is the one last given to `disturb`. `disturb`, `clear` and the adapter
 * share that one oddity, so a new one replaces the last.
 */
import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import type { Backend } from '../../backend/http.ts';
import { backendAdapter } from '../../backend/testing/axiosAdapter.ts';
import type { TTime } from '../time';
import type { TOddity } from './oddities';

type TCall = {
  /** The same for whatever restaurant or routine: "GET /stores/#/shifts". */
  name: string;
  path: string;
  answer: string;
};

function callOf(config: InternalAxiosRequestConfig): TCall {
  const { pathname: path } = new URL(axios.getUri(config));
  // "/v1/stores/1101/shifts" becomes "/v1/stores/#/shifts": "v1" stays, as the digit must directly
  // follow the slash.
  const name = `${config.method?.toUpperCase()} ${path.replace(/\/\d[^/]*/g, '/#')}`;
  return { name, path, answer: '' };
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Between the app's own HTTP client and a back end of the same process: one call can be answered oddly. */
export function createLine(backend: Backend, { standStill }: TTime) {
  const ask = backendAdapter(backend);
  const deliver = (config: InternalAxiosRequestConfig) => standStill(ask(config));
  /** Breaks off what waits for an answer that never comes. */
  let breakOff = () => {};
  let over = Promise.resolve();
  let odd: { call: string; oddity: TOddity; times: number } | undefined;

  const line = {
    calls: [] as TCall[],
    /** From now on the call is answered so. */
    disturb(call: string, oddity: TOddity) {
      odd = { call, oddity, times: oddity.times ?? Number.POSITIVE_INFINITY };
      over = new Promise((resolve) => {
        breakOff = resolve;
      });
    },
    clear() {
      odd = undefined;
      breakOff();
    },
  };

  async function misanswer(
    { isDone, answer }: TOddity,
    config: InternalAxiosRequestConfig,
  ): Promise<AxiosResponse> {
    // With isDone the back end has already changed its data when the app gets the odd answer;
    // otherwise it never hears of the call.
    const good = isDone ? await deliver(config) : undefined;
    const given = answer(good?.data ?? '');
    if (given === 'broken') throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    if (given === 'silent') {
      // Ends with clear() or the request's own timeout, whichever comes first; a timeout of 0
      // means none to axios.
      await Promise.race([over, wait(config.timeout || 1_000_000_000)]);
      throw new AxiosError('No answer', AxiosError.ETIMEDOUT, config);
    }
    const { status = 200, type = 'application/json', text } = given;
    const headers = { 'content-type': type };
    const response = { status, statusText: '', headers, data: text, config };
    if (status < 300) return response;
    // Axios leaves it to the adapter to reject a bad status.
    throw new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  }

  axios.defaults.adapter = async (config) => {
    const call = callOf(config);
    line.calls.push(call);
    await wait(20);
    if (odd && odd.call === call.name && odd.times > 0) {
      // Counted before answering: with times 1, the next call gets through.
      odd.times -= 1;
      return misanswer(odd.oddity, config);
    }
    const response = await deliver(config);
    call.answer = response.data;
    return response;
  };
  return line;
}
