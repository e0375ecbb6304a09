export type Browser = { name: string; os: string };

const OPERATING_SYSTEMS: [RegExp, string][] = [
  [/iphone|ipad|ipod/i, 'iOS'],
  [/android/i, 'Android OS'],
  [/windows/i, 'Windows'],
  [/mac os x/i, 'Mac OS'],
  [/cros/i, 'Chrome OS'],
  [/linux/i, 'Linux'],
];

const BROWSERS: [RegExp, string][] = [
  [/edg(e|a|ios)?\//i, 'edge'],
  [/opr\/|opera/i, 'opera'],
  [/samsungbrowser/i, 'samsung'],
  [/firefox|fxios/i, 'firefox'],
  [/crios/i, 'crios'],
  [/chrome|chromium/i, 'chrome'],
  [/safari/i, 'safari'],
];

const findName = (patterns: [RegExp, string][], userAgent: string) =>
  patterns.find(([pattern]) => pattern.test(userAgent))?.[1];

/** Returns the names of the browser and the system. Safari is named "ios" on iPhones and iPads, "safari" on a Mac. */
export function detectBrowser(userAgent: string, maxTouchPoints = 0): Browser {
  // iPads send the user agent of a Mac. Only the touch screen shows the difference, because Macs have none.
  const isIpad = /macintosh/i.test(userAgent) && maxTouchPoints > 1;
  const os = isIpad ? 'iOS' : (findName(OPERATING_SYSTEMS, userAgent) ?? 'unknown');
  const name = findName(BROWSERS, userAgent) ?? 'unknown';
  return { name: os === 'iOS' && name === 'safari' ? 'ios' : name, os };
}
