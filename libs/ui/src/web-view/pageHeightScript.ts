/**
 * JavaScript that runs inside a web page and measures it, so that the app can make the view as high as the page.
 *
 * Heights such as 100vh depend on the height of the view, so page and view could make each other grow endlessly.
 * `replaceViewportUnits` gives such content a fixed height. It can't read style sheets of other sites. For them,
 * `getNewHeight` ignores growth that comes from the view.
 */
export const PAGE_HEIGHT_SCRIPT = String.raw`
var initialViewHeight = innerHeight;
function replaceViewportUnits() {
  // The items are elements or CSS rules. Rules such as @media contain other rules.
  function replaceInStyles(items) {
    for (var index = 0; index < items.length; index++) {
      var style = items[index].style;
      if (style && /\d[dls]?vh\b/.test(style.cssText))
        style.cssText = style.cssText.replace(/([\d.]+)[dls]?vh\b/g, function (_match, percentage) {
          return (percentage * initialViewHeight) / 100 + 'px';
        });
      if (items[index].cssRules) replaceInStyles(items[index].cssRules);
    }
  }
  replaceInStyles(document.querySelectorAll('[style*="vh"]'));
  for (var index = 0; index < document.styleSheets.length; index++)
    try { replaceInStyles(document.styleSheets[index].cssRules); } catch (error) {}
}

var lastHeight;
var lastViewHeight = innerHeight;
var growthsWithView = 0;
/** Returns the height of the page if the view must be resized, otherwise undefined. */
function getNewHeight() {
  var body = document.body;
  var height = body ? Math.max(body.scrollHeight, body.offsetHeight) : 0;
  var growth = height - lastHeight;
  var viewGrowth = innerHeight - lastViewHeight;
  lastHeight = height;
  lastViewHeight = innerHeight;
  if (viewGrowth > 0) growthsWithView = growth >= viewGrowth ? growthsWithView + 1 : 0;
  // Ignore only the second growth in a row. The first may come from a picture that loaded while the view was resized.
  var isCausedByView = viewGrowth > 0 && growthsWithView > 1;
  if (growth !== 0 && !isCausedByView) return height;
}`;
