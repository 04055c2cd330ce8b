import axios, { type AxiosRequestConfig, type AxiosResponse } from 'axios';
import { followRequest } from '@/platform/connectivity';
import { performanceMonitor } from '@/platform/performance';
import { hostOf } from '@/utils/texts';
import { MIN_IN_MS } from '@/utils/time';
import { queryOf, type TQuery } from './path';
import { requestLog } from './requestLog';
import { noteRetryAfter } from './retryAfter';
import { toResponseError, unexpectedAnswer } from './toResponseError';

/** Marks what one run of the app asks for. */
export const TRACE_ID_HEADER = 'X-Trace-Id';

/** Without an answer, no request waits for ever. */
const PATIENCE = 2 * MIN_IN_MS;

export type THttpMethod = 'GET' | 'HEAD' | 'DELETE' | 'POST' | 'PUT' | 'PATCH';

export type TRequestOptions = Pick<AxiosRequestConfig, 'signal' | 'timeout'> & {
  params?: TQuery;
  data?: unknown;
};

type TClientOptions = {
  baseURL: string;
  headers: Record<string, string>;
  /** In milliseconds. */
  timeout?: number;
  /** The bodies hold tokens or codes: nobody may read them in the log. */
  hasSecretBodies?: boolean;
};

/**
 * A hotel's login, a proxy or a maintenance page answers in the server's place, with any status. Such
 * a page is no answer: what was sent hasn't arrived.
 */
function isFromElsewhere({ headers, data, request }: AxiosResponse, baseURL: string) {
  const isPage =
    /^\s*text\/html/i.test(String(headers['content-type'] ?? '')) ||
    (typeof data === 'string' && /^\s*<(!doctype|html)/i.test(data));
  const answeredBy = hostOf(String(request?.responseURL ?? ''));
  return isPage || (answeredBy !== undefined && answeredBy !== hostOf(baseURL));
}

/** The road to one server. Every request is measured and, for developers, logged. */
export function createHttpClient({
  baseURL,
  headers: firstHeaders,
  timeout = PATIENCE,
  hasSecretBodies = false,
}: TClientOptions) {
  const headers = { ...firstHeaders };
  const settings: AxiosRequestConfig = {
    baseURL,
    timeout,
    // Phones would send what the login page has left behind.
    withCredentials: false,
    transitional: { clarifyTimeoutError: true },
    paramsSerializer: { serialize: (params) => queryOf(params).slice(1) },
  };

  return {
    /** Sends the header with every request from now on, or no longer. */
    setHeader(name: string, value: string | undefined) {
      if (value === undefined) delete headers[name];
      else headers[name] = value;
    },

    hasHeader: (name: string) => name in headers,

    /** Gives the answer's body, or fails with a `ResponseError`. */
    async send<Body>(method: THttpMethod, path: string, options?: TRequestOptions): Promise<Body> {
      const url = `${baseURL}/${path.replace(/^\/+/, '')}`;
      // As they are now: whoever signs in while this is prepared has sent nothing.
      const ownHeaders = { ...headers };
      const metric = performanceMonitor.newHttpMetric(url, method);
      metric.putAttribute('traceId', ownHeaders[TRACE_ID_HEADER] ?? 'N/A');
      await metric.start();
      const logAnswer = requestLog.add({
        method,
        url: url + queryOf(options?.params ?? {}),
        headers: ownHeaders,
        body: options?.data,
        hasSecretBodies,
      });

      const endRequest = followRequest();
      let hasAnswered: boolean | undefined = false;
      let response: AxiosResponse<Body> | undefined;
      try {
        response = await axios.request<Body>({
          ...settings,
          ...options,
          method,
          url: path,
          headers: ownHeaders,
        });
        if (isFromElsewhere(response, baseURL)) throw unexpectedAnswer(0);
        hasAnswered = true;
        return response.data;
      } catch (error) {
        if (!axios.isAxiosError<Body>(error)) throw toResponseError(error);
        response = error.response;
        if (axios.isCancel(error)) hasAnswered = undefined;
        // A server in trouble may say so with a page of its own.
        const isRefusal = response && response.status < 500;
        if (response && isRefusal && isFromElsewhere(response, baseURL)) throw unexpectedAnswer(0);
        if (response) hasAnswered = true;
        throw toResponseError(error);
      } finally {
        endRequest(hasAnswered, response?.headers.date);
        // The clock is right by now. Too much reading doesn't hold up the work that waits.
        const isBusy = response?.status === 503 || (response?.status === 429 && method !== 'GET');
        if (isBusy) noteRetryAfter(response?.headers['retry-after']);
        logAnswer(response);
        if (response) {
          metric.setResponseContentType(String(response.headers['content-type'] ?? ''));
          metric.setHttpResponseCode(response.status);
        }
        await metric.stop();
      }
    },
  };
}
