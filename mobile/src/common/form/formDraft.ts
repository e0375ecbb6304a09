/**
 * What happens with the user's changes:
 * - editing: they exist only in the open form, and are deleted when the user closes it
 * - sending: a save request is running
 * - sendingInBackground: a save request is running, but the form is closed
 * - possiblyUnsaved: a request has failed, or the session has expired. The server may not have the changes, so they
 *   stay in memory until the user opens the form again
 * - saved: the server has them, and the form can close
 */
type DraftStage = 'editing' | 'sending' | 'sendingInBackground' | 'possiblyUnsaved' | 'saved';

type DraftEvent<Fields> =
  | { type: 'changed'; changedFields: Partial<Fields>; savedValues: Fields }
  | { type: 'sendingStarted'; saveAttempts: object }
  /** The server has confirmed `savedFields`. */
  | { type: 'saved'; savedFields: Partial<Fields> }
  /** The server has rejected the request, or there was no response. */
  | { type: 'failed' }
  /** The request seemed to fail, but newly loaded data shows that the server has saved the changes. */
  | { type: 'changesFoundOnServer' }
  | { type: 'opened' }
  | { type: 'closed' }
  /** The form has closed because the session has expired. The user didn't close it. */
  | { type: 'closedBySessionEnd' };

/**
 * The next stage for each stage and event. Example: the user saves (`sending`) and closes the form
 * (`sendingInBackground`), then the request fails (`possiblyUnsaved`). Events that aren't listed for a stage are
 * ignored. `deleted` removes the draft.
 */
const NEXT_STAGE: Record<DraftStage, Partial<Record<DraftEvent<object>['type'], DraftStage | 'deleted'>>> = {
  editing: {
    changed: 'editing',
    sendingStarted: 'sending',
    saved: 'saved',
    closed: 'deleted',
    closedBySessionEnd: 'possiblyUnsaved',
  },
  sending: {
    changed: 'sending',
    saved: 'saved',
    failed: 'possiblyUnsaved',
    closed: 'sendingInBackground',
    closedBySessionEnd: 'sendingInBackground',
  },
  sendingInBackground: { changed: 'sending', saved: 'deleted', failed: 'possiblyUnsaved', opened: 'sending' },
  possiblyUnsaved: {
    changed: 'possiblyUnsaved',
    sendingStarted: 'sending',
    saved: 'saved',
    opened: 'possiblyUnsaved',
    changesFoundOnServer: 'deleted',
  },
  saved: { changed: 'editing', closed: 'deleted', closedBySessionEnd: 'deleted', opened: 'deleted' },
};

/** The state of a form. It contains only the user's changes, not the unchanged fields. */
export type FormDraft<Fields> = {
  stage: DraftStage;
  changes: Partial<Fields>;
  /**
   * Values that this form has sent and that `savedValues` doesn't contain yet, because it was loaded earlier. A field
   * is `UNKNOWN_SERVER_VALUE` until the server confirms its new value.
   */
  valuesSentSinceLoading: { [Field in keyof Fields]?: Fields[Field] | typeof UNKNOWN_SERVER_VALUE };
  /**
   * What earlier attempts to save have already sent. A retry reads this, so that it doesn't create the same record
   * twice.
   */
  saveAttempts?: object;
  /**
   * The first and the last day that are already selected when the form opens, for example the days of a new period. An
   * unsaved draft is deleted once the last day is in the past.
   */
  preselectedDayRange?: [string, string];
};

/**
 * Marks a field that the server may or may not have saved. No value is equal to this symbol. So the field always counts
 * as changed, and the next save sends it.
 */
export const UNKNOWN_SERVER_VALUE = Symbol('unconfirmed');

export const EMPTY_DRAFT = { stage: 'editing', changes: {}, valuesSentSinceLoading: {} } as const;

const getFieldNames = <Fields extends object>(fields: Fields) => Object.keys(fields) as (keyof Fields)[];
const isSameValue = (value: unknown, serverValue: unknown) =>
  value === serverValue ||
  (serverValue !== UNKNOWN_SERVER_VALUE && JSON.stringify(value) === JSON.stringify(serverValue));

/** Compares all fields of both records, so a new field can't be forgotten. */
export const isSameRecord = <Fields extends object>(record: Fields, otherRecord: Fields) =>
  getFieldNames({ ...record, ...otherRecord }).every((field) =>
    isSameValue(record[field], otherRecord[field]),
  );

/** Returns the changes that still have to be sent. */
export function getUnsavedChanges<Fields extends object>(
  { changes, valuesSentSinceLoading }: FormDraft<Fields>,
  savedValues: Fields,
) {
  const latestSavedValues = { ...savedValues, ...valuesSentSinceLoading };
  const unsavedChanges: Partial<Fields> = {};
  for (const field of getFieldNames(changes))
    if (!isSameValue(changes[field], latestSavedValues[field])) unsavedChanges[field] = changes[field];
  return unsavedChanges;
}

/**
 * Returns the draft after an event, or undefined if the draft is deleted. The form then starts again without changes.
 */
export function formDraftReducer<Fields extends object>(
  draft: FormDraft<Fields>,
  event: DraftEvent<Fields>,
): FormDraft<Fields> | undefined {
  const { changes, valuesSentSinceLoading } = draft;
  const areAllChangesSaved = (savedFields: Partial<Fields>) =>
    getFieldNames(changes).every(
      (field) => field in savedFields && isSameValue(changes[field], savedFields[field]),
    );
  // If the user has changed a field during the request, that change isn't saved yet. Handle this like a failed request.
  const stage =
    NEXT_STAGE[draft.stage][
      event.type === 'saved' && !areAllChangesSaved(event.savedFields) ? 'failed' : event.type
    ];
  if (!stage) return draft;
  if (stage === 'deleted') return undefined;
  switch (event.type) {
    case 'changed': {
      const newChanges = { ...changes, ...event.changedFields };
      // If the user has restored the saved value, the field no longer counts as changed.
      for (const field of getFieldNames(event.changedFields))
        if (!(field in valuesSentSinceLoading) && isSameValue(newChanges[field], event.savedValues[field]))
          delete newChanges[field];
      return { ...draft, stage, changes: newChanges };
    }
    case 'sendingStarted': {
      const unconfirmedValues = Object.fromEntries(
        getFieldNames(changes).map((field) => [field, UNKNOWN_SERVER_VALUE]),
      );
      return {
        ...draft,
        stage,
        valuesSentSinceLoading: { ...valuesSentSinceLoading, ...unconfirmedValues },
        saveAttempts: event.saveAttempts,
      };
    }
    case 'saved':
      return { ...draft, stage, valuesSentSinceLoading: { ...valuesSentSinceLoading, ...event.savedFields } };
    case 'opened':
      // The form loads the data again when it opens, so the remembered server values are no longer needed.
      return {
        ...draft,
        stage,
        valuesSentSinceLoading: stage === 'possiblyUnsaved' ? {} : valuesSentSinceLoading,
      };
    default:
      return { ...draft, stage };
  }
}
