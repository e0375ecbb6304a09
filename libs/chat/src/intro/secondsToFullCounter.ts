const toTwoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0');

/** Formats the remaining time of a countdown as "HH:MM:SS". From 100 hours on, the hours have three digits. */
export const secondsToFullCounter = (seconds: number) =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(toTwoDigits).join(':');
