import { FetchApi, FetchApiClass, type FetchApiOptions } from '@mirvela/data/src/client/FetchApi';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import {
  type MattermostAuthState,
  resetMattermostAuth,
  updateMattermostAuth,
} from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { type AxiosInstance, CanceledError, type InternalAxiosRequestConfig, isAxiosError } from 'axios';
import { URLS } from './urls';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** Set when a request is sent again with a new token. Prevents endless retries. */
    isRetry?: boolean;
  }
}

const TEAM_ID_PLACEHOLDER = '{TEAM_ID}';
const UNAUTHORIZED = 401;

const getChatAuth = () => store.getState().mattermostAuth;

/**
 * The HTTP client of the chat server. Its token cannot be refreshed. After a 401 response, the app signs in to the chat
 * again.
 */
class ChatClient extends FetchApiClass {
  override isTokenExpired() {
    return false;
  }

  /** Shows no message yet, because a new sign-in usually solves the problem without the user noticing it. */
  override handleRejectedSession() {}

  /** Clears the chat session and asks the user to sign in again. Call this when a new token is rejected, too. */
  endChatSession() {
    super.handleRejectedSession();
  }
}

/** All requests to the chat server use this instance. */
export const MattermostFetchApi = new ChatClient();

/**
 * True after a token renewal, until the chat server accepts the new token. If it rejects that token, too, the chat
 * session ends: otherwise the app would renew tokens endlessly.
 */
let mayNewTokenBeInvalid = false;

async function fetchNewToken() {
  const response = await FetchApi.instance.get<MattermostAuthState>(URLS.LOGIN);
  // Without a token, the app would seem to be signed out, and would request a new login again and again.
  if (!response.data?.token) throw new Error(getErrorText('SERVER_ERROR'));
  return response;
}

/** The server environment, and what the chat server learns about the program that sends the requests. */
export type ChatClientOptions = Pick<FetchApiOptions, 'env' | 'storeName' | 'projectName' | 'version'>;

/** Initialises the client and requests a chat token for the current user from the clinic. */
export async function requestChatToken(clientOptions: ChatClientOptions = {}) {
  mayNewTokenBeInvalid = false;
  await MattermostFetchApi.initialize({
    ...signedInClientOptions,
    projectName: undefined,
    ...clientOptions,
    getAccess: () => getChatAuth().token ?? '',
    getRefresh: () => '',
    onUpdateAuth: (auth) => {
      store.dispatch(updateMattermostAuth(auth));
    },
    // The device stores only the tokens of the clinic.
    readStoredTokens: undefined,
    onUnauthorized: () => {
      store.dispatch(resetMattermostAuth());
    },
  });
  return fetchNewToken();
}

async function renewToken() {
  // After signing out, pending requests are rejected with 401. Cancel them: there is no session to renew.
  if (!FetchApi.getAccess?.()) throw new CanceledError();
  const { token: oldToken } = getChatAuth();
  // If this request fails, keep the old token, so that the next request can try the renewal again.
  const { data } = await fetchNewToken();
  // Ignore the new token if the user has signed out in the meantime.
  if (getChatAuth().token !== oldToken || !FetchApi.getAccess?.()) throw new CanceledError();
  MattermostFetchApi.onUpdateAuth?.(data);
  mayNewTokenBeInvalid = true;
}

let pendingRenewal: Promise<void> | undefined;

/** Renews the token once for all requests that were rejected at the same time. */
function renewTokenOnce() {
  pendingRenewal ??= renewToken().finally(() => {
    pendingRenewal = undefined;
  });
  return pendingRenewal;
}

/** Delays requests during a token renewal, and inserts the team id into the URL. */
async function waitForTokenAndInsertTeamId(request: InternalAxiosRequestConfig) {
  await pendingRenewal?.catch(() => {
    throw new CanceledError(undefined, request);
  });
  if (!request.url?.includes(TEAM_ID_PLACEHOLDER)) return request;
  const { teamId } = getChatAuth();
  if (!teamId) throw new Error('"team_id" does not exist on store');
  request.url = request.url.replace(TEAM_ID_PLACEHOLDER, encodeURIComponent(teamId));
  return request;
}

async function retryWithNewToken(instance: AxiosInstance, error: unknown) {
  if (!isAxiosError(error) || error.response?.status !== UNAUTHORIZED || !error.config) throw error;
  const { config } = error;
  const sentAuthorizationHeader = config.headers.get('Authorization') ?? undefined;
  const { Authorization } = MattermostFetchApi.getAuthorizationHeader();
  const wasCurrentTokenSent = sentAuthorizationHeader === Authorization;
  // There is no token any more: another request has already ended the session and shown an error message.
  if (sentAuthorizationHeader && !Authorization) throw error;
  if (wasCurrentTokenSent && !pendingRenewal && (config.isRetry || mayNewTokenBeInvalid))
    MattermostFetchApi.endChatSession();
  else if (!config.isRetry) {
    // If another request has already renewed the token, only send this request again.
    if (wasCurrentTokenSent) await renewTokenOnce();
    // The body is already a JSON string. The default `transformRequest` would serialise it a second time.
    return instance.request({ ...config, transformRequest: [], isRetry: true });
  }
  throw error;
}

// `FetchApiClass` has added its own interceptors before it calls this function. Axios runs request interceptors in
// reverse order, so `waitForTokenAndInsertTeamId` runs before them. Response interceptors run in the order in which
// they were added.
MattermostFetchApi.onInitialize((instance) => {
  instance.interceptors.request.use(waitForTokenAndInsertTeamId);
  instance.interceptors.response.use(
    (response) => {
      mayNewTokenBeInvalid = false;
      return response;
    },
    (error) => retryWithNewToken(instance, error),
  );
});

/**
 * Sends a request only to find out whether the server still accepts the token. If not, the client renews the token.
 * The returned promise never rejects.
 */
export const renewTokenIfRejected = () =>
  MattermostFetchApi.instance.get(URLS.CHANNEL_MEMBERS).then(
    () => undefined,
    () => undefined,
  );
