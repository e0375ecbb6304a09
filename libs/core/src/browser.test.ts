/*
 * Checks which names `detectBrowser` returns for user agents that match several of its patterns,
 * so that reordering the patterns or changing the touch rule fails here.
 */
import { detectBrowser } from './browser';

const IPHONE_USER_AGENT =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.0 Mobile/15E148 Safari/604.1';
const MAC_USER_AGENT =
  'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.0 Safari/605.1.15';

// The iPad and Mac rows share one user agent: 5 touch points give "ios", 0 give "safari". The
// Android row also contains "Linux" and "Safari".
test.each([
  ['an iPhone', IPHONE_USER_AGENT, 5, 'ios', 'iOS'],
  ['an iPad that requests desktop pages', MAC_USER_AGENT, 5, 'ios', 'iOS'],
  ['a Mac', MAC_USER_AGENT, 0, 'safari', 'Mac OS'],
  ['Chrome on an iPhone', IPHONE_USER_AGENT.replace('Version/18.0', 'CriOS/140.0'), 5, 'crios', 'iOS'],
  [
    'Android',
    'Mozilla/5.0 (Linux; Android 15; Pixel 9) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0.0.0 Mobile Safari/537.36',
    5,
    'chrome',
    'Android OS',
  ],
])('detectBrowser recognises %s', (_, userAgent, touchPoints, name, os) => {
  expect(detectBrowser(userAgent, touchPoints)).toEqual({ name, os });
});
