import { useWhenScreenUncovered } from '@mirvela/ui/src/overlay/layers';
import { useEffect, useEffectEvent } from 'react';
import { EMPTY_DRAFT, type FormDraft, formDraftReducer, getUnsavedChanges, isSame } from './formDraft';
import { usePersistentDraft } from './usePersistentDraft';
import { useSaveErrorToast } from './useSaveErrorToast';

type Options<Fields, Tries> = {
  /** Tells the form from all others of hers, also from those of the same kind. */
  draftKey: string;
  /** What the server has, by field, or what a new form begins with. */
  savedValues: Fields;
  /** What the form begins with, if it proposes something. */
  initialDraft?: FormDraft<Fields>;
  /** Closes the form when all is saved. */
  close: () => void;
  /** It stands in a sheet, which closes over whatever is in front. */
  isSheet?: boolean;
  /** Whether the server has all of it by now, though no answer has said so. Without it the fields are compared. */
  isAlreadySaved?: (values: Fields, tries?: Tries) => boolean;
};

/**
 * A form that holds her changes, not a copy of the data. It sends only what she has changed, once for each press, and
 * closes when she has changed nothing since: at once, or when she is back from what she has opened over it. What becomes
 * of them stands in `draft.ts`.
 */
export function useForm<Fields extends object, Tries extends object = object>({
  draftKey,
  savedValues,
  initialDraft = EMPTY_DRAFT,
  close,
  isSheet = false,
  isAlreadySaved,
}: Options<Fields, Tries>) {
  const settle = (latest: FormDraft<Fields>, type: 'open' | 'leave' | 'lose') => {
    const isOver =
      latest.proposedDays &&
      initialDraft.proposedDays &&
      latest.proposedDays[1] < initialDraft.proposedDays[0];
    if (latest.stage === 'unsaved' && isOver) return undefined;
    const values = { ...savedValues, ...latest.changes };
    const hasAll = isAlreadySaved?.(values, latest.attempts as Tries) ?? isSame(values, savedValues);
    return formDraftReducer(latest, { type: hasAll && latest.stage === 'unsaved' ? 'arrive' : type });
  };
  const [draft, setDraft] = usePersistentDraft(draftKey, initialDraft, settle);
  const { changes, stage } = draft;
  const unsaved = getUnsavedChanges(draft, savedValues);
  const leadBack = useSaveErrorToast();

  const isSaved = stage === 'saved';
  useWhenScreenUncovered(isSaved && !isSheet, close);
  const closeSheet = useEffectEvent(close);
  useEffect(() => {
    if (isSaved && isSheet) closeSheet();
  }, [isSaved, isSheet]);

  return {
    /** All fields, as she sees them. */
    values: { ...savedValues, ...changes },
    changes,
    change(part: Partial<Fields> | ((latest: Partial<Fields>) => Partial<Fields>)) {
      setDraft((latest) =>
        formDraftReducer(latest, {
          type: 'change',
          part: typeof part === 'function' ? part(latest.changes) : part,
          savedValues,
        }),
      );
    },
    /** There is something to save, or about to be saved. */
    isChanged: isSaved || Object.keys(unsaved).length > 0,
    /** It is being saved, or about to close. */
    isSaving: isSaved || stage === 'sending' || stage === 'left',
    /** Hands over what she has changed. Whoever sends it tells her of a failure: her changes are still there then. */
    async save(send: (unsaved: Partial<Fields>, tries: Tries) => Promise<unknown>) {
      const attempts = draft.attempts ?? {};
      let isBusy = false;
      // The screen shows that the form is busy only a moment after the press.
      setDraft((latest) => {
        const next = formDraftReducer(latest, { type: 'send', attempts });
        isBusy = next === latest;
        return next;
      });
      if (isBusy) return;
      try {
        await send(unsaved, attempts as Tries);
        setDraft((latest) => formDraftReducer(latest, { type: 'save', sent: changes }));
      } catch (failure) {
        setDraft((latest) => formDraftReducer(latest, { type: 'fail' }));
        leadBack(failure);
      }
    },
    /** Closes the form whatever she has entered: what it was about is gone. */
    discardAndClose: () =>
      setDraft((latest) => formDraftReducer(latest, { type: 'save', sent: latest.changes })),
    /** She has closed the sheet around it, which stays. */
    handleClosed: () => setDraft((latest) => settle(latest, 'leave')),
  };
}
