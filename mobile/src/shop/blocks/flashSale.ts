import { Date } from '@mirvela/date';
import type { BlockProps } from '@mirvela/layout/src/types';

export const FlashSalesState = {
  BEFORE_START: 'BEFORE_START',
  ONGOING: 'ONGOING',
  FINISHED: 'FINISHED',
} as const;
export type FlashSalesState = keyof typeof FlashSalesState;

type Sale = Partial<BlockProps['flashSales']>;

/** Returns milliseconds, or `NaN` if the date is missing or invalid. */
export const toTimestamp = (dateText?: string) => (dateText ? Date(dateText).valueOf() : Number.NaN);

/**
 * Compares the dates with the server's time, because the device's clock may be wrong. A sale counts as ongoing if the
 * server's time is missing or invalid.
 */
export function getSaleState({ time: serverTime, startDatetime, endDatetime }: Sale): FlashSalesState {
  const now = toTimestamp(serverTime);
  if (now < toTimestamp(startDatetime)) return FlashSalesState.BEFORE_START;
  return now > toTimestamp(endDatetime) ? FlashSalesState.FINISHED : FlashSalesState.ONGOING;
}

export function getSaleContent(sale: Sale) {
  const state = getSaleState(sale);
  return {
    state,
    ...{
      BEFORE_START: {
        title: sale.startTitle,
        subtitle: sale.startSubtitle,
        countdownEnd: sale.startDatetime,
        backgroundUrl: sale.smallBackgroundUrl,
      },
      ONGOING: {
        title: sale.activeTitle,
        subtitle: sale.activeSubtitle,
        countdownEnd: sale.endDatetime,
        backgroundUrl: sale.largeBackgroundUrl,
      },
      FINISHED: {
        title: sale.endTitle,
        subtitle: sale.endSubtitle,
        countdownEnd: undefined,
        backgroundUrl: undefined,
      },
    }[state],
  };
}

const SECONDS_PER_MINUTE = 60;

/** Rounds up to whole minutes, so that the countdown doesn't show 0 during the last minute. */
export function toRemainingMinutes(milliseconds: number) {
  const remainingSeconds = Math.floor(milliseconds / 1000);
  return remainingSeconds > 0 ? Math.ceil(remainingSeconds / SECONDS_PER_MINUTE) : 0;
}

const padToTwoDigits = (value: number) => String(value).padStart(2, '0');

/** Returns `[days, hours, minutes]` as texts with at least two digits. */
export const toDaysHoursMinutes = (minutes: number) =>
  [Math.floor(minutes / (24 * 60)), Math.floor(minutes / 60) % 24, minutes % 60].map(padToTwoDigits);
