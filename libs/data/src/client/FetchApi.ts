import { getApiRequestOrigin, getApiServerOrigin, isServer, showToast } from '@mirvela/core';
import axios, {
  AxiosError,
  type AxiosInstance,
  type AxiosRequestConfig,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
  isAxiosError,
  isCancel,
} from 'axios';
import { FetchApiError } from '../errors/errors';
import { findErrorInBody } from '../errors/findErrorInBody';
import { getErrorText } from '../errors/getErrorText';
import type { AuthState } from '../store/slices';
import { captureSentryException } from '../telemetry';
import { TIMEOUT } from './constants';
import { type AppInfo, getDefaultHeaders } from './headers';
import { paramNamesToSnakeCase, parseBody, serializeBody } from './keyCase';
import { omitNulls } from './omitNulls';
import { sendWithRetries } from './sendWithRetries';
import type { ServerCache } from './serverCache';
import { isExpired } from './token';
import { getPendingRefresh, refreshTokens } from './tokenRefresh';
import { URLS } from './urls';

/** Request options that this client adds to those of Axios. */
export type FetchApiRequestOptions = {
  /** Sends no `Authorization` header and never refreshes the tokens for this request. */
  ignoreAccessToken?: boolean;
  /** Sends the access token without refreshing it first. A 401 response doesn't end the session. */
  ignoreRefreshToken?: boolean;
  /** The client sets this when it sends a request again with a new token, so that it retries only once. */
  isRetry?: boolean;
  /** Marks a POST request that only reads data, so that it may be retried. */
  isReadOnly?: boolean;
  /**
   * Keeps null values in the response. Set this if you later send the whole body back or merge it into the cache,
   * because null then means that a field is empty.
   */
  keepNullValues?: boolean;
  /** Seconds for which a web server that renders pages may cache the response. */
  serverCacheTtl?: number;
};

declare module 'axios' {
  interface AxiosRequestConfig extends FetchApiRequestOptions {}
}

export type FetchApiOptions = AppInfo & {
  /** The server environment, such as "production". It decides which server receives the requests. */
  env?: string;
  /** Returns the current access token. */
  getAccess?: () => string | undefined;
  /** Returns the current refresh token. */
  getRefresh?: () => string | undefined;
  getLang?: () => string | undefined;
  /** Called with the new tokens after each refresh, so that the app can store them. */
  onUpdateAuth?: (auth: AuthState) => void;
  /**
   * Reads the tokens that the device has stored. Another browser tab or the background task may have refreshed them.
   * Only for sessions in the app's own storage.
   */
  readStoredTokens?: () => Promise<AuthState | undefined>;
  onUnauthorized?: () => void;
  /** Sends and returns bodies unchanged, without converting their keys between camelCase and snake_case. */
  noTransform?: boolean;
  refreshURL?: string;
  /** Sends `Authorization`, but none of the client's other headers, such as `Language` and `read-number`. */
  disableCustomHeaders?: boolean;
  /** Refreshes the tokens. By default, the client sends a request to `refreshURL`. */
  refreshCallback?: () => Promise<AuthState>;
  authorizationPrefix?: string;
  /** Caches responses. Used only on a web server that renders pages. */
  serverCache?: ServerCache;
};

type InitializeListener = (instance: AxiosInstance, options: FetchApiOptions) => void;

const isUnauthorized = (error: unknown): error is AxiosError =>
  isAxiosError(error) && error.response?.status === 401;

