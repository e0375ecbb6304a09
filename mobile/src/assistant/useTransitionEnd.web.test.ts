import { renderHook } from '@testing-library/react';
import { useTransitionEnd } from './useTransitionEnd';

test('who closes it while it opens hears of the end all the same', () => {
  jest.useFakeTimers();
  const onEnd = jest.fn();
  const { rerender } = renderHook((isOpen) => useTransitionEnd({ isOpen, duration: 240, onEnd }), {
    initialProps: false,
  });
  jest.advanceTimersByTime(1000);
  expect(onEnd).not.toHaveBeenCalled();
  rerender(true);
  jest.advanceTimersByTime(100);
  rerender(false);
  jest.advanceTimersByTime(240);
  expect(onEnd.mock.calls).toEqual([[false]]);
});
