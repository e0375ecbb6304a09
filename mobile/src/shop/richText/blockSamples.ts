type Sample = {
  type: string;
  data: object;
  /** The text that the rendered block must show. */
  expectedText: string;
  /** Data for this kind of block with invalid values, such as 7 instead of a text. It must not cause an error. */
  malformedData: object;
};

/** One block of each type, and blocks of two unknown types. */
export const blockSamples: Sample[] = [
  {
    type: 'header',
    data: { text: 'عنوان <i>کج</i>', level: '3' },
    expectedText: 'عنوان کج',
    malformedData: { text: 7, level: {} },
  },
  {
    type: 'paragraph',
    data: { text: 'یک <b>دو</b><br><BR />' },
    expectedText: 'یک دو',
    malformedData: { text: ['a'] },
  },
  {
    type: 'quote',
    data: { text: 'گفته', caption: 'او' },
    expectedText: 'گفتهاو',
    malformedData: { text: {}, caption: 1 },
  },
  {
    type: 'list',
    data: { style: 'ordered', items: ['سیب', 'انار', 'به'] },
    expectedText: '.۱سیب.۲انار.۳به',
    malformedData: { style: 1, items: 'a' },
  },
  {
    type: 'checklist',
    data: {
      items: [
        { text: 'شد', checked: true },
        { text: 'نشد', checked: false },
      ],
    },
    expectedText: '☑شد☐نشد',
    malformedData: { items: [null, 'a', { text: [] }] },
  },
  {
    type: 'image',
    data: { file: { url: 'one.png' }, url: 'two.png', caption: 'زیرنویس' },
    expectedText: 'زیرنویس',
    malformedData: { file: 'one.png', url: 5, caption: null },
  },
  {
    type: 'embed',
    data: { source: 'https://film.example/1' },
    expectedText: 'https://film.example/1https://film.example/1',
    malformedData: { service: [], source: {} },
  },
  { type: 'code', data: { code: 'a < b' }, expectedText: 'a < b', malformedData: { code: { a: 1 } } },
  {
    type: 'table',
    data: {
      content: [
        ['الف', 'ب'],
        ['پ', 'ت'],
      ],
    },
    expectedText: 'الفبپت',
    malformedData: { content: ['a', null, [null, {}]] },
  },
  {
    type: 'warning',
    data: { title: 'هشدار', message: 'داغ است' },
    expectedText: 'هشدارداغ است',
    malformedData: { title: [], message: 4 },
  },
  {
    type: 'raw',
    data: { html: '<p>خام</p>' },
    expectedText: 'خام',
    malformedData: { html: [], content: false },
  },
  { type: 'delimiter', data: {}, expectedText: '', malformedData: { text: [] } },
  {
    type: 'constructor',
    data: { text: 'تازه' },
    expectedText: 'تازه',
    malformedData: { text: [], style: {} },
  },
  {
    type: 'steps',
    data: { style: 'unordered', items: ['گام'] },
    expectedText: '•گام',
    malformedData: { style: 'unordered', items: {} },
  },
];

const LAST_BLOCK = { type: 'paragraph', data: { text: 'پایان' } };

/**
 * Creates a rich text with the given block and a second one. The second one must be shown even if the first is
 * malformed.
 */
export const createRichText = (type: string, data: unknown) =>
  JSON.stringify({ version: '2', blocks: [null, 'a', { type, data }, LAST_BLOCK] });
