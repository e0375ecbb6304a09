import bold from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Bold.woff2';
import light from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Light.woff2';
import medium from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Medium.woff2';
import regular from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Regular.woff2';
import { addGlobalCss } from './addGlobalCss';
import { FONT_SUBSETS } from './fontSubsets';
import { FONTS } from './fonts';

const { LIGHT, REGULAR, MEDIUM, BOLD } = FONTS.PERSIAN;
const fontUrls = { [LIGHT]: light, [REGULAR]: regular, [MEDIUM]: medium, [BOLD]: bold };
// Nearly every screen needs these two. The browser downloads the others when a text uses them.
const PRELOADED_FONTS = [REGULAR, BOLD];

// Each weight is a separate font family. All are declared with normal weight, and `font-synthesis: style` below keeps
// the browser from making a text artificially bold. It may still slant a text: the font has no italics.
const fontFaceRules = Object.entries(fontUrls).flatMap(([family, subsetUrls]) =>
  Object.entries(FONT_SUBSETS).map(
    ([subset, unicodeRange]) =>
      `@font-face{font-family:"${family}";src:url("${subsetUrls[subset]}") format("woff2");unicode-range:${unicodeRange};font-weight:400;font-display:swap}`,
  ),
);

addGlobalCss('fonts', `${fontFaceRules.join('')}html{font-synthesis:style}`);
// Chromium records which script requests a file. If the start-up script requested the fonts itself, Chromium would read
// that whole script again, which takes a quarter of the start-up work. A request from a microtask avoids this.
queueMicrotask(() => {
  for (const family of PRELOADED_FONTS)
    globalThis.document?.fonts?.load(`1em "${family}"`).catch(() => undefined);
});

/** Always `true`: browsers show texts in a fallback font first and replace it when the real font has loaded. */
export function useFontsReady(): boolean {
  return true;
}
