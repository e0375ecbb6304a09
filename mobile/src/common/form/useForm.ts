import { useCallWhenScreenIsVisible } from '@mirvela/ui/src/overlay/layers';
import { useEffect, useEffectEvent } from 'react';
import { EMPTY_DRAFT, type FormDraft, formDraftReducer, getUnsavedChanges, isSameRecord } from './formDraft';
import { type DraftEvent, usePersistentDraft } from './usePersistentDraft';
import { useSaveErrorToast } from './useSaveErrorToast';

type Options<Fields, SaveAttempts> = {
  /** Identifies the draft. It must be unique for each form and each edited record, for example "reminder 7". */
  draftKey: string;
  /** The values on the server, or the default values of a new record. */
  savedValues: Fields;
  /** Changes that the form suggests to the user when it opens. */
  suggestedDraft?: FormDraft<Fields>;
  /** Called when all changes are saved. Must close the form. */
  close: () => void;
  /**
   * Calls `close` immediately after saving, even if a bottom sheet or another screen covers the form. By default, a
   * covered form stays open until the user returns to it. Set this if the form is in a bottom sheet.
   */
  closesBehindOtherScreens?: boolean;
  /**
   * Checks whether the server already has these values, for example after a request without a response. By default,
   * they are compared with `savedValues`. Compare all fields, for example with `isSameRecord`. If you forget a field
   * and the user has changed only that one, the form thinks that it is already saved and deletes the change.
   */
  isAlreadySaved?: (values: Fields, saveAttempts?: SaveAttempts) => boolean;
};

/**
 * Manages the state of a form. It stores only the user's changes, so that data which loads later can't overwrite them,
 * and sends only the changed fields. After saving, the form closes, unless the user has changed something in the
 * meantime. If another screen covers the form, it closes when the user returns to it. `formDraft.ts` describes what
 * happens with unsaved changes.
 */
export function useForm<Fields extends object, SaveAttempts extends object = object>({
  draftKey,
  savedValues,
  suggestedDraft = EMPTY_DRAFT,
  close,
  closesBehindOtherScreens = false,
  isAlreadySaved,
}: Options<Fields, SaveAttempts>) {
  const getDraftAfterOpenOrClose = (latestDraft: FormDraft<Fields>, type: DraftEvent) => {
    const arePreselectedDaysOver =
      latestDraft.preselectedDayRange &&
      suggestedDraft.preselectedDayRange &&
      latestDraft.preselectedDayRange[1] < suggestedDraft.preselectedDayRange[0];
    if (latestDraft.stage === 'possiblyUnsaved' && arePreselectedDaysOver) return undefined;
    const values = { ...savedValues, ...latestDraft.changes };
    const isOnServer =
      isAlreadySaved?.(values, latestDraft.saveAttempts as SaveAttempts) ?? isSameRecord(values, savedValues);
    return formDraftReducer(latestDraft, {
      type: isOnServer && latestDraft.stage === 'possiblyUnsaved' ? 'changesFoundOnServer' : type,
    });
  };
  const [draft, setDraft] = usePersistentDraft(draftKey, suggestedDraft, getDraftAfterOpenOrClose);
  const { changes, stage } = draft;
  const unsavedChanges = getUnsavedChanges(draft, savedValues);
  const showSaveError = useSaveErrorToast();

  const isSaved = stage === 'saved';
  useCallWhenScreenIsVisible(isSaved && !closesBehindOtherScreens, close);
  const closeForm = useEffectEvent(close);
  useEffect(() => {
    if (isSaved && closesBehindOtherScreens) closeForm();
  }, [isSaved, closesBehindOtherScreens]);

  return {
    /** All fields, including the user's changes. */
    values: { ...savedValues, ...changes },
    changes,
    change(newValues: Partial<Fields> | ((latestChanges: Partial<Fields>) => Partial<Fields>)) {
      setDraft((latestDraft) =>
        formDraftReducer(latestDraft, {
          type: 'changed',
          changedFields: typeof newValues === 'function' ? newValues(latestDraft.changes) : newValues,
          savedValues,
        }),
      );
    },
    /** Whether there are changes to save. Stays true after saving until the form has closed. */
    isChanged: isSaved || Object.keys(unsavedChanges).length > 0,
    /** Whether the form is being saved. Stays true after saving until the form has closed. */
    isSaving: isSaved || stage === 'sending' || stage === 'sendingInBackground',
    /**
     * Calls `send` with the changed fields. `send` must show its own error message. The changes stay in the form after
     * an error. `send` can remember in `saveAttempts` what it has already sent, so that a retry doesn't create the same
     * record twice.
     */
    async save(send: (unsavedChanges: Partial<Fields>, saveAttempts: SaveAttempts) => Promise<unknown>) {
      const saveAttempts = draft.saveAttempts ?? {};
      let isAlreadySending = false;
      // The button is disabled only after the next render. Until then, ignore further presses here.
      setDraft((latestDraft) => {
        const nextDraft = formDraftReducer(latestDraft, { type: 'sendingStarted', saveAttempts });
        isAlreadySending = nextDraft === latestDraft;
        return nextDraft;
      });
      if (isAlreadySending) return;
      try {
        await send(unsavedChanges, saveAttempts as SaveAttempts);
        setDraft((latestDraft) => formDraftReducer(latestDraft, { type: 'saved', savedFields: changes }));
      } catch (error) {
        setDraft((latestDraft) => formDraftReducer(latestDraft, { type: 'failed' }));
        showSaveError(error);
      }
    },
    /** Closes the form without saving, for example because the edited record has been deleted. */
    discardAndClose: () =>
      // Treat the changes as saved: the form then closes without sending them.
      setDraft((latestDraft) =>
        formDraftReducer(latestDraft, { type: 'saved', savedFields: latestDraft.changes }),
      ),
    /** Call this when the user closes the form but its component stays mounted, for example in a bottom sheet. */
    markAsClosed: () => setDraft((latestDraft) => getDraftAfterOpenOrClose(latestDraft, 'closed')),
  };
}
