import { afterSaving, BLANK, type Draft, leftBehind, unsavedOf, whileSending, withChanges } from './draft';

type Fields = { name?: string; length?: number | string; days?: number[] };
const stored: Fields = { name: 'سارا', length: '28', days: [0, 1] };

const change = (part: Fields) => (draft: Draft<Fields>) => withChanges(draft, part, stored);
const answer = (sent: Fields) => (draft: Draft<Fields>) => afterSaving(draft, sent);
const fail = (draft: Draft<Fields>) => ({ ...draft, isSending: false });

test.each<[string, ((draft: Draft<Fields>) => Draft<Fields>)[], Fields, boolean]>([
  ['only what she has changed is sent', [change({ name: 'مریم' })], { name: 'مریم' }, false],
  [
    'what she has taken back is no change',
    [change({ name: 'مریم', days: [1] }), change({ name: 'سارا', days: [0, 1] })],
    {},
    false,
  ],
  ['a number that she picked is another answer than a text', [change({ length: 28 })], { length: 28 }, false],
  ['all is saved', [change({ name: 'مریم' }), whileSending, answer({ name: 'مریم' })], {}, true],
  [
    'what she changes while it saves is still to be sent',
    [change({ name: 'مریم' }), whileSending, change({ length: 26 }), answer({ name: 'مریم' })],
    { length: 26 },
    false,
  ],
  [
    'what she takes back while it saves has to be taken back on the server',
    [change({ name: 'مریم' }), whileSending, change({ name: 'سارا' }), answer({ name: 'مریم' })],
    { name: 'سارا' },
    false,
  ],
  [
    'and so has what she takes back after a lost answer',
    [change({ name: 'مریم' }), whileSending, fail, change({ name: 'سارا' })],
    { name: 'سارا' },
    false,
  ],
  [
    'a change before the form has closed keeps it open',
    [change({ name: 'مریم' }), whileSending, answer({ name: 'مریم' }), change({ length: 26 })],
    { length: 26 },
    false,
  ],
])('%s', (_, steps, unsaved, isSaved) => {
  const draft = steps.reduce<Draft<Fields>>((latest, step) => step(latest), BLANK);
  expect(unsavedOf(draft, stored)).toEqual(unsaved);
  expect(draft.isSaved).toBe(isSaved);
});

test.each<[string, ((draft: Draft<Fields>) => Draft<Fields>)[], Fields | undefined, Fields | undefined]>([
  ['what she has only typed', [change({ name: 'مریم' })], undefined, { name: 'مریم' }],
  ['what failed', [change({ name: 'مریم' }), whileSending, fail], { name: 'مریم' }, { name: 'مریم' }],
  ['what is saved', [change({ name: 'مریم' }), whileSending, answer({ name: 'مریم' })], undefined, undefined],
  [
    'what she changed while it was being saved',
    [change({ name: 'مر' }), whileSending, change({ name: 'مریم' }), answer({ name: 'مر' })],
    { name: 'مریم' },
    { name: 'مریم' },
  ],
  ['nothing', [], undefined, undefined],
])('of %s a closed form keeps …', (_, steps, byHerself, withSession) => {
  const draft = steps.reduce<Draft<Fields>>((latest, step) => step(latest), BLANK);
  expect(leftBehind(draft)?.changes).toEqual(byHerself);
  expect(leftBehind(draft, true)?.changes).toEqual(withSession);
  // By then the form reads what the server holds of it.
  expect(unsavedOf(leftBehind(draft, true) ?? BLANK, { name: 'مریم' })).toEqual({});
});

test('what another device changes is none of her changes', () => {
  const draft = withChanges<Fields>(BLANK, { name: 'سارا' }, stored);
  expect(unsavedOf(draft, { ...stored, name: 'نرگس' })).toEqual({});
});
