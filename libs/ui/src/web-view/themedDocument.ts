import { type ArticleThemeColors, buildArticleCss } from './articleTheme';
import { PAGE_HEIGHT_SCRIPT } from './pageHeightScript';

/**
 * Marks messages from `frame.html` and `PAGE_REPORT_SCRIPT`, so that messages of the page's own scripts can be
 * ignored.
 */
export const MESSAGE_SOURCE = 'mirvela-webview';

/**
 * Runs inside the page. Sends its height and its title to `ServerHtmlFrame` and, after a press on a link such as
 * "#chapter", the position to scroll to.
 */
const PAGE_REPORT_SCRIPT = `
(function () {
  ${PAGE_HEIGHT_SCRIPT}
  function sendToApp(message) {
    message.source = '${MESSAGE_SOURCE}';
    parent.postMessage(message, '*');
  }
  watchPageHeight(function (height) { sendToApp({ height: height }); });
  addEventListener('load', function () { sendToApp({ isLoaded: true, title: document.title }); });
  sendToApp({ title: document.title });

  // The frame is as high as its page, so links to a heading can't scroll inside it. Send the position to the app
  // instead.
  addEventListener('click', function (event) {
    var link = event.target.closest && event.target.closest('a[href*="#"]');
    if (!link || event.defaultPrevented || link.href.split('#')[0] !== document.baseURI.split('#')[0]) return;
    event.preventDefault();
    var headingId = link.href.split('#')[1];
    try { headingId = decodeURIComponent(headingId); } catch (error) {}
    var heading = document.getElementById(headingId) || document.getElementsByName(headingId)[0];
    if (!heading && headingId) return;
    sendToApp({ top: heading ? heading.getBoundingClientRect().top + scrollY : 0 });
    if (!heading) return;
    // Focus the heading, so that keyboard and screen reader users continue from there.
    if (heading.tabIndex < 0) heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  });
})();`;

/**
 * Prepares a page's HTML for `ServerHtmlFrame`: adds the app's colours and `PAGE_REPORT_SCRIPT`, and removes the
 * page's own content security policies, which could block them.
 */
export function buildThemedDocument(html: string, { url, ...colors }: ArticleThemeColors & { url: string }) {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const meta of page.querySelectorAll('meta[http-equiv="Content-Security-Policy" i]')) meta.remove();

  const createElement = <Name extends 'base' | 'style' | 'script'>(name: Name, properties: object) =>
    Object.assign(page.createElement(name), properties);
  page.head.prepend(createElement('base', { href: url, target: '_blank' }));
  page.head.append(
    createElement('style', { id: 'mirvela-article-theme', textContent: buildArticleCss(colors) }),
    createElement('style', { textContent: 'html { scrollbar-width: none; }' }),
  );
  page.body.append(createElement('script', { textContent: PAGE_REPORT_SCRIPT }));
  return `<!doctype html>${page.documentElement.outerHTML}`;
}
