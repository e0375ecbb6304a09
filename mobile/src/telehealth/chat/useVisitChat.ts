import {
  useUpdateMattermostChannelMember as useMarkAsReadInCache,
  useViewChannelMutation as useMarkAsReadMutation,
} from '@mirvela/chat/src/channels/channels';
import { getChatItemKey } from '@mirvela/chat/src/items/chatItems';
import { useMattermost } from '@mirvela/chat/src/MattermostProvider';
import { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import type { ChatItemFromPost } from '@mirvela/chat/src/types';
import { foregroundState } from '@mirvela/core';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { captureSentryEvent } from '@mirvela/telemetry';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

/** The screen stops signing in after this many failures. Sign-ins that were started elsewhere count as well. */
const MAX_FAILED_SIGN_INS = 2;
/** When messages are visible, there is no retry button. The sign-in is then repeated after this time. */
const RETRY_INTERVAL_MS = 10_000;

/**
 * Signs in to the chat server if the user has no token for it, and gives up after repeated failures. `postsLoadedAt`
 * is the time at which posts were last loaded, or 0.
 */
function useChatSignIn(reservationId: string, postsLoadedAt: number) {
  const {
    me: chatUser,
    isLoadingLogin: isSigningIn,
    isErrorLogin: hasSignInFailed,
    initializeFetchApi: requestToken,
  } = useMattermost();
  const hasPosts = postsLoadedAt > 0;
  const [postsLoadedAtLastFailure, setPostsLoadedAtLastFailure] = useState<number>();
  // After repeated failures, the app stops signing in. As soon as posts load again, the chat server works, and the app
  // may sign in again.
  const hasGivenUp = postsLoadedAtLastFailure === postsLoadedAt;
  const failedSignInCount = useRef(0);
  const lastError = useRef<unknown>(undefined);
  const isTokenMissing = !chatUser.token;
  const hadToken = useRef(false);

  const signIn = useEffectEvent(() => {
    // A token is removed only after the chat server has rejected two tokens in a row. Count this as a failed sign-in.
    // If posts have never loaded, give up immediately: another token wouldn't help either.
    if (hadToken.current) failedSignInCount.current += hasPosts ? 1 : MAX_FAILED_SIGN_INS;
    else if (hasSignInFailed) failedSignInCount.current += 1;
    hadToken.current = false;
    if (failedSignInCount.current < MAX_FAILED_SIGN_INS) {
      requestToken().catch((error) => {
        lastError.current = error;
      });
      return;
    }
    setPostsLoadedAtLastFailure(postsLoadedAt);
    captureSentryEvent({
      message: 'Failed to initialize Mattermost in Chat screen',
      level: 'error',
      extra: { error: lastError.current, reservationId },
    });
  });
  useEffect(() => {
    if (!isTokenMissing) hadToken.current = true;
    // The app also signs in when it starts, and that request may still be running. In that case, wait for its result.
    // Only sign in here if it fails.
    if (isTokenMissing && !isSigningIn && !hasGivenUp) signIn();
  }, [isTokenMissing, isSigningIn, hasGivenUp]);
  useEffect(() => {
    failedSignInCount.current = 0;
  }, [postsLoadedAt]);

  const hasGivenUpSignIn = hasGivenUp && isTokenMissing;
  // Retry only if the app got no token. If it got one but the chat server rejected it, don't retry: each attempt would
  // show the toast again that asks the user to sign in.
  const shouldRetry = hasGivenUpSignIn && hasPosts && hasSignInFailed;
  useEffect(() => {
    if (!shouldRetry) return;
    const retryTimer = setTimeout(() => requestToken().catch(() => undefined), RETRY_INTERVAL_MS);
    return () => clearTimeout(retryTimer);
  }, [shouldRetry, requestToken]);
  const retrySignIn = () => {
    failedSignInCount.current = 0;
    setPostsLoadedAtLastFailure(undefined);
  };
  return { hasGivenUpSignIn, retrySignIn };
}

/**
 * Marks the whole chat as read while the user sees it. The app sends a request when the user opens the chat, after each
 * new post, and when the user leaves the chat. The last request isn't enough, because the user may close the app
 * instead.
 */
function useMarkAsRead(channelId: string, posts?: ChatItemFromPost[]) {
  const { me: chatUser, useMattermostMissedMessageListener: useReconnectListener } = useMattermost();
  const { mutate: markAsRead, isError: hasMarkingFailed } = useMarkAsReadMutation();
  const { callback: markAsReadInCache } = useMarkAsReadInCache();
  const isOpen = useIsFocused() && Boolean(channelId && chatUser.token);
  const markAsReadOnServer = useEffectEvent(() => {
    // Signing out also unmounts this screen. The token is already removed then, so the request would fail.
    if (mattermostAuthSelector(store.getState()).token) markAsRead({ channelId });
  });
  useEffect(() => {
    if (!isOpen) return;
    markAsReadOnServer();
    return () => markAsReadOnServer();
  }, [isOpen]);
  // Called after each new connection. If the last request failed while the device was offline, send it again.
  useReconnectListener(() => {
    if (isOpen && hasMarkingFailed) markAsRead({ channelId });
  });

  const isActive = useSyncExternalStore(foregroundState.subscribe, foregroundState.isActive);
  const lastReadPostKey = useRef<string>(undefined);
  const markNewestPostAsRead = useEffectEvent(([newestPost]: ChatItemFromPost[]) => {
    markAsReadInCache(channelId);
    const newestPostKey = newestPost ? getChatItemKey(newestPost, 0) : '';
    // The server already counts the user's own posts as read.
    const isOwnPost = newestPost && 'userId' in newestPost.data && newestPost.data.userId === chatUser.userId;
    if (lastReadPostKey.current !== undefined && lastReadPostKey.current !== newestPostKey && !isOwnPost)
      markAsRead({ channelId });
    lastReadPostKey.current = newestPostKey;
  });
  useEffect(() => {
    if (!isOpen || !isActive || !posts) return;
    const timer = setTimeout(markNewestPostAsRead, 300, posts);
    return () => clearTimeout(timer);
  }, [isOpen, isActive, posts]);
}

const LOADING_TIMEOUT_MS = 6000;

/** Reports a chat that loads too slowly. For privacy, `loadingState` must contain neither messages nor names. */
function useReportSlowLoading(isLoading: boolean, loadingState: Record<string, unknown>) {
  const report = useEffectEvent(() =>
    captureSentryEvent({ message: 'Chat screen not loaded', level: 'error', extra: loadingState }),
  );
  const serializedState = JSON.stringify(loadingState);
  // Each change of the state restarts the timer, because the chat loads in several steps.
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(report, LOADING_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isLoading, serializedState]);
}

