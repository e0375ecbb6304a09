import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { onScreenChange } from '@mirvela/navigation';
import { useEffect } from 'react';
import { guardScreen } from '../common/session';
import { useChat } from './effects/useChat';
import { usePayments } from './effects/usePayments';
import { usePush } from './effects/usePush';
import { useScreenPrefetch } from './effects/useScreenPrefetch';
import { useScreenViews } from './effects/useScreenViews';
import { useSupport } from './effects/useSupport';

/** Ties the session to push messages, chat, support and analytics. `isOpen` says that the screens stand. */
export function useSessionEffects(isReady: boolean, isOpen: boolean) {
  const { access } = useAppSelector(authSelector);
  const isSignedIn = Boolean(access) && isReady;
  const { data: profile } = useProfileQuery(isSignedIn, true);

  useEffect(() => onScreenChange(guardScreen), []);
  usePush(isSignedIn && isOpen ? access : undefined, profile);
  useChat(isSignedIn, isOpen);
  useSupport(isSignedIn, profile);
  usePayments(isSignedIn && isOpen, profile);
  useScreenViews();
  useScreenPrefetch(isSignedIn && isOpen);
}
