import { useWhenUncovered } from '@mirvela/ui/src/overlay/layers';
import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { afterSaving, BLANK, type Draft, leftBehind, unsavedOf, whileSending, withChanges } from './draft';
import { useKept } from './useKept';
import { useWayBack } from './useWayBack';

type Options<Fields, Tries> = {
  /** Tells the form from all others of hers, also from those of the same kind. */
  name: string;
  /** What the server has, by field, or what a new form begins with. */
  stored: Fields;
  /** Closes the form when all is saved. */
  close: () => void;
  /** It stands in a sheet, which closes over whatever is in front. */
  isSheet?: boolean;
  /** Whether a new record is there by now as she has left it, though no answer has said so. */
  isMade?: (values: Fields, tries: Tries) => boolean;
  /** Whether the server has it all. Without it the fields are compared. */
  isStored?: (changes: Partial<Fields>) => boolean;
};

/**
 * A form that holds her changes, not a copy of the data. It sends only what she has changed, once for each press, and
 * closes when she has changed nothing since: at once, or when she is back from what she has opened over it. What it has
 * sent and isn't known to be saved is there again when she opens it anew.
 */
export function useForm<Fields extends object, Tries extends object = object>({
  name,
  stored,
  close,
  isSheet = false,
  isMade,
  isStored = (changes) => Object.keys(unsavedOf({ ...BLANK, changes }, stored)).length === 0,
}: Options<Fields, Tries>) {
  const [draft, setDraft] = useKept<Draft<Fields>>(
    name,
    BLANK,
    leftBehind,
    (latest) => latest.isUnsaved && !latest.isSending && isStored(latest.changes),
  );
  const { changes, isSending, isSaved } = draft;
  const unsaved = unsavedOf(draft, stored);
  /** All fields, as she sees them. */
  const values = { ...stored, ...changes };
  const leadBack = useWayBack();

  useWhenUncovered(isSaved && !isSheet, close);
  const closeSheet = useEffectEvent(close);
  useEffect(() => {
    if (isSaved && isSheet) closeSheet();
  }, [isSaved, isSheet]);

  const forgetMade = useEffectEvent(() => {
    if (!isSending && draft.tries && isMade?.(values, draft.tries as Tries)) setDraft(() => BLANK);
  });
  useLayoutEffect(() => forgetMade(), []);

  return {
    values,
    changes,
    change(part: Partial<Fields> | ((latest: Partial<Fields>) => Partial<Fields>)) {
      setDraft((latest) =>
        withChanges(latest, typeof part === 'function' ? part(latest.changes) : part, stored),
      );
    },
    /** There is something to save, or about to be saved. */
    isChanged: isSaved || Object.keys(unsaved).length > 0,
    /** It is being saved, or about to close. */
    isSaving: isSending || isSaved,
    /** Hands over what she has changed. Whoever sends it tells her of a failure: her changes are still there then. */
    async save(send: (unsaved: Partial<Fields>, tries: Tries) => Promise<unknown>) {
      const tries = draft.tries ?? {};
      let isBusy = false;
      // The screen shows that the form is busy only a moment after the press.
      setDraft((latest) => {
        isBusy = latest.isSending || latest.isSaved;
        return isBusy ? latest : { ...whileSending(latest), tries };
      });
      if (isBusy) return;
      try {
        await send(unsaved, tries as Tries);
        setDraft((latest) => afterSaving(latest, changes));
      } catch (failure) {
        setDraft((latest) => ({ ...latest, isSending: false }));
        leadBack(failure);
      }
    },
    /** Closes the form whatever she has entered: what it was about is gone. */
    finish: () => setDraft((latest) => ({ ...latest, isSaved: true, isUnsaved: false })),
    /** Begins anew, but for what was sent and isn't known to be saved. */
    forget: () =>
      setDraft((latest) => (latest.isSending ? { ...latest, isLeft: true } : (leftBehind(latest) ?? BLANK))),
  };
}
