import type { KeyboardEvent, MouseEvent } from 'react';

const ARROW_KEY_STEPS: Record<string, number> = { ArrowRight: 1, ArrowLeft: -1, ArrowDown: 7, ArrowUp: -7 };

const getDayElements = (grid: Element) => Array.from(grid.querySelectorAll<HTMLElement>('[tabindex]'));

/**
 * Handles arrow keys, Enter and screen readers in the grid. Their events contain no position, so the grid's tap gesture
 * can't find the day. `handleDayPress` receives the day's index among all days in the grid, without empty cells.
 */
export const getGridKeyboardProps = (isGregorian: boolean, handleDayPress: (index: number) => void) => ({
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const days = getDayElements(event.currentTarget);
    const index = days.indexOf(event.target as HTMLElement);
    if (index < 0) return;
    const isHorizontal = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const step = (ARROW_KEY_STEPS[event.key] ?? 0) * (isHorizontal && !isGregorian ? -1 : 1);
    const isPressKey = event.key === 'Enter' || event.key === ' ';
    if (!step && !isPressKey) return;
    event.preventDefault();
    if (step) {
      // Browsers can't focus a disabled day, so continue to the next enabled one.
      let nextIndex = index + step;
      while (days[nextIndex]?.matches(':disabled')) nextIndex += step;
      days[nextIndex]?.focus();
    } else if (!event.repeat) handleDayPress(index);
  },
  onClick(event: MouseEvent<HTMLElement>) {
    // Handle only clicks by a screen reader, whose `detail` is 0. The grid's tap gesture handles all other clicks.
    const index = event.detail
      ? -1
      : getDayElements(event.currentTarget).indexOf(event.target as HTMLElement);
    if (index >= 0) handleDayPress(index);
  },
});

/** The Tab key focuses only one day of the grid. The arrow keys move the focus to the other days. */
export const getTabStopProps = (isTabStop: boolean) => ({ tabIndex: isTabStop ? 0 : -1 });
