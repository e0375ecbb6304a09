import { getAttributeChips, getDescriptionHtml, groupAttributes, isRichText } from './productContent';

const createAttribute = (
  slug: string,
  inputType: 'DROPDOWN' | 'RICH_TEXT' | 'NUMERIC',
  ...names: string[]
) => ({
  attribute: { name: slug, slug, inputType },
  values: names.map((name) => ({ id: name, name })),
});
const getSlugs = (attributes: ReturnType<typeof createAttribute>[]) =>
  attributes.map((item) => item.attribute.slug);

test('groupAttributes puts each attribute into one group and leaves out sections without a value', () => {
  const groups = groupAttributes([
    createAttribute('colour', 'DROPDOWN', 'red'),
    createAttribute('size', 'DROPDOWN'),
    createAttribute('most_important', 'RICH_TEXT'),
    createAttribute('most_important', 'RICH_TEXT', 'mild'),
    createAttribute('weight', 'NUMERIC', '48'),
    createAttribute('length', 'NUMERIC'),
  ]);
  expect(getSlugs(groups.chipAttributes)).toEqual(['colour', 'size']);
  expect(groups.mostImportantAttribute?.values).toHaveLength(1);
  expect(getSlugs(groups.otherAttributes)).toEqual(['weight']);
  expect(groupAttributes([createAttribute('size', 'DROPDOWN')]).chipAttributes).toEqual([]);
});

test('at most ten attributes are shown, including empty ones; `hasMore` also counts the most important attribute', () => {
  const createAttributes = (count: number) =>
    Array.from({ length: count }, (_, index) => createAttribute(`attribute-${index}`, 'DROPDOWN', 'yes'));
  expect(getAttributeChips(createAttributes(10)).hasMore).toBe(false);
  const { chips, hasMore } = getAttributeChips([
    createAttribute('most_important', 'DROPDOWN', 'yes'),
    ...createAttributes(10),
  ]);
  expect([chips.length, hasMore]).toEqual([10, true]);
  expect(
    getAttributeChips([createAttribute('empty', 'DROPDOWN'), ...createAttributes(11)]).chips,
  ).toHaveLength(10);
});

test.each([
  ['{"blocks":[{"data":{"text":"<b>mild</b>"}}]}', '<b>mild</b>', true],
  ['{"blocks":[null]}', '', true],
  ['{"blocks":{}}', '', true],
  ['{}', '', false],
  ['', '', false],
  [null, '', false],
])('reads the description %s', (text, description, hasContent) => {
  expect([getDescriptionHtml(text), isRichText(text)]).toEqual([description, hasContent]);
});

test('a description with invalid JSON is treated as empty and parsed only once', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  expect([getDescriptionHtml('{"blocks'), isRichText('{"blocks'), isRichText('{"blocks')]).toEqual([
    '',
    false,
    false,
  ]);
  expect(error).toHaveBeenCalledTimes(1);
  error.mockRestore();
});
