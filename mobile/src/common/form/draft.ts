/** What a form holds: her changes, and what became of those that it has sent. All else is as the server has it. */
export type Draft<Fields> = {
  /** By field. */
  changes: Partial<Fields>;
  /** What the server holds of them by now. A field that is sent and whose answer is missing may stand either way. */
  sent: { [Field in keyof Fields]?: { value: Fields[Field]; hasArrived: boolean } };
  isSending: boolean;
  /** All that she has changed is saved, so the form may close. */
  isSaved: boolean;
  /** Something was sent, changed meanwhile, or taken by a lost session, and isn't known to be saved. */
  isUnsaved: boolean;
  /** She has closed it while it was being saved. */
  isLeft: boolean;
  /** Where the hook that makes a new record notes what it has tried: all saves of a draft make one record. */
  tries?: object;
};

export const BLANK = {
  changes: {},
  sent: {},
  isSending: false,
  isSaved: false,
  isUnsaved: false,
  isLeft: false,
};

const fieldsOf = <Fields extends object>(fields: Fields) => Object.keys(fields) as (keyof Fields)[];
const isSame = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other);

/** Takes in what she has changed. What is again as the server has it is no change of hers any more. */
export function withChanges<Fields extends object>(
  draft: Draft<Fields>,
  part: Partial<Fields>,
  stored: Fields,
): Draft<Fields> {
  const changes = { ...draft.changes, ...part };
  for (const field of fieldsOf(part))
    if (!draft.sent[field] && isSame(part[field], stored[field])) delete changes[field];
  return { ...draft, changes, isSaved: false, isLeft: false };
}

/** Those of her changes that the server doesn't have, as far as the form knows. */
export function unsavedOf<Fields extends object>({ changes, sent }: Draft<Fields>, stored: Fields) {
  const unsaved: Partial<Fields> = {};
  for (const field of fieldsOf(changes)) {
    const { value, hasArrived } = sent[field] ?? { value: stored[field], hasArrived: true };
    if (!hasArrived || !isSame(changes[field], value)) unsaved[field] = changes[field];
  }
  return unsaved;
}

const withSent = <Fields extends object>(
  draft: Draft<Fields>,
  changes: Partial<Fields>,
  hasArrived: boolean,
) => ({
  ...draft.sent,
  ...Object.fromEntries(fieldsOf(changes).map((field) => [field, { value: changes[field], hasArrived }])),
});

/** Until the answer comes, and when it is lost, the server may or may not hold what was sent. */
export const whileSending = <Fields extends object>(draft: Draft<Fields>): Draft<Fields> => ({
  ...draft,
  sent: withSent(draft, draft.changes, false),
  isSending: true,
  isUnsaved: true,
  isLeft: false,
});

/** After the answer to what `changes` held. What she has changed since is still to be saved. */
export function afterSaving<Fields extends object>(
  draft: Draft<Fields>,
  changes: Partial<Fields>,
): Draft<Fields> {
  const sent = withSent(draft, changes, true);
  const isSaved = fieldsOf(draft.changes).every(
    (field) => field in changes && isSame(draft.changes[field], changes[field]),
  );
  if (isSaved && draft.isLeft) return BLANK;
  // While it was being saved, she couldn't save what she has changed since.
  return { ...draft, sent, isSending: false, isSaved, isUnsaved: !isSaved };
}

/**
 * What outlives a form that has closed: what was sent and isn't known to be saved, and all that a lost session takes. What
 * the server holds of it, the form reads when it opens again.
 */
export function leftBehind<Fields extends object>(
  draft: Draft<Fields>,
  isLost = false,
): Draft<Fields> | undefined {
  if (draft.isSending) return draft;
  const { changes, tries, isSaved } = draft;
  const isKept = !isSaved && (draft.isUnsaved || isLost) && Object.keys(changes).length > 0;
  return isKept ? { ...BLANK, changes, tries, isUnsaved: true } : undefined;
}
