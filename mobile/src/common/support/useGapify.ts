import { createContext, useContext } from 'react';
import type { SupportChatActions } from './supportChat';

function throwNotInitialized(): never {
  throw new Error(
    'Gapify is not initialized.\nplease ensure that provider is used and the `initialize command is called`',
  );
}

const uninitializedActions: SupportChatActions = {
  showGapify: throwNotInitialized,
  hideGapify: throwNotInitialized,
  open: throwNotInitialized,
  close: throwNotInitialized,
  toggle: throwNotInitialized,
  initialize: throwNotInitialized,
  setUser: throwNotInitialized,
  reset: throwNotInitialized,
  setDimension: throwNotInitialized,
};

type SupportChatAccess = SupportChatActions & {
  /** Whether the floating support button is shown. The chat itself may be closed. */
  displayed: boolean;
};

export const SupportChatActionsContext = createContext(uninitializedActions);
export const GapifyContext = createContext<SupportChatAccess>({ ...uninitializedActions, displayed: false });

/** Returns the actions of the support chat, which is run by the service Gapify. They never change. */
export const useSupportChatActions = () => useContext(SupportChatActionsContext);

/**
 * Returns the actions of the support chat, and whether its button is shown. Use `useSupportChatActions` if you need only
 * the actions: the component then doesn't re-render when the button appears.
 */
export const useGapify = () => useContext(GapifyContext);
