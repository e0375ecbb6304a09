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

const TEAM = '{TEAM_ID}';
const UNAUTHORIZED = 401;

const identity = () => store.getState().mattermostAuth;

/** The client of the chat server. Its token can't be renewed: when it has expired, the chat is signed in to again. */
class ChatClient extends FetchApiClass {
  override isTokenExpired() {
    return false;
  }

  /** Says nothing yet: mostly a new sign-in helps, and she notices nothing. */
  override handleUnauthorized() {}

  giveUp() {
    super.handleUnauthorized();
  }
}

export const MattermostFetchApi = new ChatClient();

/** The chat server has refused a token, and hasn't taken the one that replaced it. No third one is tried. */
let hasRefused = false;

async function logIn() {
  const reply = await FetchApi.instance.get<MattermostAuthState>(URLS.LOGIN);
  // It would look like no sign-in at all, and be asked for without end.
  if (!reply.data?.token) throw new Error(getErrorText('SERVER_ERROR'));
  return reply;
}

/** Makes the client ready and asks the clinic who the user is at the chat server. */
export async function signIn() {
  hasRefused = false;
  await MattermostFetchApi.initialize({
    ...sessionOptions,
    projectName: undefined,
    getAccess: () => identity().token ?? '',
    getRefresh: () => '',
    onUpdateAuth: (auth) => {
      store.dispatch(updateMattermostAuth(auth));
    },
    onUnauthorized: () => {
      store.dispatch(resetMattermostAuth());
    },
  });
  return logIn();
}

async function signInAgain() {
  // What was on its way when she signed out is refused, too: she has no session that could have ended.
  if (!FetchApi.getAccess?.()) throw new CanceledError();
  const { token } = identity();
  // When this fails, nothing is taken away: the next request tries again.
  const { data } = await logIn();
  // Who has signed out meanwhile stays signed out.
  if (identity().token !== token || !FetchApi.getAccess?.()) throw new CanceledError();
  MattermostFetchApi.onUpdateAuth?.(data);
  hasRefused = true;
}

let renewal: Promise<void> | undefined;

/** One new sign-in serves all requests that were refused. */
function renew() {
  renewal ??= signInAgain().finally(() => {
    renewal = undefined;
  });
  return renewal;
}

async function addTeam(request: InternalAxiosRequestConfig) {
  await renewal?.catch(() => {
    throw new CanceledError(undefined, request);
  });
  if (!request.url?.includes(TEAM)) return request;
  const { teamId } = identity();
  if (!teamId) throw new Error('"team_id" does not exist on store');
  request.url = request.url.replace(TEAM, encodeURIComponent(teamId));
  return request;
}

async function retry(instance: AxiosInstance, failure: unknown) {
  if (!isAxiosError(failure) || failure.response?.status !== UNAUTHORIZED || !failure.config) throw failure;
  const { config } = failure;
  const sent = config.headers.get('Authorization') ?? undefined;
  const { Authorization } = MattermostFetchApi.getAuthorizationHeader();
  const isLatest = sent === Authorization;
  // Another request was refused with the new token, too, and has said so.
  if (sent && !Authorization) throw failure;
  if (isLatest && !renewal && (config.isRetry || hasRefused)) MattermostFetchApi.giveUp();
  else if (!config.isRetry) {
    // A late refusal of the last token needs no further sign-in.
    if (isLatest) await renew();
    // The body is serialised already.
    return instance.request({ ...config, transformRequest: [], isRetry: true });
  }
  throw failure;
}

// Request interceptors run last to first, response interceptors first to last: both of these run before the client's own.
MattermostFetchApi.onInitialize((instance) => {
  instance.interceptors.request.use(addTeam);
  instance.interceptors.response.use(
    (reply) => {
      hasRefused = false;
      return reply;
    },
    (failure) => retry(instance, failure),
  );
});

/** Reads anything, so that an expired token is noticed and replaced. */
export const checkToken = () =>
  MattermostFetchApi.instance.get(URLS.CHANNEL_MEMBERS).then(
    () => undefined,
    () => undefined,
  );
