import { EMPTY_DRAFT, type FormDraft, formDraftReducer, getUnsavedChanges } from './formDraft';

type Fields = { name?: string; cycleLength?: number | string; days?: number[] };
type DraftEvent = Parameters<typeof formDraftReducer<Fields>>[1];

const savedValues: Fields = { name: 'سارا', cycleLength: '28', days: [0, 1] };
const createChangeEvent = (changedFields: Fields): DraftEvent => ({
  type: 'changed',
  changedFields,
  savedValues,
});
const NEW_NAME = { name: 'مریم' };
const NEW_CYCLE_LENGTH = { cycleLength: 26 };
const SAVED_NAME = { name: 'سارا' };
const CLEARED_DAYS = { days: undefined };

const EVENTS: Record<string, DraftEvent> = {
  changeName: createChangeEvent(NEW_NAME),
  restoreName: createChangeEvent(SAVED_NAME),
  changeCycleLength: createChangeEvent(NEW_CYCLE_LENGTH),
  setCycleLengthAsNumber: createChangeEvent({ cycleLength: 28 }),
  clearDays: createChangeEvent(CLEARED_DAYS),
  send: { type: 'sendingStarted', saveAttempts: {} },
  saveName: { type: 'saved', savedFields: NEW_NAME },
  fail: { type: 'failed' },
  findOnServer: { type: 'changesFoundOnServer' },
  open: { type: 'opened' },
  close: { type: 'closed' },
  endSession: { type: 'closedBySessionEnd' },
};
const applyEvents = (eventNames: string) =>
  eventNames
    .split(' ')
    .reduce<FormDraft<Fields> | undefined>(
      (draft = EMPTY_DRAFT, eventName) => formDraftReducer(draft, EVENTS[eventName] as DraftEvent),
      EMPTY_DRAFT,
    );

// Columns: title, events, expected stage (undefined: the draft is deleted), and the changes that the next save sends.
test.each<[string, string, FormDraft<Fields>['stage'] | undefined, Fields]>([
  ['a changed field', 'changeName', 'editing', NEW_NAME],
  ['a restored field has no change', 'changeName restoreName', 'editing', {}],
  [
    'a number differs from the same number saved as text',
    'setCycleLengthAsNumber',
    'editing',
    { cycleLength: 28 },
  ],
  ['closing without saving deletes the draft', 'changeName close', undefined, {}],
  ['changes stay after an expired session', 'changeName endSession open', 'possiblyUnsaved', NEW_NAME],
  ['deleting the edited record closes the form', 'changeName saveName', 'saved', {}],

  ['a successful save', 'changeName send saveName', 'saved', {}],
  ['closing after a successful save deletes the draft', 'changeName send saveName close', undefined, {}],
  ['a second press while sending is ignored', 'changeName send send saveName', 'saved', {}],
  [
    'a change after saving keeps the form open',
    'changeName send saveName changeCycleLength',
    'editing',
    NEW_CYCLE_LENGTH,
  ],

  [
    'a change while sending stays unsaved',
    'changeName send changeCycleLength saveName',
    'possiblyUnsaved',
    NEW_CYCLE_LENGTH,
  ],
  [
    'a field cleared while sending stays unsaved',
    'changeName send clearDays saveName',
    'possiblyUnsaved',
    CLEARED_DAYS,
  ],
  [
    'a field restored while sending is sent again',
    'changeName send restoreName saveName',
    'possiblyUnsaved',
    SAVED_NAME,
  ],
  [
    'a field restored after a failed save is sent again',
    'changeName send fail restoreName',
    'possiblyUnsaved',
    SAVED_NAME,
  ],

  ['reopening the form after a failed save', 'changeName send fail close open', 'possiblyUnsaved', NEW_NAME],
  [
    'a save that fails after the form has closed',
    'changeName send close fail open',
    'possiblyUnsaved',
    NEW_NAME,
  ],
  [
    'a save that fails after the session has expired',
    'changeName send endSession fail open',
    'possiblyUnsaved',
    NEW_NAME,
  ],
  ['the server has the changes although the save failed', 'changeName send fail findOnServer', undefined, {}],
  ['a save that succeeds after the form has closed', 'changeName send close saveName', undefined, {}],
  ['reopening the form while sending', 'changeName send close open', 'sending', NEW_NAME],
  ['a save that succeeds after reopening the form', 'changeName send close open saveName', 'saved', {}],
])('%s: %s', (_title, eventNames, expectedStage, expectedChanges) => {
  const draft = applyEvents(eventNames);
  expect(draft?.stage).toBe(expectedStage);
  expect(getUnsavedChanges(draft ?? EMPTY_DRAFT, savedValues)).toStrictEqual(expectedChanges);
});

test('after a failed save, changes that the server has are no longer unsaved once the form opens again', () => {
  expect(getUnsavedChanges(applyEvents('changeName send fail') ?? EMPTY_DRAFT, NEW_NAME)).toEqual(NEW_NAME);
  expect(getUnsavedChanges(applyEvents('changeName send fail close open') ?? EMPTY_DRAFT, NEW_NAME)).toEqual(
    {},
  );
});

test('a change from another device does not count as a change of the user', () => {
  const draft = applyEvents('changeName restoreName') ?? EMPTY_DRAFT;
  expect(getUnsavedChanges(draft, { ...savedValues, name: 'نرگس' })).toEqual({});
});
