/*
 * Passes axios requests to a back end in memory and turns its answers into what axios callers
 * expect, failures included.
 */
import axios, { type AxiosAdapter, AxiosError } from 'axios';
import type { Backend } from '../http.ts';

const methods = ['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'] as const;

/** Lets the app's own requests reach a back end of the same process: `axios.defaults.adapter = …` */
export const backendAdapter =
  (backend: Backend, world = 'default'): AxiosAdapter =>
  async (config) => {
    // Only path and query are kept; the world is picked by the host header, not by the request's
    // base URL.
    const { pathname, search } = new URL(axios.getUri(config));
    const { statusCode, headers, body } = await backend
      .inject({
        method: methods.find((method) => method === config.method?.toUpperCase()),
        url: pathname + search,
        headers: { ...config.headers.toJSON(true), host: `${world}.localhost` },
        payload: config.data,
      })
      .catch(() => {
        // A call that breaks off looks to the app like a lost connection, without a response.
        throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
      });
    const response = {
      status: statusCode,
      statusText: '',
      headers: { 'content-type': String(headers['content-type']) },
      data: body,
      config,
    };
    if (statusCode < 300) return response;
    // The response goes along, so callers can read its status and body from the error.
    throw new AxiosError(`Status ${statusCode}`, undefined, config, undefined, response);
  };
