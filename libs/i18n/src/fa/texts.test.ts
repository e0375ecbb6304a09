import { mobile, sharedComponents } from './app';
import { flattenTranslations } from './flattenTranslations';
import { fa } from './index';

test('every key has a text of its own', () => {
  const app = flattenTranslations(mobile);
  const shared = flattenTranslations(sharedComponents);
  // Features add texts of their own; none of the first ones may get lost.
  expect(app.length).toBeGreaterThanOrEqual(825);
  expect(shared.length).toBeGreaterThanOrEqual(74);

  const named = [...app, ...shared].filter(({ path, text }) => !text.trim() || path.endsWith(text));
  expect(named.map(({ path }) => path)).toEqual([
    'COMPONENTS.ANALYSIS.RIBBON.PHASE.PMS',
    'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT.PMS',
    'COMPONENTS.HOME.LEGEND.PMS',
  ]);
});

// Whole words that only look as if they had lost a joiner.
const WORDS = ['میرولا', 'میکروفون', 'میزان', 'میلادی', 'تنها', 'بهترین'];
const PREFIX = /(?<![\p{L}\u200c])ن?می(?!\u200c)\p{L}*/gu;
const SUFFIX = /\p{L}*[^\P{L}اآأدذرزژوؤء](?:ترین|ها(?:ی[یتشم]?|ت|ش|مون|تون|شون)?)(?!\p{L})/gu;
const glued = (text: string) =>
  [...text.matchAll(PREFIX), ...text.matchAll(SUFFIX)]
    .map(([word]) => word)
    .filter((word) => !WORDS.includes(word));

test('no word has lost its joiner', () => {
  expect(glued('میشود نمیشه می شود دورهها پاسخهای قدیمیترین دورههات')).toHaveLength(7);
  expect(
    flattenTranslations(fa).flatMap(({ path, text }) => glued(text).map((word) => `${path}: ${word}`)),
  ).toEqual([]);
});
