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
  const messages = ['1200', 1200, '0', 0, 'abc', '', ' ', 1e9, -5, Number.NaN, null, undefined, [40], true];
  expect(messages.map(parsePixels)).toEqual([1200, 1200, 0, 0, ...Array(10).fill(undefined)]);
  expect([1200, 0].map(getViewHeight)).toEqual([1216, 0]);
});

test('a themed document has no security policies, and a base URL for its images and links', () => {
  const policy = `<meta http-equiv="content-security-policy" content="default-src 'none'">`;
  for (const html of [`<head>${policy}${policy}</head><p>متن</p>`, '<p>متن</p>', '']) {
    const url = 'https://example.com/pages/12/';
    const page = new DOMParser().parseFromString(buildThemedDocument(html, { ...colors, url }), 'text/html');
    expect(page.compatMode).toBe('CSS1Compat');
    expect(page.querySelectorAll('meta')).toHaveLength(0);
    expect(page.head.firstElementChild?.outerHTML).toBe(`<base href="${url}" target="_blank">`);
    expect(page.getElementById('mirvela-article-theme')?.textContent).toContain('#151218');
  }
});

test('running the theme script again replaces the previous style', () => {
  const post = jest.fn();
  Object.assign(window, { ReactNativeWebView: { postMessage: post } });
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

/** Runs the script for phones in a new page. `getPageHeight` returns the height of its content in a view. */
function runThemeScript(html: string, getPageHeight: (viewHeight: number) => number) {
  const frame = document.body.appendChild(document.createElement('iframe'));
  const view = frame.contentWindow as Window & typeof globalThis;
  const { body } = view.document;
  body.innerHTML = html;
  const reportedHeights: number[] = [];
  Object.assign(view, {
    innerHeight: 700,
    ReactNativeWebView: {
      // Like the app, resize the view. A page that never stops growing would do so endlessly.
      postMessage(height: string) {
        if (reportedHeights.push(Number(height)) > 20) return;
        view.innerHeight = getViewHeight(Number(height));
        view.dispatchEvent(new Event('resize'));
      },
    },
  });
  Object.defineProperty(body, 'scrollHeight', { get: () => getPageHeight(view.innerHeight) });
  const script = view.document.createElement('script');
  script.textContent = injectedThemeScript(colors);
  body.append(script);
  return { page: view.document, reportedHeights };
}

test('on phones, heights that depend on the view are replaced with fixed ones', () => {
  const html = `
    <style>
      html, body { height: 100% }
      .title { height: calc(100vh - 50px) }
      @media screen { main { min-height: 50dvh } }
    </style>
    <p style="height: 150vh; margin: 1px"></p>`;
  const { page } = runThemeScript(html, () => 900);
  const [, titleRule, mediaRule] = page.styleSheets[0]?.cssRules ?? [];
  expect(titleRule?.cssText).toContain('calc(700px - 50px)');
  expect(mediaRule?.cssText).toContain('350px');
  expect(page.querySelector('p')?.style.cssText).toBe('height: 1050px; margin: 1px;');
  expect(getComputedStyle(page.body).height).toBe('auto');
});

test.each([
  ['a page that is always as high as its view stops growing', (viewHeight: number) => viewHeight, [700, 716]],
  [
    'a picture that loads while the view is resized makes the view higher',
    (viewHeight: number) => (viewHeight > 700 ? 1300 : 900),
    [900, 1300],
  ],
])('on phones, %s', (_title, getPageHeight, expectedHeights) => {
  expect(runThemeScript('', getPageHeight).reportedHeights).toEqual(expectedHeights);
});
