import { appendNewChips, getFilterChips, isSavedFilter, toChosenFilters } from './filterChips';
import { addRecentSearch } from './recentSearches';

const labels = (...of: Parameters<typeof getFilterChips>) => getFilterChips(...of).map(({ label }) => label);

test('chips begin with what she has kept and go on in the order of the alphabet, each once', () => {
  const filters = { level: ['ژرف', 'پوست'], savedItems: ['همه'], kept: ['ذخیره‌ها'], category: ['نه'] };
  const categories = [
    { children: [{ title: 'گیاه' }, { title: 'آب' }] },
    {},
    { children: [{ title: 'آب' }] },
  ];
  expect(labels(filters, categories)).toEqual(['ذخیره‌ها', 'همه', 'آب', 'پوست', 'ژرف', 'گیاه']);
  expect(labels(undefined, [{ children: [{ title: 'ذخیره آب' }, { title: 'خون' }] }])).toEqual([
    'خون',
    'ذخیره آب',
  ]);
  expect(isSavedFilter('isSAVED', '')).toBe(true);
  expect(isSavedFilter('topic', 'خواب')).toBe(false);
});

test('the labels of a filter go together, in the order of her choice and with their own commas', () => {
  const chosen = ['topic,تغذیه', 'level,ساده', 'topic,خواب, استراحت'].map((value) => ({ label: '', value }));
  expect(toChosenFilters(chosen)).toEqual({ topic: 'تغذیه,خواب, استراحت', level: 'ساده' });
});

test('chips that come late follow those that were there, which keep their places', () => {
  const chips = (values: string) => [...values].map((value) => ({ label: value, value }));
  expect(appendNewChips(chips('bdx'), chips('abcd'))).toEqual(chips('bdxac'));
});

test.each([
  [[], ' كيست   تخمدان ', ['کیست تخمدان']],
  [['یک', 'دو'], '  ', ['یک', 'دو']],
  [['یک', 'دو'], 'دو', ['دو', 'یک']],
  [['1', '2', '3', '4', '5'], '6', ['6', '1', '2', '3', '4']],
])('%j and then "%s"', (before, text, after) => {
  expect(addRecentSearch(before, text)).toEqual(after);
});

test('what heads the searches changes nothing', () => {
  const searches = ['یک'];
  expect(addRecentSearch(searches, 'یک ')).toBe(searches);
});
