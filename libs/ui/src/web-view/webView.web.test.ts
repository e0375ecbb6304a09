/*
 * Runs the height helpers, the document builder and the injected theme script against jsdom's DOM.
 * The first two tests look at return values, and the builder's output is parsed again so that the
 * assertions see real elements. The last one executes the script in the test's own document.
 */
import { injectedThemeScript } from './articleTheme';
import { getViewHeight, parsePixels } from './pageHeight';
import { buildThemedDocument } from './themedDocument';

const colors = {
  backgroundColor: '#151218',
  textColor: '#ffffff',
  linkColor: '#cf9bf2',
  colorScheme: 'dark',
} as const;

test('parsePixels ignores everything but numbers from 0 to the maximum height', () => {
  // Only strings are converted, so `[40]` and `true` are rejected although `Number` would turn
  // them into 40 and 1. A blank string would become 0 without the `trim` check.
  const messages = ['1200', 1200, '0', 0, 'abc', '', ' ', 1e9, -5, Number.NaN, null, undefined, [40], true];
  expect(messages.map(parsePixels)).toEqual([1200, 1200, 0, 0, ...Array(10).fill(undefined)]);
  expect([1200, 0].map(getViewHeight)).toEqual([1216, 0]);
});

test('a themed document has no security policies, and a base URL for its images and links', () => {
  const policy = `<meta http-equiv="content-security-policy" content="default-src 'none'">`;
  for (const html of [`<head>${policy}${policy}</head><p>متن</p>`, '<p>متن</p>', '']) {
    const url = 'https://example.com/pages/12/';
    const page = new DOMParser().parseFromString(buildThemedDocument(html, { ...colors, url }), 'text/html');
    // Without a doctype at the start of the returned text, the parser would choose quirks mode and
    // report `BackCompat`.
    expect(page.compatMode).toBe('CSS1Compat');
    expect(page.querySelectorAll('meta')).toHaveLength(0);
    expect(page.head.firstElementChild?.outerHTML).toBe(`<base href="${url}" target="_blank">`);
    expect(page.getElementById('mirvela-article-theme')?.textContent).toContain('#151218');
  }
});

test('running the theme script again replaces the previous style', () => {
  const post = jest.fn();
  Object.assign(window, { ReactNativeWebView: { postMessage: post } });
  // jsdom has no layout, so the script would take the page for a covered one and report nothing.
  Object.assign(document.body, { getClientRects: () => [{}] });
  // The assertion below counts the style elements of the whole document, so start with none in the
  // head.
  document.head.innerHTML = '';
  for (const textColor of ['#ffffff', '#eeeeee']) {
    const script = document.createElement('script');
    script.textContent = injectedThemeScript({ ...colors, textColor });
    document.body.append(script);
  }
  expect(document.querySelectorAll('style')).toHaveLength(1);
  expect(document.querySelector('style')?.textContent).toContain('#eeeeee');
  expect(post).toHaveBeenCalledWith('0');
});
