import { EMPTY_DRAFT, type FormDraft, formDraftReducer, getUnsavedChanges } from './formDraft';

type Fields = { name?: string; length?: number | string; days?: number[] };
type Event = Parameters<typeof formDraftReducer<Fields>>[1];

const savedValues: Fields = { name: 'سارا', length: '28', days: [0, 1] };
const change = (part: Fields): Event => ({ type: 'change', part, savedValues });
const NAME = { name: 'مریم' };
const LENGTH = { length: 26 };
const NO_NAME = { name: 'سارا' };
const NO_DAYS = { days: undefined };

const EVENTS: Record<string, Event> = {
  name: change(NAME),
  unname: change(NO_NAME),
  length: change(LENGTH),
  sameLength: change({ length: 28 }),
  emptyDays: change(NO_DAYS),
  send: { type: 'send', attempts: {} },
  save: { type: 'save', sent: NAME },
  fail: { type: 'fail' },
  arrive: { type: 'arrive' },
  open: { type: 'open' },
  leave: { type: 'leave' },
  lose: { type: 'lose' },
};
const run = (events: string) =>
  events
    .split(' ')
    .reduce<FormDraft<Fields> | undefined>(
      (draft = EMPTY_DRAFT, event) => formDraftReducer(draft, EVENTS[event] as Event),
      EMPTY_DRAFT,
    );

// What happens, where her changes are then, and what the next save would send.
test.each<[string, string, FormDraft<Fields>['stage'] | undefined, Fields]>([
  ['she changes a field', 'name', 'writing', NAME],
  ['she takes it back', 'name unname', 'writing', {}],
  ['she picks the number that is stored as a text', 'sameLength', 'writing', { length: 28 }],
  ['she leaves without saving', 'name leave', undefined, {}],
  ['her session ends, and she is back', 'name lose open', 'unsaved', NAME],
  ['what the form is about is deleted', 'name save', 'saved', {}],

  ['all is saved', 'name send save', 'saved', {}],
  ['the form has closed', 'name send save leave', undefined, {}],
  ['she presses twice', 'name send send save', 'saved', {}],
  ['she changes something before the form has closed', 'name send save length', 'writing', LENGTH],

  ['she changes something while it saves', 'name send length save', 'unsaved', LENGTH],
  ['she empties a field while it saves', 'name send emptyDays save', 'unsaved', NO_DAYS],
  ['she takes it back while it saves', 'name send unname save', 'unsaved', NO_NAME],
  ['she takes it back after a lost answer', 'name send fail unname', 'unsaved', NO_NAME],

  ['the answer is lost, and she opens the form again', 'name send fail leave open', 'unsaved', NAME],
  ['the answer is lost after she has gone back', 'name send leave fail open', 'unsaved', NAME],
  ['the answer is lost after her session has ended', 'name send lose fail open', 'unsaved', NAME],
  ['the server has it, though its answer was lost', 'name send fail arrive', undefined, {}],
  ['it is saved after she has gone back', 'name send leave save', undefined, {}],
  ['she is back before the answer', 'name send leave open', 'sending', NAME],
  ['and then it is saved', 'name send leave open save', 'saved', {}],
])('%s: %s', (_, events, stage, unsaved) => {
  const draft = run(events);
  expect(draft?.stage).toBe(stage);
  expect(getUnsavedChanges(draft ?? EMPTY_DRAFT, savedValues)).toStrictEqual(unsaved);
});

test('what the server has by now is no change, once she has opened the form again', () => {
  expect(getUnsavedChanges(run('name send fail') ?? EMPTY_DRAFT, NAME)).toEqual(NAME);
  expect(getUnsavedChanges(run('name send fail leave open') ?? EMPTY_DRAFT, NAME)).toEqual({});
});

test('what another device changes is none of her changes', () => {
  expect(getUnsavedChanges(run('name unname') ?? EMPTY_DRAFT, { ...savedValues, name: 'نرگس' })).toEqual({});
});
