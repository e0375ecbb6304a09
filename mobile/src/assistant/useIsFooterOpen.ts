import { useEffect, useState } from 'react';

/** The open footer covers the last messages. Show them for this time before it opens for the first time. */
const FIRST_OPENING_DELAY_MS = 300;

type FooterState = {
  /** Identifies the footer's content. Undefined during a typing animation or a request: the footer is closed then. */
  footerKey?: string;
  /** Changes when the conversation is restarted. The first opening of the footer is then delayed again. */
  conversationKey?: string;
  /**
   * Whether the last message appeared with a typing animation. The user has then already read it, so the footer opens
   * without a delay.
   */
  wasLastMessageTyped: boolean;
};

/** Whether the footer is open. Returns false for a moment when its content changes, so that it closes first. */
export function useIsFooterOpen({ footerKey, conversationKey, wasLastMessageTyped }: FooterState): boolean {
  const [lastOpenedFooter, setLastOpenedFooter] = useState<Omit<FooterState, 'wasLastMessageTyped'>>();
  const delayMs =
    wasLastMessageTyped || lastOpenedFooter?.conversationKey === conversationKey ? 0 : FIRST_OPENING_DELAY_MS;
  const isWaitingToOpen = footerKey !== undefined && footerKey !== lastOpenedFooter?.footerKey;
  useEffect(() => {
    if (!isWaitingToOpen) return;
    const timeout = setTimeout(() => setLastOpenedFooter({ footerKey, conversationKey }), delayMs);
    return () => clearTimeout(timeout);
  }, [isWaitingToOpen, footerKey, conversationKey, delayMs]);
  return footerKey !== undefined && !isWaitingToOpen;
}
