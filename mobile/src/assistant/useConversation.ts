import { useReducedMotion } from '@mirvela/core';
import {
  useAssistFlowAnswerMutation,
  useAssistFlowRatingSessionMutation,
  useAssistFlowRestartSessionMutation,
  useInvalidateAssistFlowSessions,
  useSetAssistFlowSessionQuery,
} from '@mirvela/data/src/assistant/assistant';
import { conversationWith } from './conversation';
import { CLOSING } from './footer/AssistFooter';

/** What she can do in her conversation with Vimo. */
export function useConversation() {
  const cache = useSetAssistFlowSessionQuery();
  const { settle } = useInvalidateAssistFlowSessions();
  const { mutateAsync: send } = useAssistFlowAnswerMutation();
  const { mutateAsync: rate } = useAssistFlowRatingSessionMutation();
  const { mutateAsync: restart, isLoading: isRestarting } = useAssistFlowRestartSessionMutation();
  const closing = useReducedMotion() ? 0 : CLOSING;
  return { ...conversationWith({ cache, read: settle, send, rate, restart, closing }), isRestarting };
}
