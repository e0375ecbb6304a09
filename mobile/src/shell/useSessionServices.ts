import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect } from 'react';
import { redirectToAllowedScreen } from '../common/session';
import { useCheckPendingPayments } from './effects/useCheckPendingPayments';
import { useClinicChatConnection } from './effects/useClinicChatConnection';
import { usePreloadOftenUsedScreens } from './effects/usePreloadOftenUsedScreens';
import { usePushNotifications } from './effects/usePushNotifications';
import { useSupportButton } from './effects/useSupportButton';
import { useTrackScreenViews } from './effects/useTrackScreenViews';

/**
 * Runs everything that must react when the user signs in, signs out or opens another screen, for example push messages
 * and the chat connection.
 */
export function useSessionServices(areApiClientsReady: boolean, areScreensMounted: boolean) {
  const { access: accessToken } = useAppSelector(authSelector);
  const isSignedIn = Boolean(accessToken) && areApiClientsReady;
  const { data: profile } = useProfileQuery(isSignedIn, true);

  useEffect(() => subscribeToScreenChanges(redirectToAllowedScreen), []);
  usePushNotifications(isSignedIn && areScreensMounted ? accessToken : undefined, profile);
  useClinicChatConnection(isSignedIn, areScreensMounted);
  useSupportButton(isSignedIn, profile);
  useCheckPendingPayments(isSignedIn && areScreensMounted, profile);
  useTrackScreenViews();
  usePreloadOftenUsedScreens(isSignedIn && areScreensMounted);
}
