let amounts: Intl.NumberFormat | undefined;

/** Browsers take a while to make it, and the start shows no amount. */
function format(value: number) {
  amounts ??= new Intl.NumberFormat('en-US', { maximumFractionDigits: 3 });
  return amounts.format(value);
}

/** 1234567 is "1,234,567", whatever language the device speaks. What is no number is an empty text. */
export const formatNumber = (value: number | null | undefined): string =>
  typeof value === 'number' && Number.isFinite(value) ? format(value) : '';

const STEP = 1000;

/** 1234 is "1.2K". The symbols run from the smallest step up. */
export function abbreviateNumber(
  value: number,
  digits = 1,
  { symbols = ['', 'K', 'M', 'B', 'T'] }: { symbols?: string[] } = {},
): string {
  const round = (scaled: number) => Number(scaled.toFixed(digits));
  let step = 0;
  let scaled = value;
  // Rounding may reach the next step: 999,960 is "1M", not "1000K".
  while (step < symbols.length - 1 && Math.abs(round(scaled)) >= STEP) {
    scaled /= STEP;
    step += 1;
  }
  return `${round(scaled)}${symbols[step] ?? ''}`;
}

const pad = (value: number) => String(value).padStart(2, '0');

/** "01:05", and "1:00:00" from an hour on. */
export function formatSeconds(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds || 0));
  const hours = Math.floor(whole / 3600);
  const rest = `${pad(Math.floor((whole % 3600) / 60))}:${pad(whole % 60)}`;
  return hours ? `${hours}:${rest}` : rest;
}

/** "U+1F469 U+200D", "1f469-200d" and "\u{1F469}" all name code points. Emoji themselves stay as they are. */
export function convertUnicodeToEmoji(code: string): string {
  const points = code
    .replace(/\\u\{?|u\+|&#x|0x/gi, ' ')
    .split(/[^0-9a-f]+/i)
    .filter(Boolean)
    .map((point) => Number.parseInt(point, 16));
  const named = /^[\s\\u{}+&#x;,_0-9a-f-]+$/i.test(code) && points.length > 0;
  return named && points.every((point) => point <= 0x10ffff) ? String.fromCodePoint(...points) : code;
}

/** "5.12.0" is 5012000. */
export function versionToBuildNumber(version: string): number {
  const [major = 0, minor = 0, patch = 0] = version.split('.').map((part) => Number.parseInt(part, 10) || 0);
  return (major * 1000 + minor) * 1000 + patch;
}
