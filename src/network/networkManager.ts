import { fillAddress, loginRedirectUriOf, PING_URL } from '@/config/apiConfig/environments';
import type { TApiConfig } from '@/config/apiConfig/types';
import type { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { setPingAddress } from '@/platform/connectivity';
import { crashReporter } from '@/platform/crashReporter';
import { earliestNow, isTimeConfirmed, now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { isRecord } from '@/utils/records';
import { retryAsyncFunction } from '@/utils/retry';
import { DAY_IN_MS, MIN_IN_MS } from '@/utils/time';
import { isTurnedAway } from './failures';
import {
  createHttpClient,
  type THttpMethod,
  TRACE_ID_HEADER,
  type TRequestOptions,
} from './httpClient';
import { isReadableToken, personIdOf } from './idToken';
import { queryOf, type TQuery } from './path';
import { ofEndedSession, ResponseError } from './responseError';
import { forgetRetryAfter } from './retryAfter';
import { type TStoredTokens, tokenEntry } from './tokenEntry';
import { unexpectedAnswer } from './toResponseError';

export const BRAND_ID_HEADER = 'x-brand-id';

/** How often the end of a shift is looked for. Stored tokens must outlive two such checks. */
export const CHECK_INTERVAL = MIN_IN_MS;

/**
 * The time between a sign-in, or a start with stored tokens, and the logout or the next sign-in. A
 * shift can end in the middle of it. Each is an object of its own, to be compared.
 */
export type TSession = {
  /** Whose it is, once that is known. */
  userId?: number | string;
  /** As they were stored last, or should have been. */
  tokens?: Partial<TStoredTokens>;
  /** The device couldn't keep them: they are good as long as the app runs. */
  isUnsaved?: boolean;
  renewal?: Promise<TTokenAnswer>;
};

export type TTokenAnswer = { id_token?: string; refresh_token?: string };
type TBodyOptions = Omit<TRequestOptions, 'data'>;

/** Whether stored tokens are the session's own: another tab may have stored somebody else's since. */
const areOf = ({ userId }: TSession, { id_token = '' }: Partial<TStoredTokens>) => {
  const owner = personIdOf(id_token);
  return userId === undefined || owner === undefined || owner === userId;
};

/** Stored tokens are good for a day. */
const dayFromNow = () => new Date(now() + DAY_IN_MS - MIN_IN_MS).toISOString();

/**
 * The app's one way to its back end and login service. It keeps the user's tokens, and the headers
 * that say who asks, in which language and for which brand.
 */
export class NetworkManager {
  private static instance?: NetworkManager;

  static getInstance() {
    NetworkManager.instance ??= new NetworkManager();
    return NetworkManager.instance;
  }

  /** Marks everything that this run of the app asks for. */
  readonly traceId = createUuid();
  private apiConfig?: TApiConfig;
  private api = this.createApiClient();
  private loginService = this.createLoginClient();
  private cancelSource = new AbortController();
  private logOutHandler = () => {};
  private current: TSession = {};
  private latestSignIn = {};

  /** Talks to the servers of this environment from now on. The headers have to be set anew. */
  setApiConfig(config: TApiConfig) {
    this.apiConfig = config;
    this.api = this.createApiClient();
    this.loginService = this.createLoginClient();
    forgetRetryAfter();
    setPingAddress(PING_URL || `${fillAddress(config.BASE_URL)}/ping`);
    crashReporter.setTag('X-Trace-ID', this.traceId);
    crashReporter.setOwnAddress(fillAddress(config.BASE_URL));
  }

  /** What to do when the user's tokens can't be renewed. */
  setLogOutHandler(handler: () => void = () => {}) {
    this.logOutHandler = handler;
  }

  setBrandId(brand?: EPrimaryBrand) {
    if (brand) this.api.setHeader(BRAND_ID_HEADER, brand);
  }

  cleanBrandId() {
    this.api.setHeader(BRAND_ID_HEADER, undefined);
  }

  /** In whose name requests go out now. Work that waits for its turn asks before it is sent. */
  get session(): Readonly<TSession> {
    return this.current;
  }

  /**
   * For work that is about to begin: gives a function that tells whether its session is over. What
   * begins before anybody has signed in belongs to nobody, and stays good.
   */
  followSession(): () => boolean {
    const session = this.current;
    return this.hasAuthHeader ? () => session !== this.current : () => false;
  }

  /**
   * The back end takes the bare token, without a scheme word. What is sent with it is recorded in the
   * name of its user: whose session this is, the token tells.
   */
  addAuthHeader(idToken: string) {
    this.api.setHeader('Authorization', idToken);
    this.current.userId = personIdOf(idToken) ?? this.current.userId;
  }

  cleanAuthHeader() {
    this.api.setHeader('Authorization', undefined);
  }

  /** Whether requests go out in a user's name. */
  get hasAuthHeader() {
    return this.api.hasHeader('Authorization');
  }

  addLanguageHeader(languageTag: string) {
    this.api.setHeader('Accept-Language', languageTag);
  }

  get<Body = unknown>(url: string, params?: TQuery, options?: TBodyOptions) {
    return this.request<Body>('GET', url, { ...options, params });
  }

  head(url: string, params?: TQuery, options?: TBodyOptions) {
    return this.request<unknown>('HEAD', url, { ...options, params });
  }

  delete<Body = unknown>(url: string, params?: TQuery, options?: TBodyOptions) {
    return this.request<Body>('DELETE', url, { ...options, params });
  }

  post<Body = unknown>(url: string, data?: unknown, options?: TBodyOptions) {
    return this.request<Body>('POST', url, { ...options, data });
  }

  put<Body = unknown>(url: string, data?: unknown, options?: TBodyOptions) {
    return this.request<Body>('PUT', url, { ...options, data });
  }

  patch<Body = unknown>(url: string, data?: unknown, options?: TBodyOptions) {
    return this.request<Body>('PATCH', url, { ...options, data });
  }

  /** Options for a request that `cancelRequest` ends, until they are asked for again. */
  getCancelConfig(): TBodyOptions {
    this.cancelSource = new AbortController();
    return { signal: this.cancelSource.signal };
  }

  cancelRequest() {
    this.cancelSource.abort();
  }

  /**
   * What the device keeps of the session. Its own copy serves where somebody else's are kept, or none could
   * be.
   */
  private async readTokens(session: TSession) {
    try {
      const read = () => tokenEntry.read();
      const stored = await read().catch(() => retryAsyncFunction(read, 100, 4));
      if (stored && areOf(session, stored)) return stored;
      return stored || session.isUnsaved ? session.tokens : undefined;
    } catch (error) {
      if (!session.tokens) throw error;
      return session.tokens;
    }
  }

  /**
   * The tokens of the session's user; an empty record when there are none or their day is nearly over.
   * Fails while the device can't tell.
   */
  async getTokens(): Promise<Partial<TStoredTokens>> {
    const session = this.current;
    const tokens = await this.readTokens(session);
    if (!tokens) return {};
    if (Date.parse(tokens.exp ?? '') >= earliestNow() + 2 * CHECK_INTERVAL) {
      session.tokens = tokens;
      return tokens;
    }
    const isStored = tokens !== session.tokens;
    session.tokens = undefined;
    this.cleanAuthHeader();
    // Left behind, they are as old the next time.
    if (isStored) await tokenEntry.remove().catch(() => undefined);
    return {};
  }

  /** Stores the tokens for a day from now. */
  async saveTokens({ refresh_token, id_token }: Partial<TStoredTokens>) {
    await tokenEntry.write({ refresh_token, id_token, exp: dayFromNow() });
  }

  /** Changes the session's tokens, and what the device keeps of them. */
  private async changeTokens(session: TSession, change: Partial<TStoredTokens>) {
    session.tokens = { ...session.tokens, ...change };
    try {
      const stored = await tokenEntry.read();
      const isOwn = stored ? areOf(session, stored) : session.isUnsaved;
      if (!isOwn || session !== this.current) return;
      await tokenEntry.write(session.tokens);
      session.isUnsaved = false;
    } catch (error) {
      // They serve as long as the app runs.
      crashReporter.captureException(error, { task: 'changeTokens' });
    }
  }

  /**
   * Whoever begins to work now mustn't be sent to the login in the middle of it: the day begins anew. A clock
   * that may be behind doesn't make it end earlier.
   */
  async prolongSignIn() {
    const session = this.current;
    // A store that can't be read just now gives none, and must not be overwritten with that.
    const tokens = await this.getTokens().catch((): Partial<TStoredTokens> => ({}));
    if (!tokens.refresh_token) return;
    const [exp, known = ''] = [dayFromNow(), tokens.exp];
    await this.changeTokens(session, { exp: isTimeConfirmed() || exp > known ? exp : known });
  }

  /** Whoever leaves hears no more of what they have asked for. Their tokens still serve the work that waits. */
  leaveScreens() {
    const { userId, tokens, isUnsaved } = this.current;
    this.current = { userId, tokens, isUnsaved };
  }

  async cleanTokens() {
    this.current = {};
    this.cleanAuthHeader();
    await tokenEntry.remove();
  }

  /** Exchanges the code that the login page gave for the user's tokens. */
  async retrieveToken(code: string, codeVerifier?: string): Promise<TTokenAnswer> {
    const signIn = {};
    this.latestSignIn = signIn;
    const answer = await this.requestTokens({
      client_id: this.apiConfig?.CLIENT_ID,
      code,
      grant_type: 'authorization_code',
      redirect_uri: this.loginRedirectUri,
      code_verifier: codeVerifier,
    });
    // Whoever has begun another one meanwhile isn't to work in this one's name.
    if (signIn !== this.latestSignIn) throw ofEndedSession();
    const { id_token } = answer;
    if (!id_token) throw new ResponseError(translate('mobile.login.error.description'));
    const session: TSession = { tokens: { ...answer, exp: dayFromNow() } };
    this.current = session;
    this.addAuthHeader(id_token);
    // The user is signed in, even if the tokens can't be kept for the next start.
    this.saveTokens(answer).catch((error) => {
      session.isUnsaved = true;
      crashReporter.captureException(error, { task: 'saveTokens' });
      // Those of the last user would let the next start into their account.
      return tokenEntry.remove().catch(() => undefined);
    });
    return answer;
  }

  /** Whoever has turned away from the login isn't signed in by its late answer. */
  dropSignIn() {
    this.latestSignIn = {};
  }

  /** Renews the id token, once for all who ask at the same time. */
  refreshToken(): Promise<TTokenAnswer> {
    const session = this.current;
    session.renewal ??= this.renewToken(session).finally(() => {
      session.renewal = undefined;
    });
    return session.renewal;
  }

  /** The user has to sign in again when the login service says so, and for no other reason. */
  private async renewToken(session: TSession): Promise<TTokenAnswer> {
    const { refresh_token } = await this.getTokens();
    let answer: TTokenAnswer;
    try {
      answer = await this.requestTokens({
        client_id: this.apiConfig?.CLIENT_ID,
        grant_type: 'refresh_token',
        refresh_token,
      });
    } catch (error) {
      if (isTurnedAway(error) && session === this.current) this.logOutHandler();
      throw error;
    }
    const { id_token } = answer;
    if (!id_token) throw unexpectedAnswer();
    // Meanwhile this user may have signed out, and another one in.
    if (session === this.current) {
      this.addAuthHeader(id_token);
      await this.changeTokens(session, { id_token });
    }
    return answer;
  }

  /** Where the login page sends the user back to the app. */
  get loginRedirectUri() {
    return this.apiConfig && loginRedirectUriOf(this.apiConfig);
  }

  private createApiClient() {
    return createHttpClient({
      baseURL: fillAddress(this.apiConfig?.BASE_URL ?? ''),
      headers: { [TRACE_ID_HEADER]: this.traceId },
    });
  }

  private createLoginClient() {
    return createHttpClient({
      baseURL: fillAddress(this.apiConfig?.LOGIN_BASE_URL ?? ''),
      headers: {
        'Content-Type': 'application/x-www-form-urlencoded',
        [TRACE_ID_HEADER]: this.traceId,
      },
      hasSecretBodies: true,
    });
  }

  /**
   * Sends a request. Refused with 401, it goes out once more after the tokens are renewed. It
   * belongs to the session that it was made in: when that is over, it is neither repeated nor
   * renewed, what was only asked for is dropped, and what was written still counts for its author.
   */
  private async request<Body>(method: THttpMethod, url: string, options: TRequestOptions) {
    const client = this.api;
    const isOver = this.followSession();
    const send = async () => {
      try {
        const answer = await client.send<Body>(method, url, options);
        if (isOver() && (method === 'GET' || method === 'HEAD')) throw ofEndedSession();
        return answer;
      } catch (error) {
        throw isOver() ? ofEndedSession(error) : error;
      }
    };
    try {
      return await send();
    } catch (error) {
      if (isOver() || !(error instanceof ResponseError) || error.status !== 401) throw error;
      try {
        await this.refreshToken();
      } catch (renewalError) {
        if (isOver()) throw ofEndedSession(error);
        // Refused, it is over; without an answer nobody has said so.
        throw isTurnedAway(renewalError) ? error : renewalError;
      }
      if (isOver()) throw ofEndedSession(error);
      return send();
    }
  }

  private async requestTokens(form: TQuery): Promise<TTokenAnswer> {
    const answer = await this.loginService.send<unknown>('POST', this.apiConfig?.TOKEN_PATH ?? '', {
      data: queryOf(form).slice(1),
    });
    const { id_token, refresh_token } = isRecord(answer) ? answer : {};
    return {
      id_token: isReadableToken(id_token) ? id_token : undefined,
      refresh_token: typeof refresh_token === 'string' && refresh_token ? refresh_token : undefined,
    };
  }
}

export const networkManager = NetworkManager.getInstance();
