import { useInvalidateMattermostChannelsAndMembers } from '@mirvela/chat/src/channels/channels';
import { useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { WebsocketEvents } from '@mirvela/chat/src/socket/events';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useInvalidateReservations } from '@mirvela/data/src/telehealth/reservation';
import { useInvalidatePatientReservations } from '@mirvela/data/src/telehealth/visits';
import { PAGES, subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { needsChatConnection } from './chatScreens';
import { getCurrentScreenName } from './getCurrentScreenName';

/**
 * Signs in to the chat server when the feature flags are loaded. The WebSocket is open only on screens that need it.
 */
export function useChatConnection(isSignedIn: boolean, areScreensMounted: boolean) {
  const featureFlags = useFeatureFlag(isSignedIn);
  const isClinicHidden =
    featureFlags.featureStates[FeatureFlagType.HideTelehealth] === FeatureFlagState.Flagged;
  const shouldSignInToChat =
    isSignedIn && areScreensMounted && (featureFlags.isSuccess || featureFlags.isError) && !isClinicHidden;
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
    if (!shouldSignInToChat || getCurrentScreenName() === PAGES.NO_INTERNET.COMPONENT) return;
    // If this fails, only the badges for unread messages are missing. The next start or the chat screen signs in again.
    initializeFetchApi().catch(() => undefined);
  }, [shouldSignInToChat, initializeFetchApi]);

  const updateConnection = useEffectEvent(() => {
    if (!needsChatConnection(getCurrentScreenName())) wsm.close();
    else if (!isClinicHidden) initializeWSM();
  });
  useEffect(() => subscribeToScreenChanges(() => updateConnection()), []);
  useEffect(() => {
    if (me.token) updateConnection();
  }, [me.token]);

  const visitAndDoctorLists = useInvalidateReservations();
  const visitLists = useInvalidatePatientReservations();
  const chatChannels = useInvalidateMattermostChannelsAndMembers();
  useMattermostSocketListener(WebsocketEvents.USER_ADDED, ({ data }) => {
    if (data.user_id !== me.userId) return;
    visitAndDoctorLists.invalidate();
    chatChannels.invalidate();
  });
  useMattermostSocketListener(WebsocketEvents.CHANNEL_MEMBER_UPDATED, visitAndDoctorLists.invalidate);
  useMattermostSocketListener(WebsocketEvents.THREAD_READ_CHANGED, visitAndDoctorLists.invalidate);
  // This handler also runs after every connect. Refetch only the visits here: refetching the doctors, too, would change
  // their list each time the user returns to it.
  useMattermostMissedMessageListener(visitLists.invalidate);
}
