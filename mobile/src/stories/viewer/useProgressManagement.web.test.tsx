/*
 * Runs the hook against a fake progress bar and takes one slide through a touch, an overlapping
 * animation and a hidden browser tab. The steps build on each other, because pause reasons and the
 * count of `startAnimation` calls carry over.
 */
import type { TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { act, renderHook } from '@testing-library/react';
import { useProgressManagement } from './useProgressManagement';

test('the progress bar only runs without a reason to pause, and continues with the remaining time', () => {
  const { current: slideProgress } = renderHook(useProgressManagement).result;
  let filledPercent = 0;
  const startAnimation = jest.fn();
  const cancelAnimation = jest.fn();
  slideProgress.progressBarRef.current = {
    startAnimation,
    cancelAnimation,
    width: { get: () => filledPercent },
  } as unknown as TimeProgressHandle;

  slideProgress.addPauseReason('touch');
  slideProgress.setReady(true);
  expect(startAnimation).not.toHaveBeenCalled();
  slideProgress.removePauseReason('touch');
  expect(startAnimation).toHaveBeenLastCalledWith(5000);

  filledPercent = 40;
  // The earlier steps have already called this mock, so without clearing it the check below would
  // pass by itself.
  cancelAnimation.mockClear();
  slideProgress.addPauseReason('touch');
  slideProgress.addPauseReason('animation');
  slideProgress.removePauseReason('touch');
  expect(cancelAnimation).toHaveBeenCalled();
  expect(startAnimation).toHaveBeenCalledTimes(1);
  slideProgress.removePauseReason('animation');
  // The bar is 40% full, so 60% of 5000 ms remains.
  expect(startAnimation).toHaveBeenLastCalledWith(3000);

  // The user switches to another browser tab and back.
  const setTabVisibility = (visibilityState: string) => {
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
    act(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  cancelAnimation.mockClear();
  setTabVisibility('hidden');
  expect(cancelAnimation).toHaveBeenCalledTimes(1);
  setTabVisibility('visible');
  // `startAnimation` is never cleared: the first two calls came after the touch and after the
  // animation.
  expect(startAnimation).toHaveBeenCalledTimes(3);
});
