import { useEffect, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SupportChatStore } from '../common/support/supportChat';
import { ChatLayer } from './ChatLayer';
import { SupportChatButton } from './SupportChatButton';

export type SupportChatProps = {
  chatStore: SupportChatStore;
  /** A feature flag hides the support chat. */
  isHidden: boolean;
  style?: StyleProp<ViewStyle>;
};

export function SupportChat({ chatStore, isHidden, style }: SupportChatProps) {
  const state = useSyncExternalStore(chatStore.subscribe, chatStore.getState, chatStore.getState);
  const { close, toggle } = chatStore.actions;

  // Close the chat when the feature flag hides it. Otherwise it would open by itself when the flag is removed.
  const mustClose = isHidden && state.isOpen;
  useEffect(() => {
    if (mustClose) close();
  }, [mustClose, close]);

  if (isHidden) return null;
  return (
    <>
      <SupportChatButton
        isVisible={state.isButtonVisible}
        position={state.buttonPosition}
        style={style}
        onPress={toggle}
      />
      <ChatLayer chatStore={chatStore} {...state} />
    </>
  );
}
