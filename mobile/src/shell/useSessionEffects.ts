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

/** Ties the session to push messages, chat, support and analytics. `isOpen` says that the screens stand. */
export function useSessionEffects(isReady: boolean, isOpen: boolean) {
  const { access } = useAppSelector(authSelector);
  const isSignedIn = Boolean(access) && isReady;
  const { data: profile } = useProfileQuery(isSignedIn, true);

  useEffect(() => subscribeToScreenChanges(guardScreen), []);
  usePushNotifications(isSignedIn && isOpen ? access : undefined, profile);
  useChatConnection(isSignedIn, isOpen);
  useSupportButton(isSignedIn, profile);
  useCheckPendingPayments(isSignedIn && isOpen, profile);
  useTrackScreenViews();
  useScreenPrefetch(isSignedIn && isOpen);
}
