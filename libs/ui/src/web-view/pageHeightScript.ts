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
    // The page has no layout while another screen covers it.
    if (!body.getClientRects().length) return;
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

  // Quoted text and URLs must stay unchanged. The data of an embedded picture or font can contain "3vh" by chance.
  const textUrlOrHeight =
    /"[^"\\]*(?:\\.[^"\\]*)*"|'[^'\\]*(?:\\.[^'\\]*)*'|url\([^"')]*\)|([\d.]+)[dls]?vh/g;
  const replaceViewportHeights = (cssText) =>
    cssText
      // An element with a height of 100vh fills the window and may scroll inside. Let it grow with its content instead.
      .replace(/(^|; )(height: [^;]*\b100[dls]?vh)/, '$1min-$2')
      .replace(textUrlOrHeight, (match, percentage) =>
        percentage ? (percentage * screen.height) / 100 + 'px' : match,
      );
  // The items are elements or CSS rules. Rules such as @media contain other rules.
  function fixViewportHeights(items) {
    for (const { style, cssRules = [] } of items) {
      const cssText = style ? style.cssText : '';
      const fixedCssText = cssText.includes('vh') ? replaceViewportHeights(cssText) : cssText;
      // Writing an unchanged text could make the browser load the pictures and fonts of a rule again.
      if (fixedCssText !== cssText) style.cssText = fixedCssText;
      fixViewportHeights(cssRules);
    }
  }
  function fixStyleSheet(sheet) {
    // Browsers don't let a page read the style sheets of other sites.
    try { fixViewportHeights(sheet.cssRules); } catch (error) {}
  }
  function handlePageLoad() {
    fixViewportHeights(document.querySelectorAll('[style*="vh"]'));
    for (const sheet of document.styleSheets) fixStyleSheet(sheet);
    reportHeight();
  }
  function handleElementLoad({ target }) {
    // Subtract the misfit that a loaded picture can cause. Don't set the count to 0, because a slider loads pictures
    // all the time and its page can still grow endlessly.
    misfitCount = Math.max(misfitCount - 1, 0);
    if (target.sheet) fixStyleSheet(target.sheet);
    reportHeightSoon();
  }

  handlePageLoad();
  addEventListener('load', handlePageLoad);
  // The load events of pictures and style sheets reach the document, but never the window.
  document.addEventListener('load', handleElementLoad, true);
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
