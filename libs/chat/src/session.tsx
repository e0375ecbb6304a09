import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
import {
  type MattermostAuthState,
  resetMattermostAuth,
  updateMattermostAuth,
} from '@mirvela/data/src/store/slices';
import { mattermostAuthSelector, store, useAppSelector } from '@mirvela/data/src/store/store';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { WebsocketEvents } from './socket/events';
import { WebsocketManager } from './socket/WebsocketManager';

/** The start needs no more than this file: the rest comes with the first sign-in. */
const core = () => import('./core');

const APPLIED_EVENTS = [
  WebsocketEvents.POSTED,
  WebsocketEvents.POST_DELETED,
  WebsocketEvents.CHANNEL_MEMBER_UPDATED,
];

type ChatSession = ReturnType<typeof useOperations> & {
  /** Who the user is at the chat server. Empty while she isn't signed in there. */
  me: MattermostAuthState;
  isSuccessLogin: boolean;
  isErrorLogin: boolean;
  isLoadingLogin: boolean;
};

export const MattermostContext = createContext<ChatSession | undefined>(undefined);

/** Signs in to the chat server through the clinic. */
export const useMattermostLogin = () =>
  useFetchApiMutation({ silent: true, mutationFn: async () => (await core()).signIn() });

type Login = Pick<ReturnType<typeof useMattermostLogin>, 'mutateAsync' | 'reset'>;

function useOperations({ mutateAsync, reset }: Login) {
  const [wsm] = useState(() => new WebsocketManager());
  const attempt = useRef<object>(undefined);
  return useMemo(() => {
    const identity = () => mattermostAuthSelector(store.getState());
    return {
      wsm,
      useMattermostSocketListener: wsm.withMattermostSocketListener(),
      useMattermostMissedMessageListener: wsm.withMattermostMissedMessageListener(),

      /** Signs in unless that is done or under way, and returns the chat's token. May be retried after a failure. */
      async initializeFetchApi() {
        if (attempt.current || identity().token) return undefined;
        const own = {};
        attempt.current = own;
        try {
          const { data } = await mutateAsync();
          // Who has signed out meanwhile stays signed out.
          if (attempt.current !== own) return undefined;
          store.dispatch(updateMattermostAuth(data));
          return data.token;
        } finally {
          if (attempt.current === own) attempt.current = undefined;
        }
      },

      /** Opens the event stream, unless it is open. */
      async initializeWSM(token = identity().token) {
        if (!token) return;
        await wsm.init(sessionOptions.env);
        wsm.createClient(token);
        await wsm.initializeClient();
      },

      /** Forgets the sign-in and who the user is there. */
      reset() {
        attempt.current = undefined;
        reset();
        store.dispatch(resetMattermostAuth());
      },
    };
  }, [wsm, mutateAsync, reset]);
}

/** Holds the session at the chat server and its one event stream. */
export function MattermostProvider({ children }: { children: ReactNode }) {
  const { mutateAsync, reset, isSuccess, isError, isLoading } = useMattermostLogin();
  const operations = useOperations({ mutateAsync, reset });
  const me = useAppSelector(mattermostAuthSelector);
  const cache = useQueryClient();
  const { wsm } = operations;

  useEffect(() => {
    const stops = [
      ...APPLIED_EVENTS.map((event) =>
        wsm.listen(event, (message) => void core().then(({ applyEvent }) => applyEvent(cache, message))),
      ),
      wsm.listenForMissedEvents(() => void core().then(({ refetchMissed }) => refetchMissed(cache))),
    ];
    return () => {
      for (const stop of stops) stop();
      wsm.close();
    };
  }, [wsm, cache]);
  useEffect(() => {
    if (!me.token) wsm.close();
  }, [wsm, me.token]);

  const session = useMemo(
    () => ({
      ...operations,
      me,
      isSuccessLogin: isSuccess,
      isErrorLogin: isError,
      isLoadingLogin: isLoading,
    }),
    [operations, me, isSuccess, isError, isLoading],
  );
  return <MattermostContext.Provider value={session}>{children}</MattermostContext.Provider>;
}

export function useMattermost() {
  const session = useContext(MattermostContext);
  if (!session) throw new Error('useMattermost must be used within a MattermostProvider');
  return session;
}