const URL_ORIGIN_PATTERN = /^(?:[a-z][a-z\d+.-]*:)?\/\/[^/?#]*/i;

/** The number of GET requests to the gateway since the page was loaded. Sent in the header "read-number". */
let sentGetRequestCount = 0;

/** HTTP client for the gateway. It adds the access token, refreshes expired tokens and retries failed reads. */
export class FetchApiClass {
  customHeaders: Record<string, string> = {};
  isInitialized = false;
  refreshURL = URLS.REFRESH;
  initializeListeners: InitializeListener[] = [];
  noTransform = false;
  disableCustomHeaders = false;
  authorizationPrefix = 'Bearer ';
  getAccess: FetchApiOptions['getAccess'];
  getRefresh: FetchApiOptions['getRefresh'];
  getLang: FetchApiOptions['getLang'];
  onUpdateAuth: FetchApiOptions['onUpdateAuth'];
  readStoredTokens: FetchApiOptions['readStoredTokens'];
  onUnauthorized: FetchApiOptions['onUnauthorized'];
  refreshCallback: FetchApiOptions['refreshCallback'];
  cache: FetchApiOptions['serverCache'];
  baseURL = '';
  private apiServerBaseUrl = '';
  /** Milliseconds by which the server's clock is ahead of this device's clock. */
  private serverClockAheadMs = 0;
  /** The Axios client. Undefined until `initialize` has finished. No request can be sent before that. */
  instance!: AxiosInstance;

  /** Headers are copied into the client by `initialize`. Call it again after adding or removing a header. */
  addCustomHeaders(headers: Record<string, string> = {}) {
    Object.assign(this.customHeaders, headers);
  }

  removeCustomHeader(name: string) {
    delete this.customHeaders[name];
  }

  /** The listener isn't called for an `initialize` that has already finished. */
  onInitialize(listener: InitializeListener) {
    this.initializeListeners.push(listener);
  }

  getBaseUrl(env = '') {
    const origin = getApiRequestOrigin(env);
    return origin && `${origin}/api/`;
  }

  async initialize(options: FetchApiOptions) {
    this.getAccess = options.getAccess;
    this.getRefresh = options.getRefresh;
    this.getLang = options.getLang;
    this.onUpdateAuth = options.onUpdateAuth;
    this.readStoredTokens = options.readStoredTokens;
    this.onUnauthorized = options.onUnauthorized;
    this.refreshCallback = options.refreshCallback;
    this.noTransform = options.noTransform ?? false;
    this.disableCustomHeaders = options.disableCustomHeaders ?? false;
    this.refreshURL = options.refreshURL ?? this.refreshURL;
    this.authorizationPrefix = options.authorizationPrefix ?? 'Bearer ';
    this.cache = isServer ? options.serverCache : undefined;
    const headers = await getDefaultHeaders(options);
    const adapter = this.cache
      ? (await import('./serverCache')).createCachingAdapter(this.cache, sendWithRetries)
      : sendWithRetries;

    this.baseURL = this.getBaseUrl(options.env);
    const publicOrigin = getApiServerOrigin(options.env ?? '');
    this.apiServerBaseUrl = publicOrigin && `${publicOrigin}/api/`;
    this.instance = axios.create({
      baseURL: this.baseURL,
      timeout: TIMEOUT,
      adapter,
      headers: this.disableCustomHeaders ? {} : { ...headers, ...this.customHeaders },
      ...(!this.noTransform && { transformRequest: serializeBody, transformResponse: parseBody }),
    });
    this.instance.interceptors.request.use((request) => this.prepareRequest(request));
    this.instance.interceptors.response.use(
      (response) => this.handleResponse(response) as never,
      (error) => this.handleError(error),
    );
    this.isInitialized = true;
    for (const listener of this.initializeListeners) listener(this.instance, options);
    return { cache: this.cache };
  }

  /** Sends a GET request. All other requests are sent through `instance`. */
  get<Body>(path: string, options?: AxiosRequestConfig) {
    return this.instance.get<Body>(path, options);
  }

  /** The server's current time in milliseconds. The device's clock may be wrong by hours. */
  getServerTime() {
    return globalThis.Date.now() + this.serverClockAheadMs;
  }

  isTokenExpired() {
    return !this.getAccess || isExpired(this.getAccess() ?? '', this.serverClockAheadMs);
  }

  getAuthorizationHeader(): { Authorization?: string } {
    const accessToken = this.getAccess?.();
    return accessToken ? { Authorization: this.authorizationPrefix + accessToken } : {};
  }

  /** The token refresh in progress, or undefined if there is none. Clients of the same session share it. */
  get isRefreshing() {
    return getPendingRefresh(this);
  }

  /** Refreshes the tokens. If a refresh is already in progress, this waits for its result. */
  async refreshToken(): Promise<AuthState | undefined> {
    return this.isInitialized ? refreshTokens(this) : undefined;
  }

  /** Called when a 401 response ends the session. Subclasses can override it. */
  handleRejectedSession() {
    this.onUnauthorized?.();
    showToast({ text: getErrorText('UNAUTHORIZED') });
  }

  private async prepareRequest(request: InternalAxiosRequestConfig) {
    // Responses may contain full URLs of the API server. Browsers must send these requests to the page's own host, too:
    // no other host receives the access token.
    if (this.apiServerBaseUrl && request.url?.startsWith(this.apiServerBaseUrl))
      request.url = this.baseURL + request.url.slice(this.apiServerBaseUrl.length);
    const authorization = await this.getAuthorization(request);
    if (authorization) request.headers.set('Authorization', authorization);
    // Safari merges a GET request with an identical one that is still in progress: a read after a write could then
    // return the data from before the write. A unique header prevents this. Other hosts would reject the header (CORS).
    if (request.method === 'get' && !this.disableCustomHeaders && this.isGatewayUrl(request.url ?? '')) {
      sentGetRequestCount += 1;
      request.headers.set('read-number', sentGetRequestCount);
    }
    const language = this.getLang?.();
    if (!this.disableCustomHeaders && language) request.headers.set('Language', language);
    // Without this, the default JSON content type makes Axios convert the form to JSON and lose its files.
    if (this.noTransform && request.data instanceof FormData)
      request.headers.setContentType('multipart/form-data');
    request.params = paramNamesToSnakeCase(request.params);
    return request;
  }

  private async getAuthorization({
    url = '',
    ignoreAccessToken,
    ignoreRefreshToken,
  }: InternalAxiosRequestConfig) {
    let accessToken = this.getAccess?.();
    if (!accessToken || ignoreAccessToken || !this.isGatewayUrl(url)) return undefined;
    // Wait for a refresh in progress even if the token is still valid, because the server may revoke it.
    if (!ignoreRefreshToken && this.getRefresh?.() && (this.isRefreshing || this.isTokenExpired()))
      accessToken = (await this.refreshToken())?.access ?? accessToken;
    return this.authorizationPrefix + accessToken;
  }

  /** The access token may only be sent to the gateway, even if a server returns a URL of another host. */
  private isGatewayUrl(url: string) {
    const origin = url.match(URL_ORIGIN_PATTERN)?.[0];
    return !origin || origin === this.baseURL.match(URL_ORIGIN_PATTERN)?.[0];
  }

  protected handleResponse({ data, status, statusText, headers, config }: AxiosResponse): unknown {
    this.updateServerClock(headers.date);
    const body = config.keepNullValues ? data : omitNulls(data);
    // Leave out the request configuration: it contains the token, and responses are stored in the query cache.
    return { data: body, status, statusText, headers: { ...headers } };
  }

  protected async handleError(error: unknown) {
    if (isAxiosError(error)) this.updateServerClock(error.response?.headers?.date);
    // A device with a slow clock can send an expired token. It learns the server's time only from this response. The
    // server rejected the request before doing anything, so even a write can be sent again.
    if (isUnauthorized(error) && this.canRetryWithNewToken(error.config))
      return this.instance.request({
        ...error.config,
        transformRequest: (serializedBody) => serializedBody,
        isRetry: true,
      });
    if (isUnauthorized(error) && !error.config?.ignoreRefreshToken && !this.hasOutdatedToken(error.config))
      this.handleRejectedSession();
    // A cancelled request isn't a fault, so don't report it.
    if (!isCancel(error)) captureSentryException(error);
    throw error;
  }

  /** Calculates the clock offset from the `Date` header of a response. */
  private updateServerClock(date: unknown) {
    const serverTime = globalThis.Date.parse(String(date));
    if (serverTime) this.serverClockAheadMs = serverTime - globalThis.Date.now();
  }

  private canRetryWithNewToken(request?: InternalAxiosRequestConfig) {
    if (!request || request.ignoreRefreshToken || request.isRetry || !this.getRefresh?.()) return false;
    const sentAuthorization = String(request.headers.get('Authorization') ?? '');
    return sentAuthorization !== '' && isExpired(sentAuthorization, this.serverClockAheadMs);
  }

  /**
   * Whether the request was sent with a token that has been replaced or removed since. Its 401 response says nothing
   * about the current session.
   */
  private hasOutdatedToken(request?: InternalAxiosRequestConfig) {
    const sentAuthorization = request?.headers.get('Authorization');
    return Boolean(sentAuthorization) && sentAuthorization !== this.getAuthorizationHeader().Authorization;
  }
}

/**
 * The main API can reject a request with status 200 and an `errors` field. Treat such a response as an error, except
 * when a GET response also contains data.
 */
class MainApiClient extends FetchApiClass {
  protected override handleResponse(response: AxiosResponse) {
    const { config, data, request } = response;
    const message = findErrorInBody(data);
    if (!message || (config.method === 'get' && Object.keys(omitNulls(data)).length > 1))
      return super.handleResponse(response);
    const rejectedResponse = {
      ...response,
      status: FetchApiError.BadRequest,
      data: { errors: { fa: message } },
    };
    return this.handleError(
      new AxiosError(message, AxiosError.ERR_BAD_REQUEST, config, request, rejectedResponse),
    );
  }
}

/** The app's shared client for the main API. Send requests through its Axios instance: `FetchApi.instance.get(…)`. */
export const FetchApi = new MainApiClient();
