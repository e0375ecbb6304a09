import { gatewayOrigin, isServer, showToast } from '@mirvela/core';
import axios, {
  AxiosError,
  type AxiosInstance,
  type AxiosResponse,
  CanceledError,
  type InternalAxiosRequestConfig,
  isAxiosError,
  isCancel,
} from 'axios';
import { FetchApiError } from '../errors/errors';
import { findErrorInBody } from '../errors/findErrorInBody';
import { getErrorText } from '../errors/getErrorText';
import type { AuthState } from '../store/slices';
import { captureSentryException } from '../telemetry';
import { REFRESH_TIMEOUT, TIMEOUT } from './constants';
import { type AppInfo, getDefaultHeaders } from './headers';
import { paramsToSnake, parseBody, serializeBody } from './keyCase';
import { omitNulls } from './omitNulls';
import { sendWithRetries } from './sendWithRetries';
import type { ServerCache } from './serverCache';
import { isExpired } from './token';
import { getPendingRefresh, readNewerTokens, refreshOnce } from './tokenRefresh';
import { URLS } from './urls';

/** What a request may carry besides the options of the HTTP client. */
export type FetchApiRequestOptions = {
  /** Sends no `Authorization` and renews nothing. */
  ignoreAccessToken?: boolean;
  /** Sends the token as it is; a 401 doesn't end the session. */
  ignoreRefreshToken?: boolean;
  /** Set by the client when it sends a request again with a new token. */
  isRetry?: boolean;
  /** Marks a POST that only reads, so that it may be retried. */
  isReadOnly?: boolean;
  /** The answer arrives with its null: it goes back whole, or is laid over what is cached. */
  keepNullValues?: boolean;
  /** Seconds for which a web server that renders pages may keep the reply. */
  serverCacheTtl?: number;
};

declare module 'axios' {
  interface AxiosRequestConfig extends FetchApiRequestOptions {}
}

export type FetchApiOptions = AppInfo & {
  env?: string;
  getAccess?: () => string | undefined;
  getRefresh?: () => string | undefined;
  getLang?: () => string | undefined;
  onUpdateAuth?: (auth: AuthState) => void;
  onUnauthorized?: () => void;
  /** Leaves the keys of bodies and replies as they are. */
  noTransform?: boolean;
  refreshURL?: string;
  disableCustomHeaders?: boolean;
  /** Renews the session in place of the client. */
  refreshCallback?: () => Promise<AuthState>;
  authorizationPrefix?: string;
  /** Used only while a web server renders pages. */
  serverCache?: ServerCache;
};

type Listener = (instance: AxiosInstance, options: FetchApiOptions) => void;

const isUnauthorized = (failure: unknown): failure is AxiosError =>
  isAxiosError(failure) && failure.response?.status === 401;

