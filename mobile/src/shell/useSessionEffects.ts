import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { subscribeToScreenChanges } from '@mirvela/navigation';
import { useEffect } from 'react';
import { guardScreen } from '../common/session';
import { useChatConnection } from './effects/useChatConnection';
import { useCheckPendingPayments } from './effects/useCheckPendingPayments';
import { usePushNotifications } from './effects/usePushNotifications';
import { useScreenPrefetch } from './effects/useScreenPrefetch';
import { useSupportButton } from './effects/useSupportButton';
import { useTrackScreenViews } from './effects/useTrackScreenViews';

/**
 * Runs everything that must react when the user signs in, signs out or opens another screen, for example push messages
 * and the chat connection.
 */
export function useSessionEffects(areApiClientsReady: boolean, areScreensMounted: boolean) {
  const { access: accessToken } = useAppSelector(authSelector);
  const isSignedIn = Boolean(accessToken) && areApiClientsReady;
  const { data: profile } = useProfileQuery(isSignedIn, true);

  useEffect(() => subscribeToScreenChanges(guardScreen), []);
  usePushNotifications(isSignedIn && areScreensMounted ? accessToken : undefined, profile);
  useChatConnection(isSignedIn, areScreensMounted);
  useSupportButton(isSignedIn, profile);
  useCheckPendingPayments(isSignedIn && areScreensMounted, profile);
  useTrackScreenViews();
  useScreenPrefetch(isSignedIn && areScreensMounted);
}
