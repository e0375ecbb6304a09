import { useEffect, useState } from 'react';

/** Delay before the footer first opens, so that the user sees the last messages before it covers a part of them. */
const INITIAL_DELAY_MS = 300;

type FooterState = {
  /** Changes with the footer's content. Undefined while a message is being typed or sent: the footer is closed then. */
  footerKey?: string;
  /** Changes when the conversation is restarted. The footer then waits for the initial delay again. */
  conversationKey?: string;
  /** The user has just watched the last message being typed, so the footer opens without a delay. */
  isNewMessage: boolean;
};

/** Whether the footer is open. Returns false for a moment when its content changes, so that it closes first. */
export function useIsFooterOpen({ footerKey, conversationKey, isNewMessage }: FooterState): boolean {
  const [lastOpened, setLastOpened] = useState<Omit<FooterState, 'isNewMessage'>>();
  const delayMs = isNewMessage || lastOpened?.conversationKey === conversationKey ? 0 : INITIAL_DELAY_MS;
  const isOpenPending = footerKey !== undefined && footerKey !== lastOpened?.footerKey;
  useEffect(() => {
    if (!isOpenPending) return;
    const timeout = setTimeout(() => setLastOpened({ footerKey, conversationKey }), delayMs);
    return () => clearTimeout(timeout);
  }, [isOpenPending, footerKey, conversationKey, delayMs]);
  return footerKey !== undefined && !isOpenPending;
}
