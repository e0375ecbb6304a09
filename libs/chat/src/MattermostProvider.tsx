import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import {
  type MattermostAuthState,
  resetMattermostAuth,
  updateMattermostAuth,
} from '@mirvela/data/src/store/slices';
import { mattermostAuthSelector, store, useAppSelector } from '@mirvela/data/src/store/store';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';
import type { ChatClientOptions } from './client';
import { WebsocketEvents } from './socket/events';
import { WebsocketManager } from './socket/WebsocketManager';

/** Loaded with the first sign-in to the chat, so that the app starts with less code. */
const loadChatModules = () => import('./chatModules');

/** The events for which `updateCacheFromEvent` updates the query cache. */
const EVENTS_THAT_UPDATE_CACHE = [
  WebsocketEvents.POSTED,
  WebsocketEvents.POST_DELETED,
  WebsocketEvents.CHANNEL_MEMBER_UPDATED,
];

type ChatSession = ReturnType<typeof useChatSessionActions> & {
  /** The account of the user on the chat server. Empty until the user is signed in to the chat. */
  me: MattermostAuthState;
  isSuccessLogin: boolean;
  isErrorLogin: boolean;
  isLoadingLogin: boolean;
};

export const MattermostContext = createContext<ChatSession | undefined>(undefined);

/** Requests a chat token from the clinic. The user does not enter a password for the chat. Errors show no toast. */
export const useMattermostLogin = (clientOptions?: ChatClientOptions) =>
  useFetchApiMutation({
    silent: true,
    mutationFn: async () => (await loadChatModules()).requestChatToken(clientOptions),
  });

type LoginMutation = Pick<ReturnType<typeof useMattermostLogin>, 'mutateAsync' | 'reset'>;

function useChatSessionActions(
  { mutateAsync: requestToken, reset: resetLoginStatus }: LoginMutation,
  environment: string,
) {
  const [websocketManager] = useState(() => new WebsocketManager());
  const pendingLoginRef = useRef<object>(undefined);
  return useMemo(() => {
    const getChatAuth = () => mattermostAuthSelector(store.getState());

    /**
     * Signs in to the chat server and returns the token. Returns undefined if the user is already signed in, or if a
     * login is pending. After an error, call this again to retry.
     */
    async function signInToChat() {
      if (pendingLoginRef.current || getChatAuth().token) return undefined;
      const thisLogin = {};
      pendingLoginRef.current = thisLogin;
      try {
        const { data } = await requestToken();
        // `reset` was called during the login, for example because the user signed out. Discard the token.
        if (pendingLoginRef.current !== thisLogin) return undefined;
        store.dispatch(updateMattermostAuth(data));
        return data.token;
      } finally {
        if (pendingLoginRef.current === thisLogin) pendingLoginRef.current = undefined;
      }
    }

    return {
      wsm: websocketManager,
      useMattermostSocketListener: websocketManager.withMattermostSocketListener(),
      useMattermostMissedMessageListener: websocketManager.withMattermostMissedMessageListener(),
      initializeFetchApi: signInToChat,

      /** Opens the WebSocket connection. Does nothing if it is already open with this token. */
      async initializeWSM(token = getChatAuth().token) {
        if (!token) return;
        await websocketManager.init(environment);
        websocketManager.createClient(token);
        await websocketManager.initializeClient();
      },

      /** Signs out of the chat. If a login is pending, its token will be discarded. */
      reset() {
        pendingLoginRef.current = undefined;
        resetLoginStatus();
        store.dispatch(resetMattermostAuth());
      },
    };
  }, [websocketManager, requestToken, resetLoginStatus, environment]);
}

type Props = {
  children: ReactNode;
  /** The server environment, such as "production". */
  environment?: string;
  storeName?: string;
  projectName?: string;
  version?: string;
};

/**
 * Provides the chat session and its WebSocket connection. Render it only once: each provider opens its own connection.
 * By default, it uses the settings of this app.
 */
export function MattermostProvider({
  children,
  environment = signedInClientOptions.env,
  storeName = signedInClientOptions.storeName,
  projectName,
  version = signedInClientOptions.version,
}: Props) {
  const { mutateAsync, reset, isSuccess, isError, isLoading } = useMattermostLogin({
    env: environment,
    storeName,
    projectName,
    version,
  });
  const sessionActions = useChatSessionActions({ mutateAsync, reset }, environment);
  const chatAccount = useAppSelector(mattermostAuthSelector);
  const cache = useQueryClient();
  const { wsm: websocketManager } = sessionActions;

  useEffect(() => {
    const unsubscribers = [
      ...EVENTS_THAT_UPDATE_CACHE.map((event) =>
        websocketManager.subscribe(
          event,
          (message) =>
            void loadChatModules().then(({ updateCacheFromEvent }) => updateCacheFromEvent(cache, message)),
        ),
      ),
      websocketManager.subscribeToMissedEvents(
        () => void loadChatModules().then(({ refetchAfterMissedEvents }) => refetchAfterMissedEvents(cache)),
      ),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
      websocketManager.close();
    };
  }, [websocketManager, cache]);
  useEffect(() => {
    if (!chatAccount.token) websocketManager.close();
  }, [websocketManager, chatAccount.token]);

  const session = useMemo(
    () => ({
      ...sessionActions,
      me: chatAccount,
      isSuccessLogin: isSuccess,
      isErrorLogin: isError,
      isLoadingLogin: isLoading,
    }),
    [sessionActions, chatAccount, isSuccess, isError, isLoading],
  );
  return <MattermostContext.Provider value={session}>{children}</MattermostContext.Provider>;
}

export function useMattermost() {
  const session = useContext(MattermostContext);
  if (!session) throw new Error('useMattermost must be used within a MattermostProvider');
  return session;
}
