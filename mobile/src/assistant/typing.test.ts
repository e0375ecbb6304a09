/*
 * Checks the typing animation in two layers: first the functions for the next index and the pause,
 * with a fixed choice in place of chance, then the class with fake timers. The class picks random
 * values itself, so its tests leave generous time.
 */
import {
  computeDelayForNextTick,
  computeNextIndex,
  DEFAULT_TYPING_SPEED,
  getTypingSpeed,
  TypingAnimation,
} from './typing';

/**
 * With the default speed, this gives 1 counted character and a pause of 60 ms.
 */
const pickMinimum = (from: number) => from;

test.each([
  ['a character and the space after it', 'آن روز', 1, 3],
  ['a space before a character, without counting it', ' ب پ', 0, 3],
  ['all of a text that has only spaces', '   ', 0, 3],
  ['a whole emoji', '🌸 گل', 0, 2],
  ['nothing beyond the end of the text', 'گل', 1, 2],
])('a tick reveals %s', (_, text, index, expected) => {
  expect(computeNextIndex(text, index, DEFAULT_TYPING_SPEED, pickMinimum)).toBe(expected);
});

// The base of 60 ms grows by 240 for a full stop and by 180 for a line break. In the last row, the
// tick ends with the space after the comma, so the comma adds nothing.
test.each([
  ['گل', 0, 1, 60],
  ['بله.\nخب', 3, 4, 300],
  ['بله.\nخب', 4, 5, 240],
  ['بله، خب', 3, 5, 60],
])('the pause in %j after a tick from index %i to %i', (text, previous, next, expected) => {
  expect(computeDelayForNextTick(text, next, previous, DEFAULT_TYPING_SPEED, pickMinimum)).toBe(expected);
});

test('a long text is typed faster, and a short one at the default speed', () => {
  jest.useFakeTimers();
  // These 2100 characters would take about 112500 ms at the default speed, so the speed factor is
  // 112500 / 6000 = 18.75.
  const text = 'امروز حالم بهتر است.\n'.repeat(100);
  const typing = new TypingAnimation(text, getTypingSpeed(text), { onProgress() {}, onDone() {} });
  typing.start();
  jest.advanceTimersByTime(3000);
  expect(typing.isDone()).toBe(false);
  jest.advanceTimersByTime(6000);
  expect(typing.isDone()).toBe(true);
  expect(getTypingSpeed('امروز حالم بهتر است.')).toEqual(DEFAULT_TYPING_SPEED);
});

test('a text is typed only once, and can be restarted after a reset and skipped', () => {
  jest.useFakeTimers();
  const onDone = jest.fn();
  const reportedIndexes: number[] = [];
  const typing = new TypingAnimation('سلام دوست من.', DEFAULT_TYPING_SPEED, {
    onProgress: (index) => reportedIndexes.push(index),
    onDone,
  });
  typing.start(500);
  jest.advanceTimersByTime(499);
  expect(reportedIndexes).toEqual([0]);
  typing.start(500);
  jest.advanceTimersByTime(5000);
  expect([reportedIndexes.at(-1), onDone.mock.calls.length, typing.isDone()]).toEqual([13, 1, true]);
  // Ignored, because the finished text is still visible. Only `reset` allows another start.
  typing.start();
  typing.reset();
  expect(reportedIndexes.at(-1)).toBe(-1);
  typing.start();
  typing.skip();
  // A timer left over from `start` would call `onDone` a third time here.
  jest.advanceTimersByTime(5000);
  expect([reportedIndexes.at(-1), onDone.mock.calls.length]).toEqual([13, 2]);
});
