import { joinTexts, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { useWindowDimensions } from 'react-native';
import type { SupportUser } from '../../common/support/supportChat';
import { useGapify } from '../../common/support/useGapify';
import { GapifyTokens } from '../../support/service';
import { getSupportButtonMargin, showsSupportButton } from './chatsByScreen';
import { getCurrentScreenName } from './getCurrentScreenName';

const DELAY = 300;

const userOf = ({ accountId, phone, email, firstName, lastName, avatar }: AccountProfile): SupportUser => ({
  accountId,
  phoneNumber: phone ? `+98${phone.slice(1)}` : undefined,
  email,
  name: joinTexts(firstName, lastName),
  avatarUrl: avatar,
});

/** Places the support button on the screens that show it. */
export function useSupportButton(isSignedIn: boolean, profile: AccountProfile | undefined) {
  const { width } = useWindowDimensions();
  const support = useGapify();
  const accountId = profile?.accountId;

  useEffect(() => {
    if (!isSignedIn) support.reset();
  }, [isSignedIn, support]);

  const place = useEffectEvent(async () => {
    if (!profile?.accountId || !showsSupportButton(getCurrentScreenName())) return support.hideGapify();
    try {
      await support.initialize({ token: GapifyTokens.Mobile, user: userOf(profile) });
    } catch {
      return;
    }
    support.setDimension({
      // She may have gone on meanwhile: the screen on top now decides.
      marginBottom: getSupportButtonMargin(getCurrentScreenName()),
      containerWidth: MAX_CONTAINER_WIDTH,
      bodyWidth: width,
    });
    support.showGapify();
  });

  // A new width or another profile moves it too.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const placeSoon = () => {
      clearTimeout(timer);
      timer = setTimeout(() => place(), DELAY);
    };
    placeSoon();
    const stop = subscribeToScreenChanges(placeSoon);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [width, accountId]);
}
