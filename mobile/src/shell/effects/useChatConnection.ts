import { useInvalidateMattermostChannelsAndMembers } from '@mirvela/chat/src/channels/channels';
import { useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { WebsocketEvents } from '@mirvela/chat/src/socket/events';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useInvalidateReservations } from '@mirvela/data/src/telehealth/reservation';
import { useInvalidatePatientReservations } from '@mirvela/data/src/telehealth/visits';
import { PAGES, subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { needsChatConnection } from './chatsByScreen';
import { getCurrentScreenName } from './getCurrentScreenName';

/** Signs in to the chat once the flags are known, and keeps its event stream open on the clinic's screens. */
export function useChatConnection(isSignedIn: boolean, isOpen: boolean) {
  const flags = useFeatureFlag(isSignedIn);
  const isHidden = flags.featureStates[FeatureFlagType.HideTelehealth] === FeatureFlagState.Flagged;
  const isWanted = isSignedIn && isOpen && (flags.isSuccess || flags.isError) && !isHidden;
  const {
    me,
    initializeFetchApi,
    initializeWSM,
    wsm,
    reset,
    useMattermostSocketListener,
    useMattermostMissedMessageListener,
  } = useMattermost();

  useEffect(() => {
    if (isSignedIn) return;
    wsm.close();
    reset();
  }, [isSignedIn, wsm, reset]);
  useEffect(() => {
    if (!isWanted || getCurrentScreenName() === PAGES.NO_INTERNET.COMPONENT) return;
    // Without the chat the clinic has no badges. The next start or a visit's own screen tries again.
    initializeFetchApi().catch(() => undefined);
  }, [isWanted, initializeFetchApi]);

  const updateConnection = useEffectEvent(() => {
    if (!needsChatConnection(getCurrentScreenName())) wsm.close();
    else if (!isHidden) initializeWSM();
  });
  useEffect(() => subscribeToScreenChanges(() => updateConnection()), []);
  useEffect(() => {
    if (me.token) updateConnection();
  }, [me.token]);

  const reservations = useInvalidateReservations();
  const visits = useInvalidatePatientReservations();
  const channels = useInvalidateMattermostChannelsAndMembers();
  useMattermostSocketListener(WebsocketEvents.USER_ADDED, ({ data }) => {
    if (data.user_id !== me.userId) return;
    reservations.invalidate();
    channels.invalidate();
  });
  useMattermostSocketListener(WebsocketEvents.CHANNEL_MEMBER_UPDATED, reservations.invalidate);
  useMattermostSocketListener(WebsocketEvents.THREAD_READ_CHANGED, reservations.invalidate);
  // Each connection begins so. A list of doctors that she comes back to stays as she left it.
  useMattermostMissedMessageListener(visits.invalidate);
}
