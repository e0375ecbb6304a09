let numberFormat: Intl.NumberFormat | undefined;

/** Creates the formatter at the first use. Creating it is slow, and the first screen needs no formatted numbers. */
function formatWithCommas(value: number) {
  numberFormat ??= new Intl.NumberFormat('en-US', { maximumFractionDigits: 3 });
  return numberFormat.format(value);
}

/** Formats 1234567 as "1,234,567", independent of the device's language. Returns "" for a missing or invalid number. */
export const formatNumber = (value: number | null | undefined): string =>
  typeof value === 'number' && Number.isFinite(value) ? formatWithCommas(value) : '';

const THOUSAND = 1000;

/** Formats 1234 as "1.2K". Each unit is 1000 times the previous one. */
export function abbreviateNumber(
  value: number,
  maxDecimalPlaces = 1,
  { symbols: unitSymbols = ['', 'K', 'M', 'B', 'T'] }: { symbols?: string[] } = {},
): string {
  const round = (number: number) => Number(number.toFixed(maxDecimalPlaces));
  let unitIndex = 0;
  let scaledValue = value;
  // Compare the rounded value. Otherwise, 999,960 would become "1000K" instead of "1M".
  while (unitIndex < unitSymbols.length - 1 && Math.abs(round(scaledValue)) >= THOUSAND) {
    scaledValue /= THOUSAND;
    unitIndex += 1;
  }
  return `${round(scaledValue)}${unitSymbols[unitIndex] ?? ''}`;
}

const padToTwoDigits = (value: number) => String(value).padStart(2, '0');

/** Formats a duration as "01:05", or as "1:00:00" from one hour on. */
export function formatSeconds(seconds: number): string {
  const totalSeconds = Math.max(0, Math.floor(seconds || 0));
  const hours = Math.floor(totalSeconds / 3600);
  const minutesAndSeconds = `${padToTwoDigits(Math.floor((totalSeconds % 3600) / 60))}:${padToTwoDigits(totalSeconds % 60)}`;
  return hours ? `${hours}:${minutesAndSeconds}` : minutesAndSeconds;
}

/**
 * Converts code points such as "U+1F469 U+200D", "1f469-200d" or "\u{1F469}" to an emoji. Returns other texts
 * unchanged.
 */
export function convertUnicodeToEmoji(code: string): string {
  const codePoints = code
    .replace(/\\u\{?|u\+|&#x|0x/gi, ' ')
    .split(/[^0-9a-f]+/i)
    .filter(Boolean)
    .map((codePoint) => Number.parseInt(codePoint, 16));
  const isCodePointNotation = /^[\s\\u{}+&#x;,_0-9a-f-]+$/i.test(code) && codePoints.length > 0;
  return isCodePointNotation && codePoints.every((codePoint) => codePoint <= 0x10ffff)
    ? String.fromCodePoint(...codePoints)
    : code;
}

/** Converts a version to a number that can be compared: "5.12.0" becomes 5012000. */
export function versionToBuildNumber(version: string): number {
  const [major = 0, minor = 0, patch = 0] = version.split('.').map((part) => Number.parseInt(part, 10) || 0);
  return (major * 1000 + minor) * 1000 + patch;
}
