import { Date } from '@mirvela/date';
import type { BlockProps } from '@mirvela/layout/src/types';

export const FlashSalesState = {
  BEFORE_START: 'BEFORE_START',
  ONGOING: 'ONGOING',
  FINISHED: 'FINISHED',
} as const;
export type FlashSalesState = keyof typeof FlashSalesState;

type Sale = Partial<BlockProps['flashSales']>;

/** Milliseconds, or NaN for a time that is missing or can't be read. */
export const toTimestamp = (text?: string) => (text ? Date(text).valueOf() : Number.NaN);

/** Where a sale stands by the server's clock, whatever the device's own says. */
export function getSaleState({ time, startDatetime, endDatetime }: Sale): FlashSalesState {
  const now = toTimestamp(time);
  if (now < toTimestamp(startDatetime)) return FlashSalesState.BEFORE_START;
  return now > toTimestamp(endDatetime) ? FlashSalesState.FINISHED : FlashSalesState.ONGOING;
}

/** What the block says and shows in each state, and what it counts down to. */
export function getSaleContent(sale: Sale) {
  const state = getSaleState(sale);
  return {
    state,
    ...{
      BEFORE_START: {
        title: sale.startTitle,
        subtitle: sale.startSubtitle,
        countdownEnd: sale.startDatetime,
        background: sale.smallBackgroundUrl,
      },
      ONGOING: {
        title: sale.activeTitle,
        subtitle: sale.activeSubtitle,
        countdownEnd: sale.endDatetime,
        background: sale.largeBackgroundUrl,
      },
      FINISHED: {
        title: sale.endTitle,
        subtitle: sale.endSubtitle,
        countdownEnd: undefined,
        background: undefined,
      },
    }[state],
  };
}

const MINUTE = 60;

/** The whole minutes that a countdown shows: one that has begun counts. None are left when its last second ends. */
export function minutesLeft(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000);
  return seconds > 0 ? Math.ceil(seconds / MINUTE) : 0;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Days, hours and minutes, as they stand side by side. */
export const splitMinutes = (minutes: number) =>
  [Math.floor(minutes / (24 * 60)), Math.floor(minutes / 60) % 24, minutes % 60].map(twoDigits);
