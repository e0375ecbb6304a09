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
  | { type: 'change'; part: Partial<Fields>; stored: Fields }
  | { type: 'send'; tries: object }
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
export type Draft<Fields> = {
  stage: Stage;
  /** By field. */
  changes: Partial<Fields>;
  /** What the server has of the fields that this form has sent, whatever was read before. */
  held: { [Field in keyof Fields]?: Fields[Field] | typeof UNKNOWN };
  /** Where the hook that makes a new record notes what it has tried: all saves of a draft make one record. */
  tries?: object;
  /** The days for which it proposes something, from the first to the last: once they are over the form begins anew. */
  days?: [string, string];
};

/** The server may have the change or not. It is no value's equal, so the next save sends the field, whatever it says. */
export const UNKNOWN = Symbol('unknown');

export const BLANK = { stage: 'writing', changes: {}, held: {} } as const;

const fieldsOf = <Fields extends object>(fields: Fields) => Object.keys(fields) as (keyof Fields)[];
export const isSame = (one: unknown, other: unknown) =>
  one === other || (other !== UNKNOWN && JSON.stringify(one) === JSON.stringify(other));

/** Those of her changes that the server doesn't have, as far as the form knows. */
export function unsavedOf<Fields extends object>({ changes, held }: Draft<Fields>, stored: Fields) {
  const known = { ...stored, ...held };
  const unsaved: Partial<Fields> = {};
  for (const field of fieldsOf(changes))
    if (!isSame(changes[field], known[field])) unsaved[field] = changes[field];
  return unsaved;
}

/** The draft after an event. A forgotten one is undefined: the form begins anew. */
export function after<Fields extends object>(
  draft: Draft<Fields>,
  event: Event<Fields>,
): Draft<Fields> | undefined {
  const { changes, held } = draft;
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
        if (!(field in held) && isSame(next[field], event.stored[field])) delete next[field];
      return { ...draft, stage, changes: next };
    }
    case 'send': {
      const doubt = Object.fromEntries(fieldsOf(changes).map((field) => [field, UNKNOWN]));
      return { ...draft, stage, held: { ...held, ...doubt }, tries: event.tries };
    }
    case 'save':
      return { ...draft, stage, held: { ...held, ...event.sent } };
    case 'open':
      // What the server has is read anew.
      return { ...draft, stage, held: stage === 'unsaved' ? {} : held };
    default:
      return { ...draft, stage };
  }
}
