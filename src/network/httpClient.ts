import axios, { type AxiosRequestConfig, type AxiosResponse } from 'axios';
import { performanceMonitor } from '@/platform/performance';
import { queryOf, type TQuery } from './path';
import { requestLog } from './requestLog';
import { toResponseError } from './toResponseError';

/** Marks what one run of the app asks for. */
export const TRACE_ID_HEADER = 'X-Trace-Id';

export type THttpMethod = 'GET' | 'HEAD' | 'DELETE' | 'POST' | 'PUT' | 'PATCH';

export type TRequestOptions = Pick<AxiosRequestConfig, 'signal'> & {
  params?: TQuery;
  data?: unknown;
};

type TClientOptions = {
  baseURL: string;
  headers: Record<string, string>;
  /** In milliseconds; without it, a request waits for ever. */
  timeout?: number;
  /** The bodies hold tokens or codes: nobody may read them in the log. */
  hasSecretBodies?: boolean;
};

/** The road to one server. Every request is measured and, for developers, logged. */
export function createHttpClient({
  baseURL,
  headers: firstHeaders,
  timeout = 0,
  hasSecretBodies = false,
}: TClientOptions) {
  const headers = { ...firstHeaders };
  const http = axios.create({
    baseURL,
    timeout,
    // Phones would send what the login page has left behind.
    withCredentials: false,
    transitional: { clarifyTimeoutError: true },
    paramsSerializer: { serialize: (params) => queryOf(params).slice(1) },
  });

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
      const metric = performanceMonitor.newHttpMetric(url, method);
      metric.putAttribute('traceId', headers[TRACE_ID_HEADER] ?? 'N/A');
      await metric.start();
      const logAnswer = requestLog.add({
        method,
        url: url + queryOf(options?.params ?? {}),
        headers,
        body: options?.data,
        hasSecretBodies,
      });

      let response: AxiosResponse<Body> | undefined;
      try {
        response = await http.request<Body>({ ...options, method, url: path, headers });
        return response.data;
      } catch (error) {
        if (axios.isAxiosError<Body>(error)) response = error.response;
        throw toResponseError(error);
      } finally {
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
