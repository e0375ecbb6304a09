import { useEffect, useState } from 'react';

/** At the beginning she first sees where the two stand. */
const ENTRY = 300;

type Offer = {
  /** What the footer is to show, and for which step. Empty as long as somebody speaks. */
  footerKey?: string;
  /** Names the conversation: another one begins like an entry. */
  conversationKey?: string;
  /** Vimo has just finished writing. */
  isFresh: boolean;
};

/** Whether the footer stands open. It closes before it offers something else. */
export function useIsFooterOpen({ footerKey, conversationKey, isFresh }: Offer): boolean {
  const [opened, setOpened] = useState<Omit<Offer, 'isFresh'>>();
  const delay = isFresh || opened?.conversationKey === conversationKey ? 0 : ENTRY;
  const waits = footerKey !== undefined && footerKey !== opened?.footerKey;
  useEffect(() => {
    if (!waits) return;
    const opening = setTimeout(() => setOpened({ footerKey, conversationKey }), delay);
    return () => clearTimeout(opening);
  }, [waits, footerKey, conversationKey, delay]);
  return footerKey !== undefined && !waits;
}
