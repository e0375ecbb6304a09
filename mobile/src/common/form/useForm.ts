import { useWhenUncovered } from '@mirvela/ui/src/overlay/layers';
import { useEffect, useEffectEvent } from 'react';
import { after, BLANK, type Draft, isSame, unsavedOf } from './draft';
import { useKept } from './useKept';
import { useWayBack } from './useWayBack';

type Options<Fields, Tries> = {
  /** Tells the form from all others of hers, also from those of the same kind. */
  name: string;
  /** What the server has, by field, or what a new form begins with. */
  stored: Fields;
  /** What the form begins with, if it proposes something. */
  initial?: Draft<Fields>;
  /** Closes the form when all is saved. */
  close: () => void;
  /** It stands in a sheet, which closes over whatever is in front. */
  isSheet?: boolean;
  /** Whether the server has all of it by now, though no answer has said so. Without it the fields are compared. */
  isStored?: (values: Fields, tries?: Tries) => boolean;
};

/**
 * A form that holds her changes, not a copy of the data. It sends only what she has changed, once for each press, and
 * closes when she has changed nothing since: at once, or when she is back from what she has opened over it. What becomes
 * of them stands in `draft.ts`.
 */
export function useForm<Fields extends object, Tries extends object = object>({
  name,
  stored,
  initial = BLANK,
  close,
  isSheet = false,
  isStored,
}: Options<Fields, Tries>) {
  const settle = (latest: Draft<Fields>, type: 'open' | 'leave' | 'lose') => {
    const isOver = latest.days && initial.days && latest.days[1] < initial.days[0];
    if (latest.stage === 'unsaved' && isOver) return undefined;
    const values = { ...stored, ...latest.changes };
    const hasAll = isStored?.(values, latest.tries as Tries) ?? isSame(values, stored);
    return after(latest, { type: hasAll && latest.stage === 'unsaved' ? 'arrive' : type });
  };
  const [draft, setDraft] = useKept(name, initial, settle);
  const { changes, stage } = draft;
  const unsaved = unsavedOf(draft, stored);
  const leadBack = useWayBack();

  const isSaved = stage === 'saved';
  useWhenUncovered(isSaved && !isSheet, close);
  const closeSheet = useEffectEvent(close);
  useEffect(() => {
    if (isSaved && isSheet) closeSheet();
  }, [isSaved, isSheet]);

  return {
    /** All fields, as she sees them. */
    values: { ...stored, ...changes },
    changes,
    change(part: Partial<Fields> | ((latest: Partial<Fields>) => Partial<Fields>)) {
      setDraft((latest) =>
        after(latest, {
          type: 'change',
          part: typeof part === 'function' ? part(latest.changes) : part,
          stored,
        }),
      );
    },
    /** There is something to save, or about to be saved. */
    isChanged: isSaved || Object.keys(unsaved).length > 0,
    /** It is being saved, or about to close. */
    isSaving: isSaved || stage === 'sending' || stage === 'left',
    /** Hands over what she has changed. Whoever sends it tells her of a failure: her changes are still there then. */
    async save(send: (unsaved: Partial<Fields>, tries: Tries) => Promise<unknown>) {
      const tries = draft.tries ?? {};
      let isBusy = false;
      // The screen shows that the form is busy only a moment after the press.
      setDraft((latest) => {
        const next = after(latest, { type: 'send', tries });
        isBusy = next === latest;
        return next;
      });
      if (isBusy) return;
      try {
        await send(unsaved, tries as Tries);
        setDraft((latest) => after(latest, { type: 'save', sent: changes }));
      } catch (failure) {
        setDraft((latest) => after(latest, { type: 'fail' }));
        leadBack(failure);
      }
    },
    /** Closes the form whatever she has entered: what it was about is gone. */
    finish: () => setDraft((latest) => after(latest, { type: 'save', sent: latest.changes })),
    /** She has closed the sheet around it, which stays. */
    forget: () => setDraft((latest) => settle(latest, 'leave')),
  };
}
