import {
  computeDelayForNextTick,
  computeNextIndex,
  DEFAULT_TYPING_SPEED,
  getTypingSpeed,
  TypingAnimation,
} from './typing';

const least = (from: number) => from;

test.each([
  ['one letter and the blank after it', 'آن روز', 1, 3],
  ['a blank before the letter is free', ' ب پ', 0, 3],
  ['blanks alone', '   ', 0, 3],
  ['a whole emoji', '🌸 گل', 0, 2],
  ['no further than the end', 'گل', 1, 2],
])('a stroke: %s', (_, text, index, expected) => {
  expect(computeNextIndex(text, index, DEFAULT_TYPING_SPEED, least)).toBe(expected);
});

test.each([
  ['گل', 0, 1, 60],
  ['بله.\nخب', 3, 4, 300],
  ['بله.\nخب', 4, 5, 240],
  ['بله، خب', 3, 5, 60],
])('the pause in %j from %i to %i', (text, previous, next, expected) => {
  expect(computeDelayForNextTick(text, next, previous, DEFAULT_TYPING_SPEED, least)).toBe(expected);
});

test('a long text takes some seconds, and a short one keeps its pace', () => {
  jest.useFakeTimers();
  const text = 'امروز حالم بهتر است.\n'.repeat(100);
  const typing = new TypingAnimation(text, getTypingSpeed(text), { onIndex() {}, onDone() {} });
  typing.start();
  jest.advanceTimersByTime(3000);
  expect(typing.isDone()).toBe(false);
  jest.advanceTimersByTime(6000);
  expect(typing.isDone()).toBe(true);
  expect(getTypingSpeed('امروز حالم بهتر است.')).toEqual(DEFAULT_TYPING_SPEED);
});

test('a text is written once, can be skipped, and begins anew after a reset', () => {
  jest.useFakeTimers();
  const onDone = jest.fn();
  const shown: number[] = [];
  const typing = new TypingAnimation('سلام دوست من.', DEFAULT_TYPING_SPEED, {
    onIndex: (index) => shown.push(index),
    onDone,
  });
  typing.start(500);
  jest.advanceTimersByTime(499);
  expect(shown).toEqual([0]);
  typing.start(500);
  jest.advanceTimersByTime(5000);
  expect([shown.at(-1), onDone.mock.calls.length, typing.isDone()]).toEqual([13, 1, true]);
  typing.start();
  typing.reset();
  expect(shown.at(-1)).toBe(-1);
  typing.start();
  typing.skip();
  jest.advanceTimersByTime(5000);
  expect([shown.at(-1), onDone.mock.calls.length]).toEqual([13, 2]);
});
