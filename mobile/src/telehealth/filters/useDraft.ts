import { useState } from 'react';

/** What an open editor works on. It starts from what holds, at each opening and whenever that changes. */
export function useDraft<Value>(held: Value, isOpen: boolean) {
  const [draft, setDraft] = useState(held);
  const [start, setStart] = useState({ held, isOpen });
  if (start.held !== held || start.isOpen !== isOpen) {
    setStart({ held, isOpen });
    // An editor that closes shows its last state until it has gone.
    if (isOpen || start.held !== held) setDraft(held);
  }
  return [draft, setDraft] as const;
}
