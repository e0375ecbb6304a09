import { createContext, useContext } from 'react';
import type { SupportChatActions } from './supportChat';

function throwNotInitialized(): never {
  throw new Error(
    'Gapify is not initialized.\nplease ensure that provider is used and the `initialize command is called`',
  );
}

export const GapifyContext = createContext<SupportChatActions>({
  displayed: false,
  showGapify: throwNotInitialized,
  hideGapify: throwNotInitialized,
  open: throwNotInitialized,
  close: throwNotInitialized,
  toggle: throwNotInitialized,
  initialize: throwNotInitialized,
  setUser: throwNotInitialized,
  reset: throwNotInitialized,
  setDimension: throwNotInitialized,
});

/**
 * Returns the actions of the support chat, which is run by the service Gapify. Screens use them to hide the support
 * button while it would cover their content.
 */
export const useGapify = () => useContext(GapifyContext);