/** Loads a visit and its posts, and keeps both up to date. Once they are visible, later errors don't hide them. */
export function useVisitChat(reservationId: string) {
  const { me: chatUser, isLoadingLogin, isErrorLogin, isSuccessLogin } = useMattermost();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CHAT' });
  const visitQuery = useReservationDetail(reservationId);
  const { isNotFound, errorMessage } = getPageState(visitQuery, { notFoundMessage: t('GONE') });
  const { data: visit } = visitQuery;
  const { channelId = '', status } = visit?.session ?? {};
  const postsQuery = useChannelPosts(channelId, Boolean(chatUser.token));
  const hasPosts = Boolean(postsQuery.pagingInfo);
  useMarkAsRead(channelId, hasPosts ? postsQuery.data : undefined);
  const { hasGivenUpSignIn, retrySignIn } = useChatSignIn(reservationId, postsQuery.dataUpdatedAt);

  const hasVisitFailed = !visit && (visitQuery.isError || isNotFound);
  const failures = {
    reservation: hasVisitFailed,
    posts: postsQuery.isError && !hasPosts,
    signIn: hasGivenUpSignIn && !hasPosts,
  };
  const isError = Object.values(failures).some(Boolean);
  const isLoading = !isError && (!visit || (Boolean(channelId) && !hasPosts));
  useReportSlowLoading(isLoading, {
    reservationId,
    sessionStatus: status,
    hasSession: Boolean(visit?.session),
    channelId,
    mattermostUserId: chatUser.userId,
    failures,
    isReservationLoading: !visit,
    arePostsLoading: Boolean(channelId) && !hasPosts,
    signIn: { isLoadingLogin, isErrorLogin, isSuccessLogin, isSignedIn: Boolean(chatUser.token) },
  });
  const pageProps = {
    isLoading,
    isError,
    isNotFound,
    // If the chat server has rejected the token, `postsQuery.error` has no message. Show a general one in that case.
    errorMessage:
      (hasVisitFailed ? errorMessage : postsQuery.error.message) ||
      (failures.posts ? getErrorText('SERVER_ERROR') : undefined),
    onRetry() {
      if (hasVisitFailed) visitQuery.refetch();
      // Without a token, this request would fail. The posts load by themselves after the next sign-in.
      if (failures.posts && chatUser.token) postsQuery.refetch();
      retrySignIn();
    },
  };
  return { visit, channelId, status, postsQuery, userId: chatUser.userId, pageProps };
}
