import { useInvalidateMattermostChannelsAndMembers } from '@mirvela/chat/src/channels/channels';
import { useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { WebsocketEvents } from '@mirvela/chat/src/socket/events';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useInvalidateReservations } from '@mirvela/data/src/telehealth/reservation';
import { useInvalidatePatientReservations } from '@mirvela/data/src/telehealth/visits';
import { PAGES, subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { needsClinicChatConnection } from './chatScreens';
import { getCurrentScreenName } from './getCurrentScreenName';

/**
 * Signs in to the clinic's chat when the feature flags are loaded. The WebSocket is open only on screens that need it.
 */
export function useClinicChatConnection(isSignedIn: boolean, areScreensMounted: boolean) {
  const featureFlags = useFeatureFlag(isSignedIn);
  const isClinicHidden =
    featureFlags.featureStates[FeatureFlagType.HideTelehealth] === FeatureFlagState.Flagged;
  const shouldSignInToClinicChat =
    isSignedIn && areScreensMounted && (featureFlags.isSuccess || featureFlags.isError) && !isClinicHidden;
  const {
    me: chatAccount,
    initializeFetchApi: signInToClinicChat,
    initializeWSM: openWebSocket,
    wsm: webSocket,
    reset: signOutOfChat,
    useMattermostSocketListener,
    useMattermostMissedMessageListener,
  } = useMattermost();

  useEffect(() => {
    if (isSignedIn) return;
    webSocket.close();
    signOutOfChat();
  }, [isSignedIn, webSocket, signOutOfChat]);
  useEffect(() => {
    if (!shouldSignInToClinicChat || getCurrentScreenName() === PAGES.NO_INTERNET.COMPONENT) return;
    // If this fails, only the badges for unread messages are missing. The next start or the chat screen signs in again.
    signInToClinicChat().catch(() => undefined);
  }, [shouldSignInToClinicChat, signInToClinicChat]);

  const openOrCloseChatConnection = useEffectEvent(() => {
    if (!needsClinicChatConnection(getCurrentScreenName())) webSocket.close();
    else if (!isClinicHidden) openWebSocket();
  });
  useEffect(() => subscribeToScreenChanges(() => openOrCloseChatConnection()), []);
  useEffect(() => {
    if (chatAccount.token) openOrCloseChatConnection();
  }, [chatAccount.token]);

  const visitAndDoctorLists = useInvalidateReservations();
  const visitLists = useInvalidatePatientReservations();
  const chatChannels = useInvalidateMattermostChannelsAndMembers();
  useMattermostSocketListener(WebsocketEvents.USER_ADDED, ({ data }) => {
    if (data.user_id !== chatAccount.userId) return;
    visitAndDoctorLists.invalidate();
    chatChannels.invalidate();
  });
  useMattermostSocketListener(WebsocketEvents.CHANNEL_MEMBER_UPDATED, visitAndDoctorLists.invalidate);
  useMattermostSocketListener(WebsocketEvents.THREAD_READ_CHANGED, visitAndDoctorLists.invalidate);
  // This handler also runs after every connect. Don't refetch the doctors here: their list could change each time the
  // user returns to it.
  useMattermostMissedMessageListener(visitLists.invalidate);
}
