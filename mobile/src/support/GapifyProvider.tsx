/*
 * Owns the store of the support chat and connects it to the app. Components change the store
 * through the actions in the contexts, and the provider subscribes to it to learn when the chat's
 * code is needed and whether the button is visible. The loaded chat works with the same store.
 */
import { loadWithRetry } from '@mirvela/core';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import {
  type ComponentType,
  type ReactNode,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createSupportChatStore } from '../common/support/supportChat';
import { GapifyContext, SupportChatActionsContext } from '../common/support/useGapify';
import type { SupportChatProps } from './SupportChat';
import { IS_CHAT_CONFIGURED } from './service';

type Props = {
  children: ReactNode;
  /** Style of the full-screen layer around the floating button. */
  style?: StyleProp<ViewStyle>;
};

/**
 * Makes the support chat available through `useGapify`. The code of the chat is downloaded when the support button is
 * first shown.
 */
export function GapifyProvider({ children, style }: Props) {
  // The initializer form keeps one store for as long as the provider is mounted.
  const [chatStore] = useState(createSupportChatStore);
  const isChatCodeNeeded = useSyncExternalStore(
    chatStore.subscribe,
    () => IS_CHAT_CONFIGURED && chatStore.isVisible(),
    () => false,
  );
  const isButtonVisible = useSyncExternalStore(
    chatStore.subscribe,
    () => chatStore.getState().isButtonVisible,
    () => false,
  );
  const { featureStates } = useFeatureFlag(false);
  const isHidden = featureStates[FeatureFlagType.HideGapify] === FeatureFlagState.Flagged;
  // Doesn't wait for the chat's code. The feature flag overrides the store.
  const displayed = isButtonVisible && !isHidden;
  // Memoized, so that a render of the provider gives consumers a new object only if `displayed` or
  // the store has changed.
  const supportChat = useMemo(() => ({ ...chatStore.actions, displayed }), [chatStore, displayed]);
  // React calls a function given to a state setter, so the component is stored through a wrapper
  // function. Once loaded, it stays rendered even if the chat is no longer visible.
  const [SupportChat, setSupportChat] = useState<ComponentType<SupportChatProps>>();
  useEffect(() => {
    // If the download fails, the app works without the support chat.
    if (isChatCodeNeeded)
      loadWithRetry(() => import('./SupportChat')).then(
        (module) => setSupportChat(() => module.SupportChat),
        () => {},
      );
  }, [isChatCodeNeeded]);
  return (
    <SupportChatActionsContext value={chatStore.actions}>
      <GapifyContext value={supportChat}>{children}</GapifyContext>
      {SupportChat && <SupportChat chatStore={chatStore} isHidden={isHidden} style={style} />}
    </SupportChatActionsContext>
  );
}
