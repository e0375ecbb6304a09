import { useEffect, useState } from 'react';

/** Wait this long before the footer first opens, so that the user can see the last messages, which it covers. */
const FIRST_OPENING_DELAY_MS = 300;

type FooterState = {
  /** Identifies the footer's content. Undefined during a typing animation or a request: the footer is closed then. */
  footerContentKey?: string;
  /** Changes when the conversation is restarted. The footer then waits again before it opens. */
  conversationKey?: string;
  /**
   * Whether the last message appears with a typing animation. The user has then already read it, so the footer opens
   * without a delay.
   */
  isLastMessageAnimated: boolean;
};

/** Whether the footer is open. Returns false for a moment when its content changes, so that it closes first. */
export function useIsFooterOpen({
  footerContentKey,
  conversationKey,
  isLastMessageAnimated,
}: FooterState): boolean {
  const [lastOpenedFooter, setLastOpenedFooter] = useState<Omit<FooterState, 'isLastMessageAnimated'>>();
  const delayMs =
    isLastMessageAnimated || lastOpenedFooter?.conversationKey === conversationKey
      ? 0
      : FIRST_OPENING_DELAY_MS;
  const isWaitingToOpen =
    footerContentKey !== undefined && footerContentKey !== lastOpenedFooter?.footerContentKey;
  useEffect(() => {
    if (!isWaitingToOpen) return;
    const timeout = setTimeout(() => setLastOpenedFooter({ footerContentKey, conversationKey }), delayMs);
    return () => clearTimeout(timeout);
  }, [isWaitingToOpen, footerContentKey, conversationKey, delayMs]);
  return footerContentKey !== undefined && !isWaitingToOpen;
}
