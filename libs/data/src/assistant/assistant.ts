import { useMemo } from 'react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import { fetchPath } from '../query/prefetch';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { mergeSession } from './mergeSession';
import type { AssistAnswer, AssistNode, AssistResponse, AssistSession } from './types';

const KEY = [URLS.ASSIST_FLOWS_SESSIONS];

/** Her conversation with the assistant. */
export function useAssistFlowSessionsQuery(enabled = true, silent = false) {
  const { getQueryData } = useQueryClient();
  return useFetchApiQuery<AssistSession>({
    queryKey: KEY,
    async queryFn() {
      const reply = await fetchPath<AssistSession>(URLS.ASSIST_FLOWS_SESSIONS);
      return { ...reply, data: mergeSession(getQueryData<AssistSession>(KEY), reply.data) };
    },
    enabled,
    silent,
  });
}

/** Edits the conversation that is cached. Where there is none, nothing happens. */
export function useSetAssistFlowSessionQuery() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();
  return useMemo(() => {
    const edit = (change: (session: AssistSession) => void) => setQueryData<AssistSession>(KEY, change);
    const addNode = (node: AssistNode) =>
      edit(({ nodes }) => {
        nodes.push(node);
      });
    return {
      getSession: () => getQueryData<AssistSession>(KEY),
      /** Whether the server may have gone on: the last reading has failed, or is still to come. */
      isInvalidated: () => Boolean(queryClient.getQueryState(KEY)?.isInvalidated),
      addNode,
      updateNode: (id: number, patch: Partial<AssistNode>) =>
        edit(({ nodes }) => {
          const node = nodes.find((one) => one.id === id);
          if (node) Object.assign(node, patch);
        }),
      removeNode: (id: number) =>
        edit((session) => {
          session.nodes = session.nodes.filter((node) => node.id !== id);
        }),
      updateSession: (patch: Partial<AssistSession>) =>
        edit((session) => {
          Object.assign(session, patch);
        }),
    };
  }, [queryClient, getQueryData, setQueryData]);
}

export function useInvalidateAssistFlowSessions() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }),
    /** Ends with the fetch in flight, or with a new one. */
    refetch: () => queryClient.refetchQueries({ queryKey: KEY }, { cancelRefetch: false }),
  };
}

type Session = { sessionId?: number };

/** Sends what she chose or wrote. The step that the reply brings is left to the screen, which waits for it. */
export function useAssistFlowAnswerMutation() {
  const { queryClient } = useQueryClient();
  const { updateSession } = useSetAssistFlowSessionQuery();
  return useFetchApiMutation({
    mutationFn: async ({ sessionId, ...answer }: Session & AssistAnswer & { nodeId: number }) =>
      requireField(
        await FetchApi.instance.post<AssistResponse>(URLS.ASSIST_FLOWS_ANSWER(sessionId), answer),
        'node',
      ),
    invalidates: [KEY],
    invalidatesOnlyOnError: true,
    async onSuccess({ data }) {
      // A reading from before the answer would undo it.
      await queryClient.cancelQueries({ queryKey: KEY });
      const { node: _, ...session } = data;
      if (session.sessionId) updateSession({ chatRemaining: undefined, ...session });
    },
  });
}

/** Begins the conversation anew, and ends when that has been read. */
export function useAssistFlowRestartSessionMutation() {
  const { invalidate } = useInvalidateAssistFlowSessions();
  return useFetchApiMutation({
    mutationFn: ({ sessionId }: Session) =>
      FetchApi.instance.post(URLS.ASSIST_FLOWS_SESSIONS_RESTART(sessionId)),
    invalidates: [KEY],
    invalidatesOnlyOnError: true,
    onSuccess: invalidate,
  });
}

export type AssistRating = 'like' | 'dislike';

/** Tells how the conversation was, and ends when it has been refetched. */
export function useAssistFlowRatingSessionMutation() {
  const { invalidate } = useInvalidateAssistFlowSessions();
  return useFetchApiMutation({
    mutationFn: ({ sessionId, value }: Session & { value: AssistRating }) =>
      FetchApi.instance.post(URLS.ASSIST_FLOWS_RATING(sessionId), { value }),
    invalidates: [KEY],
    invalidatesOnlyOnError: true,
    onSuccess: invalidate,
  });
}
