import { useWhenUncovered } from '@mirvela/ui/src/overlay/layers';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { afterSaving, BLANK, type Draft, unsavedOf, whileSending, withChanges } from './draft';

type Options<Fields> = {
  /** What the server has, by field, or what a new form begins with. */
  stored: Fields;
  /** Closes the form when all is saved. */
  close: () => void;
  /** It stands in a sheet, which closes over whatever is in front. */
  isSheet?: boolean;
};

/**
 * A form that holds her changes, not a copy of the data. It sends only what she has changed, once for each press, and
 * closes when she has changed nothing since: at once, or when she is back from what she has opened over it.
 */
export function useForm<Fields extends object>({ stored, close, isSheet = false }: Options<Fields>) {
  const [draft, setDraft] = useState<Draft<Fields>>(BLANK);
  const { changes, isSending, isSaved } = draft;
  const unsaved = unsavedOf(draft, stored);

  useWhenUncovered(isSaved && !isSheet, close);
  const closeSheet = useEffectEvent(close);
  useEffect(() => {
    if (isSaved && isSheet) closeSheet();
  }, [isSaved, isSheet]);

  // The screen shows that the form is busy only a moment after the press.
  const isBusy = useRef(false);
  const isForgotten = useRef(false);

  return {
    /** All fields, as she sees them. */
    values: { ...stored, ...changes },
    changes,
    change(part: Partial<Fields> | ((latest: Partial<Fields>) => Partial<Fields>)) {
      isForgotten.current = false;
      setDraft((latest) =>
        withChanges(latest, typeof part === 'function' ? part(latest.changes) : part, stored),
      );
    },
    /** There is something to save, or about to be saved. */
    isChanged: isSaved || Object.keys(unsaved).length > 0,
    /** It is being saved, or about to close. */
    isSaving: isSending || isSaved,
    /** Hands over what she has changed. Whoever sends it tells her of a failure: her changes are still there then. */
    async save(send: (unsaved: Partial<Fields>) => Promise<unknown>) {
      if (isBusy.current || isSaved) return;
      isBusy.current = true;
      isForgotten.current = false;
      setDraft(whileSending);
      try {
        await send(unsaved);
        setDraft((latest) => (isForgotten.current ? BLANK : afterSaving(latest, changes)));
      } catch {
        setDraft((latest) => ({ ...latest, isSending: false }));
      }
      isBusy.current = false;
    },
    /** Closes the form whatever she has entered: what it was about is gone. */
    finish: () => setDraft((latest) => ({ ...latest, isSaved: true })),
    /** Begins anew. What is on its way is kept until the server has it: if that fails, it is still there. */
    forget() {
      if (isBusy.current) isForgotten.current = true;
      else setDraft(BLANK);
    },
  };
}
