import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useEffect, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SupportChatStore } from '../common/support/supportChat';
import { ChatLayer } from './ChatLayer';
import { FloatingButton } from './FloatingButton';

export type SupportChatProps = { chat: SupportChatStore; style?: StyleProp<ViewStyle> };

export function SupportChat({ chat, style }: SupportChatProps) {
  const state = useSyncExternalStore(chat.subscribe, chat.getState, chat.getState);
  const { featureStates } = useFeatureFlag(false);
  const isHidden = featureStates[FeatureFlagType.HideGapify] === FeatureFlagState.Flagged;
  const { close, toggle } = chat.actions;

  // Close the chat when the feature flag hides it. Otherwise it would open by itself when the flag is removed.
  const mustClose = isHidden && state.isOpen;
  useEffect(() => {
    if (mustClose) close();
  }, [mustClose, close]);

  if (isHidden) return null;
  return (
    <>
      <FloatingButton
        isVisible={state.isButtonVisible}
        dimensions={state.dimensions}
        style={style}
        onPress={toggle}
      />
      <ChatLayer chat={chat} {...state} />
    </>
  );
}
