import { renderHook } from '@testing-library/react';
import { useAnimationEnd } from './useAnimationEnd';

test('closing during the opening animation calls `onAnimationEnd` once, with false', () => {
  jest.useFakeTimers();
  const onAnimationEnd = jest.fn();
  const { rerender } = renderHook((isOpen) => useAnimationEnd({ isOpen, durationMs: 240, onAnimationEnd }), {
    initialProps: false,
  });
  jest.advanceTimersByTime(1000);
  expect(onAnimationEnd).not.toHaveBeenCalled();
  rerender(true);
  jest.advanceTimersByTime(100);
  rerender(false);
  jest.advanceTimersByTime(240);
  expect(onAnimationEnd.mock.calls).toEqual([[false]]);
});
