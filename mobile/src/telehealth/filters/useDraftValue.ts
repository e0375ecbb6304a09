import { useState } from 'react';

/** The value in an editor before the user applies it. Resets when the editor opens or the applied value changes. */
export function useDraftValue<Value>(appliedValue: Value, isOpen: boolean) {
  const [draft, setDraft] = useState(appliedValue);
  const [previous, setPrevious] = useState({ appliedValue, isOpen });
  if (previous.appliedValue !== appliedValue || previous.isOpen !== isOpen) {
    setPrevious({ appliedValue, isOpen });
    // Don't reset the draft when the editor closes: it would visibly change during the closing animation.
    if (isOpen || previous.appliedValue !== appliedValue) setDraft(appliedValue);
  }
  return [draft, setDraft] as const;
}
