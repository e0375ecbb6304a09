import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useEffect, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Chat } from '../common/support/chatState';
import { ChatLayer } from './ChatLayer';
import { FloatingButton } from './FloatingButton';

export type SupportChatProps = { chat: Chat; style?: StyleProp<ViewStyle> };

/** The button over the screens, and the chat that it opens. */
export function SupportChat({ chat, style }: SupportChatProps) {
  const state = useSyncExternalStore(chat.subscribe, chat.read, chat.read);
  const { featureStates } = useFeatureFlag(false);
  const isHidden = featureStates[FeatureFlagType.HideGapify] === FeatureFlagState.Flagged;
  const { close, toggle } = chat.operations;

  // What was open when the operators hid it doesn't come back by itself.
  const mustClose = isHidden && state.isOpen;
  useEffect(() => {
    if (mustClose) close();
  }, [mustClose, close]);

  if (isHidden) return null;
  return (
    <>
      <FloatingButton
        isShown={state.displayed}
        dimensions={state.dimensions}
        style={style}
        onPress={toggle}
      />
      <ChatLayer chat={chat} {...state} />
    </>
  );
}
