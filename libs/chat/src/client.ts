import { FetchApi, FetchApiClass } from '@mirvela/data/src/client/FetchApi';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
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
    /** The retry with a new token. */
    isRetry?: boolean;
  }
}

const TEAM_ID_PLACEHOLDER = '{TEAM_ID}';
const UNAUTHORIZED = 401;

const getChatAuth = () => store.getState().mattermostAuth;

/** The client of the chat server. Its token can't be renewed: when it has expired, the chat is signed in to again. */
class ChatClient extends FetchApiClass {
  override isTokenExpired() {
    return false;
  }

  /** Says nothing yet: mostly a new sign-in helps, and she notices nothing. */
  override handleUnauthorized() {}

  endChatSession() {
    super.handleUnauthorized();
  }
}

export const MattermostFetchApi = new ChatClient();

/** The chat server has refused a token, and hasn't taken the one that replaced it. No third one is tried. */
let isNewTokenUnconfirmed = false;

async function requestChatLogin() {
  const response = await FetchApi.instance.get<MattermostAuthState>(URLS.LOGIN);
  // It would look like no sign-in at all, and be asked for without end.
  if (!response.data?.token) throw new Error(getErrorText('SERVER_ERROR'));
  return response;
}

/** Makes the client ready and asks the clinic who the user is at the chat server. */
export async function signIn() {
  isNewTokenUnconfirmed = false;
  await MattermostFetchApi.initialize({
    ...sessionOptions,
    projectName: undefined,
    getAccess: () => getChatAuth().token ?? '',
    getRefresh: () => '',
    onUpdateAuth: (auth) => {
      store.dispatch(updateMattermostAuth(auth));
    },
    onUnauthorized: () => {
      store.dispatch(resetMattermostAuth());
    },
  });
  return requestChatLogin();
}

async function renewToken() {
  // What was on its way when she signed out is refused, too: she has no session that could have ended.
  if (!FetchApi.getAccess?.()) throw new CanceledError();
  const { token } = getChatAuth();
  // When this fails, nothing is taken away: the next request tries again.
  const { data } = await requestChatLogin();
  // Who has signed out meanwhile stays signed out.
  if (getChatAuth().token !== token || !FetchApi.getAccess?.()) throw new CanceledError();
  MattermostFetchApi.onUpdateAuth?.(data);
  isNewTokenUnconfirmed = true;
}

let pendingRenewal: Promise<void> | undefined;

/** One new sign-in serves all requests that were refused. */
function renewTokenOnce() {
  pendingRenewal ??= renewToken().finally(() => {
    pendingRenewal = undefined;
  });
  return pendingRenewal;
}

async function prepareRequest(request: InternalAxiosRequestConfig) {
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
  const sentAuthorization = config.headers.get('Authorization') ?? undefined;
  const { Authorization } = MattermostFetchApi.getAuthorizationHeader();
  const wasCurrentTokenSent = sentAuthorization === Authorization;
  // Another request was refused with the new token, too, and has said so.
  if (sentAuthorization && !Authorization) throw error;
  if (wasCurrentTokenSent && !pendingRenewal && (config.isRetry || isNewTokenUnconfirmed))
    MattermostFetchApi.endChatSession();
  else if (!config.isRetry) {
    // A late refusal of the last token needs no further sign-in.
    if (wasCurrentTokenSent) await renewTokenOnce();
    // The body is serialised already.
    return instance.request({ ...config, transformRequest: [], isRetry: true });
  }
  throw error;
}

// Request interceptors run last to first, response interceptors first to last: both of these run before the client's own.
MattermostFetchApi.onInitialize((instance) => {
  instance.interceptors.request.use(prepareRequest);
  instance.interceptors.response.use(
    (response) => {
      isNewTokenUnconfirmed = false;
      return response;
    },
    (error) => retryWithNewToken(instance, error),
  );
});

/** Reads anything, so that an expired token is noticed and replaced. */
export const checkToken = () =>
  MattermostFetchApi.instance.get(URLS.CHANNEL_MEMBERS).then(
    () => undefined,
    () => undefined,
  );
