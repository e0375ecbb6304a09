import { createContext, useContext } from 'react';
import type { SupportChatActions } from './supportChat';

function missing(): never {
  throw new Error(
    'Gapify is not initialized.\nplease ensure that provider is used and the `initialize command is called`',
  );
}

export const GapifyContext = createContext<SupportChatActions>({
  displayed: false,
  showGapify: missing,
  hideGapify: missing,
  open: missing,
  close: missing,
  toggle: missing,
  initialize: missing,
  setUser: missing,
  reset: missing,
  setDimension: missing,
});

/** The support chat, for screens that lay something over the place of its button. */
export const useGapify = () => useContext(GapifyContext);
