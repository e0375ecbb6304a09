import { joinTexts, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { useWindowDimensions } from 'react-native';
import type { SupportUser } from '../../common/support/supportChat';
import { useSupportChatActions } from '../../common/support/useGapify';
import { GapifyTokens } from '../../support/service';
import { getSupportButtonMargin, showsSupportButton } from './chatScreens';
import { getCurrentScreenName } from './getCurrentScreenName';

const UPDATE_DELAY_MS = 300;

const toSupportUser = ({
  accountId,
  phone,
  email,
  firstName,
  lastName,
  avatar,
}: AccountProfile): SupportUser => ({
  accountId,
  phoneNumber: phone ? `+98${phone.slice(1)}` : undefined,
  email,
  name: joinTexts(firstName, lastName),
  avatarUrl: avatar,
});

/** Shows the support button on some screens, positions it there, and hides it on all others. */
export function useSupportButton(isSignedIn: boolean, profile: AccountProfile | undefined) {
  const { width } = useWindowDimensions();
  const supportChat = useSupportChatActions();
  const accountId = profile?.accountId;

  useEffect(() => {
    if (!isSignedIn) supportChat.reset();
  }, [isSignedIn, supportChat]);

  const updateButton = useEffectEvent(async () => {
    if (!profile?.accountId || !showsSupportButton(getCurrentScreenName())) return supportChat.hideGapify();
    try {
      await supportChat.initialize({ token: GapifyTokens.Mobile, user: toSupportUser(profile) });
    } catch {
      return;
    }
    supportChat.setDimension({
      // Read the screen name again: the user may have opened another screen while the chat was initializing.
      marginBottom: getSupportButtonMargin(getCurrentScreenName()),
      containerWidth: MAX_CONTAINER_WIDTH,
      bodyWidth: width,
    });
    supportChat.showGapify();
  });

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const scheduleUpdate = () => {
      clearTimeout(timer);
      timer = setTimeout(() => updateButton(), UPDATE_DELAY_MS);
    };
    scheduleUpdate();
    const unsubscribe = subscribeToScreenChanges(scheduleUpdate);
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [width, accountId]);
}
