import { loadWithRetry } from '@mirvela/core';
import { type ComponentType, type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createSupportChat } from '../common/support/supportChat';
import { GapifyContext } from '../common/support/useGapify';
import type { SupportChatProps } from './SupportChat';
import { HAS_SERVICE } from './service';

type Props = {
  children: ReactNode;
  /** For the layer that the button stands in. */
  style?: StyleProp<ViewStyle>;
};

/** The support chat over the screens. Its code comes when the button is to show for the first time. */
export function GapifyProvider({ children, style }: Props) {
  const [chat] = useState(createSupportChat);
  const isWanted = useSyncExternalStore(
    chat.subscribe,
    () => HAS_SERVICE && chat.isVisible(),
    () => false,
  );
  const [SupportChat, setSupportChat] = useState<ComponentType<SupportChatProps>>();
  useEffect(() => {
    // Without it the app goes on as ever.
    if (isWanted)
      loadWithRetry(() => import('./SupportChat')).then(
        (code) => setSupportChat(() => code.SupportChat),
        () => {},
      );
  }, [isWanted]);
  return (
    <GapifyContext.Provider value={chat.actions}>
      {children}
      {SupportChat && <SupportChat chat={chat} style={style} />}
    </GapifyContext.Provider>
  );
}
