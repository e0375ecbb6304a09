import { useReducedMotion } from '@mirvela/core';
import {
  useAssistFlowAnswerMutation,
  useAssistFlowRatingSessionMutation,
  useAssistFlowRestartSessionMutation,
  useSetAssistFlowSessionQuery as useConversationCache,
  useInvalidateAssistFlowSessions as useRefetchSession,
} from '@mirvela/data/src/assistant/assistant';
import { createConversationActions } from './createConversationActions';
import { FOOTER_CLOSE_DURATION_MS } from './footer/ConversationFooter';

/** Returns the actions of the assistant's chat. `isRestarting` is true until the new conversation has loaded. */
export function useConversationActions() {
  const conversationCache = useConversationCache();
  const { refetch } = useRefetchSession();
  const { mutateAsync: sendAnswer } = useAssistFlowAnswerMutation();
  const { mutateAsync: sendRating } = useAssistFlowRatingSessionMutation();
  const { mutateAsync: sendRestart, isLoading: isRestarting } = useAssistFlowRestartSessionMutation();
  const footerCloseDurationMs = useReducedMotion() ? 0 : FOOTER_CLOSE_DURATION_MS;
  return {
    ...createConversationActions({
      conversationCache,
      refetch,
      sendAnswer,
      sendRating,
      sendRestart,
      footerCloseDurationMs,
    }),
    isRestarting,
  };
}
