import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useEffect, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SupportChatStore } from '../common/support/supportChat';
import { ChatLayer } from './ChatLayer';
import { SupportChatButton } from './SupportChatButton';

export type SupportChatProps = { chatStore: SupportChatStore; style?: StyleProp<ViewStyle> };

export function SupportChat({ chatStore, style }: SupportChatProps) {
  const state = useSyncExternalStore(chatStore.subscribe, chatStore.getState, chatStore.getState);
  const { featureStates } = useFeatureFlag(false);
  const isHidden = featureStates[FeatureFlagType.HideGapify] === FeatureFlagState.Flagged;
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
