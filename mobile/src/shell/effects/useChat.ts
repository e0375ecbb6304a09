import { useMattermost } from '@mirvela/chat/src/session';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { followScreens, PAGES } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { currentScreen } from './currentScreen';
import { keepsChatOpen } from './placement';

/** Signs in to the chat once the flags are known, and keeps its event stream open on the clinic's screens. */
export function useChat(isSignedIn: boolean, isOpen: boolean) {
  const flags = useFeatureFlag(isSignedIn);
  const isHidden = flags.featureStates[FeatureFlagType.HideTelehealth] === FeatureFlagState.Flagged;
  const isWanted = isSignedIn && isOpen && (flags.isSuccess || flags.isError) && !isHidden;
  const { me, initializeFetchApi, initializeWSM, wsm, reset } = useMattermost();

  useEffect(() => {
    if (isSignedIn) return;
    wsm.close();
    reset();
  }, [isSignedIn, wsm, reset]);
  useEffect(() => {
    if (isWanted && currentScreen() !== PAGES.NO_INTERNET.COMPONENT) initializeFetchApi();
  }, [isWanted, initializeFetchApi]);

  const follow = useEffectEvent(() => {
    if (!keepsChatOpen(currentScreen())) wsm.close();
    else if (!isHidden) initializeWSM();
  });
  useEffect(() => followScreens(() => follow()), []);
  useEffect(() => {
    if (me.token) follow();
  }, [me.token]);
}
