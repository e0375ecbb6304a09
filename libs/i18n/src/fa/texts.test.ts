import { appTranslations, sharedTranslations } from './app';
import { flattenTranslations } from './flattenTranslations';
import { fa } from './index';

test('no text is missing, empty or the same as its key', () => {
  const appTexts = flattenTranslations(appTranslations);
  const sharedTexts = flattenTranslations(sharedTranslations);
  // New features add texts. Fewer texts than this mean that some were deleted by mistake.
  expect(appTexts.length).toBeGreaterThanOrEqual(825);
  expect(sharedTexts.length).toBeGreaterThanOrEqual(74);

  const untranslatedTexts = [...appTexts, ...sharedTexts].filter(
    ({ path, text }) => !text.trim() || path.endsWith(text),
  );
  expect(untranslatedTexts.map(({ path }) => path)).toEqual([
    'COMPONENTS.ANALYSIS.RIBBON.PHASE.PMS',
    'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT.PMS',
    'COMPONENTS.HOME.LEGEND.PMS',
  ]);
});

// Persian separates some prefixes and suffixes from the word by a "half-space", the invisible character U+200C. These
// words only look as if they had such a prefix or suffix.
const WORDS_WITHOUT_AFFIXES = ['میرولا', 'میکروفون', 'میزان', 'میلادی', 'تنها', 'بهترین'];
const PREFIX_WITHOUT_HALF_SPACE = /(?<![\p{L}\u200c])ن?می(?!\u200c)\p{L}*/gu;
const SUFFIX_WITHOUT_HALF_SPACE =
  /\p{L}*[^\P{L}اآأدذرزژوؤء](?:ترین|ها(?:ی[یتشم]?|ت|ش|مون|تون|شون)?)(?!\p{L})/gu;
const findWordsWithoutHalfSpace = (text: string) =>
  [...text.matchAll(PREFIX_WITHOUT_HALF_SPACE), ...text.matchAll(SUFFIX_WITHOUT_HALF_SPACE)]
    .map(([word]) => word)
    .filter((word) => !WORDS_WITHOUT_AFFIXES.includes(word));

test('no text lacks a half-space between a word and its prefix or suffix', () => {
  expect(findWordsWithoutHalfSpace('میشود نمیشه می شود دورهها پاسخهای قدیمیترین دورههات')).toHaveLength(7);
  expect(
    flattenTranslations(fa).flatMap(({ path, text }) =>
      findWordsWithoutHalfSpace(text).map((word) => `${path}: ${word}`),
    ),
  ).toEqual([]);
});
