export type Browser = { name: string; os: string };

const SYSTEMS: [RegExp, string][] = [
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

const match = (table: [RegExp, string][], agent: string) =>
  table.find(([pattern]) => pattern.test(agent))?.[1];

/** On iOS the system's own browser is called "ios", as a desktop Safari is called "safari". */
export function detectBrowser(agent: string, touchPoints = 0): Browser {
  // A tablet asks for desktop pages: only its touch screen tells it from a Mac.
  const tablet = /macintosh/i.test(agent) && touchPoints > 1;
  const os = tablet ? 'iOS' : (match(SYSTEMS, agent) ?? 'unknown');
  const name = match(BROWSERS, agent) ?? 'unknown';
  return { name: os === 'iOS' && name === 'safari' ? 'ios' : name, os };
}
