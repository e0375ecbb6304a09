import type { KeyboardEvent, MouseEvent } from 'react';

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowLeft: -1, ArrowDown: 7, ArrowUp: -7 };

const daysIn = (grid: Element) => Array.from(grid.querySelectorAll<HTMLElement>('[tabindex]'));

/**
 * Props of a grid whose days answer to keys and screen readers: these press a day itself, and not a place of the grid.
 * Days are told by their number among those that are there.
 */
export const getGridKeyboardProps = (isGregorian: boolean, press: (index: number) => void) => ({
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const days = daysIn(event.currentTarget);
    const index = days.indexOf(event.target as HTMLElement);
    if (index < 0) return;
    const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const step = (STEPS[event.key] ?? 0) * (isSideways && !isGregorian ? -1 : 1);
    const isPress = event.key === 'Enter' || event.key === ' ';
    if (!step && !isPress) return;
    event.preventDefault();
    if (step) {
      // A day that can't be pressed takes no focus: on to the next one.
      let next = index + step;
      while (days[next]?.matches(':disabled')) next += step;
      days[next]?.focus();
    } else if (!event.repeat) press(index);
  },
  onClick(event: MouseEvent<HTMLElement>) {
    // A finger or a mouse has a place: the grid finds its day by that.
    const index = event.detail ? -1 : daysIn(event.currentTarget).indexOf(event.target as HTMLElement);
    if (index >= 0) press(index);
  },
});

/** The keyboard stops at one day of a grid and goes on from there by arrows. */
export const getTabStopProps = (isStop: boolean) => ({ tabIndex: isStop ? 0 : -1 });
