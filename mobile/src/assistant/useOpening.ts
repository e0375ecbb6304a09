import { useEffect, useState } from 'react';

/** At the beginning she first sees where the two stand. */
const ENTRY = 300;

type Offer = {
  /** What the footer is to show, and for which step. Empty as long as somebody speaks. */
  offer?: string;
  /** Names the conversation: another one begins like an entry. */
  conversation?: string;
  /** Vimo has just finished writing. */
  isWritten: boolean;
};

/** Whether the footer stands open. It closes before it offers something else. */
export function useOpening({ offer, conversation, isWritten }: Offer): boolean {
  const [opened, setOpened] = useState<Omit<Offer, 'isWritten'>>();
  const delay = isWritten || opened?.conversation === conversation ? 0 : ENTRY;
  const waits = offer !== undefined && offer !== opened?.offer;
  useEffect(() => {
    if (!waits) return;
    const opening = setTimeout(() => setOpened({ offer, conversation }), delay);
    return () => clearTimeout(opening);
  }, [waits, offer, conversation, delay]);
  return offer !== undefined && !waits;
}