const ABSOLUTE = /^(?:[a-z][a-z\d+.-]*:)?\/\/[^/?#]*/i;

/** Of this page. Only the gateway allows the header that tells it. */
let reads = 0;

/** The one road to the gateway: it signs requests, renews the session unseen and repeats reads. */
export class FetchApiClass {
  customHeaders: Record<string, string> = {};
  isInitialized = false;
  refreshURL = URLS.REFRESH;
  initializeListeners: Listener[] = [];
  noTransform = false;
  disableCustomHeaders = false;
  authorizationPrefix = 'Bearer ';
  getAccess: FetchApiOptions['getAccess'];
  getRefresh: FetchApiOptions['getRefresh'];
  getLang: FetchApiOptions['getLang'];
  onUpdateAuth: FetchApiOptions['onUpdateAuth'];
  onUnauthorized: FetchApiOptions['onUnauthorized'];
  refreshCallback: FetchApiOptions['refreshCallback'];
  cache: FetchApiOptions['serverCache'];
  baseURL = '';
  /** Milliseconds by which the server's clock is ahead of this device's. */
  private clockOffsetMs = 0;
  /** Absent until `initialize` has ended: no request goes out before. */
  instance!: AxiosInstance;

  /** As removing one does, this takes effect at the next `initialize`. */
  addCustomHeaders(headers: Record<string, string> = {}) {
    Object.assign(this.customHeaders, headers);
  }

  removeCustomHeader(name: string) {
    delete this.customHeaders[name];
  }

  /** Calls back at the end of each later `initialize`. */
  onInitialize(listener: Listener) {
    this.initializeListeners.push(listener);
  }

  getBaseUrl(env = '') {
    const origin = gatewayOrigin(env);
    return origin && `${origin}/api/`;
  }

  async initialize(options: FetchApiOptions) {
    const { getAccess, getRefresh, getLang, onUpdateAuth, onUnauthorized, refreshCallback } = options;
    Object.assign(this, { getAccess, getRefresh, getLang, onUpdateAuth, onUnauthorized, refreshCallback });
    this.noTransform = options.noTransform ?? false;
    this.disableCustomHeaders = options.disableCustomHeaders ?? false;
    this.refreshURL = options.refreshURL ?? this.refreshURL;
    this.authorizationPrefix = options.authorizationPrefix ?? 'Bearer ';
    this.cache = isServer ? options.serverCache : undefined;
    const headers = await getDefaultHeaders(options);
    const adapter = this.cache
      ? (await import('./serverCache')).sendThroughCache(this.cache, sendWithRetries)
      : sendWithRetries;

    this.baseURL = this.getBaseUrl(options.env);
    this.instance = axios.create({
      baseURL: this.baseURL,
      timeout: TIMEOUT,
      adapter,
      headers: this.disableCustomHeaders ? {} : { ...headers, ...this.customHeaders },
      ...(!this.noTransform && { transformRequest: serializeBody, transformResponse: parseBody }),
    });
    this.instance.interceptors.request.use((request) => this.prepareRequest(request));
    this.instance.interceptors.response.use(
      (reply) => this.handleResponse(reply) as never,
      (failure) => this.handleError(failure),
    );
    this.isInitialized = true;
    for (const listener of this.initializeListeners) listener(this.instance, options);
    return { cache: this.cache };
  }

  /** The time on the server's clock. */
  getServerTime() {
    return globalThis.Date.now() + this.clockOffsetMs;
  }

  isTokenExpired() {
    return !this.getAccess || isExpired(this.getAccess() ?? '', this.clockOffsetMs);
  }

  getAuthorizationHeader(): { Authorization?: string } {
    const access = this.getAccess?.();
    return access ? { Authorization: this.authorizationPrefix + access } : {};
  }

  /** The renewal in flight. All clients of the session share it. */
  get isRefreshing() {
    return getPendingRefresh();
  }

  /** Renews the session, or joins the renewal in flight. */
  async refreshToken(): Promise<AuthState | undefined> {
    return this.isInitialized ? refreshOnce(() => this.requestNewTokens()) : undefined;
  }

  /** What a 401 means to this client. */
  handleUnauthorized() {
    this.onUnauthorized?.();
    showToast({ text: getErrorText('UNAUTHORIZED') });
  }

  private async requestNewTokens(): Promise<AuthState> {
    const stored = await this.adoptNewerStoredTokens();
    if (stored?.access && !isExpired(stored.access, this.clockOffsetMs)) return stored;
    if (this.refreshCallback) return this.refreshCallback();
    const before = this.getAccess?.();
    try {
      const { data } = await this.instance.post<AuthState>(
        this.refreshURL,
        { refresh: stored?.refresh ?? this.getRefresh?.() },
        { ignoreRefreshToken: true, timeout: REFRESH_TIMEOUT },
      );
      // Who has signed out meanwhile stays signed out.
      if (before && !this.getAccess?.()) throw new CanceledError();
      this.onUpdateAuth?.(data);
      return data;
    } catch (failure) {
      if (!isUnauthorized(failure)) throw failure;
      // Where tabs can't wait for each other, another one may have spent the token and be about to store its pair.
      await new Promise((resolve) => setTimeout(resolve, 300));
      const renewed = await this.adoptNewerStoredTokens();
      if (renewed) return renewed;
      this.handleUnauthorized();
      throw failure;
    }
  }

  private async adoptNewerStoredTokens() {
    const pair = await readNewerTokens(this.getAccess?.());
    if (pair) this.onUpdateAuth?.(pair);
    return pair;
  }

  private async prepareRequest(request: InternalAxiosRequestConfig) {
    const authorization = await this.getAuthorization(request);
    if (authorization) request.headers.set('Authorization', authorization);
    // Safari joins a read with an equal one that is still on its way, and answers both with what is old by then.
    if (request.method === 'get' && !this.disableCustomHeaders && this.isGatewayUrl(request.url ?? '')) {
      reads += 1;
      request.headers.set('read-number', reads);
    }
    const language = this.getLang?.();
    if (!this.disableCustomHeaders && language) request.headers.set('Language', language);
    // Else a client that speaks JSON would write the names of the files in place of the files.
    if (this.noTransform && request.data instanceof FormData)
      request.headers.setContentType('multipart/form-data');
    request.params = paramsToSnake(request.params);
    return request;
  }

  private async getAuthorization({ url = '', ignoreAccessToken, ignoreRefreshToken }: InternalAxiosRequestConfig) {
    let access = this.getAccess?.();
    if (!access || ignoreAccessToken || !this.isGatewayUrl(url)) return undefined;
    if (!ignoreRefreshToken && this.getRefresh?.()) {
      const renewal = this.isRefreshing ?? (this.isTokenExpired() ? this.refreshToken() : undefined);
      access = (await renewal)?.access ?? access;
    }
    return this.authorizationPrefix + access;
  }

  /** The token is for the gateway alone, whatever address a server names. */
  private isGatewayUrl(url: string) {
    const origin = url.match(ABSOLUTE)?.[0];
    return !origin || origin === this.baseURL.match(ABSOLUTE)?.[0];
  }

  protected handleResponse({ data, status, statusText, headers, config }: AxiosResponse): unknown {
    this.updateClockOffset(headers.date);
    const body = config.keepNullValues ? data : omitNulls(data);
    // The request stays behind: it holds the token, and replies are kept in the cache.
    return { data: body, status, statusText, headers: { ...headers } };
  }

  protected async handleError(failure: unknown) {
    if (isAxiosError(failure)) this.updateClockOffset(failure.response?.headers?.date);
    // Only now a phone that is slow learns that its token had run out. Nothing has been done yet: not even a write.
    if (isUnauthorized(failure) && this.canRetryWithNewToken(failure.config))
      return this.instance.request({
        ...failure.config,
        transformRequest: (written) => written,
        isRetry: true,
      });
    if (isUnauthorized(failure) && !failure.config?.ignoreRefreshToken && !this.hasOutdatedToken(failure.config))
      this.handleUnauthorized();
    // Who no longer wants an answer has met no fault.
    if (!isCancel(failure)) captureSentryException(failure);
    throw failure;
  }

  /** Sets the clock by the `Date` of an answer. */
  private updateClockOffset(date: unknown) {
    const serverTime = globalThis.Date.parse(String(date));
    if (serverTime) this.clockOffsetMs = serverTime - globalThis.Date.now();
  }

  private canRetryWithNewToken(request?: InternalAxiosRequestConfig) {
    if (!request || request.ignoreRefreshToken || request.isRetry || !this.getRefresh?.()) return false;
    const sent = String(request.headers.get('Authorization') ?? '');
    return sent !== '' && isExpired(sent, this.clockOffsetMs);
  }

  /** A late refusal of a token that has been replaced or given up since says nothing new. */
  private hasOutdatedToken(request?: InternalAxiosRequestConfig) {
    const sent = request?.headers.get('Authorization');
    return Boolean(sent) && sent !== this.getAuthorizationHeader().Authorization;
  }
}

/** The main API may say with status 200 that it refuses something. A record with errors beside it is still a record. */
class MainApiClient extends FetchApiClass {
  protected override handleResponse(reply: AxiosResponse) {
    const { config, data, request } = reply;
    const fa = findErrorInBody(data);
    if (!fa || (config.method === 'get' && Object.keys(omitNulls(data)).length > 1))
      return super.handleResponse(reply);
    const refusal = { ...reply, status: FetchApiError.BadRequest, data: { errors: { fa } } };
    return this.handleError(new AxiosError(fa, AxiosError.ERR_BAD_REQUEST, config, request, refusal));
  }
}

/** The client of the main API. */
export const FetchApi = new MainApiClient();
