import { PAGE_HEIGHT_SCRIPT, SIMPLE_LAYOUT } from './pageHeightScript';

export type ArticleThemeColors = {
  backgroundColor: string;
  surfaceColor?: string;
  borderColor?: string;
  textColor: string;
  linkColor: string;
  colorScheme: 'light' | 'dark';
};

const STYLE_ID = 'mirvela-article-theme';
const VIEWPORT = 'width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=0';

/**
 * Returns CSS that overrides a web page's own colours with those of the app. It also makes the body exactly as high as
 * its content, including margins and elements with an absolute position, so that the page can be measured.
 */
export function buildArticleCss(colors: ArticleThemeColors): string {
  const { backgroundColor, textColor, linkColor, colorScheme } = colors;
  const { surfaceColor = backgroundColor, borderColor = textColor } = colors;
  return `
:root, html, body { background: ${backgroundColor} !important; color: ${textColor} !important; color-scheme: ${colorScheme}; }
html { height: auto !important; }
body { display: flow-root; position: relative; height: auto !important; min-height: 0 !important; margin: 0; overflow-x: hidden; }
body :is(div, main, article, section, header, footer, aside) { background: transparent !important; }
body, p, li, dt, dd, h1, h2, h3, h4, h5, h6, blockquote, figcaption, label, small, time, span { color: ${textColor} !important; }
a, a * { color: ${linkColor} !important; }
hr, table, th, td { border-color: ${borderColor} !important; }
.badge, .tag, .tags a, [class*="badge"], [class*="chip"] { background: ${surfaceColor} !important; color: ${textColor} !important; }
img, video, iframe { max-width: 100%; height: auto; }
.${SIMPLE_LAYOUT} :is(div, main, article, section, header, footer, aside) { position: relative !important; height: auto !important; min-height: 0 !important; }
`;
}

/** Script for the native web view, run before the page loads. Without it, a dark page flashes white first. */
export const injectedColorSchemeMeta = (scheme: string) => `
(function () {
  var scheme = ${JSON.stringify(scheme)};
  var meta = document.createElement('meta');
  meta.name = 'color-scheme';
  meta.content = scheme;
  (document.head || document.documentElement).appendChild(meta);
  document.documentElement.style.colorScheme = scheme;
})();
true;`;

/**
 * Script for the native web view, run after the page has loaded. It applies the app's colours, disables zooming, and
 * sends the page's height to the app, because the web view doesn't resize itself.
 */
export const injectedThemeScript = (colors: ArticleThemeColors) => `
(function () {
  ${PAGE_HEIGHT_SCRIPT}
  function applyMirvelaTheme() {
    var previousStyle = document.getElementById('${STYLE_ID}');
    if (previousStyle) previousStyle.remove();
    var style = document.createElement('style');
    style.id = '${STYLE_ID}';
    style.textContent = ${JSON.stringify(buildArticleCss(colors))};
    document.head.appendChild(style);
    document.documentElement.style.colorScheme = ${JSON.stringify(colors.colorScheme)};
  }
  applyMirvelaTheme();
  watchPageHeight(function (height) {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(String(height));
  });
  var viewport = document.createElement('meta');
  viewport.id = 'viewport';
  viewport.name = 'viewport';
  viewport.content = '${VIEWPORT}';
  document.head.appendChild(viewport);
})();
true;`;
