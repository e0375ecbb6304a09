import { descriptionOf, getFactChips, groupAttributes, isRichText } from './content';

const attribute = (slug: string, inputType: 'DROPDOWN' | 'RICH_TEXT' | 'NUMERIC', ...names: string[]) => ({
  attribute: { name: slug, slug, inputType },
  values: names.map((name) => ({ id: name, name })),
});
const slugs = (attributes: ReturnType<typeof attribute>[]) => attributes.map((item) => item.attribute.slug);

test('each attribute has one place, and one without a value none', () => {
  const places = groupAttributes([
    attribute('colour', 'DROPDOWN', 'red'),
    attribute('size', 'DROPDOWN'),
    attribute('most_important', 'RICH_TEXT'),
    attribute('most_important', 'RICH_TEXT', 'mild'),
    attribute('weight', 'NUMERIC', '48'),
    attribute('length', 'NUMERIC'),
  ]);
  expect(slugs(places.facts)).toEqual(['colour', 'size']);
  expect(places.mostImportant?.values).toHaveLength(1);
  expect(slugs(places.sections)).toEqual(['weight']);
  expect(groupAttributes([attribute('size', 'DROPDOWN')]).facts).toEqual([]);
});

test('ten facts show, counted with those without a value; more are counted with the most important one', () => {
  const facts = (count: number) =>
    Array.from({ length: count }, (_, index) => attribute(`fact-${index}`, 'DROPDOWN', 'yes'));
  expect(getFactChips(facts(10)).hasMore).toBe(false);
  const { chips, hasMore } = getFactChips([attribute('most_important', 'DROPDOWN', 'yes'), ...facts(10)]);
  expect([chips.length, hasMore]).toEqual([10, true]);
  expect(getFactChips([attribute('empty', 'DROPDOWN'), ...facts(11)]).chips).toHaveLength(10);
});

test.each([
  ['{"blocks":[{"data":{"text":"<b>mild</b>"}}]}', '<b>mild</b>', true],
  ['{"blocks":[null]}', '', true],
  ['{"blocks":{}}', '', true],
  ['{}', '', false],
  ['', '', false],
  [null, '', false],
])('%s', (text, description, rich) => {
  expect([descriptionOf(text), isRichText(text)]).toEqual([description, rich]);
});

test('a description that is no JSON counts as none, and is read once', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  expect([descriptionOf('{"blocks'), isRichText('{"blocks'), isRichText('{"blocks')]).toEqual([
    '',
    false,
    false,
  ]);
  expect(error).toHaveBeenCalledTimes(1);
  error.mockRestore();
});
