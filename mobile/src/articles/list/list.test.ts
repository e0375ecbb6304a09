import { appendNewChips, getFilterChips, isSavedFilter, toFilterParams } from './filterChips';
import { addRecentSearch } from './recentSearches';

const getChipLabels = (...args: Parameters<typeof getFilterChips>) =>
  getFilterChips(...args).map(({ label }) => label);

test('chips for saved articles come first, the others in alphabetical order, without duplicates', () => {
  const filters = { level: ['ژرف', 'پوست'], savedItems: ['همه'], kept: ['ذخیره‌ها'], category: ['نه'] };
  const categories = [
    { children: [{ title: 'گیاه' }, { title: 'آب' }] },
    {},
    { children: [{ title: 'آب' }] },
  ];
  expect(getChipLabels(filters, categories)).toEqual(['ذخیره‌ها', 'همه', 'آب', 'پوست', 'ژرف', 'گیاه']);
  expect(getChipLabels(undefined, [{ children: [{ title: 'ذخیره آب' }, { title: 'خون' }] }])).toEqual([
    'خون',
    'ذخیره آب',
  ]);
  expect(isSavedFilter('isSAVED', '')).toBe(true);
  expect(isSavedFilter('topic', 'خواب')).toBe(false);
});

test('selected labels of the same filter are joined in the order of selection, and may contain commas', () => {
  const selectedChips = ['topic,تغذیه', 'level,ساده', 'topic,خواب, استراحت'].map((value) => ({
    label: '',
    value,
  }));
  expect(toFilterParams(selectedChips)).toEqual({ topic: 'تغذیه,خواب, استراحت', level: 'ساده' });
});

test('new chips are added after the existing ones, which keep their order', () => {
  const createChips = (values: string) => [...values].map((value) => ({ label: value, value }));
  expect(appendNewChips(createChips('bdx'), createChips('abcd'))).toEqual(createChips('bdxac'));
});

test.each([
  [[], ' كيست   تخمدان ', ['کیست تخمدان']],
  [['یک', 'دو'], '  ', ['یک', 'دو']],
  [['یک', 'دو'], 'دو', ['دو', 'یک']],
  [['1', '2', '3', '4', '5'], '6', ['6', '1', '2', '3', '4']],
])('recent searches %j, after a search for "%s"', (before, text, after) => {
  expect(addRecentSearch(before, text)).toEqual(after);
});

test('repeating the last search returns the same array', () => {
  const searches = ['یک'];
  expect(addRecentSearch(searches, 'یک ')).toBe(searches);
});
