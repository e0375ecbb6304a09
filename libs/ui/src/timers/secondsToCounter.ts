const twoDigits = (number: number) => `0${Math.floor(number)}`.slice(-2);

/** Seconds as "MM:SS". */
export const secondsToCounter = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`;
