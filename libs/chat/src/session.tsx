import { FLAVOUR } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import {
  type MattermostAuthState,
  resetMattermostAuth,
  updateMattermostAuth,
} from '@mirvela/data/src/store/slices';
import { mattermostAuthSelector, useAppDispatch, useAppSelector } from '@mirvela/data/src/store/store';
import { createContext, type ReactNode, useContext, useMemo, useRef } from 'react';

/** Answered by the main gateway, not by the chat server. */
const LOGIN = 'telehealth/v1/chat/login/';

/** Tells developers and journeys what the chat was asked for. */
const note = (text: string) => FLAVOUR !== 'production' && console.info(`[Chat] ${text}`);

type ChatSession = {
  /** Signs in to the chat server, once until the next reset. */
  initializeFetchApi: () => Promise<void>;
  /** Connects the event stream. */
  initializeWSM: () => void;
  wsm: { close: () => void };
  /** Forgets the sign-in and who the user is there. */
  reset: () => void;
};

const Context = createContext<ChatSession | undefined>(undefined);

export function MattermostProvider({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const signedIn = useRef(false);
  const session = useMemo<ChatSession>(
    () => ({
      async initializeFetchApi() {
        if (signedIn.current) return;
        signedIn.current = true;
        try {
          const { data } = await FetchApi.instance.get<MattermostAuthState>(LOGIN);
          dispatch(updateMattermostAuth(data));
        } catch {
          signedIn.current = false;
        }
      },
      initializeWSM: () => note('open socket'),
      wsm: { close: () => note('close socket') },
      reset() {
        signedIn.current = false;
        dispatch(resetMattermostAuth());
      },
    }),
    [dispatch],
  );
  return <Context.Provider value={session}>{children}</Context.Provider>;
}

export function useMattermost() {
  const session = useContext(Context);
  if (!session) throw new Error('useMattermost must be used within a MattermostProvider');
  const me = useAppSelector(mattermostAuthSelector);
  return { ...session, me };
}
