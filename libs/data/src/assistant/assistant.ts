import { useMemo } from 'react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import { takePrefetchedOrFetchPath } from '../query/prefetch';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { mergeConversation } from './mergeConversation';
import type { AssistAnswer, AssistNode, AssistResponse, AssistSession } from './types';

const CONVERSATION_KEY = [URLS.ASSIST_FLOWS_SESSIONS];

/** Loads the user's conversation with the assistant. `mergeConversation` keeps a message that is still being sent. */
export function useAssistFlowSessionsQuery(enabled = true, silent = false) {
  const { getQueryData } = useQueryClient();
  return useFetchApiQuery<AssistSession>({
    queryKey: CONVERSATION_KEY,
    async queryFn() {
      const response = await takePrefetchedOrFetchPath<AssistSession>(URLS.ASSIST_FLOWS_SESSIONS);
      return {
        ...response,
        data: mergeConversation(getQueryData<AssistSession>(CONVERSATION_KEY), response.data),
      };
    },
    enabled,
    silent,
    // The cached conversation also contains a text that couldn't be sent.
    cacheTime: Number.POSITIVE_INFINITY,
  });
}

/**
 * Returns functions that read and change the cached response of `useAssistFlowSessionsQuery`, which is the
 * conversation. They send no requests. Without a cached conversation, they do nothing.
 */
export function useSetAssistFlowSessionQuery() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();
  return useMemo(() => {
    const editSession = (update: (session: AssistSession) => void) =>
      setQueryData<AssistSession>(CONVERSATION_KEY, update);
    const addNode = (node: AssistNode) =>
      editSession(({ nodes }) => {
        nodes.push(node);
      });
    return {
      getSession: () => getQueryData<AssistSession>(CONVERSATION_KEY),
      /** The cached conversation may be outdated: its last refetch failed or is still running. */
      isInvalidated: () => Boolean(queryClient.getQueryState(CONVERSATION_KEY)?.isInvalidated),
      addNode,
      /** The same function. Other programs call it by this name. */
      setNewMessage: addNode,
      updateNode: (id: number, patch: Partial<AssistNode>) =>
        editSession(({ nodes }) => {
          const node = nodes.find((candidate) => candidate.id === id);
          if (node) Object.assign(node, patch);
        }),
      removeNode: (id: number) =>
        editSession((session) => {
          session.nodes = session.nodes.filter((node) => node.id !== id);
        }),
      updateSession: (patch: Partial<AssistSession>) =>
        editSession((session) => {
          Object.assign(session, patch);
        }),
    };
  }, [queryClient, getQueryData, setQueryData]);
}

export function useInvalidateAssistFlowSessions() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => queryClient.invalidateQueries({ queryKey: CONVERSATION_KEY }),
    /** If a fetch is already running, waits for it instead of starting another one. */
    refetch: () => queryClient.refetchQueries({ queryKey: CONVERSATION_KEY }, { cancelRefetch: false }),
  };
}

type SessionReference = { sessionId?: number };

/**
 * Sends the user's answer. The response contains the next step (`node`). The screen adds it to the conversation, in
 * place of the loading placeholder.
 */
export function useAssistFlowAnswerMutation() {
  const { queryClient } = useQueryClient();
  const { updateSession } = useSetAssistFlowSessionQuery();
  return useFetchApiMutation({
    mutationFn: async ({ sessionId, ...answer }: SessionReference & AssistAnswer & { nodeId: number }) =>
      requireField(
        await FetchApi.instance.post<AssistResponse>(URLS.ASSIST_FLOWS_ANSWER(sessionId), answer),
        'node',
      ),
    queriesToRefetch: [CONVERSATION_KEY],
    refetchesOnlyOnError: true,
    async onSuccess({ data }) {
      // A refetch that started before this request would overwrite the new state. Cancel it.
      await queryClient.cancelQueries({ queryKey: CONVERSATION_KEY });
      const { node: _nextStep, ...session } = data;
      if (session.sessionId) updateSession({ chatRemaining: undefined, ...session });
    },
  });
}

/** Restarts the conversation. Stays loading until the new conversation has been fetched. */
export function useAssistFlowRestartSessionMutation() {
  const { invalidate } = useInvalidateAssistFlowSessions();
  return useFetchApiMutation({
    mutationFn: ({ sessionId }: SessionReference) =>
      FetchApi.instance.post(URLS.ASSIST_FLOWS_SESSIONS_RESTART(sessionId)),
    queriesToRefetch: [CONVERSATION_KEY],
    refetchesOnlyOnError: true,
    onSuccess: invalidate,
  });
}

export type AssistRating = 'like' | 'dislike';

/** Sends a rating of the conversation ("session"). Stays loading until the conversation has been refetched. */
export function useAssistFlowRatingSessionMutation() {
  const { invalidate } = useInvalidateAssistFlowSessions();
  return useFetchApiMutation({
    mutationFn: ({ sessionId, value }: SessionReference & { value: AssistRating }) =>
      FetchApi.instance.post(URLS.ASSIST_FLOWS_RATING(sessionId), { value }),
    queriesToRefetch: [CONVERSATION_KEY],
    refetchesOnlyOnError: true,
    onSuccess: invalidate,
  });
}
