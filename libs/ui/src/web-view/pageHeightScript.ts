import { BOTTOM_SPACE, MAX_PAGE_HEIGHT } from './pageHeight';

/** With this class, a page has a simple layout: each part is as high as its content. */
export const SIMPLE_LAYOUT = 'mirvela-simple-layout';

/**
 * JavaScript that runs inside a page of our server. `watchPageHeight` reports the page's height whenever the view is
 * too low or too high for it.
 *
 * A height such as 100vh grows with the view, so page and view would make each other grow endlessly. Therefore
 * `fixViewportHeights` replaces such heights with fixed ones. It can't change scripts and style sheets of other sites.
 * If the page still doesn't stop growing, it gets a simple layout.
 */
export const PAGE_HEIGHT_SCRIPT = String.raw`
function watchPageHeight(report) {
  const { body, documentElement } = document;
  let timer;
  let viewWidth;
  let misfitCount = 0;

  function reportHeight() {
    timer = undefined;
    const isGrowingEndlessly = misfitCount > 10 || body.scrollHeight > ${MAX_PAGE_HEIGHT};
    // Content with a fixed position adds nothing to the height of the page.
    const hasOnlyFixedContent = body.scrollHeight === 0 && body.innerText;
    if (isGrowingEndlessly || hasOnlyFixedContent) documentElement.classList.add('${SIMPLE_LAYOUT}');
    const emptySpace = innerHeight - body.scrollHeight;
    // While the page is loading, only make the view higher. The page hasn't reached its full height yet.
    const isViewTooHigh = emptySpace > ${BOTTOM_SPACE} && document.readyState === 'complete';
    if (emptySpace < 0 || isViewTooHigh) report(body.scrollHeight);
  }
  // Animations change the height in each frame, so wait a little.
  const reportHeightSoon = () => (timer = timer || setTimeout(reportHeight, 100));

  // The items are elements or CSS rules. Rules such as @media contain other rules.
  function fixViewportHeights(items) {
    for (const { style, cssRules = [] } of items) {
      if (style && style.cssText.includes('vh'))
        style.cssText = style.cssText
          .replace(/(^|; )(height: [^;]*vh)/, '$1min-$2')
          .replace(/([\d.]+)[dls]?vh/g, (_match, percentage) => (percentage * screen.height) / 100 + 'px');
      fixViewportHeights(cssRules);
    }
  }
  function handleLoad() {
    fixViewportHeights(document.querySelectorAll('[style*="vh"]'));
    for (const sheet of document.styleSheets) try { fixViewportHeights(sheet.cssRules); } catch (error) {}
    reportHeight();
  }

  handleLoad();
  // Also handles pictures and style sheets that load later than the page.
  addEventListener('load', handleLoad, true);
  addEventListener('resize', () => {
    // Count how many times in a row the page didn't fit although the view had just become higher. If the view also has
    // another width, the text has moved.
    misfitCount = innerWidth === viewWidth && body.scrollHeight > innerHeight ? misfitCount + 1 : 0;
    viewWidth = innerWidth;
    reportHeightSoon();
  });
  new MutationObserver(reportHeightSoon).observe(body, { attributes: true, childList: true, subtree: true });
  if (window.ResizeObserver) new ResizeObserver(reportHeightSoon).observe(body);
}`;
