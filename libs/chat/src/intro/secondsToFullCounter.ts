const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0');

/** Seconds as "HH:MM:SS". A wait of days has more digits for its hours. */
export const secondsToFullCounter = (seconds: number) =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(twoDigits).join(':');
