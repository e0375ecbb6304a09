import bold from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Bold.woff2';
import light from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Light.woff2';
import medium from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Medium.woff2';
import regular from 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD-Regular.woff2';
import { FONT_SUBSETS } from './fontSubsets';
import { FONTS } from './fonts';
import { addPageStyle } from './pageStyle';

const { LIGHT, REGULAR, MEDIUM, BOLD } = FONTS.PERSIAN;
const files = { [LIGHT]: light, [REGULAR]: regular, [MEDIUM]: medium, [BOLD]: bold };
// Nearly every screen shows these two; the browser fetches the others when a text asks for them.
const FETCHED_AT_ONCE = [REGULAR, BOLD];

// A family carries its weight in its name. The browser must not thicken Bold once more, so each is registered
// with normal weight and nothing is synthesised.
const faces = Object.entries(files).flatMap(([family, addresses]) =>
  Object.entries(FONT_SUBSETS).map(
    ([part, range]) =>
      `@font-face{font-family:"${family}";src:url("${addresses[part]}") format("woff2");unicode-range:${range};font-weight:400;font-display:swap}`,
  ),
);

addPageStyle('fonts', `${faces.join('')}html{font-synthesis:none}`);
// Chromium notes who asks for a file. Asked from amid the start, it would read all of that once more: a quarter of its work.
queueMicrotask(() => {
  for (const family of FETCHED_AT_ONCE)
    globalThis.document?.fonts?.load(`1em "${family}"`).catch(() => undefined);
});

/** Whether texts can be drawn: in a browser always, since they take on their font when it arrives. */
export function useFontsReady(): boolean {
  return true;
}
