const toTwoDigits = (number: number) => `0${Math.floor(number)}`.slice(-2);

/** Formats seconds as "MM:SS". From 100 minutes on, the result is wrong: only the last two digits are kept. */
export const secondsToCounter = (seconds: number) =>
  `${toTwoDigits(seconds / 60)}:${toTwoDigits(seconds % 60)}`;
