import { useFonts } from 'expo-font';
import bold from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Bold.ttf';
import light from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Light.ttf';
import medium from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Medium.ttf';
import regular from 'vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Regular.ttf';
import { FONTS } from './fonts';

const { LIGHT, REGULAR, MEDIUM, BOLD } = FONTS.PERSIAN;
const files = { [LIGHT]: light, [REGULAR]: regular, [MEDIUM]: medium, [BOLD]: bold };

/** Whether texts can be drawn. Phones lay a text out once, so it waits for its font; a broken file holds nothing up. */
export function useFontsReady(): boolean {
  const [loaded, error] = useFonts(files);
  return loaded || error !== null;
}
