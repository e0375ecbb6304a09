import { type ArticleThemeColors, buildArticleCss } from './articleTheme';

export const MESSAGE_SOURCE = 'mirvela-webview';

// The body alone tells how high the content is: the root is never lower than the frame around it.
const BODY_CSS = `
html { height: auto !important; scrollbar-width: none; }
body { display: flow-root; height: auto !important; min-height: 0 !important; }
`;

const REPORTER = `
(function () {
  var last = 0;
  var frame = innerHeight;
  function post(news) {
    news.source = '${MESSAGE_SOURCE}';
    parent.postMessage(news, '*');
  }
  function report() {
    var body = document.body;
    var height = body ? Math.max(body.scrollHeight, body.offsetHeight) : 0;
    var grown = innerHeight - frame;
    frame = innerHeight;
    // What is as high as its window would grow with the frame for ever.
    var follows = grown > 0 && height - last >= grown;
    if (height !== last && !follows) post({ height: height });
    last = height;
    post({ title: document.title });
  }
  addEventListener('load', function () {
    report();
    post({ isLoaded: true, title: document.title });
  });
  addEventListener('resize', report);
  if (window.ResizeObserver) new ResizeObserver(report).observe(document.documentElement);
  [0, 500, 2000].forEach(function (delay) { setTimeout(report, delay); });

  // The page is as high as its frame, so that only the app can scroll to one of its headings.
  addEventListener('click', function (event) {
    var link = event.target.closest && event.target.closest('a[href*="#"]');
    if (!link || event.defaultPrevented || link.href.split('#')[0] !== document.baseURI.split('#')[0]) return;
    event.preventDefault();
    var name = link.href.split('#')[1];
    try { name = decodeURIComponent(name); } catch (error) {}
    var heading = document.getElementById(name) || document.getElementsByName(name)[0];
    if (!heading && name) return;
    post({ top: heading ? heading.getBoundingClientRect().top + scrollY : 0 });
    if (!heading) return;
    // Whoever reads with the keyboard or by ear goes on from there.
    if (heading.tabIndex < 0) heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  });
})();`;

/** A page's HTML in the app's colours, ready for a frame, to which it reports its height and its title. */
export function buildThemedDocument(html: string, { url, ...colors }: ArticleThemeColors & { url: string }) {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const meta of page.querySelectorAll('meta[http-equiv="Content-Security-Policy" i]')) meta.remove();

  const element = <Name extends 'base' | 'style' | 'script'>(name: Name, fields: object) =>
    Object.assign(page.createElement(name), fields);
  page.head.prepend(element('base', { href: url, target: '_blank' }));
  page.head.append(
    element('style', { id: 'mirvela-article-theme', textContent: buildArticleCss(colors) }),
    element('style', { textContent: BODY_CSS }),
  );
  page.body.append(element('script', { textContent: REPORTER }));
  return `<!doctype html>${page.documentElement.outerHTML}`;
}
