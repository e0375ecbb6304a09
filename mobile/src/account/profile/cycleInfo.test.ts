import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { answersOf, edit, rowOf, UNTOUCHED, valuesOf } from './cycleInfo';

const [BIRTH, CYCLE, PERIOD] = [0, 1, 2];
const answers = { onboardAverageCycleLength: '28', onboardLastPeriodLength: '5' };
const question = { minValue: 18, maxValue: 60, initialValue: 30 } as OnboardingQuestion;

const open = (index: number) => ({ type: 'open', row: { index, min: 1, max: 60, init: 1 } }) as const;
const turn = (value: number) => ({ type: 'turn', value }) as const;
const keep = { type: 'keep', answers } as const;
const cancel = { type: 'cancel' } as const;

test.each([
  ['keeping the number that was there counts', [open(CYCLE), turn(28), keep], [undefined, 28, '5'], true],
  [
    'cancelling gives up all of this visit',
    [open(CYCLE), turn(26), keep, open(PERIOD), turn(4), cancel],
    [undefined, '28', '5'],
    false,
  ],
  [
    'a wheel that still turns when its dialog closes says nothing more',
    [open(CYCLE), turn(26), keep, turn(40), open(PERIOD), turn(4), cancel, turn(7)],
    [undefined, '28', '5'],
    false,
  ],
  [
    'nor to the next row',
    [open(CYCLE), turn(26), keep, turn(40), open(PERIOD), turn(4), keep],
    [undefined, 26, 4],
    true,
  ],
  ['a wheel alone changes nothing yet', [open(BIRTH), turn(1370)], [1370, '28', '5'], false],
])('%s', (_, steps, values, isChanged) => {
  const editing = steps.reduce(edit, UNTOUCHED);
  expect(valuesOf(editing.picked, answers)).toEqual(values);
  expect(editing.isChanged).toBe(isChanged);
});

test('a wheel starts on her answer, and without one on what the question proposes', () => {
  expect(rowOf(CYCLE, question, 26, '28')).toEqual({ index: CYCLE, min: 18, max: 60, init: 26 });
  expect(rowOf(BIRTH, question, 1370, undefined).init).toBe(30);
  expect(rowOf(BIRTH, question, '', '').init).toBe(30);
  expect(rowOf(CYCLE, question, '75', '75').init).toBe(60);
});

test('only what has a value is sent, a pick as a number and the rest as it was', () => {
  expect(answersOf(['', 26, '5'])).toEqual([
    { modelKey: 'onboard_average_cycle_length', answer: 26 },
    { modelKey: 'onboard_last_period_length', answer: '5' },
  ]);
  expect(answersOf([undefined, '0', 'soon'])).toEqual([]);
});
