import {
  addRequest,
  applyServerValue,
  createSavedState,
  isSaved,
  type SavedState,
  settleRequest,
} from './savedState';

const add = { number: 1, saved: true };
const remove = { number: 2, saved: false };
const pressed = (...made: (typeof add)[]) => made.reduce(addRequest, createSavedState(false));
const after = (wishes: SavedState, ...answers: [typeof add, boolean][]) =>
  isSaved(answers.reduce((now, [made, isDone]) => settleRequest(now, made, isDone), wishes));

test.each<[string, boolean, boolean]>([
  ['a press shows at once', isSaved(pressed(add)), true],
  ['one that fails is taken back', after(pressed(add), [add, false]), false],
  ['the first of two fails: the second stays', after(pressed(add, remove), [add, false]), false],
  ['the second fails: the first stays', after(pressed(add, remove), [add, true], [remove, false]), true],
  ['both fail', after(pressed(add, remove), [remove, false], [add, false]), false],
  ['an early answer comes late', after(pressed(add, remove), [remove, true], [add, true]), false],
  ['the shop says otherwise', isSaved(applyServerValue(createSavedState(false), true)), true],
])('%s', (_, shown, expected) => {
  expect(shown).toBe(expected);
});
