const toTwoDigits = (number: number) => `0${Math.floor(number)}`.slice(-2);

/** Formats seconds as "MM:SS". Only the last two digits of the minutes are kept: 100 minutes become "00:00". */
export const secondsToCounter = (seconds: number) =>
  `${toTwoDigits(seconds / 60)}:${toTwoDigits(seconds % 60)}`;
