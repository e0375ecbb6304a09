import { createContext, useContext } from 'react';
import type { SupportChatActions } from './supportChat';

function throwNotInitialized(): never {
  throw new Error(
    'Gapify is not initialized.\nplease ensure that provider is used and the `initialize command is called`',
  );
}

export const SupportChatActionsContext = createContext<SupportChatActions>({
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

/** Whether the floating support button is shown. The chat itself may be closed. */
export const IsSupportButtonShownContext = createContext(false);

/** Returns the actions of the support chat, which is run by the service Gapify. They never change. */
export const useSupportChatActions = () => useContext(SupportChatActionsContext);

/**
 * Returns the actions of the support chat, and as `displayed` whether its button is shown. Screens use them to hide the
 * button while it would cover their content.
 */
export function useGapify() {
  const actions = useSupportChatActions();
  return { ...actions, displayed: useContext(IsSupportButtonShownContext) };
}
