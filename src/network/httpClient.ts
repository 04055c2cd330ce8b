import axios, { type AxiosRequestConfig, type AxiosResponse } from 'axios';
import { performanceMonitor } from '@/platform/performance';
import { queryOf, type TQuery } from './path';
import { requestLog } from './requestLog';
import { toResponseError } from './toResponseError';

export type THttpMethod = 'GET' | 'HEAD' | 'DELETE' | 'POST' | 'PUT' | 'PATCH';

export type TRequestOptions = Pick<AxiosRequestConfig, 'signal'> & {
  params?: TQuery;
  data?: unknown;
};

type TClientOptions = {
  baseURL: string;
  headers: Record<string, string>;
  traceId: string;
  /** In milliseconds; 0 waits for ever. */
  timeout: number;
  hasSecretBodies: boolean;
};

/** The road to one server. Every request is measured and, for developers, logged. */
export function createHttpClient({
  baseURL,
  headers: firstHeaders,
  traceId,
  timeout,
  hasSecretBodies,
}: TClientOptions) {
  const headers = { ...firstHeaders };
  const http = axios.create({
    baseURL,
    timeout,
    transitional: { clarifyTimeoutError: true },
    paramsSerializer: { serialize: (params) => queryOf(params).slice(1) },
  });

  return {
    /** Sends the header with every request from now on, or no longer. */
    setHeader(name: string, value: string | undefined) {
      if (value === undefined) delete headers[name];
      else headers[name] = value;
    },

    /** Gives the answer's body, or fails with a `ResponseError`. */
    async send<Body>(method: THttpMethod, path: string, options?: TRequestOptions): Promise<Body> {
      const url = `${baseURL}/${path.replace(/^\/+/, '')}`;
      const metric = performanceMonitor.newHttpMetric(url, method);
      metric.putAttribute('traceId', traceId);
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
