/**
 * Where her changes are:
 * - writing: in the form alone, and they go with it
 * - sending: on their way
 * - left: on their way, and she has closed the form
 * - unsaved: perhaps not on the server, so they outlive the form: whoever opens it again finds them
 * - saved: on the server, and the form may close
 */
type Stage = 'writing' | 'sending' | 'left' | 'unsaved' | 'saved';

type Event<Fields> =
  | { type: 'change'; part: Partial<Fields>; savedValues: Fields }
  | { type: 'send'; attempts: object }
  /** The server has `sent` by now. */
  | { type: 'save'; sent: Partial<Fields> }
  /** The server has refused, or its answer is lost. */
  | { type: 'fail' }
  /** The server turns out to have what it didn't answer. */
  | { type: 'arrive' }
  | { type: 'open' }
  | { type: 'leave' }
  /** Her session has ended, and takes the form away. */
  | { type: 'lose' };

/**
 * What comes of each event: an answer that is lost after she has gone back leads from sending over left to unsaved. An
 * event that isn't named changes nothing.
 */
const NEXT: Record<Stage, Partial<Record<Event<object>['type'], Stage | 'forgotten'>>> = {
  writing: { change: 'writing', send: 'sending', save: 'saved', leave: 'forgotten', lose: 'unsaved' },
  sending: { change: 'sending', save: 'saved', fail: 'unsaved', leave: 'left', lose: 'left' },
  left: { change: 'sending', save: 'forgotten', fail: 'unsaved', open: 'sending' },
  unsaved: { change: 'unsaved', send: 'sending', save: 'saved', open: 'unsaved', arrive: 'forgotten' },
  saved: { change: 'writing', leave: 'forgotten', lose: 'forgotten', open: 'forgotten' },
};

/** What a form holds: her changes, and what became of them. All else is as the server has it. */
export type FormDraft<Fields> = {
  stage: Stage;
  /** By field. */
  changes: Partial<Fields>;
  /** What the server has of the fields that this form has sent, whatever was read before. */
  serverValues: { [Field in keyof Fields]?: Fields[Field] | typeof UNKNOWN };
  /** Where the hook that makes a new record notes what it has tried: all saves of a draft make one record. */
  attempts?: object;
  /** The days for which it proposes something, from the first to the last: once they are over the form begins anew. */
  proposedDays?: [string, string];
};

/** The server may have the change or not. It is no value's equal, so the next save sends the field, whatever it says. */
export const UNKNOWN = Symbol('unknown');

export const EMPTY_DRAFT = { stage: 'writing', changes: {}, serverValues: {} } as const;

const fieldsOf = <Fields extends object>(fields: Fields) => Object.keys(fields) as (keyof Fields)[];
export const isSame = (one: unknown, other: unknown) =>
  one === other || (other !== UNKNOWN && JSON.stringify(one) === JSON.stringify(other));

/** Those of her changes that the server doesn't have, as far as the form knows. */
export function getUnsavedChanges<Fields extends object>(
  { changes, serverValues }: FormDraft<Fields>,
  stored: Fields,
) {
  const known = { ...stored, ...serverValues };
  const unsaved: Partial<Fields> = {};
  for (const field of fieldsOf(changes))
    if (!isSame(changes[field], known[field])) unsaved[field] = changes[field];
  return unsaved;
}

/** The draft after an event. A forgotten one is undefined: the form begins anew. */
export function formDraftReducer<Fields extends object>(
  draft: FormDraft<Fields>,
  event: Event<Fields>,
): FormDraft<Fields> | undefined {
  const { changes, serverValues } = draft;
  const isSaved = (sent: Partial<Fields>) =>
    fieldsOf(changes).every((field) => field in sent && isSame(changes[field], sent[field]));
  // What she has changed while it was on its way isn't saved.
  const stage = NEXT[draft.stage][event.type === 'save' && !isSaved(event.sent) ? 'fail' : event.type];
  if (!stage) return draft;
  if (stage === 'forgotten') return undefined;
  switch (event.type) {
    case 'change': {
      const next = { ...changes, ...event.part };
      // What is again as the server has it is no change of hers any more.
      for (const field of fieldsOf(event.part))
        if (!(field in serverValues) && isSame(next[field], event.savedValues[field])) delete next[field];
      return { ...draft, stage, changes: next };
    }
    case 'send': {
      const doubt = Object.fromEntries(fieldsOf(changes).map((field) => [field, UNKNOWN]));
      return { ...draft, stage, serverValues: { ...serverValues, ...doubt }, attempts: event.attempts };
    }
    case 'save':
      return { ...draft, stage, serverValues: { ...serverValues, ...event.sent } };
    case 'open':
      // What the server has is read anew.
      return { ...draft, stage, serverValues: stage === 'unsaved' ? {} : serverValues };
    default:
      return { ...draft, stage };
  }
}
