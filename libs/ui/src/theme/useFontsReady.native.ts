import { useFonts } from 'expo-font';
import bold from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Bold.ttf';
import light from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Light.ttf';
import medium from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Medium.ttf';
import regular from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Regular.ttf';
import { FONTS } from './fonts';

const { LIGHT, REGULAR, MEDIUM, BOLD } = FONTS.PERSIAN;
const fontFiles = { [LIGHT]: light, [REGULAR]: regular, [MEDIUM]: medium, [BOLD]: bold };

/**
 * Returns `true` when the fonts have loaded. Phones don't measure texts again after a font has loaded, so nothing may
 * be rendered before. If a font fails to load, the app starts with the system font.
 */
export function useFontsReady(): boolean {
  const [areLoaded, error] = useFonts(fontFiles);
  return areLoaded || error !== null;
}
