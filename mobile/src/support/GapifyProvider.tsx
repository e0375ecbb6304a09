import { loadWithRetry } from '@mirvela/core';
import { type ComponentType, type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createSupportChat } from '../common/support/supportChat';
import { GapifyContext } from '../common/support/useGapify';
import type { SupportChatProps } from './SupportChat';
import { IS_CHAT_CONFIGURED } from './service';

type Props = {
  children: ReactNode;
  /** Style of the full-screen layer around the floating button. */
  style?: StyleProp<ViewStyle>;
};

/** Makes the support chat available through `useGapify`. Its code is downloaded when the button is first shown. */
export function GapifyProvider({ children, style }: Props) {
  const [chat] = useState(createSupportChat);
  const isNeeded = useSyncExternalStore(
    chat.subscribe,
    () => IS_CHAT_CONFIGURED && chat.isVisible(),
    () => false,
  );
  const [SupportChat, setSupportChat] = useState<ComponentType<SupportChatProps>>();
  useEffect(() => {
    // If the download fails, the app works without the support chat.
    if (isNeeded)
      loadWithRetry(() => import('./SupportChat')).then(
        (module) => setSupportChat(() => module.SupportChat),
        () => {},
      );
  }, [isNeeded]);
  return (
    <GapifyContext.Provider value={chat.actions}>
      {children}
      {SupportChat && <SupportChat chat={chat} style={style} />}
    </GapifyContext.Provider>
  );
}
