import {
  useUpdateMattermostChannelMember,
  useViewChannelMutation,
} from '@mirvela/chat/src/channels/channels';
import { getChatItemKey } from '@mirvela/chat/src/items/chatItems';
import { useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import type { PostItem } from '@mirvela/chat/src/types';
import { appState } from '@mirvela/core';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { captureSentryEvent } from '@mirvela/telemetry';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

/** At most this many sign-ins may fail, whoever began them, before the screen gives up. */
const SIGN_INS = 2;
/** In milliseconds. Over a chat that she can read there is no button to try again. */
const NEXT_TRY = 10_000;

/** Signs in to the chat server when nobody has, until that can't be done. `readAt` tells when it last gave posts. */
function useChatSignIn(code: string, readAt: number) {
  const { me, isLoadingLogin, isErrorLogin, initializeFetchApi } = useMattermost();
  const hasPosts = readAt > 0;
  const [failedAt, setFailedAt] = useState<number>();
  // A token that has opened something since was a good one.
  const hasFailed = failedAt === readAt;
  const failures = useRef(0);
  const failure = useRef<unknown>(undefined);
  const isMissing = !me.token;
  const hadToken = useRef(false);

  const signIn = useEffectEvent(() => {
    // Before a token is given up, another one has been tried. If neither opened anything, no third one will.
    if (hadToken.current) failures.current += hasPosts ? 1 : SIGN_INS;
    else if (isErrorLogin) failures.current += 1;
    hadToken.current = false;
    if (failures.current < SIGN_INS) {
      initializeFetchApi().catch((error) => {
        failure.current = error;
      });
      return;
    }
    setFailedAt(readAt);
    captureSentryEvent({
      message: 'Failed to initialize Mattermost in Chat screen',
      level: 'error',
      extra: { error: failure.current, reservationId: code },
    });
  });
  useEffect(() => {
    if (!isMissing) hadToken.current = true;
    // The start may be at it. When that fails, it is this screen's turn.
    if (isMissing && !isLoadingLogin && !hasFailed) signIn();
  }, [isMissing, isLoadingLogin, hasFailed]);
  useEffect(() => {
    failures.current = 0;
  }, [readAt]);

  const isLockedOut = hasFailed && isMissing;
  // Where it is her tokens that are refused, she is asked to sign in, and not time and again.
  const isDue = isLockedOut && hasPosts && isErrorLogin;
  useEffect(() => {
    if (!isDue) return;
    const next = setTimeout(() => initializeFetchApi().catch(() => undefined), NEXT_TRY);
    return () => clearTimeout(next);
  }, [isDue, initializeFetchApi]);
  const retry = () => {
    failures.current = 0;
    setFailedAt(undefined);
  };
  return { isLockedOut, retry };
}

/**
 * While she has the chat before her all of it counts as read. The server is told when she comes, when she goes, and of
 * what comes in between: she may close the app without leaving the chat.
 */
function useReading(channelId: string, posts?: PostItem[]) {
  const { me, useMattermostMissedMessageListener } = useMattermost();
  const { mutate: view, isError: isUntold } = useViewChannelMutation();
  const { callback: countSeen } = useUpdateMattermostChannelMember();
  const isOpen = useIsFocused() && Boolean(channelId && me.token);
  const tell = useEffectEvent(() => {
    // Who signs out leaves the screen, too.
    if (mattermostAuthSelector(store.getState()).token) view({ channelId });
  });
  useEffect(() => {
    if (!isOpen) return;
    tell();
    return () => tell();
  }, [isOpen]);
  // The line was gone. Each connection begins so.
  useMattermostMissedMessageListener(() => {
    if (isOpen && isUntold) view({ channelId });
  });

  const isActive = useSyncExternalStore(appState.subscribe, appState.isActive);
  const told = useRef<string>(undefined);
  const read = useEffectEvent(([newest]: PostItem[]) => {
    countSeen(channelId);
    const key = newest ? getChatItemKey(newest, 0) : '';
    // What she writes herself the server counts as read.
    const isOwn = newest && 'userId' in newest.data && newest.data.userId === me.userId;
    if (told.current !== undefined && told.current !== key && !isOwn) view({ channelId });
    told.current = key;
  });
  useEffect(() => {
    if (!isOpen || !isActive || !posts) return;
    const reading = setTimeout(read, 300, posts);
    return () => clearTimeout(reading);
  }, [isOpen, isActive, posts]);
}

const TIMEOUT = 6000;

/** Reports a chat that takes too long, without what was said or with whom. */
function useWatchdog(isLoading: boolean, state: Record<string, unknown>) {
  const report = useEffectEvent(() =>
    captureSentryEvent({ message: 'Chat screen not loaded', level: 'error', extra: state }),
  );
  const known = JSON.stringify(state);
  // Each step on the way is given its time.
  useEffect(() => {
    if (!isLoading) return;
    const waiting = setTimeout(report, TIMEOUT);
    return () => clearTimeout(waiting);
  }, [isLoading, known]);
}

/** A visit and its talk, kept up to date. What once was there stays, whatever fails later. */
export function useVisitChat(code: string) {
  const { me, isLoadingLogin, isErrorLogin, isSuccessLogin } = useMattermost();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CHAT' });
  const reservation = useReservationDetail(code);
  const { isNotFound, errorMessage } = getPageState(reservation, { notFoundMessage: t('GONE') });
  const { data: visit } = reservation;
  const { channelId = '', status } = visit?.session ?? {};
  const posts = useChannelPosts(channelId, Boolean(me.token));
  const hasPosts = Boolean(posts.pagingInfo);
  useReading(channelId, hasPosts ? posts.data : undefined);
  const { isLockedOut, retry } = useChatSignIn(code, posts.dataUpdatedAt);

  const failures = {
    reservation: !visit && (reservation.isError || isNotFound),
    posts: posts.isError && !hasPosts,
    signIn: isLockedOut && !hasPosts,
  };
  const isError = Object.values(failures).some(Boolean);
  const isLoading = !isError && (!visit || (Boolean(channelId) && !hasPosts));
  useWatchdog(isLoading, {
    reservationId: code,
    sessionStatus: status,
    hasSession: Boolean(visit?.session),
    channelId,
    mattermostUserId: me.userId,
    failures,
    isReservationLoading: !visit,
    arePostsLoading: Boolean(channelId) && !hasPosts,
    signIn: { isLoadingLogin, isErrorLogin, isSuccessLogin, isSignedIn: Boolean(me.token) },
  });
  const pageProps = {
    isLoading,
    isError,
    isNotFound,
    // A refused token has no text of its own: elsewhere she is asked to sign in.
    errorMessage:
      (failures.reservation ? errorMessage : posts.error.message) ||
      (failures.posts ? getErrorText('SERVER_ERROR') : undefined),
    onRetry() {
      if (failures.reservation) reservation.refetch();
      // Without a token they come with the next one.
      if (failures.posts && me.token) posts.refetch();
      retry();
    },
  };
  return { visit, channelId, status, posts, userId: me.userId, pageProps };
}
