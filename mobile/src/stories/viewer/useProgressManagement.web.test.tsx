import type { TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { act, renderHook } from '@testing-library/react';
import { useProgressManagement } from './useProgressManagement';

test('a slide runs only while nothing holds it, and goes on with the time that was left', () => {
  const { current: clock } = renderHook(useProgressManagement).result;
  let filled = 0;
  const startAnimation = jest.fn();
  const cancelAnimation = jest.fn();
  clock.progressBarRef.current = {
    startAnimation,
    cancelAnimation,
    width: { get: () => filled },
  } as unknown as TimeProgressHandle;

  clock.hold('finger');
  clock.setReady(true);
  expect(startAnimation).not.toHaveBeenCalled();
  clock.release('finger');
  expect(startAnimation).toHaveBeenLastCalledWith(5000);

  filled = 40;
  cancelAnimation.mockClear();
  clock.hold('finger');
  clock.hold('motion');
  clock.release('finger');
  expect(cancelAnimation).toHaveBeenCalled();
  expect(startAnimation).toHaveBeenCalledTimes(1);
  clock.release('motion');
  expect(startAnimation).toHaveBeenLastCalledWith(3000);

  // She looks at another tab of the browser.
  const show = (visibilityState: string) => {
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
    act(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  cancelAnimation.mockClear();
  show('hidden');
  expect(cancelAnimation).toHaveBeenCalledTimes(1);
  show('visible');
  expect(startAnimation).toHaveBeenCalledTimes(3);
});
