import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';

type TRequest = { body: unknown; headers: Record<string, unknown>; query: URLSearchParams };
export type TAnswer = { status?: number; body?: unknown; headers?: Record<string, string> };
type TRoutes = Record<string, (request: TRequest) => TAnswer | Promise<TAnswer>>;

/**
 * For unit tests: stands in for the servers behind the app's own HTTP client. Routes read
 * "GET v1/users/profile"; a call without a route gets no answer, as without a network.
 */
export function startFakeServer(routes: TRoutes) {
  const requests: (TRequest & { route: string })[] = [];

  axios.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    const { pathname, searchParams } = new URL(axios.getUri(config), 'http://localhost');
    const route = `${config.method?.toUpperCase()} ${pathname.replace(/^\/+/, '')}`;
    const request = { body: config.data, headers: config.headers.toJSON(), query: searchParams };
    requests.push({ route, ...request });
    const answer = await routes[route]?.(request);
    if (!answer) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);

    const { status = 200, body, headers = {} } = answer;
    const response = { status, data: body, statusText: '', headers, config };
    if (status < 300) return response;
    throw new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };

  return {
    /** Change it to let the server behave otherwise from now on. */
    routes,
    requests,
    requestsTo: (route: string) => requests.filter((request) => request.route === route),
  };
}
