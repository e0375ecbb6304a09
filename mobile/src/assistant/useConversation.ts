import { useReducedMotion } from '@mirvela/core';
import {
  useAssistFlowAnswerMutation,
  useAssistFlowRatingSessionMutation,
  useAssistFlowRestartSessionMutation,
  useInvalidateAssistFlowSessions,
  useSetAssistFlowSessionQuery,
} from '@mirvela/data/src/assistant/assistant';
import { createConversation } from './conversation';
import { FOOTER_CLOSE_DURATION } from './footer/AssistFooter';

/** What she can do in her conversation with Vimo. */
export function useConversation() {
  const cache = useSetAssistFlowSessionQuery();
  const { refetch } = useInvalidateAssistFlowSessions();
  const { mutateAsync: send } = useAssistFlowAnswerMutation();
  const { mutateAsync: rate } = useAssistFlowRatingSessionMutation();
  const { mutateAsync: restart, isLoading: isRestarting } = useAssistFlowRestartSessionMutation();
  const closeDuration = useReducedMotion() ? 0 : FOOTER_CLOSE_DURATION;
  return { ...createConversation({ cache, refetch, send, rate, restart, closeDuration }), isRestarting };
}
